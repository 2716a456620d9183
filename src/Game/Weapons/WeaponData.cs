namespace Vorlane;

/// <summary>All kinds of enemy weapons. The names are keys of prefabs and pools in content, so they must not change.</summary>
public enum WeaponType
{
    None, Javelin, Parabolic, RollingStone, Arrow, MeleeDogWeapon, LurkerWeapon, GeminiWeapon, EnemyShield_Obsolete, AnnulusWeapon, DefenceCircle,
    SwordBullet, ExplodeBullet, AnnulusSection, Axe, FireIceAwl, LaserWeapon, OxHorseBullet, HookActivateWeapon, HugeStoneWeapon, JudgeWord,
    AnnulusSectionNew, MonkHand, MonkSprint, JudgeDanmaku, LineWeapon, ParabolicExplode, JavelinDemon, TrackWeapon, HSAnnulusWeapon,
    HSAnnulusSection, ExplodeFire,
}

/// <summary>The data record of a weapon: health, damage, what it ignores, and how it flies.</summary>
public class WeaponData : ActorData
{
    public WeaponType weaponType;
    public int maxHealth = 300, damage = 100;

    /// <summary>Whether strokes can target the weapon.</summary>
    public bool isCanBeAimingAt;

    /// <summary>Whether the weapon ignores ground, the level's border, and other weapons.</summary>
    public bool isIgnoreTerrain, isIgnoreWall, isIgnoreBaseWeapon;

    /// <summary>Whether swords bounce off the weapon.</summary>
    public bool isBounce;

    /// <summary>Whether the weapon can't be damaged.</summary>
    public bool isInvincible;

    /// <summary>Whether the weapon is destroyed when it hits an opponent.</summary>
    public bool isDestroyCollideWithTarget;

    public PureMoveAbility.moveMethod moveMethod;
    public Ease moveEase = Ease.Linear;
    public float[] moveSplitPointOffsets = [];

    /// <summary>Speed of the flight in world units per second. If baseDuration is true, the duration of an arc in seconds instead.</summary>
    public float maxMoveSpeed = 5;

    // ---- flight in an arc

    /// <summary>Whether all arcs take the same time, given by maxMoveSpeed, instead of having the same speed.</summary>
    public bool baseDuration;

    /// <summary>Gravity in world units per second squared, negative for down, and the shortest duration of a flight in seconds.</summary>
    public float g, minimumTime;
}
