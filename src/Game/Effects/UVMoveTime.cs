namespace Vorlane;

/// Tells a shader the real time, which no pause stops.
public sealed class UVMoveTime : Component
{
    [Authored(Main = true)] readonly Drawable _Renderer = null!;

    protected override void Animate() => _Renderer.Values.Set("_MyTime", (float)Time.UnscaledNow);
}
