using static Vorlane.SoundController;

namespace Vorlane;

/// The lantern: fires light up before it and in the air above her, and fly at her one after the other.
public sealed class OxHorseDanmaku : OxHorseSubEnemy
{
    /// One for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    /// The flame that always burns in it, the fire it gathers, and the burst as it does, and as it lets go.
    [Authored] readonly SceneObject idleFireVFX = null!, prepareFireVFX = null!, prepareBoomFireVFX = null!;

    readonly List<VFXActor?> bulletPrepareVFXs = [];

    DanmakuUintConfig[] units => screenDanmakuGroupConfigs[level].DanmakuUintConfigs;
    protected override int levels => screenDanmakuGroupConfigs.Length;
    protected override string art => "弹幕";

    public override void init()
    {
        base.init();
        prepareFireVFX.Active = false;
    }

    protected override void showModel(bool show)
    {
        base.showModel(show);
        idleFireVFX.Active = show;
    }

    public override void restoreHealth(int health)
    {
        base.restoreHealth(health);
        idleFireVFX.Active = true;
    }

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

    public override void DoAttack()
    {
        base.DoAttack();
        prepareFireVFX.Active = false;
        prepareBoomFireVFX.Restart();
        StartRoutine(CoFire());
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_Fire_Atk);
    }

    /// Each at where she is by then. Broken off, it ends with the one that is due.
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

    public override void DoBroken()
    {
        base.DoBroken();
        prepareFireVFX.Active = false;
        putOut();
    }
}
