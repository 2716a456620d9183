namespace Vorlane;

/// <summary>Gives the shader of one drawable the unscaled time, which also passes during pauses.</summary>
public sealed class UVMoveTime : Component
{
    [Authored(Main = true)] readonly Drawable _Renderer = null!;

    /// <summary>Passes the current time to the shader.</summary>
    protected override void Animate() => _Renderer.Values.Set("_MyTime", (float)Time.UnscaledNow);
}
