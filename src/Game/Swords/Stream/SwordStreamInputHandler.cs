using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Passes the player's input to a sword stream.</summary>
public sealed class SwordStreamInputHandler(SwordStream owner) : IRawInputHandler
{
    readonly EventHelper eventHelper = new();

    public HeroSkillType SkillType => owner.skillType;
    public bool joinsPress => true;

    public void onMoveStart(Vector2 point)
    {
        owner.onMove(point);
        owner.onCatchStart();
        owner.moveHead(point);
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        eventHelper.fireEvent(ID.onShowHideTopButton, false);
    }

    public void onMove(Vector2 point, Vector2 externPoint)
    {
        owner.onMove(point);
        owner.moveHead(point);
    }

    // A fast finger may have moved far since the last frame.
    public void onMoveEnd(Vector2 point)
    {
        owner.moveHead(point);
        owner.onMoveEnd(giveup: false);
    }

    public void giveUp() => owner.onMoveEnd(giveup: true);
}
