namespace Vorlane;

/// <summary>All kinds of enemy weapons. Content refers to prefabs by these names, so they must not change.</summary>
public enum WeaponType
{
    None, Javelin, Parabolic, RollingStone, Arrow, MeleeDogWeapon, LurkerWeapon, GeminiWeapon, EnemyShield_Obsolete, AnnulusWeapon, DefenceCircle,
    SwordBullet, ExplodeBullet, AnnulusSection, Axe, FireIceAwl, LaserWeapon, OxHorseBullet, HookActivateWeapon, HugeStoneWeapon, JudgeWord,
    AnnulusSectionNew, MonkHand, MonkSprint, JudgeDanmaku, LineWeapon, ParabolicExplode, JavelinDemon, TrackWeapon, HSAnnulusWeapon,
    HSAnnulusSection, ExplodeFire,
}

/// <summary>The settings of a weapon in content: health, damage, what it passes through, and how it flies.</summary>
public class WeaponData : ActorData
{
    /// <summary>The kind of weapon, under which its prefab and its pool are found.</summary>
    public WeaponType weaponType;

    /// <summary>maxHealth: the weapon's health at the start. damage: the damage of each hit that the weapon deals.</summary>
    public int maxHealth = 300, damage = 100;

    /// <summary>Whether the player's strokes can aim at the weapon.</summary>
    public bool isCanBeAimingAt;

    /// <summary>
    /// Whether the weapon passes through ground (isIgnoreTerrain), through the level's border (isIgnoreWall), or through other
    /// weapons (isIgnoreBaseWeapon) as if they weren't there.
    /// </summary>
    public bool isIgnoreTerrain, isIgnoreWall, isIgnoreBaseWeapon;

    /// <summary>Whether swords bounce off the weapon.</summary>
    public bool isBounce;

    /// <summary>Whether hits have no effect on the weapon.</summary>
    public bool isInvincible;

    /// <summary>Whether the weapon is destroyed when it touches the hero or an enemy of another team.</summary>
    public bool isDestroyCollideWithTarget;

    /// <summary>
    /// The shape of the flight: straight (polyLine), a curve that moveSplitPointOffsets bends, or a thrown arc with gravity
    /// (parabola).
    /// </summary>
    public PureMoveAbility.moveMethod moveMethod;

    /// <summary>How the speed changes during the flight. Has no effect on arcs (parabola).</summary>
    public Ease moveEase = Ease.Linear;

    /// <summary>
    /// Only for curved flights: the path's heights above the straight line, in world units, at evenly spaced points between start
    /// and target.
    /// </summary>
    public float[] moveSplitPointOffsets = [];

    /// <summary>
    /// Speed of the flight in world units per second. If <see cref="baseDuration"/> is true, weapons that fly in an arc use this
    /// number differently: as the duration of the flight in seconds.
    /// </summary>
    public float maxMoveSpeed = 5;

    // ---- flight in an arc

    /// <summary>
    /// Only for arcs. Decides what the number in <see cref="maxMoveSpeed"/> means. False: the speed. True: the duration of each
    /// flight to the target, in seconds.
    /// </summary>
    public bool baseDuration;

    /// <summary>
    /// Only for arcs. g: gravity in world units per second squared; negative pulls down. minimumTime: the shortest duration of a
    /// flight to its target, in seconds. It has no effect if baseDuration is true, because content then sets the duration itself.
    /// </summary>
    public float g, minimumTime;
}
