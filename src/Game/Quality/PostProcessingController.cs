namespace Vorlane;

/// <summary>Switches post-processing on or off with the picture quality, and lets cutscenes control its effects.</summary>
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

    /// <summary>Exposure in stops: each step of 1 doubles the brightness.</summary>
    public float Exposure { set => effects.Exposure = value; }

    /// <summary>Sets the strength of the bloom, at once or over <c>duration</c> seconds. Returns the former strength, for restoring it.</summary>
    public void ChangeBloomIntensity(float target, bool isFade, float duration, out float intensityOriginal)
    {
        intensityOriginal = effects.BloomIntensity;
        if (isFade) App.Current.Tweens.Number(this, intensityOriginal, target, duration, value => effects.BloomIntensity = value);
        else effects.BloomIntensity = target;
    }
}
