namespace Vorlane.Engine;

/// Where the game is seen.
public interface IWindow
{
    bool IsFullScreen { get; set; }

    /// Shows a page in the system's browser.
    void Browse(string address);
}
