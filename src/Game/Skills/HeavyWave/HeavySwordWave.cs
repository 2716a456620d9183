using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The heavy wave skill. Light gathers above the ground under the finger. When it is lifted, blades shoot up there, and a shield
/// rises around the hero, stronger the longer the skill was charged. Hits in the shield's first moments are answered by cannons.
/// </summary>
public sealed class HeavySwordWave() : HeldSkill(ID.onHeroHeavyVirtual, ID.onHeroHeavyVirtualEnd)
{
    [Authored] readonly ObjectPooler _LineWeaponPooler = null!;
    [Authored] readonly HeavyWaveHelper waveHelper = null!;

    HeavySwordWaveConfig config = null!;

    static SwordStreamUI? display => tips?.swordStreamUI;

    /// <summary>Seconds after the shield has risen for which hits are answered by a cannon.</summary>
    public float TriggerReboundTime => config.triggerReboundTime;
    public int ReboundWeaponDamage => config.reboundWeaponDamage;
    public int SwordDamage => config.damage;
    /// <summary>Level of the skill, counted from 0. It selects the appearance of the effects.</summary>
    public int Level => config.level;

    public override void SetSkillData(DataAsset? config)
    {
        this.config = (HeavySwordWaveConfig)config!;
        waveHelper.init(this.config.gatherDuration, this.config.damage, this.config.level, game.hero!);
        display?.openOne();
    }

    public override void unInit()
    {
        base.unInit();
        waveHelper.unInit();
    }

    // ---- gathering

    protected override bool begin()
    {
        waveHelper.gatherBegin(touchingPoint);
        display?.setEnable(true);
        return true;
    }

    protected override void move() => waveHelper.move(touchingPoint);

    // Charges in unscaled time, which slow motion doesn't change.
    public override void update()
    {
        if (isPressing) display?.setCatchValue(0, waveHelper.gatherUpdate(Time.UnscaledDelta) / config.gatherDuration);
    }

    protected override void cancel()
    {
        waveHelper.reset();
        display?.close();
    }

    protected override void strike()
    {
        display?.close();
        HeroSkillManager.Instance.tryUseEnergy(skillType, config.energyConsume);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Actor_ZhongJian);
        waveHelper.gatherEnd();
        game.hero!.onHeavyWaveShield(config.level, config.healthRatio, waveHelper.gatherPercentage(), config.shieldLifeTime,
            config.damage / 2 + 1);
    }

    // ---- cannons of the shield

    /// <summary>Takes a cannon from the pool.</summary>
    public LineWeapon GetLineWeapon()
    {
        var cannon = _LineWeaponPooler.GetPooledObject()!;
        cannon.Active = true;
        return cannon.Get<LineWeapon>()!;
    }

    /// <summary>Returns a cannon to the pool.</summary>
    public void ReturnDragObjectToPool(SceneObject cannon)
    {
        cannon.Active = false;
        _LineWeaponPooler.ReturnPooledObject(cannon);
    }
}
