namespace Vorlane;

/// The game's last messages, for developers who have no console beside it.
public sealed class LogWindowNew
{
    const int maxLogLine = 100, SeenLines = 26, LineLength = 150;

    static readonly Color red = Color.Parse("cinnabar")!.Value, orange = new(.75f, .4f, .05f);

    readonly Queue<Entry> entries = [];

    public LogWindowNew(App app) => app.Journal.Written += LogMessage;

    public bool IsShowing { get; private set; }

    bool hasErrors; // since it was last closed

    public void Turn()
    {
        IsShowing = !IsShowing;
        if (!IsShowing) hasErrors = false;
    }

    /// Some of those who write work beside the game.
    void LogMessage(Entry entry)
    {
        lock (entries)
        {
            if (entries.Count == maxLogLine) entries.Dequeue();
            entries.Enqueue(entry);
        }
        hasErrors |= entry.Severity >= Severity.Error;
    }

    public void Draw(Tools tools)
    {
        var (size, color) = (tools.Size, tools.Color);
        if (IsShowing) DrawEntries(tools);
        else if (hasErrors)
        {
            tools.Color = red;
            tools.Label("!", new(14, 10, 0, 0));
        }
        (tools.Size, tools.Color) = (size, color);
    }

    void DrawEntries(Tools tools)
    {
        tools.Size = 18;
        using (tools.Area(40, 96, 1840))
            lock (entries)
                foreach (var (severity, text, trace) in entries.Skip(entries.Count - SeenLines))
                {
                    tools.Color = severity switch { Severity.Info => Color.Ink, Severity.Warning => orange, _ => red };
                    string line = (trace.Length == 0 ? text : $"{text} {trace.TrimStart()}").ReplaceLineEndings(" ");
                    tools.Label(line.AsSpan(0, Math.Min(line.Length, LineLength)));
                }
    }
}
