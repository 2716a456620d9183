namespace Vorlane;

public enum SpecialEventType { None, Devide, DevideAttack, SetTempHp, InkLaserAttack, CreateShield }

/// <summary>A skill as a timeline. Times are milliseconds after the start of the preparation or, where inPrepare is false, of the attack.</summary>
public sealed class SkillConfigData : DataAsset
{
    public int skillId, skillType;

    /// <summary>Ids of the skill's actions. The timeline itself doesn't use them.</summary>
    public int[] actionId = [];
    public SkillActionData[] actionGroups = [];
    public BulletGroup[] bulletGroups = [];
    public SpecialEventGroup[] specialEventGroups = [];
}

/// <summary>An event of a timeline that shoots a weapon.</summary>
public sealed class BulletGroup
{
    public int bulletId;

    /// <summary>Milliseconds after the start of the preparation or of the attack.</summary>
    public float delay;
    public WeaponType enemyWeaponType;
    public bool InPrepare;
}

/// <summary>An event of a timeline that the owner handles himself, e.g. creating a shield.</summary>
public sealed class SpecialEventGroup
{
    public SpecialEventType specialEventType;

    /// <summary>Milliseconds after the start of the preparation or of the attack.</summary>
    public float delay;
    public bool InPrepare;
}

/// <summary>An animation of the body, with the movement, the effect and the sound that belong to it.</summary>
public sealed class SkillActionData
{
    /// <summary>Where the body moves during the action: nowhere, by an offset, to the hero, or to the next marked position.</summary>
    public enum FollowType { stay, offset, hero, place }

    public int actionId;
    public string animationName = "";

    /// <summary>startTime: when the action starts. duration: how long it lasts. Both in milliseconds.</summary>
    public float startTime, duration;
    public bool inPrepare;
    public FollowType followType;
    public Vector2 followPositionOffset, targetOffset;

    /// <summary>How often the animation is played. The timeline itself doesn't use this.</summary>
    public int loopTime;

    /// <summary>The weapon that the action shoots. The timeline itself doesn't use this.</summary>
    public BulletGroup? bulletGroup;

    /// <summary>The name of the effect. Empty if there is none.</summary>
    public string effectName = "";
    public VFXType effectType;

    /// <summary>effectStartTime: milliseconds after the start of the action. effectStartAngel: the effect's angle to its owner, in degrees.</summary>
    public float effectStartTime, effectStartAngel;

    /// <summary>How long the effect plays, in seconds.</summary>
    public float effectLoopTime;
    public bool effectFollowOwner, effectDisposeSelf;
    public Vector2 effectStartPos;

    /// <summary>The name of a sound event, or "0" for no sound.</summary>
    public string soundName = "";

    /// <summary>Seconds after the start of the action.</summary>
    public float soundDelay;
}
