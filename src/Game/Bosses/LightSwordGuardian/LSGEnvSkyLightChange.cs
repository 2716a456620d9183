namespace Vorlane;

/// <summary>Darkens the arena of the bronze giant, a boss, when it has lost an arm, and slowly lights it again when it has lost both.</summary>
public sealed class LSGEnvSkyLightChange : Component
{
    const float NightTime = 1.5f, DawnTime = 5, NightSky = .368f, NightPower = .8f;

    [Authored] readonly Drawable? _SkyRenderer;

    // Darkens everything behind it.
    [Authored] readonly Drawable _Renderer = null!;

    // A shaft of light that shrinks upwards as it gets dark.
    [Authored] readonly SceneObject? _Light;

    readonly EventHelper evt = new();
    float destScaleY = 1, night;

    /// <summary>Subscribes to the stages of the fight.</summary>
    protected override void Start()
    {
        evt.addListener(CommonEvent.ID.onLSGBoosStage2, onLSGStage2);
        evt.addListener(CommonEvent.ID.onLSGBoosDie, onLSGBoosDie);
    }

    /// <summary>Ends the subscriptions.</summary>
    protected override void OnDestroyed() => evt.removeAllListener();

    /// <summary>Shows the sprites that darken the arena while it is dark, and hides them otherwise.</summary>
    protected override void Update()
    {
        if (_SkyRenderer is not null) _SkyRenderer.IsHidden = _Renderer.IsHidden = night == 0 && !App.Current.Graphics.IsLoadingScreenUp();
    }

    bool onLSGStage2(CommonEvent param)
    {
        if (_Light is not null) destScaleY = _Light.LocalScale.Y;
        change(0, 1, NightTime);
        return false;
    }

    bool onLSGBoosDie(CommonEvent param)
    {
        change(1, 0, DawnTime);
        return false;
    }

    void change(float from, float to, float seconds) => App.Current.Tweens.Number(Object, from, to, seconds, show);

    void show(float night)
    {
        this.night = night;
        _Renderer.Values.Set("_DarkPower", night * NightPower);
        if (_SkyRenderer is not null) _SkyRenderer.Tint = Color.Lerp(Color.White, new(.83f * NightSky, NightSky, NightSky), night);
        if (_Light is not null) _Light.LocalScale = _Light.LocalScale with { Y = (1 - night) * destScaleY };
    }
}
