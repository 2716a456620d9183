namespace Vorlane;

/// <summary>Shows the latest log messages with their stack traces.</summary>
public sealed class LogWindowNew
{
    const int maxLogLine = 100, SeenLines = 32;
    const float Size = 18, Width = 1816;

    static readonly Color red = Color.Parse("cinnabar")!.Value, orange = new(.75f, .4f, .05f);

    readonly LogBuffer sb = new(maxLogLine);
    readonly List<(string Text, Color Color)> lines = []; // wrapped to the width of the window
    int shownVersion = -1, first;
    bool hasErrors; // since the window was last closed

    public LogWindowNew(App app) => app.Journal.Written += LogMessage;

    /// <summary>True while the window is open.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Opens or closes the window.</summary>
    public void Toggle()
    {
        IsShowing = !IsShowing;
        if (!IsShowing) hasErrors = false;
    }

    // Any thread may call this.
    void LogMessage(JournalEntry entry)
    {
        sb.Add(entry);
        hasErrors |= entry.Severity >= Severity.Error;
    }

    /// <summary>Draws the window. While it is closed, draws a red exclamation mark if errors were logged since it was last open.</summary>
    public void Draw(ImmediateGui gui)
    {
        var (size, color) = (gui.Size, gui.Color);
        if (IsShowing) DrawEntries(gui);
        else if (hasErrors)
        {
            gui.Color = red;
            gui.Label("!", new(14, 10, 0, 0));
        }
        (gui.Size, gui.Color) = (size, color);
    }

    void DrawEntries(ImmediateGui gui)
    {
        gui.Size = Size;
        using (gui.Area(52, 44, Width))
        {
            if (gui.Button("关闭日志")) Toggle();
            Break(gui);
            float height = Size * 1.6f;
            var area = gui.Reserve(Width, SeenLines * height);
            first = gui.Scroll(area, first, SeenLines, lines.Count);
            for (int i = first; i < Math.Min(first + SeenLines, lines.Count); i++)
            {
                gui.Color = lines[i].Color;
                gui.Label(lines[i].Text, area with { Y = area.Y + (i - first) * height });
            }
        }
    }

    // Wraps the messages into lines if there are new ones. If the end was visible, scrolls to the new end.
    void Break(ImmediateGui gui)
    {
        if (sb.Version == shownVersion) return;
        bool isAtEnd = first >= lines.Count - SeenLines;
        shownVersion = sb.Version;
        lines.Clear();
        foreach (var (severity, text, trace) in sb.ToArray())
        {
            var color = severity switch { Severity.Info => Color.Ink, Severity.Warning => orange, _ => red };
            foreach (string line in $"{text}\n{trace}".Split('\n', StringSplitOptions.RemoveEmptyEntries)) Break(gui, line.TrimEnd(), color);
        }
        if (isAtEnd) first = lines.Count;
    }

    void Break(ImmediateGui gui, string line, Color color)
    {
        while (line.Length > 0)
        {
            int fitting = Math.Max(gui.CountFitting(line, Width - 30), 1);
            lines.Add((line[..fitting], color));
            line = line[fitting..];
        }
    }
}
