namespace Vorlane;

public enum SkillEventType { DoAction, PlayViewEffect, PlaySound, FireBullet, SkillOver, ShakeCamera, PlayUIEffect, SpecialEvent, PrepareEnd }

/// Something that a timeline tells at its time.
public sealed class SkillEvent(SkillEventType type, bool inPrepare, float time = 0, object? param = null)
{
    public readonly SkillEventType SkillEventType = type;

    /// Which action, weapon or special event is meant.
    public readonly object? Param = param;

    /// Its time counts from the moment in which the owner began to prepare, not to strike.
    public readonly bool InPrepare = inPrepare;
    public float EventTimeActerLaunch = time;
    public bool Handled;
}
