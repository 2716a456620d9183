using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The heavy ultimate skill: the player draws a path through the air, and a giant sword then flies along it. The sword is as fast
/// as the finger was.
/// </summary>
public sealed class HeavySwordUltima() : UltimaSkill(ID.onHeroHeavyUltimate, ID.onHeroHeavyUltimateEnd)
{
    [Authored] readonly Prefab<HeavySwordUltimaSign> swordSignPrefab = null!;
    [Authored] readonly Prefab<HeavySwordUltimaItem> swordItemPrefab = null!;

    HeavySwordUltimaConfig config = null!;
    HeavySwordUltimaSign swordSign = null!;
    float curPressTime;

    static SwordStreamUI? display => skillPanel?.swordStreamUI;

    /// <summary>
    /// Applies the settings of the current skill level, and prepares the slot below the hero's feet that shows the time for
    /// drawing.
    /// </summary>
    public override void SetSkillData(DataAsset? config)
    {
        this.config = (HeavySwordUltimaConfig)config!;
        display?.showSingleSlot();
    }

    /// <summary>Begins to record the path of the finger, and darkens the background. Always returns true, so that the skill begins.</summary>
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

    /// <summary>Pulls the spinning image of the sword towards the finger, and shows how much time is left.</summary>
    public override void update()
    {
        if (!isPressing) return;
        curPressTime += Time.Delta;
        display?.setCatchValue(0, Math.Min(curPressTime / config.prepareDuration, 1));
        swordSign.addMoveForce(touchingPoint);
    }

    /// <summary>
    /// Ends the drawing as soon as its time is over, although the finger is still down. The skill then strikes, or is cancelled
    /// if the finger is in the cancel zone.
    /// </summary>
    protected override void move()
    {
        if (curPressTime >= config.prepareDuration) end(strikes: skillPanel?.isInCancel() != true);
    }

    /// <summary>Removes the drawn path, and shows the background again.</summary>
    protected override void cancel()
    {
        base.cancel();
        display?.close();
        swordSign.Object.Destroy();
    }

    /// <summary>
    /// Sends a giant sword along the drawn path. power: factor for the damage, which is 1 with one energy ball, and 0.5 more with
    /// each further one.
    /// </summary>
    protected override IEnumerator<Wait> strike(float power)
    {
        display?.close();
        swordSign.finish();
        var sword = swordItemPrefab.Spawn(Object);
        var flight = sword.shoot(swordSign, config.rotateSpeed, (int)(power * config.damage));
        yield return Wait.Until(() => sword.hasArrived);
        restoreBackground();
        yield return flight;
        deselect();
        sword.dispose();
        swordSign.Object.Destroy();
    }
}
