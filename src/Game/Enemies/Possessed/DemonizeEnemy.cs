using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// Somebody whom ink has got hold of. When the level's script says so, it takes him, and what stood ready comes in his place:
/// unless he was freed before.
public sealed class DemonizeEnemy : BaseEnemy
{
    const float ChangeEffectTime = 1.2f;

    /// Seconds that are left to free him.
    [Authored] readonly float _DemonizeDuration = 5;

    [Authored] readonly BaseEnemy? _SpawnEnemy;
    [Authored] readonly SceneObject? _FlyerStartPos; // where that one goes first, if it flies
    [Authored] readonly SceneObject _EffectPos = null!;

    VFXActor? mohuaLoopEffect;
    EventHelper? eventHelper;

    public override void init()
    {
        base.init();
        animation!.Play("idle");
        eventHelper = new EventHelper();
        eventHelper.addListener(CommonEvent.ID.OnStartDemonize, OnStartDemonize);
        mohuaLoopEffect = game.vfxManager.generateVFX(VFXType.Mohua_Loop, _EffectPos, _EffectPos.Position, default);
        mohuaLoopEffect?.playLoop(0, null, true);
    }

    public override void unInit()
    {
        eventHelper?.removeAllListener();
        endLoopEffect();
        StopRoutines();
        base.unInit();
    }

    void endLoopEffect()
    {
        mohuaLoopEffect?.die();
        mohuaLoopEffect = null;
    }

    bool OnStartDemonize(CommonEvent eventObj)
    {
        StartRoutine(WaitToDemonize());
        return false;
    }

    IEnumerator<Wait> WaitToDemonize()
    {
        yield return Wait.Seconds(UserDataManager.Instance.OnTurnDurationScale() * _DemonizeDuration);
        game.vfxManager.generateVFX(VFXType.Mohua_Done, _EffectPos, _EffectPos.Position, default)?.playOnce(ChangeEffectTime, null, true);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_FuShiBianShen);
        animation!.Play("demonize", loops: false).Completed += OnDemonizeComplete;
    }

    void OnDemonizeComplete()
    {
        if (_SpawnEnemy is not null)
        {
            _SpawnEnemy.Object.Position = Object.Position;
            game.enemyManager.addInactiveEnemy(_SpawnEnemy);
            if (_SpawnEnemy is RangedFlyer flyer && _FlyerStartPos is not null) flyer.FlyToStartPos(_FlyerStartPos.Position2D);
        }
        dispose();
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! > 0) return;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        StopRoutines();
        endLoopEffect();
        animation!.Play("die", loops: false).Completed += dispose;
    }
}
