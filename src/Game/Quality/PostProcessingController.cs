namespace Vorlane;

/// <summary>Turns post-processing, such as bloom, on or off with the picture quality. Cutscenes can control its effects here.</summary>
public sealed class PostProcessingController : SceneSingleton<PostProcessingController>
{
    [Authored] readonly PostProcessing effects = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>Subscribes to changes of the picture quality.</summary>
    protected override void Wake()
    {
        App.Current.Journal.Info("PostProcessingController Awake");
        eventHelper.addListener(CommonEvent.ID.OnUpdateQuality, OnUpdateQuality);
    }

    /// <summary>Applies the current picture quality.</summary>
    protected override void Start() => OnUpdateQuality(default);

    /// <summary>Unsubscribes from changes of the picture quality.</summary>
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

    /// <summary>
    /// Turns post-processing on or off, and bloom with it. Each other effect, such as motion blur, also has a switch of its own,
    /// which stays as it is.
    /// </summary>
    public void TurnPostProcess(bool active)
    {
        App.Current.Journal.Info("TurnPostProcess:" + active);
        if (CameraManager.instance is { } cameras) cameras.TurnOnPostProcess(active);
        else effects.Enabled = active;
        TurnBloom(active);
    }

    /// <summary>Turns bloom, the glow around bright areas, on or off. It is only visible while post-processing is on.</summary>
    public void TurnBloom(bool active) => effects.Bloom = active;

    /// <summary>Turns the distortion of the image, as by a lens, on or off. It is only visible while post-processing is on.</summary>
    public void TurnLensDistortion(bool active) => effects.LensDistortion = active;

    /// <summary>Turns motion blur on or off. It is only visible while post-processing is on.</summary>
    public void TurnMotionBlur(bool active) => effects.MotionBlur = active;

    /// <summary>Turns the darkening of the image's corners on or off. It is only visible while post-processing is on.</summary>
    public void TurnVignette(bool active) => effects.Vignette = active;

    /// <summary>Sets the exposure in stops: 0 is normal, and each step of 1 doubles the brightness.</summary>
    public float Exposure { set => effects.Exposure = value; }

    /// <summary>
    /// Changes the strength of the bloom to target. isFade: true to change it over duration seconds, false for at once.
    /// intensityOriginal: receives the strength before the call, so that the caller can restore it.
    /// </summary>
    public void ChangeBloomIntensity(float target, bool isFade, float duration, out float intensityOriginal)
    {
        intensityOriginal = effects.BloomIntensity;
        if (isFade) App.Current.Tweens.Number(this, intensityOriginal, target, duration, value => effects.BloomIntensity = value);
        else effects.BloomIntensity = target;
    }
}
