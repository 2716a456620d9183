namespace Vorlane;

/// <summary>Arm that fires shots from the edges of the screen.</summary>
public sealed class BossDanmaku : HellSuppresserPart
{
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    public override HSActionName HSActionName => HSActionName.Danmaku;

    protected override void strike() => ScreenDanmakuManager.Instance.StartLevel(screenDanmakuGroupConfigs, currentActionLevel);
}

/// <summary>Arm that beckons, but summons no enemies: the fight is balanced for that.</summary>
public sealed class BossSummoner : HellSuppresserPart
{
    public override HSActionName HSActionName => HSActionName.Summon;

    void tell(string what) => App.Current.Journal.Info($"{Object.Name} {what}");

    public override void DoIdle()
    {
        tell("DoIdle");
        base.DoIdle();
    }

    public override IEnumerator<Wait> DoPrepare()
    {
        tell("DoPrepare");
        return base.DoPrepare();
    }

    protected override IEnumerator<Wait> CoAttack()
    {
        tell("DoAttack");
        return base.CoAttack();
    }

    public override IEnumerator<Wait> DoBroken()
    {
        tell("DoBroken");
        return base.DoBroken();
    }
}

/// <summary>Arm that sends out a ring, which widens.</summary>
public sealed class BossDrummer : HellSuppresserPart
{
    public override HSActionName HSActionName => HSActionName.Drummer;

    protected override void strike()
    {
        if (hero is null || game.enemyWeaponManager.GenerateWeapon(WeaponType.AnnulusWeapon, Object.Position2D, 0, Team.enemySide,
            this) is not AnnulusWeaponNew ring) return;
        ring.initAnnulusSections();
        ring.Fire(default, default, true);
    }
}

/// <summary>Arm that sweeps a beam over the ground.</summary>
public sealed class BossLaser : HellSuppresserPart
{
    [Authored] readonly LaserWeapon _LaserWeapon = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly float _LaserStartRotateZ, _LaserEndRotateZ, _LaserLength = 40, _LaserRotateDuration = 3;

    public override HSActionName HSActionName => HSActionName.Laser;

    public override void init()
    {
        base.init();
        _LaserWeapon.init();
        (_LaserWeapon.owner, _LaserWeapon.curTeam, _LaserWeapon.Object.Active) = (this, curTeam, false);
    }

    public override void unInit()
    {
        interrupt();
        _LaserWeapon.unInit();
        base.unInit();
    }

    protected override IEnumerator<Wait> CoAttack()
    {
        yield return StartRoutine(base.CoAttack());
        _LaserWeapon.Object.Active = true;
        _LaserWeapon.SetupLaser(_LaserLength);
        yield return App.Current.Tweens.Number(_LaserWeapon, _LaserStartRotateZ, _LaserEndRotateZ, _LaserRotateDuration,
            turn => _WeaponSpawnPoint.LocalRotation = turn).Ease(Ease.Linear);
        _LaserWeapon.Object.Active = false;
    }

    protected override void interrupt()
    {
        base.interrupt();
        App.Current.Tweens.Kill(_LaserWeapon);
        _LaserWeapon.Object.Active = false;
    }
}

/// <summary>Arm that throws rocks, which are a gear of the level.</summary>
public sealed class BossStone : HellSuppresserPart
{
    [Authored] readonly ScreenDanmakuGroupConfig[] _DanmakuGroupConfigs = [];

    ScreenDanmakuGear? gear;

    public override HSActionName HSActionName => HSActionName.Stone;

    protected override void strike()
    {
        gear ??= game.gearManager.generateGear(GearRootType.screenDanmaku) as ScreenDanmakuGear;
        if (hero is null || gear is null) return;
        gear.SetupConfig(1, _DanmakuGroupConfigs);
        gear.activateGear();
    }
}

/// <summary>Arm that opens a whirl when it first prepares. The whirl pulls swords in and stays open until the king ends.</summary>
public sealed class BossBlackHole : HellSuppresserPart
{
    [Authored] readonly GravitateSkill _GravityField = null!;

    bool isOpen;

    public override HSActionName HSActionName => HSActionName.BlackHole;

    public override void init()
    {
        base.init();
        _GravityField.init(this);
    }

    public override IEnumerator<Wait> DoPrepare()
    {
        if (hero is not null && !isOpen)
        {
            isOpen = true;
            _GravityField.attack(Object.Position2D);
        }
        return base.DoPrepare();
    }

    public override void cleanUp() => _GravityField.unInit();
}
