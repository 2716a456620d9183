namespace Vorlane;

/// Leaves the finishing touches out where the quality asks for it, and lets the light in the picture swell and fade.
public sealed class PostProcessingController : SceneSingleton<PostProcessingController>
{
    [Authored] readonly PostProcessing effects = null!;

    readonly EventHelper eventHelper = new();

    protected override void Wake()
    {
        App.Current.Journal.Info("PostProcessingController Awake");
        eventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    }

    protected override void Start() => OnUpdateQuality(default);

    protected override void OnDestroyed()
    {
        eventHelper.removeAllListener();
        base.OnDestroyed();
    }

    bool OnUpdateQuality(CommonEvent eventObj)
    {
        TurnPostProcess(PerformanceFit.Instance.curFitData.postEffect == 0);
        return false;
    }

    public void TurnPostProcess(bool active)
    {
        App.Current.Journal.Info("TurnPostProcess:" + active);
        if (CameraManager.instance is { } cameras) cameras.TurnOnPostProcess(active);
        else effects.Enabled = active;
        TurnBloom(active);
    }

    public void TurnBloom(bool active) => effects.Bloom = active;
    public void TurnLensDistortion(bool active) => effects.LensDistortion = active;
    public void TurnMotionBlur(bool active) => effects.MotionBlur = active;
    public void TurnVignette(bool active) => effects.Vignette = active;

    /// In doublings of the light.
    public float Exposure { set => effects.Exposure = value; }

    /// At once, or over some seconds. Tells how strong it was, for the way back.
    public void ChangeBloomIntensity(float target, bool isFade, float duration, out float intensityOriginal)
    {
        intensityOriginal = effects.BloomIntensity;
        if (isFade) App.Current.Tweens.Number(this, intensityOriginal, target, duration, value => effects.BloomIntensity = value);
        else effects.BloomIntensity = target;
    }
}
