using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>A potion that heals the hero.</summary>
public sealed class HealthProps : BaseProps
{
    readonly EventHelper eventHelper = new();

    // Defaults, which Setup replaces.
    [field: Authored] int HealthGain { get; set; } = 50;
    [field: Authored] int Level { get; set; }
    [field: Authored] float LifeTime { get; set; } = 15;

    /// <summary>Shows the potion, and lets it vanish after a while. Setup sets how long it stays.</summary>
    public override void init()
    {
        base.init();
        vanishAfter(LifeTime);
    }

    /// <summary>Sets for how many seconds the potion stays (lifeTime), and how much health it restores (healthGain). level has no effect.</summary>
    public void Setup(int level, float lifeTime, int healthGain)
    {
        (Level, LifeTime, HealthGain) = (level, lifeTime, healthGain);
        vanishAfter(lifeTime);
    }

    /// <summary>Heals the hero, and removes the potion.</summary>
    public override void TriggerProps()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_T_CaoYao);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.getCaoyao, null, Object.Position, default)?.playOnce(1.5f, null, true);
        eventHelper.fireEvent(CommonEvent.ID.onHeroRecovery, new RecoveryParam(true, Level, HealthGain));
        dispose();
    }
}
