namespace Vorlane;

/// A swordsman eaten by ink, who can stand among copies of himself. All of them look as weak as a copy is; what he really has left he gets
/// back when he is alone again.
public abstract class SwordsmanBody : BaseEnemy
{
    [Authored] protected readonly BaseWeapon _MeleeAttackWeapon = null!;
    [Authored] protected readonly Shield _Shield = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;

    /// Whoever is divided.
    [Authored] readonly EnemyData _DevideConfig = new();

    readonly List<SwordsmanBody> doubles = [];
    readonly HashSet<BaseActor> targetPoints = [];
    int realRemainHealth;

    /// A copy. Nobody manages it but he.
    public bool IsDivided { get; private set; }

    /// He stands among his copies.
    public bool isAmongCopies { get; private set; }
    protected IReadOnlyList<SwordsmanBody> copies => doubles;
    public override HashSet<BaseActor> getWeaknessPoint() => targetPoints;

    public override void init()
    {
        if (IsDivided) mainConfig = _DevideConfig;
        base.init();
        targetPoints.Add(this);
        takeUp(_MeleeAttackWeapon);
        takeUp(_Shield, letsHeavySwordsThrough: false);
    }

    public override void unInit()
    {
        StopRoutines();
        App.Current.Tweens.Kill(Object);
        removeCopies();
        base.unInit();
    }

    protected void play(string motion) => animation!.Play(motion).MixTime = .1f;

    // ---- dividing

    /// At each place but the last stands a copy; there he stands himself.
    protected void divide(ReadOnlySpan<Vector2> places)
    {
        foreach (var place in places[..^1]) doubles.Add(copyAt(place));
        Object.Position2D = places[^1];
        (isAmongCopies, realRemainHealth) = (true, myHealth!.curHealth);
        myHealth.reInitHp(_DevideConfig.maxHealth, _DevideConfig.maxHealth);
        targetPoints.UnionWith(doubles);
    }

    SwordsmanBody copyAt(Vector2 place)
    {
        var copy = Object.Copy();
        copy.Position2D = place;
        var body = copy.Get<SwordsmanBody>()!;
        body.IsDivided = true;
        Object.Parent!.Add(copy);
        body.init();
        body.setTargetList(getTargetList()!);
        return body;
    }

    /// Alone again, with what he really has left.
    protected void unite()
    {
        removeCopies();
        if (!isAmongCopies) return;
        isAmongCopies = false;
        myHealth!.reInitHp(realRemainHealth, mainConfig.maxHealth);
        if (isAlive) activeCollision(true);
    }

    /// What a blow costs him who is hidden among copies.
    protected bool survives(int damage) => (realRemainHealth -= damage) > 0;

    void removeCopies()
    {
        foreach (var copy in doubles) copy.vanish();
        doubles.Clear();
        targetPoints.IntersectWith([this]);
    }

    /// A copy leaves nothing but ink.
    protected void vanish()
    {
        if (!hasInit) return;
        burst(VFXType.EnemyDeath);
        unInit();
        Object.Destroy();
    }

    // ---- throwing

    protected void throwWeapon(WeaponType type)
    {
        if (getOneTarget() is { hasInit: true } target) launch(type, _WeaponSpawnPoint, target.getAimPos().AsVector2());
    }
}
