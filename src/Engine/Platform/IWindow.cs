namespace Vorlane.Engine;

/// Where the game is seen.
public interface IWindow
{
    bool IsFullScreen { get; set; }
}
