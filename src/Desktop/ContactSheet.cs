namespace Vorlane.Desktop;

/// <summary>Draws the motions of a figure into one image, each as a row of poses, to judge the figure by.</summary>
sealed class ContactSheet(App app, Rig rig)
{
    const int Columns = 10;

    /// <summary>Seconds of simulation after which the hair and robes of a new figure hang still.</summary>
    public const float SettlingSeconds = 2.5f;

    readonly float cell = rig.Reach * rig.Unit * .75f; // hardly any pose uses the figure's whole reach

    /// <summary>
    /// Draws the figure that the command line names, and saves the image. Throws if there is no such figure or motion. Returns
    /// the program's exit code, which is always 0.
    /// </summary>
    public static int Draw(LaunchOptions launch)
    {
        using var window = new Window(launch.Width, launch.Height, outOfSight: true);
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        using var app = new App(new ContentLibrary(ContentFolder.Locate()), new Platform { Renderer = renderer });
        Draw(app, launch.Key, launch.ScreenshotFile ?? "sheet.png", launch.Width);
        return 0;
    }

    // key: "hero" for all motions of a figure, "hero:run,jump" for some.
    static void Draw(App app, string key, string path, int width)
    {
        var parts = key.Split(':');
        var rig = app.Shared<RigLibrary>().Find(parts[0]) ?? throw new InvalidOperationException($"There is no figure '{parts[0]}'.");
        string[] names = parts.Length > 1 ? parts[1].Split(',') : [.. rig.Motions.Keys];
        new ContactSheet(app, rig).Draw(names, path, width);
    }

    void Draw(string[] names, string path, int width)
    {
        var area = new Rect(0, 0, Columns * cell, names.Length * cell);
        var renderer = app.Platform.Renderer;
        var target = renderer.CreateTarget(width, (int)(width * area.Height / area.Width));
        app.Graphics.Batch.Begin(target, area, Color.Parse("#f4eedb"));
        for (int row = 0; row < names.Length; row++)
        {
            Console.WriteLine($"{row + 1}. {names[row]}");
            DrawRow(names[row], (names.Length - 1 - row + .1f) * cell);
        }
        app.Graphics.Batch.Flush();
        Png.Write(path, renderer.Read(target), target.Width, target.Height);
    }

    void DrawRow(string name, float ground)
    {
        var motion = rig.Motions.GetValueOrDefault(name)
            ?? throw new InvalidOperationException($"Figure '{rig.Key}' has no motion '{name}'{Problems.SuggestionFor(name, rig.Motions.Keys)}.");
        var clip = motion.ClipAt(0, 0);
        app.Shared<RigLibrary>().Wind = new(Math.Max(1.2f, clip.Speed) * (rig.FacesLeft ? 1 : -1), 0);
        var figure = new Figure { File = new(rig.Key) };
        var created = new SceneObject(name);
        created.Add(figure);
        app.Scenes.Active.Add(created);

        var entry = figure.Play(clip.Loops ? name : rig.Motions.Keys.First());
        Run(SettlingSeconds);
        if (!clip.Loops) entry = figure.Play(name);
        for (int column = 0; column < Columns; column++)
        {
            float part = column / (Columns - 1f);
            created.Position2D = new((column + .5f) * cell, ground);
            if (motion is BlendTree blendTree) (entry.BlendValues, _) = (new(float.Lerp(blendTree.First, blendTree.Last, part), part), Run(.3f));
            figure.Draw(app.Graphics.Batch);
            created.Position2D = default;
            Run(clip.Length / (clip.Loops ? Columns : Columns - 1));
        }
        created.Destroy();
    }

    float Run(float seconds)
    {
        for (float t = 0; t < seconds - Time.StepLength / 2; t += Time.StepLength) app.RunFrame();
        return seconds;
    }
}
