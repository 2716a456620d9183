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
    /// <summary>The kind of weapon. Prefabs are requested by it.</summary>
    public WeaponType weaponType;

    /// <summary>Health at the start, and damage of each hit that the weapon deals.</summary>
    public int maxHealth = 300, damage = 100;

    /// <summary>Whether the player's strokes can send swords at the weapon.</summary>
    public bool isCanBeAimingAt;

    /// <summary>
    /// Whether the weapon passes through ground (isIgnoreTerrain), through the level's border (isIgnoreWall), and through other
    /// weapons (isIgnoreBaseWeapon).
    /// </summary>
    public bool isIgnoreTerrain, isIgnoreWall, isIgnoreBaseWeapon;

    /// <summary>Whether swords bounce off the weapon.</summary>
    public bool isBounce;

    /// <summary>Whether hits deal no damage to the weapon.</summary>
    public bool isInvincible;

    /// <summary>Whether the weapon is destroyed when it touches the hero or an enemy, if they aren't of its own team.</summary>
    public bool isDestroyCollideWithTarget;

    /// <summary>The shape of the flight: straight, a curve through the points of moveSplitPointOffsets, or a thrown arc.</summary>
    public PureMoveAbility.moveMethod moveMethod;

    /// <summary>Easing of the flight. Arcs ignore it.</summary>
    public Ease moveEase = Ease.Linear;

    /// <summary>For curved flights: how far each point between start and end lies above the straight line, in world units.</summary>
    public float[] moveSplitPointOffsets = [];

    /// <summary>Speed of the flight in world units per second. If baseDuration is true, the duration of an arc in seconds instead.</summary>
    public float maxMoveSpeed = 5;

    // ---- flight in an arc

    /// <summary>Whether all arcs take the same time, given by maxMoveSpeed, instead of having the same speed.</summary>
    public bool baseDuration;

    /// <summary>
    /// Only for arcs. g: gravity in world units per second squared, negative for down. minimumTime: the shortest duration of a
    /// flight in seconds.
    /// </summary>
    public float g, minimumTime;
}
