namespace Vorlane;

public enum SpecialEventType { None, Devide, DevideAttack, SetTempHp, InkLaserAttack, CreateShield }

/// A skill as a timeline. Its times are thousandths of a second, from the moment in which its owner begins to prepare, or to strike.
public sealed class SkillConfigData : DataAsset
{
    public int skillId, skillType;

    /// The numbers of its actions, for whoever looks them up.
    public int[] actionId = [];
    public SkillActionData[] actionGroups = [];
    public BulletGroup[] bulletGroups = [];
    public SpecialEventGroup[] specialEventGroups = [];
}

public sealed class BulletGroup
{
    public int bulletId;
    public float delay;
    public WeaponType enemyWeaponType;
    public bool InPrepare;
}

public sealed class SpecialEventGroup
{
    public SpecialEventType specialEventType;
    public float delay;
    public bool InPrepare;
}

/// What the body does for a while, with the effect and the sound that belong to it.
public sealed class SkillActionData
{
    /// Where it goes meanwhile.
    public enum FollowType { stay, offset, hero, place }

    public int actionId;
    public string animationName = "";
    public float startTime, duration;
    public bool inPrepare;
    public FollowType followType;
    public Vector2 followPositionOffset, targetOffset;

    /// How often its motion is played, and what is shot with it: for hearers who ask for that.
    public int loopTime;
    public BulletGroup? bulletGroup;

    /// Without a name there is no effect. Its time counts from that of the action.
    public string effectName = "";
    public VFXType effectType;
    public float effectStartTime, effectStartAngel;
    public float effectLoopTime;
    public bool effectFollowOwner, effectDisposeSelf;
    public Vector2 effectStartPos;

    /// An event of the sound banks, "0" for none, and how many seconds after the action it comes.
    public string soundName = "";
    public float soundDelay;
}
