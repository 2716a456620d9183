namespace Vorlane;

/// <summary>Test tool: makes a straw figure use the rarer weapons in turn, one on each beat (the moment at which all enemies act).</summary>
public sealed class ArmsPractice : Component
{
    [Authored] readonly AnnulusWeapon ring = null!;

    // Chains whose ends are sent to the same point, meeting. ledge is where boulders start.
    [Authored] readonly ChainWeapon[] chains = [];
    [Authored] readonly SceneObject meeting = null!, ledge = null!;

    readonly EventHelper eventHelper = new();
    int beats;

    static WeaponManager arms => GamePlay.instance!.enemyWeaponManager;

    /// <summary>Subscribes to the beat (the moment at which all enemies act), on which the weapons are used.</summary>
    protected override void Start()
    {
        ring.actorRemoveEvent += static used => used.Object.Active = false;
        eventHelper.addListener(CommonEvent.ID.onTurn, onTurn);
    }

    /// <summary>Stops listening to the beat.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool onTurn(CommonEvent eventObj)
    {
        switch (beats++ % 5)
        {
            case 0: widen(); break;
            case 1: foreach (var chain in chains) send(chain); break;
            case 2: foreach (var chain in chains) chain.StartRoutine(chain.MoveBackHook(chain.DestroyStone)); break;
            case 3: roll(); break;
            default: burst(); break;
        }
        return false;
    }

    void widen()
    {
        if (ring.hasInit) return;
        ring.Object.Active = true;
        ring.init();
        ring.Fire(default, default, false);
    }

    // Creates a ring with a burning centre at the hero's position.
    void burst()
    {
        if (arms.GenerateWeapon(WeaponType.HSAnnulusWeapon, GamePlay.instance!.hero!.getAimPos().AsVector2(), 0, Team.enemySide, Get<BaseActor>())
            is not AnnulusWeaponNew ring) return;
        ring.initAnnulusSections();
        ring.Fire(default, default, true);
    }

    void send(ChainWeapon chain)
    {
        if (!chain.hasInit) arms.RegisterActor(chain);
        chain.StartRoutine(chain.ShootHook(meeting.Position2D));
    }

    // Lets a boulder roll off the ledge, and shakes it.
    void roll()
    {
        if (arms.GenerateWeapon(WeaponType.RollingStone, ledge.Position2D, 0, Team.enemySide,
            Get<BaseActor>()) is not WeaponRollingStone stone) return;
        stone.Fire(default, default, false);
        stone.Shake();
    }
}
