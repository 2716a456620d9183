namespace Vorlane;

/// Stands before the screen while a scene loads.
public sealed class UI_LoadLevel : UI_Panel
{
    /// Until the panel has been seen for its shortest time.
    public Wait WaitUntil => Wait.Frame;

    public void SetLoadingInfo(string info, float duration) { }
}
