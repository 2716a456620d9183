namespace Vorlane;

/// Tells all shaders a time that also passes while play stands still, and where she is, for what must not hide her.
public sealed class ShaderGlobalValue : Component
{
    protected override void Animate()
    {
        var values = App.Current.Stage.Values;
        values.Set("_UnscaleTime", (float)Time.RealNow);
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return;
        var place = hero.getAimPos();
        values.Set("_HeroPlace", new Vector4(place.X, place.Y, Ground.HighestAt(place.X) ?? -1e9f, 0));
    }
}
