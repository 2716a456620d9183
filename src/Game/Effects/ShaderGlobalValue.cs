namespace Vorlane;

/// <summary>
/// Gives all shaders the unscaled time, which also passes during pauses, and the hero's position, so that effects can leave her
/// visible.
/// </summary>
public sealed class ShaderGlobalValue : Component
{
    /// <summary>Effects that rise from the ground towards the hero begin at most this many units below her, however deep the ground is.</summary>
    const float Highest = 6;

    /// <summary>Updates the values that all shaders share.</summary>
    protected override void Animate()
    {
        var values = App.Current.Graphics.Values;
        values.Set("_UnscaleTime", (float)Time.UnscaledNow);
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return;
        var position = hero.getAimPos();
        float ground = Ground.HighestAt(position.X) ?? -1e9f;
        values.Set("_HeroPlace", new Vector4(position.X, position.Y, ground, Math.Max(ground, position.Y - Highest)));
    }
}
