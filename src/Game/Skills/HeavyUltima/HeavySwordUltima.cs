using static Vorlane.CommonEvent;

namespace Vorlane;

/// The heavy ultimate: the finger draws a heavy sign through the air; then a giant sword takes the same way, as fast as it was drawn.
public sealed class HeavySwordUltima() : UltimaSkill(ID.onHeroHeavyUltimate, ID.onHeroHeavyUltimateEnd)
{
    [Authored] readonly Template<HeavySwordUltimaSign> _swordSignPrefab = null!;
    [Authored] readonly Template<HeavySwordUltimaItem> _swordItemPrefab = null!;

    HeavySwordUltimaConfig _config = null!;
    HeavySwordUltimaSign _swordSign = null!;
    float _curPressTime;

    static SwordStreamUI? display => tips?.swordStreamUI;

    public override void SetSkillData(DataAsset? config)
    {
        _config = (HeavySwordUltimaConfig)config!;
        display?.openOne();
    }

    protected override bool begin()
    {
        if (!base.begin()) return false;
        _curPressTime = 0;
        _swordSign = _swordSignPrefab.Spawn(Object);
        _swordSign.Object.Place = touchingPoint;
        _swordSign.began(_config.rotateSpeed, _config.shadowGap);
        display?.setEnable(true);
        sound.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianDaZhao_Draw);
        return true;
    }

    public override void update()
    {
        if (!isPressing) return;
        _curPressTime += Time.Delta;
        display?.setCatchValue(0, Math.Min(_curPressTime / _config.prepareDuration, 1));
        _swordSign.addMoveForce(touchingPoint);
    }

    /// When the time is over it goes by itself.
    protected override void move()
    {
        if (_curPressTime >= _config.prepareDuration) end(strikes: tips?.isInCancel() != true);
    }

    protected override void cancel()
    {
        base.cancel();
        display?.close();
        _swordSign.Object.Destroy();
    }

    protected override IEnumerator<Wait> strike(float power)
    {
        display?.close();
        _swordSign.finish();
        var sword = _swordItemPrefab.Spawn(Object);
        var flight = sword.shoot(_swordSign, _config.rotateSpeed, (int)(power * _config.damage));
        yield return Wait.Until(() => sword.isThere);
        endNight();
        yield return flight;
        leaveHand();
        sword.dispose();
        _swordSign.Object.Destroy();
    }
}
