namespace Vorlane;

/// The interface over a level.
public sealed class GamePlayUI : Component
{
    public void ShowMapName() { }
}
