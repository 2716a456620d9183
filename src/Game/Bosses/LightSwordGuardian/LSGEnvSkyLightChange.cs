namespace Vorlane;

/// Night falls over the guardian's arena when it has lost an arm, and lifts slowly when it has lost both.
public sealed class LSGEnvSkyLightChange : Component
{
    const float NightTime = 1.5f, DawnTime = 5, NightSky = .368f, NightPower = .8f;

    [Authored] readonly Drawable? _SkyRenderer;

    /// Whatever the dark lies on.
    [Authored] readonly Drawable _Renderer = null!;

    /// A shaft of light that shrinks upward.
    [Authored] readonly SceneObject? _Light;

    readonly EventHelper _evt = new();
    float _destScaleY = 1;

    protected override void Start()
    {
        _evt.addListener(CommonEvent.ID.onLSGBoosStage2, onLSGStage2);
        _evt.addListener(CommonEvent.ID.onLSGBoosDie, onLSGBoosDie);
    }

    protected override void OnDestroyed() => _evt.removeAllListener();

    bool onLSGStage2(CommonEvent param)
    {
        if (_Light is not null) _destScaleY = _Light.LocalScale.Y;
        change(1, NightSky, 0, NightPower, _destScaleY, 0, NightTime);
        return false;
    }

    bool onLSGBoosDie(CommonEvent param)
    {
        change(NightSky, 1, NightPower, 0, 0, _destScaleY, DawnTime);
        return false;
    }

    void change(float sky, float toSky, float dark, float toDark, float light, float toLight, float seconds)
    {
        if (_SkyRenderer is not null)
        {
            App.Current.Tweens.Number(Object, sky, toSky, seconds, x => _SkyRenderer.Tint = new(.83f * x, x, x));
            App.Current.Tweens.Number(Object, dark, toDark, seconds, power => _Renderer.Values.Set("_DarkPower", power));
        }
        if (_Light is not null) App.Current.Tweens.Number(Object, light, toLight, seconds, y => _Light.LocalScale = _Light.LocalScale with { Y = y });
    }
}
