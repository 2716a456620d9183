namespace Vorlane;

/// <summary>
/// Shows developers what the game is doing. F3 shows numbers, pressed again it adds colliders and gizmos, and then it hides everything. The
/// overlay isn't part of the scenes and doesn't affect the simulation.
/// </summary>
public sealed class Overlay(App app, FrameMeter meter)
{
    const int FramesBetweenNumbers = 20; // faster changes can't be read
    const float Goal = 1000f / Clock.FramesPerSecond;

    static readonly Color ink = Color.Ink, grey = Color.Grey, cinnabar = Color.Cinnabar, paper = Color.Paper.WithAlpha(.86f);

    Row[] rows = [];
    int lastRefresh;

    /// <summary>True while the frame times and all gauges are shown.</summary>
    public bool ShowsNumbers { get; set; }

    /// <summary>True while colliders and gizmos are shown.</summary>
    public bool ShowsColliders { get; set; }

    // A gauge and its last text.
    sealed class Row(IGauge gauge)
    {
        readonly char[] text = new char[96];
        int length;

        /// <summary>The name of the gauge.</summary>
        public string Name => gauge.Name;

        /// <summary>The gauge's value as text, as it was last read. Empty if the gauge has no value at present.</summary>
        public ReadOnlySpan<char> Text => text.AsSpan(0, length);

        /// <summary>Reads the gauge's current value and stores it in Text.</summary>
        public void Refresh(App app) => length = gauge.Write(app, text, out int written) ? written : 0;
    }

    /// <summary>
    /// If F3 was pressed in this frame, changes what is shown: from nothing to numbers, then also colliders and gizmos, then
    /// nothing again.
    /// </summary>
    public void HandleKeys()
    {
        if (app.Input.WentDown("F3")) (ShowsNumbers, ShowsColliders) = (!ShowsColliders, ShowsNumbers && !ShowsColliders);
    }

    IEnumerable<IGauge> Gauges() =>
    [
        new CostGauge("simulation", meter, static frame => frame.Logic),
        new CostGauge("rendering", meter, static frame => frame.Drawing),
        new AllocationGauge(meter),
        .. app.Content.Classes.CreateAll<IGauge>().OrderBy(gauge => gauge.Name, StringComparer.Ordinal),
    ];

    /// <summary>Draws what is switched on over the finished frame: numbers, colliders, gizmos.</summary>
    public void Draw()
    {
        if (ShowsColliders && app.Graphics.MainCamera is { } camera)
        {
            DrawBounds.Draw(app, camera, pixels: 1.5f);
            ZGizmos.DrawAll(app, camera);
        }
        if (!ShowsNumbers) return;
        if (rows.Length == 0) rows = [.. Gauges().Select(gauge => new Row(gauge))];
        if (app.Clock.Frame - lastRefresh >= FramesBetweenNumbers || lastRefresh == 0) Refresh();
        DrawSheet();
    }

    void Refresh()
    {
        lastRefresh = app.Clock.Frame;
        foreach (var row in rows) row.Refresh(app);
    }

    // Uses pixels as units, so that letters are sharp.
    void DrawSheet()
    {
        var (batch, renderer) = (app.Graphics.Batch, app.Platform.Renderer);
        batch.Begin(null, new Rect(0, 0, renderer.Width, renderer.Height));
        int size = Math.Max(13, renderer.Height / 46), line = size * 3 / 2;
        if (FreeCorner(new(size * 22, line * (rows.Length + 4)), size * 2) is not { } sheet) return;
        new Pen(batch, 1).Wash(sheet, size * 3, paper);
        for (int i = 0; i < rows.Length; i++)
        {
            var position = sheet.Min + new Vector2(0, line * (rows.Length - 1 - i));
            Write(rows[i].Name, position, size, grey);
            Write(rows[i].Text, position + new Vector2(size * 6, 0), size, ink);
        }
        DrawGraph(new Rect(sheet.X, sheet.Y + line * (rows.Length + .5f), sheet.Width - size * 5, line * 3), size);
        batch.Flush();
    }

