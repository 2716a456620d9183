using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The lantern of a twin, one of two bosses: fireballs appear in front of it and in the air above the hero, and fly at her one
/// after the other.
/// </summary>
public sealed class OxHorseDanmaku : OxHorseSubEnemy
{
    // Shots of the lantern, one group for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    // The flame that always burns in the lantern, the fire while it prepares, and the burst as it begins to prepare and as it attacks.
    [Authored] readonly SceneObject idleFireVFX = null!, prepareFireVFX = null!, prepareBoomFireVFX = null!;

    readonly List<VFXActor?> bulletPrepareVFXs = [];

    DanmakuUintConfig[] units => screenDanmakuGroupConfigs[level].DanmakuUintConfigs;

    /// <summary>Number of levels for which the lantern has settings.</summary>
    protected override int levelCount => screenDanmakuGroupConfigs.Length;

    /// <summary>Name of the lantern's skill in error messages.</summary>
    protected override string displayName => "弹幕";

    /// <summary>Puts the lantern into play. Only its normal flame burns.</summary>
    public override void init()
    {
        base.init();
        prepareFireVFX.Active = false;
    }

    /// <summary>Shows or hides the lantern, and its flame with it.</summary>
    protected override void showModel(bool show)
    {
        base.showModel(show);
        idleFireVFX.Active = show;
    }

    /// <summary>Sets the lantern's health and lights its flame again.</summary>
    public override void restoreHealth(int health)
    {
        base.restoreHealth(health);
        idleFireVFX.Active = true;
    }

    /// <summary>Shows the fire of the preparation, and a fireball at each position from which one will fly.</summary>
    protected override void DoPrepare()
    {
        prepareFireVFX.Active = true;
        prepareBoomFireVFX.Restart();
        foreach (var unit in units)
        {
            var fire = game.vfxManager.generateVFX(VFXType.FireBallPrepare, null, unit.StartTrans.Position, default);
            fire?.playLoop(0, null, true);
            bulletPrepareVFXs.Add(fire);
        }
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_XuLi);
    }

    /// <summary>Ends the telegraph and fires the fireballs one after the other.</summary>
    public override void DoAttack()
    {
        base.DoAttack();
        prepareFireVFX.Active = false;
        prepareBoomFireVFX.Restart();
        StartRoutine(CoFire());
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_Fire_Atk);
    }

    // Fires each fireball at where the hero is by then. After an interruption only the one that is due next is still fired.
    IEnumerator<Wait> CoFire()
    {
        foreach (var unit in units)
        {
            yield return Wait.Seconds(unit.UintDelay);
            if (game.hero is not { hasInit: true } hero) break;
            var (from, target) = (unit.StartTrans.Position2D, unit.TargetTrans?.Position2D ?? hero.getAimPos().AsVector2());
            game.enemyWeaponManager.GenerateWeapon(unit.WeaponType, from, 0, Team.enemySide, boss)?.Fire(from, target, true);
            if (bulletPrepareVFXs.Count == 0) yield break;
            bulletPrepareVFXs[0]?.die();
            bulletPrepareVFXs.RemoveAt(0);
        }
        putOut();
    }

    void putOut()
    {
        foreach (var fire in bulletPrepareVFXs) fire?.die();
        bulletPrepareVFXs.Clear();
    }

    /// <summary>Ends the telegraph and removes the waiting fireballs. If the lantern was already firing, one more fireball still flies.</summary>
    public override void DoBroken()
    {
        base.DoBroken();
        prepareFireVFX.Active = false;
        putOut();
    }
}
