using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Shows lightning with thunder on the whole screen: once when startLighting is called, then again every 10 to 20 seconds.</summary>
public sealed class LightingControl : Component
{
    const float ShortestCalm = 10, LongestCalm = 20;

    /// <summary>Exposure of the screen in the course of a flash, whose time runs from 0 to 1.</summary>
    [Authored(Main = true)] readonly Curve _AdjustCurve = new();

    /// <summary>Duration of a flash in seconds.</summary>
    [Authored] readonly float lightingTime = 1;

    /// <summary>If true, lightning has no thunder.</summary>
    [Authored] public bool stopLightSound;

    /// <summary>
    /// Shows lightning now, and again every 10 to 20 seconds until the object is deactivated. Call it only once: each call starts
    /// its own series.
    /// </summary>
    public void startLighting()
    {
        flash(SoundEvents.Play_C302_Thunder);
        StartRoutine(CoRepeat());
    }

    IEnumerator<Wait> CoRepeat()
    {
        while (true)
        {
            yield return Wait.Seconds(App.Current.CosmeticRandom.Range(ShortestCalm, LongestCalm));
            flash(SoundEvents.Play_C302_ThunderCrack);
        }
    }

    void flash(SoundEvents thunder)
    {
        if (!stopLightSound) SoundController.Instance.PlaySoundEvent(thunder);
        var postProcessing = PostProcessingController.Instance;
        App.Current.Tweens.Number(Object, 0, 1, lightingTime, passed => postProcessing.Exposure = _AdjustCurve.At(passed)).Ease(Ease.Linear);
    }
}
