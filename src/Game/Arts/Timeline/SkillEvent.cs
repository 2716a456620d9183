namespace Vorlane;

/// <summary>The kinds of events in a skill's timeline. ShakeCamera and PlayUIEffect never occur.</summary>
public enum SkillEventType { DoAction, PlayViewEffect, PlaySound, FireBullet, SkillOver, ShakeCamera, PlayUIEffect, SpecialEvent, PrepareEnd }

/// <summary>
/// An event in the timeline of a skill: something that happens once, at a fixed time. inPrepare: true if the event belongs to the
/// preparation, false if it belongs to the attack. time: seconds from the start of that phase. param: what the event needs, such
/// as the name of the sound to play.
/// </summary>
public sealed class SkillEvent(SkillEventType type, bool inPrepare, float time = 0, object? param = null)
{
    /// <summary>What happens.</summary>
    public readonly SkillEventType SkillEventType = type;

    /// <summary>
    /// What the event is about, depending on its kind. DoAction: the SkillActionData. PlayViewEffect: the actionId of the action
    /// whose effect is shown. PlaySound: the sound's name. FireBullet: the WeaponType. SpecialEvent: the SpecialEventType. Null
    /// for all others.
    /// </summary>
    public readonly object? Param = param;

    /// <summary>If true, the event belongs to the preparation, otherwise to the attack.</summary>
    public readonly bool InPrepare = inPrepare;

    /// <summary>Seconds until the event: from the start of the preparation if InPrepare is true, otherwise from the start of the attack.</summary>
    public float EventTimeActerLaunch = time;

    /// <summary>True if the event has already happened since the skill was started.</summary>
    public bool Handled;
}
