namespace Vorlane;

/// <summary>Gives the shader of one drawable the unscaled time, which also passes during pauses.</summary>
public sealed class UVMoveTime : Component
{
    [Authored(Main = true)] readonly Drawable _Renderer = null!;

    protected override void Animate() => _Renderer.Values.Set("_MyTime", (float)Time.UnscaledNow);
}
