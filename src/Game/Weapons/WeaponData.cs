namespace Vorlane;

/// The names are keys of templates and pools.
public enum WeaponType
{
    None, Javelin, Parabolic, RollingStone, Arrow, MeleeDogWeapon, LurkerWeapon, GeminiWeapon, EnemyShield_Obsolete, AnnulusWeapon, DefenceCircle,
    SwordBullet, ExplodeBullet, AnnulusSection, Axe, FireIceAwl, LaserWeapon, OxHorseBullet, HookActivateWeapon, HugeStoneWeapon, JudgeWord,
    AnnulusSectionNew, MonkHand, MonkSprint, JudgeDanmaku, LineWeapon, ParabolicExplode, JavelinDemon, TrackWeapon, HSAnnulusWeapon,
    HSAnnulusSection, ExplodeFire,
}

/// What a weapon can take and deal, what it flies through, and how it flies.
public class WeaponData : ActorData
{
    public WeaponType weaponType;
    public int maxHealth = 300, damage = 100;

    /// Swords may be sent at it.
    public bool isCanBeAimingAt;

    public bool isIgnoreTerrain, isIgnoreWall, isIgnoreBaseWeapon;

    /// Swords bounce off it.
    public bool isBounce;
    public bool isInvincible;
    public bool isDestroyCollideWithTarget;

    public PureMoveAbility.moveMethod moveMethod;
    public Ease moveEase = Ease.Linear;
    public float[] moveSplitPointOffsets = [];

    /// Units a second; with baseDuration the seconds that a throw takes.
    public float maxMoveSpeed = 5;

    // ---- thrown in an arc

    public bool baseDuration;
    public float g, minimumTime;
}
