namespace Vorlane;

/// <summary>What the program's window shows: the game, or a piece of content for "./play view".</summary>
public interface IWindowContent : IDisposable
{
    /// <summary>Receives the keys, the mouse and the touches of the window.</summary>
    Input Input { get; }

    /// <summary>True if the program is to end.</summary>
    bool IsOver { get; }

    /// <summary>Simulates a frame, 1/60 of a second.</summary>
    void RunFrame();

    /// <summary>Draws the current frame.</summary>
    void Draw();
}
