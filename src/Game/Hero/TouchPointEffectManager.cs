using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Shows marks around the player's finger: one kind while a stroke is drawn, another while the hero's ridden sword is steered.</summary>
public sealed class TouchPointEffectManager : Component
{
    [Authored] readonly SwordStreamClickView _SwordStreamClickView = null!;
    [Authored] readonly YuJianClickView _YuJianClickView = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>Subscribes to the beginning and the end of strokes.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.OnPlayerPressStart, OnPlayerPressStart);
        eventHelper.addListener(ID.OnPlayerPressEnd, OnPlayerPressEnd);
        eventHelper.addListener(ID.onHeroStreamCatchTouch, onHeroStreamCatchTouch);
    }

    /// <summary>Unsubscribes from all events.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    // The payload of the event is the skill.
    bool OnPlayerPressStart(CommonEvent param)
    {
        if (param.eventData is SwordStream stream) _SwordStreamClickView.Show(stream);
        else if (param.eventData is YuJianSkill skill) _YuJianClickView.Show(skill);
        return false;
    }

    bool OnPlayerPressEnd(CommonEvent param)
    {
        if (param.eventData is SwordStream) _SwordStreamClickView.Hide();
        else if (param.eventData is YuJianSkill) _YuJianClickView.Hide();
        return false;
    }

    // The payload of the event tells whether the stroke can catch more swords.
    bool onHeroStreamCatchTouch(CommonEvent param)
    {
        _SwordStreamClickView.SetCatchVFX(param.eventData is true);
        return false;
    }
}
