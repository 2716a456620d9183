namespace Vorlane;

/// <summary>Arm of the light king's older version that fires shots from the edges of the screen.</summary>
public sealed class BossDanmaku : HellSuppresserPart
{
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    /// <summary>Always Danmaku.</summary>
    public override HSActionName HSActionName => HSActionName.Danmaku;

    /// <summary>Starts the shots from the edges of the screen, in the variant that the king has ordered.</summary>
    protected override void strike() => ScreenDanmakuManager.Instance.FireGroup(screenDanmakuGroupConfigs, currentActionLevel);
}

/// <summary>Arm of the light king's older version that only makes a summoning gesture. No enemies appear, and that is intended.</summary>
public sealed class BossSummoner : HellSuppresserPart
{
    /// <summary>Always Summon.</summary>
    public override HSActionName HSActionName => HSActionName.Summon;

    void log(string message) => App.Current.Journal.Info($"{Object.Name} {message}");

    /// <summary>Called when the arm is idle again. Ends the telegraph, and logs the call.</summary>
    public override void DoIdle()
    {
        log("DoIdle");
        base.DoIdle();
    }

    /// <summary>Logs the call, and returns the routine that every arm has: it shows the telegraph for a second.</summary>
    public override IEnumerator<Wait> DoPrepare()
    {
        log("DoPrepare");
        return base.DoPrepare();
    }

    /// <summary>Logs the call, and returns the routine that every arm has: it shows the light of an attack. No enemy appears.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        log("DoAttack");
        return base.CoAttack();
    }

    /// <summary>Logs the call, and returns the routine that every arm has for an interruption.</summary>
    public override IEnumerator<Wait> DoBroken()
    {
        log("DoBroken");
        return base.DoBroken();
    }
}

/// <summary>Arm of the light king's older version that sends out a widening ring.</summary>
public sealed class BossDrummer : HellSuppresserPart
{
    /// <summary>Always Drummer.</summary>
    public override HSActionName HSActionName => HSActionName.Drummer;

    /// <summary>Sends out the ring from the arm's position.</summary>
    protected override void strike()
    {
        if (hero is null || game.enemyWeaponManager.GenerateWeapon(WeaponType.AnnulusWeapon, Object.Position2D, 0, Team.enemySide,
            this) is not AnnulusWeaponNew ring) return;
        ring.initAnnulusSections();
        ring.Fire(default, default, true);
    }
}

/// <summary>Arm of the light king's older version that sweeps a beam over the ground.</summary>
public sealed class BossLaser : HellSuppresserPart
{
    [Authored] readonly LaserWeapon _LaserWeapon = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly float _LaserStartRotateZ, _LaserEndRotateZ, _LaserLength = 40, _LaserRotateDuration = 3;

    /// <summary>Always Laser.</summary>
    public override HSActionName HSActionName => HSActionName.Laser;

    /// <summary>Puts the arm into play, with its beam hidden.</summary>
    public override void init()
    {
        base.init();
        _LaserWeapon.init();
        (_LaserWeapon.owner, _LaserWeapon.curTeam, _LaserWeapon.Object.Active) = (this, curTeam, false);
    }

    /// <summary>Ends the attack and takes the arm and its beam out of play.</summary>
    public override void unInit()
    {
        interrupt();
        _LaserWeapon.unInit();
        base.unInit();
    }

    /// <summary>Routine that shows the light of an attack, then sweeps the beam over the ground.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        yield return StartRoutine(base.CoAttack());
        _LaserWeapon.Object.Active = true;
        _LaserWeapon.SetupLaser(_LaserLength);
        yield return App.Current.Tweens.Number(_LaserWeapon, _LaserStartRotateZ, _LaserEndRotateZ, _LaserRotateDuration,
            angle => _WeaponSpawnPoint.LocalRotation = angle).Ease(Ease.Linear);
        _LaserWeapon.Object.Active = false;
    }

    /// <summary>Stops the preparation or the attack, and hides the beam.</summary>
    protected override void interrupt()
    {
        base.interrupt();
        App.Current.Tweens.Kill(_LaserWeapon);
        _LaserWeapon.Object.Active = false;
    }
}

/// <summary>Arm of the light king's older version that throws rocks, with the help of a mechanism of the level.</summary>
public sealed class BossStone : HellSuppresserPart
{
    [Authored] readonly ScreenDanmakuGroupConfig[] _DanmakuGroupConfigs = [];

    ScreenDanmakuGear? gear;

    /// <summary>Always Stone.</summary>
    public override HSActionName HSActionName => HSActionName.Stone;

    /// <summary>Starts the level's mechanism that throws the rocks.</summary>
    protected override void strike()
    {
        gear ??= game.gearManager.generateGear(GearRootType.screenDanmaku) as ScreenDanmakuGear;
        if (hero is null || gear is null) return;
        gear.SetupConfig(1, _DanmakuGroupConfigs);
        gear.activateGear();
    }
}

/// <summary>
/// Arm of the light king's older version that opens a black hole, which pulls swords in. The black hole opens when the arm
/// prepares for the first time, and stays until the king is removed.
/// </summary>
public sealed class BossBlackHole : HellSuppresserPart
{
    [Authored] readonly GravitateSkill _GravityField = null!;

    bool isOpen;

    /// <summary>Always BlackHole.</summary>
    public override HSActionName HSActionName => HSActionName.BlackHole;

    /// <summary>Puts the arm into play and gets the black hole ready, still closed.</summary>
    public override void init()
    {
        base.init();
        _GravityField.init(this);
    }

    /// <summary>Routine that shows the telegraph. The first time, the black hole also opens.</summary>
    public override IEnumerator<Wait> DoPrepare()
    {
        if (hero is not null && !isOpen)
        {
            isOpen = true;
            _GravityField.attack(Object.Position2D);
        }
        return base.DoPrepare();
    }

    /// <summary>Closes the black hole.</summary>
    public override void cleanUp() => _GravityField.unInit();
}
