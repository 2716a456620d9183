namespace Vorlane;

/// <summary>Activates an object only while post-processing is enabled.</summary>
public sealed class EffectFiter : QualityFit
{
    [Authored(Main = true)] readonly SceneObject _EffectObj = null!;

    protected override void applyQuality(GradeFitData quality) => _EffectObj.Active = quality.postEffect == 0;
}
