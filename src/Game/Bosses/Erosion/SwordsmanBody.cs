namespace Vorlane;

/// <summary>
/// Base class of the corrupted swordsmen, bosses who can create copies of themselves. While there are copies, the original has
/// only the health of a copy; his real health returns when they are gone.
/// </summary>
public abstract class SwordsmanBody : BaseEnemy
{
    /// <summary>The weapon that hurts the hero when the swordsman charges. Its object is active only then.</summary>
    [Authored] protected readonly BaseWeapon _MeleeAttackWeapon = null!;

    /// <summary>The shield behind which the swordsman charges.</summary>
    [Authored] protected readonly Shield _Shield = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;

    // Values of a copy. While the original is divided, he has this health, too.
    [Authored] readonly EnemyData _DevideConfig = new();

    readonly List<SwordsmanBody> doubles = [];
    readonly HashSet<BaseActor> targetPoints = [];
    int realRemainHealth;

    /// <summary>True if this swordsman is a copy himself. Copies are managed by the original, not by EnemyManager.</summary>
    public bool IsDivided { get; private set; }

    /// <summary>True while the original stands among his copies.</summary>
    public bool isAmongCopies { get; private set; }

    /// <summary>The copies of this swordsman. Empty if there are none.</summary>
    protected IReadOnlyList<SwordsmanBody> copies => doubles;

    /// <summary>
    /// Returns the targets for swords: the swordsman and his copies, if there are any. The set is always the same one, and
    /// changes with the copies.
    /// </summary>
    public override HashSet<BaseActor> getWeaknessPoint() => targetPoints;

    /// <summary>Puts the swordsman into play. A copy gets the settings for copies, such as less health.</summary>
    public override void init()
    {
        if (IsDivided) mainConfig = _DevideConfig;
        base.init();
        targetPoints.Add(this);
        equip(_MeleeAttackWeapon);
        equip(_Shield, letsHeavySwordsThrough: false);
    }

    /// <summary>Removes all copies, stops the swordsman and takes him out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        App.Current.Tweens.Kill(Object);
        removeCopies();
        base.unInit();
    }

    /// <summary>Plays a motion of the figure, with a short transition.</summary>
    protected void play(string motion) => animation!.Play(motion).MixTime = .1f;

    // ---- dividing

    /// <summary>
    /// Creates a copy at each position but the last, and moves the original to the last. He has the health of a copy until
    /// <see cref="unite"/> is called.
    /// </summary>
    protected void divide(ReadOnlySpan<Vector2> positions)
    {
        foreach (var position in positions[..^1]) doubles.Add(copyAt(position));
        Object.Position2D = positions[^1];
        (isAmongCopies, realRemainHealth) = (true, myHealth!.curHealth);
        myHealth.reInitHp(_DevideConfig.maxHealth, _DevideConfig.maxHealth);
        targetPoints.UnionWith(doubles);
    }

    SwordsmanBody copyAt(Vector2 position)
    {
        var copy = Object.Copy();
        copy.Position2D = position;
        var body = copy.Get<SwordsmanBody>()!;
        body.IsDivided = true;
        Object.Parent!.Add(copy);
        body.init();
        body.setTargetList(getTargetList()!);
        return body;
    }

    /// <summary>
    /// Removes the copies and gives the original his real health back, less what <see cref="takeRealDamage"/> has subtracted.
    /// Does nothing if he isn't divided.
    /// </summary>
    protected void unite()
    {
        removeCopies();
        if (!isAmongCopies) return;
        isAmongCopies = false;
        myHealth!.reInitHp(realRemainHealth, mainConfig.maxHealth);
        if (isAlive) activeCollision(true);
    }

    /// <summary>Subtracts damage from the health that the original gets back when his copies are gone. Returns false if none of it is left.</summary>
    protected bool takeRealDamage(int damage) => (realRemainHealth -= damage) > 0;

    void removeCopies()
    {
        foreach (var copy in doubles) copy.vanish();
        doubles.Clear();
        targetPoints.IntersectWith([this]);
    }

    /// <summary>
    /// Destroys this copy at once, in a burst of ink. Does nothing if it isn't in play. Not meant for the original, because no
    /// manager is notified: use dispose for him.
    /// </summary>
    protected void vanish()
    {
        if (!hasInit) return;
        playDeathEffect(VFXType.EnemyDeath);
        unInit();
        Object.Destroy();
    }

    // ---- throwing

    /// <summary>Throws a weapon at the swordsman's target, if there is one.</summary>
    protected void throwWeapon(WeaponType type)
    {
        if (getOneTarget() is { hasInit: true } target) launch(type, _WeaponSpawnPoint, target.getAimPos().AsVector2());
    }
}
