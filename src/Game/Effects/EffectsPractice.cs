namespace Vorlane;

/// <summary>Shows the features of effects in a test scene, a different one on each beat (the moment at which enemies act).</summary>
public sealed class EffectsPractice : Component
{
    const float Length = 1.6f;

    [Authored] readonly MotionGhost runner = null!;
    [Authored] readonly SceneObject fading = null!, place = null!;
    [Authored] readonly FlashWhite stone = null!;
    [Authored] readonly VelkorAnimationCurve first = null!;
    [Authored] readonly VelkorAnimationCurve[] followers = [];

    readonly EventHelper eventHelper = new();
    int beats;

    static VFXManager effects => GamePlay.instance!.vfxManager;

    /// <summary>Subscribes to the beat, on which the effects are shown. Also starts a row of objects that rotate one after the other.</summary>
    protected override void Start()
    {
        eventHelper.addListener(CommonEvent.ID.onTurn, onTurn);
        for (int i = 0; i < followers.Length; i++)
        {
            if (followers[i].AddItem((int)EffectCurveType.ROTATION) is not { } item) continue;
            first.Items[0].SetOtherItem(item);
            item.p_delayTime = (i + 1) * .3f;
        }
    }

    /// <summary>Stops listening to the beat, the moment at which the next effect is shown.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool onTurn(CommonEvent eventObj)
    {
        switch (beats++ % 4)
        {
            case 0: StartRoutine(CoRun()); break;
            case 1: StartRoutine(CoHoldBreath()); break;
            case 2:
                stone.Flash();
                fading.Get<FadeOut>()!.Init(fading.Get<Drawable>()!, Length);
                break;
            default: effects.generateVFX(VFXType.explodeVFX, null, place.Position, default)?.playOnce(Length, null, true); break;
        }
        return false;
    }

    IEnumerator<Wait> CoRun()
    {
        var home = runner.Object.Position2D;
        runner.StartMotionGhost(.07f, .5f);
        yield return runner.Object.MoveTo(home + new Vector2(9, 0), Length / 4);
        yield return runner.Object.MoveTo(home, Length / 4);
        runner.StopGhost();
    }

    // The effect is paused in the middle and resumed.
    IEnumerator<Wait> CoHoldBreath()
    {
        if (effects.generateVFX(VFXType.CommonExplodeVFX, null, place.Position, default) is not { } effect) yield break;
        effect.playOnce(Length * 2, null, true);
        yield return Wait.Frame;
        effect.setTimeAndPlay(.12f);
        effect.pause();
        yield return Wait.Seconds(Length);
        effect.resume();
    }
}
