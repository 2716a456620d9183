namespace Vorlane;

/// <summary>Events of a skill's timeline that its owner has to handle, because the timeline can't do them itself.</summary>
public enum SpecialEventType { None, Devide, DevideAttack, SetTempHp, InkLaserAttack, CreateShield }

/// <summary>
/// The timeline of a skill: its actions, shots and special events. Each belongs to a phase, the preparation or the attack, and
/// its time counts from the start of that phase.
/// </summary>
public sealed class SkillConfigData : DataAsset
{
    /// <summary>skillId: the number by which listeners know the skill. skillType is never read.</summary>
    public int skillId, skillType;

    /// <summary>Never read. Meant for the ids of the skill's actions.</summary>
    public int[] actionId = [];

    /// <summary>The actions of the skill: animations with their movements, effects and sounds.</summary>
    public SkillActionData[] actionGroups = [];

    /// <summary>The shots of the skill, one entry for each.</summary>
    public BulletGroup[] bulletGroups = [];

    /// <summary>The special events of the skill, which its owner handles himself.</summary>
    public SpecialEventGroup[] specialEventGroups = [];
}

/// <summary>A single shot in the timeline of a skill. Despite its name, not a group.</summary>
public sealed class BulletGroup
{
    /// <summary>Never read. Meant as the number of the shot.</summary>
    public int bulletId;

    /// <summary>Milliseconds from the start of the phase (preparation or attack) until the shot.</summary>
    public float delay;

    /// <summary>The weapon that is shot.</summary>
    public WeaponType enemyWeaponType;

    /// <summary>If true, the shot belongs to the preparation, otherwise to the attack.</summary>
    public bool InPrepare;
}

/// <summary>An event in a skill's timeline that the owner handles himself, such as creating a shield.</summary>
public sealed class SpecialEventGroup
{
    /// <summary>What the owner has to do.</summary>
    public SpecialEventType specialEventType;

    /// <summary>Milliseconds from the start of the phase (preparation or attack) until the event.</summary>
    public float delay;

    /// <summary>If true, the event belongs to the preparation, otherwise to the attack.</summary>
    public bool InPrepare;
}

/// <summary>An action in a skill's timeline: an animation of the body, with the movement, the effect and the sound that belong to it.</summary>
public sealed class SkillActionData
{
    /// <summary>
    /// Where the body moves during an action. stay: nowhere. offset: by followPositionOffset, from its present position. hero: to
    /// the hero. place: to the next position that is marked for the boss.
    /// </summary>
    public enum FollowType { stay, offset, hero, place }

    /// <summary>The number by which <see cref="SkillDataManager"/> finds the action.</summary>
    public int actionId;

    /// <summary>The name of the animation to play.</summary>
    public string animationName = "";

    /// <summary>
    /// startTime: milliseconds from the start of the phase (preparation or attack) until the action. duration: its length in
    /// milliseconds.
    /// </summary>
    public float startTime, duration;

    /// <summary>If true, the action belongs to the preparation, otherwise to the attack.</summary>
    public bool inPrepare;

    /// <summary>
    /// Where the body moves during the action: nowhere (stay), by followPositionOffset (offset), to the hero (hero), or to the
    /// next position that is marked for the boss (place).
    /// </summary>
    public FollowType followType;

    /// <summary>
    /// followPositionOffset: where the body moves for FollowType.offset, in the body's own coordinates. targetOffset is never
    /// read.
    /// </summary>
    public Vector2 followPositionOffset, targetOffset;

    /// <summary>Never read. Meant as the number of times that the animation plays.</summary>
    public int loopTime;

    /// <summary>Never read. Shots are in SkillConfigData.bulletGroups.</summary>
    public BulletGroup? bulletGroup;

    /// <summary>
    /// Despite its name, only switches the action's effect on or off. Empty: no effect. Any text: the effect that effectType
    /// names.
    /// </summary>
    public string effectName = "";

    /// <summary>The effect that the action shows. If effectName is empty, none is shown.</summary>
    public VFXType effectType;

    /// <summary>
    /// effectStartTime: milliseconds from the start of the action until its effect. effectStartAngel: the effect's angle relative
    /// to the body, in degrees. (Misspelt: "angle".)
    /// </summary>
    public float effectStartTime, effectStartAngel;

    /// <summary>Seconds for which the effect should play. Some listeners ignore this.</summary>
    public float effectLoopTime;

    /// <summary>effectFollowOwner: if true, the effect moves with the body. effectDisposeSelf is never read.</summary>
    public bool effectFollowOwner, effectDisposeSelf;

    /// <summary>Where the effect starts, in the body's own coordinates.</summary>
    public Vector2 effectStartPos;

    /// <summary>Name of the sound event to play. "0" or an empty text for none.</summary>
    public string soundName = "";

    /// <summary>Seconds from the start of the action until its sound. Not milliseconds, unlike startTime.</summary>
    public float soundDelay;
}
