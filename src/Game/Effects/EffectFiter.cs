namespace Vorlane;

/// <summary>Shows an object only while post-processing is enabled in the quality settings. (Misspelt: "filter".)</summary>
public sealed class EffectFiter : QualityAdapter
{
    [Authored(Main = true)] readonly SceneObject _EffectObj = null!;

    /// <summary>Activates the object if post-processing is enabled, and deactivates it otherwise.</summary>
    protected override void applyQuality(GradeFitData quality) => _EffectObj.Active = quality.postEffect == 0;
}
