using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The heavy wave skill: blades shoot up from the ground under the finger, and a shield protects the hero. The longer the skill
/// is charged, the stronger the shield. In its first moments, the shield also strikes back at the first enemy that hits it.
/// </summary>
public sealed class HeavySwordWave() : HeldSkill(ID.onHeroHeavyVirtual, ID.onHeroHeavyVirtualEnd)
{
    [Authored] readonly ObjectPooler _LineWeaponPooler = null!;
    [Authored] readonly HeavyWaveHelper waveHelper = null!;

    HeavySwordWaveConfig config = null!;

    static SwordStreamUI? display => skillPanel?.swordStreamUI;

    /// <summary>For this many seconds after the shield was raised, it strikes back at the first enemy that hits it.</summary>
    public float TriggerReboundTime => config.triggerReboundTime;

    /// <summary>Damage of each shot with which the shield strikes back at an enemy that has hit it.</summary>
    public int ReboundWeaponDamage => config.reboundWeaponDamage;

    /// <summary>Damage of each blade.</summary>
    public int SwordDamage => config.damage;

    /// <summary>Level of the skill, counted from 0. It selects the appearance of the effects.</summary>
    public int Level => config.level;

    /// <summary>Applies the settings of the current skill level.</summary>
    public override void SetSkillData(DataAsset? config)
    {
        this.config = (HeavySwordWaveConfig)config!;
        waveHelper.init(this.config.gatherDuration, this.config.damage, this.config.level, game.hero!);
        display?.showSingleSlot();
    }

    /// <summary>Called when another skill is selected. Cancels the charging, and hides the beam of light at the finger.</summary>
    public override void unInit()
    {
        base.unInit();
        waveHelper.unInit();
    }

    // ---- gathering

    /// <summary>Shows the light under the finger, and begins to charge it. Always returns true, so that the skill begins.</summary>
    protected override bool begin()
    {
        waveHelper.gatherBegin(touchingPoint);
        display?.setEnable(true);
        return true;
    }

    /// <summary>Moves the light to the finger.</summary>
    protected override void move() => waveHelper.move(touchingPoint);

    /// <summary>Continues to charge. Slow motion doesn't delay this.</summary>
    public override void update()
    {
        if (isPressing) display?.setCatchValue(0, waveHelper.gatherUpdate(Time.UnscaledDelta) / config.gatherDuration);
    }

    /// <summary>Called when charging is cancelled. Hides the beam of light at the finger. There is no attack.</summary>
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

    /// <summary>Returns a cannon with which the hero's shield shoots back. Call its method Fire to shoot.</summary>
    public LineWeapon GetLineWeapon()
    {
        var cannon = _LineWeaponPooler.GetPooledObject()!;
        cannon.Active = true;
        return cannon.Get<LineWeapon>()!;
    }

    /// <summary>Hides a cannon of the shield (a <see cref="LineWeapon"/>) after its shot, and returns it to the pool. cannon: its object.</summary>
    public void ReturnDragObjectToPool(SceneObject cannon)
    {
        cannon.Active = false;
        _LineWeaponPooler.ReturnPooledObject(cannon);
    }
}
