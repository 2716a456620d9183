namespace Vorlane.Engine;

/// <summary>The window that shows the game.</summary>
public interface IWindow
{
    bool IsFullScreen { get; set; }

    /// <summary>Frames per second that the display can show, or 0 if unknown.</summary>
    float RefreshRate { get; }

    /// <summary>Opens a web address in the system's browser.</summary>
    void OpenInBrowser(string address);

    /// <summary>True if there is a gamepad that can vibrate.</summary>
    bool CanShake { get; }

    /// <summary>Lets the gamepad vibrate, with a strength from 0 to 1 and a duration in milliseconds.</summary>
    void Shake(float strength, int duration);
}
