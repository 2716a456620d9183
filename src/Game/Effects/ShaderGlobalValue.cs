namespace Vorlane;

/// Gives shaders a time that also passes while play stands still.
public sealed class ShaderGlobalValue : Component
{
    protected override void Animate() => App.Current.Stage.Values.Set("_UnscaleTime", (float)Time.RealNow);
}
