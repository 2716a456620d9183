namespace Vorlane;

/// Tells all shaders a time that also passes while play stands still, and where she is, for what must not hide her.
public sealed class ShaderGlobalValue : Component
{
    /// How high her middle counts at most, however deep the ground lies below her: what is painted from the ground up still reaches her.
    const float Highest = 6;

    protected override void Animate()
    {
        var values = App.Current.Stage.Values;
        values.Set("_UnscaleTime", (float)Time.UnscaledNow);
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return;
        var place = hero.getAimPos();
        float ground = Ground.HighestAt(place.X) ?? -1e9f;
        values.Set("_HeroPlace", new Vector4(place.X, place.Y, ground, Math.Max(ground, place.Y - Highest)));
    }
}
