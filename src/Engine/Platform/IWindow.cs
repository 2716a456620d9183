namespace Vorlane.Engine;

/// Where the game is seen.
public interface IWindow
{
    bool IsFullScreen { get; set; }

    /// How many pictures a second its display can show; 0 if that is not known.
    float RefreshRate { get; }

    /// Shows a page in the system's browser.
    void Browse(string address);

    /// Whether a game pad is there that can be felt.
    bool CanShake { get; }

    /// Lets it be felt for thousandths of a second, from 0 to 1.
    void Shake(float strength, int duration);
}
