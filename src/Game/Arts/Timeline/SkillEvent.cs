namespace Vorlane;

public enum SkillEventType { DoAction, PlayViewEffect, PlaySound, FireBullet, SkillOver, ShakeCamera, PlayUIEffect, SpecialEvent, PrepareEnd }

/// <summary>An event of a timeline.</summary>
public sealed class SkillEvent(SkillEventType type, bool inPrepare, float time = 0, object? param = null)
{
    public readonly SkillEventType SkillEventType = type;

    /// <summary>What the event is about: an action or its id, a sound, a type of weapon or a special event.</summary>
    public readonly object? Param = param;

    /// <summary>If true, the event belongs to the preparation, otherwise to the attack.</summary>
    public readonly bool InPrepare = inPrepare;

    /// <summary>Seconds after the start of the preparation or of the attack.</summary>
    public float EventTimeActerLaunch = time;

    /// <summary>True if the event was raised since the skill was started.</summary>
    public bool Handled;
}