    // Returns the first corner that no other tool covers, or null.
    Rect? FreeCorner(Vector2 sheet, float margin)
    {
        Vector2 low = new(margin), high = new Vector2(app.Platform.Renderer.Width, app.Platform.Renderer.Height) - sheet - low;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(low.X, high.Y), high, new(high.X, low.Y), low])
            if (Rect.FromCorners(corner, corner + sheet) is var area && app.Tools.IsFree(area)) return area;
        return null;
    }

    void Write(ReadOnlySpan<char> text, Vector2 position, int size, Color color)
    {
        app.Graphics.Batch.Tint = color;
        app.Graphics.Fonts.Default.Draw(app.Graphics.Batch, text, position, size);
    }

    // Draws a bar for each frame, the latest on the right: simulation in ink, drawing above it in grey, with a red tip if both took too
    // long. The upper line marks the time of the slowest frame, rounded up to a power of two, or the time that a frame may take if that is
    // less.
    void DrawGraph(Rect area, int size)
    {
        float slowest = 0;
        for (int ago = 0; ago < FrameMeter.FrameCount; ago++) slowest = Math.Max(slowest, meter[ago].Logic + meter[ago].Drawing);
        float top = Math.Min(MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Max(slowest, .25f)))), Goal);
        float step = area.Width / FrameMeter.FrameCount;
        var (pen, border) = (new Pen(app.Graphics.Batch, step), new Pen(app.Graphics.Batch, 1));
        for (int ago = 0; ago < FrameMeter.FrameCount; ago++)
        {
            var (logic, drawing, _) = meter[ago];
            Vector2 foot = new(area.Max.X - (ago + .5f) * step, area.Y), up = new(0, area.Height);
            Vector2 middle = foot + up * Math.Min(logic / top, 1), tip = foot + up * Math.Min((logic + drawing) / top, 1);
            pen.Line(foot, middle, ink);
            pen.Line(middle, tip, grey.WithAlpha(.4f));
            if (logic + drawing > Goal) pen.Line(tip - up / 8, tip, cinnabar);
        }
        border.Line(area.Min, area.Min + new Vector2(area.Width, 0), ink);
        border.Line(area.Max - new Vector2(area.Width, 0), area.Max, grey.WithAlpha(.4f));
        Span<char> label = stackalloc char[16];
        label.TryWrite($"{top:0.##} ms", out int length);
        Write(label[..length], area.Max + new Vector2(size / 2, -size / 3), size, grey);
    }

    /// <summary>Shows how many milliseconds the simulation or the drawing of a frame takes.</summary>
    sealed class CostGauge(string name, FrameMeter meter, Func<FrameCost, float> value) : IGauge
    {
        /// <summary>The name at the beginning of the line.</summary>
        public string Name => name;

        /// <summary>
        /// Writes two numbers of milliseconds into text: the median of the measured frames, and the value that 99 percent of them
        /// stay below. Returns false if text is too short.
        /// </summary>
        public bool Write(App app, Span<char> text, out int length) =>
            text.TryWrite($"{meter.Percentile(50, value):0.00} ms, 99 % under {meter.Percentile(99, value):0.00}", out length);
    }

    /// <summary>Shows how much memory a frame allocates.</summary>
    sealed class AllocationGauge(FrameMeter meter) : IGauge
    {
        /// <summary>The name at the beginning of the line.</summary>
        public string Name => "allocated";

        /// <summary>
        /// Writes into text how many bytes a frame allocates (the median), and how often garbage was collected since the program
        /// started. Returns false if text is too short.
        /// </summary>
        public bool Write(App app, Span<char> text, out int length) => text.TryWrite(
            $"{meter.Percentile(50, static frame => frame.AllocatedBytes):0} bytes a frame, {GC.CollectionCount(0)} collections", out length);
    }
}
