namespace Vorlane;

/// <summary>What the window shows: the game, or a piece of content.</summary>
public interface IWindowContent : IDisposable
{
    Input Input { get; }
    bool IsOver { get; }

    /// <summary>Simulates a frame, 1/60 of a second.</summary>
    void Frame();

    void Draw();
}
