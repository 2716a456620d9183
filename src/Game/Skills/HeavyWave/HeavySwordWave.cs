using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// The heavy sword wave: light gathers over the place under the finger. When it lifts, blades shoot up from the ground there, and a shield
/// rises round the hero, as strong as the player has gathered. What hits it at once is answered by cannons from here.
public sealed class HeavySwordWave() : HeldSkill(ID.onHeroHeavyVirtual, ID.onHeroHeavyVirtualEnd)
{
    [Authored] readonly ObjectPooler _LineWeaponPooler = null!;
    [Authored] readonly HeavyWaveHelper waveHelper = null!;

    HeavySwordWaveConfig config = null!;

    static SwordStreamUI? display => tips?.swordStreamUI;

    public float TriggerReboundTime => config.triggerReboundTime;
    public int ReboundWeaponDamage => config.reboundWeaponDamage;
    public int SwordDamage => config.damage;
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

    /// In real time, whatever play does.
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

    // ---- cannons for the shield

    public LineWeapon GetLineWeapon()
    {
        var cannon = _LineWeaponPooler.GetPooledObject()!;
        cannon.Active = true;
        return cannon.Get<LineWeapon>()!;
    }

    public void ReturnDragObjectToPool(SceneObject cannon)
    {
        cannon.Active = false;
        _LineWeaponPooler.ReturnPooledObject(cannon);
    }
}
