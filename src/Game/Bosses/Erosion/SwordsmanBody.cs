namespace Vorlane;

/// <summary>
/// Base class of the corrupted swordsmen, bosses who can create copies of themselves. While the skill with the copies lasts, the
/// original has only the health of a copy; then his real health returns.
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

    /// <summary>True while the original stands among his copies, and after they were destroyed, until <see cref="unite"/> is called.</summary>
    public bool isAmongCopies { get; private set; }

    /// <summary>
    /// The copies that the swordsman has created, until <see cref="unite"/> is called. Contains destroyed ones, too: check
    /// hasInit.
    /// </summary>
    protected IReadOnlyList<SwordsmanBody> copies => doubles;

    /// <summary>
    /// Returns the swordsman and his copies, if there are any, as targets for swords. Always returns the same set, which changes
    /// when he divides and when he is alone again. Until then it also contains copies that were destroyed.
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

    /// <summary>Moves the swordsman to the last position, and creates a copy of him at each of the others.</summary>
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

    /// <summary>Removes the copies. The original gets his former health back, minus the damage that he himself has taken.</summary>
    protected void unite()
    {
        removeCopies();
        if (!isAmongCopies) return;
        isAmongCopies = false;
        myHealth!.reInitHp(realRemainHealth, mainConfig.maxHealth);
        if (isAlive) activeCollision(true);
    }

    /// <summary>
    /// Call this for each hit on the original while he has copies. Subtracts the damage from his real health, which his health
    /// bar doesn't show now. Returns true if some of that is left, and false if he must die.
    /// </summary>
    protected bool takeRealDamage(int damage) => (realRemainHealth -= damage) > 0;

    void removeCopies()
    {
        foreach (var copy in doubles) copy.vanish();
        doubles.Clear();
        targetPoints.IntersectWith([this]);
    }

    /// <summary>
    /// Destroys this copy at once, in a burst of ink. Does nothing if the copy isn't in play. Don't call this for the original:
    /// only dispose tells EnemyManager that he is gone.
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
