namespace Vorlane;

/// Those who made the game.
public sealed class UI_EndingStaff : UI_Panel
{
    public bool IsPlayEnd => true;
}
