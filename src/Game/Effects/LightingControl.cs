using static Vorlane.SoundController;

namespace Vorlane;

/// Lightning with its thunder: once when it is started, and again and again after that.
public sealed class LightingControl : Component
{
    const float ShortestCalm = 10, LongestCalm = 20;

    /// How much brighter the picture is in the course of a flash.
    [Authored(Main = true)] readonly Curve _AdjustCurve = new();
    [Authored] readonly float lightingTime = 1;
    [Authored] public bool stopLightSound;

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
        var picture = PostProcessingController.Instance;
        App.Current.Tweens.Number(Object, 0, 1, lightingTime, passed => picture.Exposure = _AdjustCurve.At(passed)).Ease(Ease.Linear);
    }
}
