namespace Vorlane;

/// Shows something only where the picture gets its finishing touches.
public sealed class EffectFiter : QualityFit
{
    [Authored(Main = true)] readonly SceneObject _EffectObj = null!;

    protected override void fit(GradeFitData quality) => _EffectObj.Active = quality.postEffect == 0;
}
