namespace Vorlane;

/// <summary>The kinds of events in a skill's timeline. ShakeCamera and PlayUIEffect never occur.</summary>
public enum SkillEventType { DoAction, PlayViewEffect, PlaySound, FireBullet, SkillOver, ShakeCamera, PlayUIEffect, SpecialEvent, PrepareEnd }

/// <summary>An event in the timeline of a skill: something that happens once, at a fixed time.</summary>
public sealed class SkillEvent(SkillEventType type, bool inPrepare, float time = 0, object? param = null)
{
    /// <summary>What happens.</summary>
    public readonly SkillEventType SkillEventType = type;

    /// <summary>
    /// What the event is about, depending on its kind: the SkillActionData for DoAction, its id for PlayViewEffect, the sound's
    /// name, the WeaponType, or the SpecialEventType. Null for PrepareEnd and SkillOver.
    /// </summary>
    public readonly object? Param = param;

    /// <summary>If true, the event belongs to the preparation, otherwise to the attack.</summary>
    public readonly bool InPrepare = inPrepare;

    /// <summary>Seconds from the start of the preparation or of the attack until the event.</summary>
    public float EventTimeActerLaunch = time;

    /// <summary>True if the event has already happened since the skill was started.</summary>
    public bool Handled;
}
