namespace Vorlane;

/// What the window shows: the game, or a piece of its content.
public interface IShow : IDisposable
{
    Input Input { get; }
    bool IsOver { get; }

    /// A sixtieth of a second.
    void Frame();

    void Draw();
}
