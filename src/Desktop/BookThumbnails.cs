namespace Vorlane.Desktop;

/// <summary>
/// Draws the thumbnails of the game's book, which lists creatures and places. They are drawn in advance, because drawing a whole
/// list in the running game would take too long.
/// </summary>
sealed class BookThumbnails(App app)
{
    const int Width = 128, Height = 96; // twice the size at which the lists show them

    readonly Texture target = app.Platform.Renderer.CreateTarget(Width, Height);

    /// <summary>
    /// Draws all thumbnails again, and writes them to the content folder, over the old ones. Returns the program's exit code,
    /// which is always 0.
    /// </summary>
    public static int Draw()
    {
        string content = ContentFolder.Locate();
        using var window = new Window(Width, Height, outOfSight: true);
        using var renderer = new GlRenderer(window.Gl, Path.Combine(content, "shaders"));
        using var app = Begin();
        foreach (var creature in app.Content.Tables<EnemyConfig>())
            if (creature.Figure is not null) DrawAlone(creature);
        var thumbnails = new BookThumbnails(app);
        foreach (var story in app.Content.Tables<ChapterStoryConfig>().Concat<StoryConfig>(app.Content.Tables<FragmentStoryConfig>()))
            if (story.CreatePainting() is { } painting) Write("places", story.ID, thumbnails.Draw(painting));
        return 0;

        App Begin() => new(new ContentLibrary(content, typeof(EnemyConfig).Assembly), new Platform { Renderer = renderer });

        // Each creature gets an app of its own: hair and robes hang at random, so a new creature would otherwise change the images
        // of all after it.
        void DrawAlone(EnemyConfig creature)
        {
            using var alone = Begin();
            var figure = new Figure { File = creature.Figure!, Look = creature.Look, Motion = creature.Motion, IsInInterface = true };
            Write("creatures", creature.EnemyType.ToString(), new BookThumbnails(alone).Draw(figure));
            renderer.Release(alone.Graphics.Atlas.Texture); // each app has its own atlas, which is large
        }

        void Write(string folder, string name, uint[] pixels)
        {
            string path = Path.Combine(Directory.CreateDirectory(Path.Combine(content, "pictures", folder)).FullName, name);
            Png.Write(path + ".png", pixels, Width, Height);
            File.WriteAllText(path + ".json", $"{{ \"size\": [{Width}, {Height}], \"foot\": [{Width / 2}, {Height / 2}] }}\n");
        }
    }

    // Draws the middle of a landscape. Its corners are round, and its edges uneven like those of a brush stroke.
    uint[] Draw(Painting painting)
    {
        const float near = 1.2f, border = 22;
        var (created, size) = (new SceneObject("Place"), new Vector2(Width, Height));
        created.Add(new Box(size: near * size));
        created.Add(painting);
        app.Scenes.Active.Add(created);
        var pixels = Draw(painting, Rect.Around(default, size));
        created.Destroy();
        for (int i = 0; i < pixels.Length; i++)
        {
            var point = new Vector2(i % Width + .5f, i / Width + .5f);
            var away = Vector2.Max(Vector2.Abs(point - size / 2) - size / 2 + new Vector2(border), default) / border;
            pixels[i] = Faded(pixels[i], Noise.SmoothStep(1, .3f, away.Length() * (1 + .6f * Noise.At(point.X * .03f, point.Y * .3f))));
        }
        return pixels;
    }

    static uint Faded(uint pixel, float part)
    {
        uint faded = 0;
        for (int shift = 0; shift < 32; shift += 8) faded |= (uint)((pixel >> shift & 255) * part + .5f) << shift;
        return faded;
    }

    // Draws a figure as large as it fits into the image.
    uint[] Draw(Figure figure)
    {
        var created = new SceneObject("Creature");
        created.Add(figure);
        app.Scenes.Active.Add(created);
        for (float t = 0; t < ContactSheet.SettlingSeconds; t += Time.StepLength) app.RunFrame();
        var view = new Rect(-24, -6, 48, 36);
        // Zooms in step by step, because thin parts don't show from far away.
        foreach (float room in (ReadOnlySpan<float>)[1.5f, 1.2f, 1.06f]) view = Around(Draw(figure, view), view, room);
        var pixels = Draw(figure, view);
        created.Destroy();
        return pixels;
    }

    uint[] Draw(Drawable drawn, Rect view)
    {
        app.Graphics.Batch.Begin(target, view, Color.Clear);
        drawn.Draw(app.Graphics.Batch);
        app.Graphics.Batch.Flush();
        return app.Platform.Renderer.Read(target);
    }

    // Returns the part of the view that has been drawn on, with the proportions of the images. room: factor by which the result is
    // larger than that.
    static Rect Around(uint[] pixels, Rect view, float room)
    {
        Vector2 low = new(Width, Height), high = default;
        for (int i = 0; i < pixels.Length; i++)
        {
            if (pixels[i] >> 24 < 64) continue; // mist doesn't count
            var position = new Vector2(i % Width, Height - 1 - i / Width);
            (low, high) = (Vector2.Min(low, position), Vector2.Max(high, position + Vector2.One));
        }
        float unit = view.Width / Width, height = Math.Max(high.Y - low.Y, (high.X - low.X) * Height / Width) * unit * room;
        var size = new Vector2(height * Width / Height, height);
        var corner = view.Min + (low + high) / 2 * unit - size / 2;
        return new(corner.X, corner.Y, size.X, size.Y);
    }
}
