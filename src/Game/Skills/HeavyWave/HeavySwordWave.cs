using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The second skill with heavy swords. Light gathers above the ground under the finger. When it is lifted, blades shoot up there,
/// and a shield rises around the hero, stronger the longer the skill was charged. Hits in the shield's first moments are answered
/// by cannons.
/// </summary>
public sealed class HeavySwordWave() : HeldSkill(ID.onHeroHeavyVirtual, ID.onHeroHeavyVirtualEnd)
{
    [Authored] readonly ObjectPooler _LineWeaponPooler = null!;
    [Authored] readonly HeavyWaveHelper waveHelper = null!;

    HeavySwordWaveConfig config = null!;

    static SwordStreamUI? display => skillPanel?.swordStreamUI;

    /// <summary>Seconds after the shield has risen for which hits are answered by a cannon.</summary>
    public float TriggerReboundTime => config.triggerReboundTime;
    /// <summary>Damage of the cannon that answers a hit on the shield.</summary>
    public int ReboundWeaponDamage => config.reboundWeaponDamage;
    /// <summary>Damage of each blade.</summary>
    public int SwordDamage => config.damage;
    /// <summary>Level of the skill, counted from 0. It selects the appearance of the effects.</summary>
    public int Level => config.level;

    /// <summary>Sets the settings of the current skill level.</summary>
    public override void SetSkillData(DataAsset? config)
    {
        this.config = (HeavySwordWaveConfig)config!;
        waveHelper.init(this.config.gatherDuration, this.config.damage, this.config.level, game.hero!);
        display?.showSingleSlot();
    }

    /// <summary>Cancels the charging, and hides the light.</summary>
    public override void unInit()
    {
        base.unInit();
        waveHelper.unInit();
    }

    // ---- gathering

    /// <summary>Shows the light under the finger, and begins to charge it. Always returns true.</summary>
    protected override bool begin()
    {
        waveHelper.gatherBegin(touchingPoint);
        display?.setEnable(true);
        return true;
    }

    /// <summary>Moves the light to the finger.</summary>
    protected override void move() => waveHelper.move(touchingPoint);

    /// <summary>Continues to charge, as fast in slow motion as otherwise.</summary>
    public override void update()
    {
        if (isPressing) display?.setCatchValue(0, waveHelper.gatherUpdate(Time.UnscaledDelta) / config.gatherDuration);
    }

    /// <summary>Hides the light without an attack.</summary>
    protected override void cancel()
    {
        waveHelper.reset();
        display?.close();
    }

    /// <summary>Pays with energy balls, lets the blades shoot up and raises the hero's shield.</summary>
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

    /// <summary>Takes a cannon from the pool. It is active, but doesn't fire yet.</summary>
    public LineWeapon GetLineWeapon()
    {
        var cannon = _LineWeaponPooler.GetPooledObject()!;
        cannon.Active = true;
        return cannon.Get<LineWeapon>()!;
    }

    /// <summary>Hides a cannon and returns it to the pool.</summary>
    public void ReturnDragObjectToPool(SceneObject cannon)
    {
        cannon.Active = false;
        _LineWeaponPooler.ReturnPooledObject(cannon);
    }
}
