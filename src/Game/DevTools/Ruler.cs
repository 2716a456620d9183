namespace Vorlane;

/// <summary>Draws a grid with coordinates, names and notes over a camera's view, so that positions for content files can be read off.</summary>
public readonly struct Ruler
{
    const int MaxNotes = 12;

    static readonly Color ink = Color.Ink, grey = Color.Grey, cinnabar = Color.Cinnabar;

    readonly SceneRenderer graphics;
    readonly Batch batch;
    readonly Rect view;
    readonly Vector2 screen;
    readonly int size; // of the font, in pixels

    public Ruler(App app, Camera camera)
    {
        (graphics, batch, view) = (app.Graphics, app.Graphics.Batch, camera.View);
        screen = new(app.Platform.Renderer.Width, app.Platform.Renderer.Height);
        size = Math.Max(13, (int)screen.Y / 48);
        batch.Begin(null, new Rect(0, 0, screen.X, screen.Y));
    }

    Vector2 ToScreen(Vector2 position) => (position - view.Min) / view.Size * screen;

    /// <summary>Draws a grid with the coordinates of its lines, which are far enough apart for their numbers.</summary>
    public void DrawGrid()
    {
        float unit = screen.Y / view.Height, step = 1;
        foreach (float factor in (ReadOnlySpan<float>)[.1f, .2f, .5f, 1, 2, 5, 10, 20, 50, 100, 200, 500])
            if ((step = factor) * unit > size * 4) break;
        var pen = new Pen(batch, 1);
        for (int i = (int)MathF.Ceiling(view.X / step); i * step < view.Max.X; i++)
        {
            float x = MathF.Round(ToScreen(new(i * step, 0)).X);
            pen.Line(new(x, 0), new(x, screen.Y), i == 0 ? cinnabar.WithAlpha(.5f) : grey.WithAlpha(i % 5 == 0 ? .3f : .14f));
            Write($"{i * step:0.##}", new(x + 4, size / 2), grey);
        }
        for (int i = (int)MathF.Ceiling(view.Y / step); i * step < view.Max.Y; i++)
        {
            float y = MathF.Round(ToScreen(new(0, i * step)).Y);
            pen.Line(new(0, y), new(screen.X, y), i == 0 ? cinnabar.WithAlpha(.5f) : grey.WithAlpha(i % 5 == 0 ? .3f : .14f));
            if (y > size * 2 && y < screen.Y - size * 2) Write($"{i * step:0.##}", new(size / 2, y + 3), grey);
        }
    }

    /// <summary>Marks each child of this object, at any depth, with a cross, and writes its name where there is room.</summary>
    public void DrawNames(SceneObject parent)
    {
        var taken = new List<Rect>();
        foreach (var child in parent.Children) DrawName(child, taken);
    }

    void DrawName(SceneObject created, List<Rect> taken)
    {
        var (position, pen) = (ToScreen(created.Position2D), new Pen(batch, 1));
        float arm = size / 3f;
        pen.Line(position - new Vector2(arm, 0), position + new Vector2(arm, 0), cinnabar);
        pen.Line(position - new Vector2(0, arm), position + new Vector2(0, arm), cinnabar);
        var name = new Rect(position.X + arm, position.Y + arm, WidthOf(created.Name), size);
        if (!taken.Exists(other => other.Overlaps(name)))
        {
            taken.Add(name);
            Write(created.Name, name.Min, created.ActiveInHierarchy ? ink : grey);
        }
        foreach (var child in created.Children) DrawName(child, taken);
    }

    /// <summary>
    /// Writes title, faults and the pointer's coordinates in the world at the top, and the keys of the viewer at the bottom. Call
    /// this last, since it completes the drawing.
    /// </summary>
    public void DrawNotes(string title, IReadOnlyList<string> faults, Vector2 pointer)
    {
        float line = size * 1.5f, top = screen.Y - line * 1.5f;
        Note(title, new(size * 4, top), ink);
        for (int i = 0; i < Math.Min(faults.Count, MaxNotes); i++) Note(faults[i], new(size * 4, top - (i + 1) * line), cinnabar);
        string where = $"[{pointer.X:0.##}, {pointer.Y:0.##}]";
        Note(where, new(screen.X - size * 2 - WidthOf(where), top), ink);
        Note(Viewer.Help, new(size * 4, line * 1.5f), grey);
        batch.Flush();
    }

    float WidthOf(string text) => graphics.Fonts.Default.Measure(text, size);

    // Writes a text on a light strip.
    void Note(string text, Vector2 position, Color color)
    {
        new Pen(batch, 1).Wash(new Rect(position.X, position.Y, WidthOf(text), size * .7f), size, Color.Paper.WithAlpha(.8f));
        Write(text, position, color);
    }

    // Writes a text with a light outline, so that it can be read on any background.
    void Write(string text, Vector2 position, Color color)
    {
        var face = graphics.Fonts.Default;
        position = new(MathF.Round(position.X), MathF.Round(position.Y));
        batch.Tint = Color.Paper.WithAlpha(.8f);
        foreach (var side in (ReadOnlySpan<Vector2>)[new(-1, 0), new(1, 0), new(0, -1), new(0, 1)]) face.Draw(batch, text, position + side, size);
        batch.Tint = color;
        face.Draw(batch, text, position, size);
    }
}
