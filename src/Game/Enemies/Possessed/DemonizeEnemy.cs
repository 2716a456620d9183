using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A villager possessed by darkness, who turns into an enemy when the level's script demands it. The player can hit him before
/// that: a defeated villager is freed, and doesn't turn into an enemy.
/// </summary>
public sealed class DemonizeEnemy : BaseEnemy
{
    const float ChangeEffectTime = 1.2f;

    // Seconds from the script's signal to the change. Longer or shorter with the beat.
    [Authored] readonly float _DemonizeDuration = 5;

    // The enemy that replaces him. Inactive until then.
    [Authored] readonly BaseEnemy? _SpawnEnemy;
    [Authored] readonly SceneObject? _FlyerStartPos; // where a flyer that replaces him flies first
    [Authored] readonly SceneObject _EffectPos = null!;

    VFXActor? mohuaLoopEffect;
    EventHelper? eventHelper;

    /// <summary>Puts the villager into play and waits for the script's signal.</summary>
    public override void init()
    {
        base.init();
        animation!.Play("idle");
        eventHelper = new EventHelper();
        eventHelper.addListener(CommonEvent.ID.OnStartDemonize, OnStartDemonize);
        mohuaLoopEffect = game.vfxManager.generateVFX(VFXType.Mohua_Loop, _EffectPos, _EffectPos.Position, default);
        mohuaLoopEffect?.playLoop(0, null, true);
    }

    /// <summary>Takes the villager out of play and ends the effect of the possession.</summary>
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

    /// <summary>
    /// If the villager has no health left, plays his death: he is freed, and no longer turns into an enemy. Other hits show
    /// nothing.
    /// </summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! > 0) return;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        StopRoutines();
        endLoopEffect();
        animation!.Play("die", loops: false).Completed += dispose;
    }
}
