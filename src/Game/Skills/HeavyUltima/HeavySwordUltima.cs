using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The heavy ultimate skill. The finger draws a heavy sign through the air; then a giant sword follows the same path at the same speed.
/// </summary>
public sealed class HeavySwordUltima() : UltimaSkill(ID.onHeroHeavyUltimate, ID.onHeroHeavyUltimateEnd)
{
    [Authored] readonly Prefab<HeavySwordUltimaSign> swordSignPrefab = null!;
    [Authored] readonly Prefab<HeavySwordUltimaItem> swordItemPrefab = null!;

    HeavySwordUltimaConfig config = null!;
    HeavySwordUltimaSign swordSign = null!;
    float curPressTime;

    static SwordStreamUI? display => tips?.swordStreamUI;

    public override void SetSkillData(DataAsset? config)
    {
        this.config = (HeavySwordUltimaConfig)config!;
        display?.openOne();
    }

    protected override bool begin()
    {
        if (!base.begin()) return false;
        curPressTime = 0;
        swordSign = swordSignPrefab.Spawn(Object);
        swordSign.Object.Position2D = touchingPoint;
        swordSign.began(config.rotateSpeed, config.shadowGap);
        display?.setEnable(true);
        sound.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianDaZhao_Draw);
        return true;
    }

    public override void update()
    {
        if (!isPressing) return;
        curPressTime += Time.Delta;
        display?.setCatchValue(0, Math.Min(curPressTime / config.prepareDuration, 1));
        swordSign.addMoveForce(touchingPoint);
    }

    // When the time is up, the skill strikes although the finger is still down.
    protected override void move()
    {
        if (curPressTime >= config.prepareDuration) end(strikes: tips?.isInCancel() != true);
    }

    protected override void cancel()
    {
        base.cancel();
        display?.close();
        swordSign.Object.Destroy();
    }

    protected override IEnumerator<Wait> strike(float power)
    {
        display?.close();
        swordSign.finish();
        var sword = swordItemPrefab.Spawn(Object);
        var flight = sword.shoot(swordSign, config.rotateSpeed, (int)(power * config.damage));
        yield return Wait.Until(() => sword.isThere);
        endNight();
        yield return flight;
        deselect();
        sword.dispose();
        swordSign.Object.Destroy();
    }
}
