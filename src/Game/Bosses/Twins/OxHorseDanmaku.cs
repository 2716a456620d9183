using static Vorlane.SoundController;

namespace Vorlane;

/// The lantern: fires light up before it, and fly at her one after the other. What it sends from beyond the picture is announced at its border.
public sealed class OxHorseDanmaku : OxHorseSubEnemy
{
    /// One for each level.
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    /// The flame that always burns in it, the fire it gathers, and the burst as it does, and as it lets go.
    [Authored] readonly SceneObject _idleFireVFX = null!, _prepareFireVFX = null!, _prepareBoomFireVFX = null!;

    readonly List<VFXActor?> _BulletPrepareVFXs = [];

    DanmakuUintConfig[] units => screenDanmakuGroupConfigs[_Level].DanmakuUintConfigs;
    protected override int levels => screenDanmakuGroupConfigs.Length;
    protected override string art => "弹幕";

    public override void init()
    {
        base.init();
        _prepareFireVFX.Active = false;
    }

    protected override void showModel(bool show)
    {
        base.showModel(show);
        _idleFireVFX.Active = show;
    }

    public override void restoreHealth(int health)
    {
        base.restoreHealth(health);
        _idleFireVFX.Active = true;
    }

    protected override void DoPrepare()
    {
        _prepareFireVFX.Active = true;
        _prepareBoomFireVFX.Restart();
        foreach (var unit in units)
        {
            if (comesFromOutside(unit)) continue;
            var fire = game.vfxManager.generateVFX(VFXType.FireBallPrepare, null, unit.StartTrans.Position, default);
            fire?.playLoop(0, null, true);
            _BulletPrepareVFXs.Add(fire);
        }
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_XuLi);
    }

    public override void DoAttack()
    {
        base.DoAttack();
        _prepareFireVFX.Active = false;
        _prepareBoomFireVFX.Restart();
        foreach (var unit in units)
            if (comesFromOutside(unit)) ScreenDanmakuManager.Instance.Shoot(unit);
        StartRoutine(CoFire());
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_Fire_Atk);
    }

    static bool comesFromOutside(DanmakuUintConfig unit) => !CameraManager.instance!.mainCamera.View.Contains(unit.StartTrans.Place);

    /// Each at where she is by then. Broken off, it ends with the one that is due.
    IEnumerator<Wait> CoFire()
    {
        foreach (var unit in units)
        {
            if (comesFromOutside(unit)) continue;
            yield return Wait.Seconds(unit.UintDelay);
            if (game.hero is not { hasInit: true } hero) break;
            var (from, target) = (unit.StartTrans.Place, unit.TargetTrans?.Place ?? hero.getAimPos().AsVector2());
            game.enemyWeaponManager.GenerateWeapon(unit.WeaponType, from, 0, Team.enemySide, _Boss)?.Fire(from, target, true);
            if (_BulletPrepareVFXs.Count == 0) yield break;
            _BulletPrepareVFXs[0]?.die();
            _BulletPrepareVFXs.RemoveAt(0);
        }
        putOut();
    }

    void putOut()
    {
        foreach (var fire in _BulletPrepareVFXs) fire?.die();
        _BulletPrepareVFXs.Clear();
    }

    public override void DoBroken()
    {
        base.DoBroken();
        _prepareFireVFX.Active = false;
        putOut();
    }
}
