using static Vorlane.SoundController;

namespace Vorlane;

/// A potion: heals the hero.
public sealed class HealthProps : BaseProps
{
    readonly EventHelper _EventHelper = new();

    /// Until told otherwise.
    [Authored] int _HealthGain = 50, _Level;
    [Authored] float _LifeTime = 15;

    public override void init()
    {
        base.init();
        stay(_LifeTime);
    }

    public void Setup(int level, float lifeTime, int healthGain)
    {
        (_Level, _LifeTime, _HealthGain) = (level, lifeTime, healthGain);
        stay(lifeTime);
    }

    public override void TriggerProps()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_T_CaoYao);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.getCaoyao, null, Object.Position, default)?.playOnce(1.5f, null, true);
        _EventHelper.fireEvent(CommonEvent.ID.onHeroRecovery, new RecoveryParam(true, _Level, _HealthGain));
        dispose();
    }
}
