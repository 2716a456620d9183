namespace Vorlane.Engine;

public enum InputKind { Press, Move, Release, KeyDown, KeyUp }

/// What a person did. Places are parts of the picture, from its lower left corner. The mouse is finger 0, its second button finger 1.
public readonly record struct InputEvent(InputKind Kind, Vector2 Place = default, int Finger = 0, string Key = "");

/// Everything done since the last frame, in order: no quick click is lost.
public sealed class Input
{
    readonly List<InputEvent> arriving = [], frame = [];

    /// From the window, a recording or a test.
    public void Add(InputEvent done) => arriving.Add(done);

    /// Of this frame.
    public Items<InputEvent> Events => new(frame);

    public bool WentDown(string key)
    {
        foreach (var done in frame)
            if (done.Kind == InputKind.KeyDown && done.Key == key) return true;
        return false;
    }

    internal void BeginFrame()
    {
        frame.Clear();
        frame.AddRange(arriving);
        arriving.Clear();
    }
}
