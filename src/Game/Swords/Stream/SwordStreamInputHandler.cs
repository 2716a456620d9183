using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Passes the player's drawing to a sword stream, its owner.</summary>
public sealed class SwordStreamInputHandler(SwordStream owner) : IRawInputHandler
{
    readonly EventHelper eventHelper = new();

    /// <summary>The skill that gets the input.</summary>
    public HeroSkillType SkillType => owner.skillType;

    /// <summary>Always true: a finger that was already down when this skill was selected starts a stroke.</summary>
    public bool acceptsHeldFinger => true;

    /// <summary>Starts a stroke at this point, and hides the buttons of the interface.</summary>
    public void onMoveStart(Vector2 point)
    {
        owner.onMove(point);
        owner.onCatchStart();
        owner.moveHead(point);
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        eventHelper.fireEvent(ID.onShowHideTopButton, false);
    }

    /// <summary>Leads the stroke to this point. externPoint, the push of a gamepad's stick, has no effect.</summary>
    public void onMove(Vector2 point, Vector2 externPoint)
    {
        owner.onMove(point);
        owner.moveHead(point);
    }

    /// <summary>
    /// Leads the stroke to this point, because a fast finger may have moved far since the last frame. Then shoots its swords, or
    /// releases them if there is no target.
    /// </summary>
    public void onMoveEnd(Vector2 point)
    {
        owner.moveHead(point);
        owner.onMoveEnd(isCancelled: false);
    }

    /// <summary>Cancels the stroke and releases its swords, because another skill gets the input or input was disabled.</summary>
    public void giveUp() => owner.onMoveEnd(isCancelled: true);
}
