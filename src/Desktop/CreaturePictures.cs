namespace Vorlane.Desktop;

/// Draws the small pictures in the list of creatures, each from its figure, which would take too long to read for a whole list.
sealed class CreaturePictures(App app)
{
    const int Width = 128, Height = 96; // twice as fine as the list shows them

    readonly Texture target = app.Platform.Renderer.CreateTarget(Width, Height);

    public static int Draw()
    {
        string content = ContentFolder.Locate(), folder = Path.Combine(content, "pictures", "creatures");
        using var window = new Window(Width, Height, outOfSight: true);
        using var renderer = new GlRenderer(window.Gl, Path.Combine(content, "shaders"));
        using var app = Begin();
        Directory.CreateDirectory(folder);
        foreach (var creature in app.Content.Tables<EnemyConfig>())
            if (creature.Figure is not null) DrawAlone(creature, Path.Combine(folder, creature.EnemyType.ToString()));
        return 0;

        App Begin() => new(new Library(content, typeof(EnemyConfig).Assembly), new Platform { Renderer = renderer });

        // In a game of its own: a new one changes no other, for hair and robes hang by chance.
        void DrawAlone(EnemyConfig creature, string path)
        {
            using var alone = Begin();
            var figure = new Figure { File = creature.Figure!, Look = creature.Look, Motion = creature.Motion, IsOnPage = true };
            var pixels = new CreaturePictures(alone).Draw(figure);
            renderer.Release(alone.Stage.Pictures.Texture); // it is large, and each has its own
            Png.Write(path + ".png", pixels, Width, Height);
            File.WriteAllText(path + ".json", $"{{ \"size\": [{Width}, {Height}], \"foot\": [{Width / 2}, {Height / 2}] }}\n");
        }
    }

    /// As large as it fits in.
    uint[] Draw(Figure figure)
    {
        var made = new SceneObject("Creature");
        made.Add(figure);
        app.Scenes.Active.Add(made);
        for (float t = 0; t < ContactSheet.Settling; t += Time.StepLength) app.Frame();
        var view = new Area(-24, -6, 48, 36);
        // from far away thin parts don't show
        foreach (float room in (ReadOnlySpan<float>)[1.5f, 1.2f, 1.06f]) view = Around(Draw(figure, view), view, room);
        var pixels = Draw(figure, view);
        made.Destroy();
        return pixels;
    }

    uint[] Draw(Figure figure, Area view)
    {
        app.Stage.Batch.Begin(target, view, Color.Clear);
        figure.Draw(app.Stage.Batch);
        app.Stage.Batch.Flush();
        return app.Platform.Renderer.Read(target);
    }

    /// What of this view was drawn on, in the shape of the pictures. room: how many times as large as that.
    static Area Around(uint[] pixels, Area view, float room)
    {
        Vector2 low = new(Width, Height), high = default;
        for (int i = 0; i < pixels.Length; i++)
        {
            if (pixels[i] >> 24 < 64) continue; // mist
            var place = new Vector2(i % Width, Height - 1 - i / Width);
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place + Vector2.One));
        }
        float unit = view.Width / Width, height = Math.Max(high.Y - low.Y, (high.X - low.X) * Height / Width) * unit * room;
        var size = new Vector2(height * Width / Height, height);
        var corner = view.Low + (low + high) / 2 * unit - size / 2;
        return new(corner.X, corner.Y, size.X, size.Y);
    }
}
