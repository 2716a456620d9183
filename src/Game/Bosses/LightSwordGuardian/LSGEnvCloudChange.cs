namespace Vorlane;

/// <summary>The clouds over the arena of the bronze giant, a boss. They change while it fights with one arm.</summary>
public sealed class LSGEnvCloudChange : Component
{
    const string CloudAlpha = "_CloudAlpha", NormalClouds = "SH/Cloud";
    const float ChangeTime = 2, ReturnTime = 2.5f;

    [Authored(Main = true)] readonly Drawable _Renderer = null!;

    // Shader of the clouds while the giant has one arm.
    [Authored] readonly string _CloudLight = "SH/CloudLight";
    [Authored] readonly bool changeColor;
    [Authored] readonly Color _ChangeColor = Color.White;

    readonly EventHelper evt = new();

    /// <summary>Copies the material of the clouds, so that it can be changed, and subscribes to the stages of the fight.</summary>
    protected override void Start()
    {
        _Renderer.Material = _Renderer.Material!.Copy(); // others that use it keep the original
        _Renderer.Values.Set(CloudAlpha, 1);
        App.Current.Graphics.ShaderWarmup.Add(new RenderState(App.Current.Graphics.Atlas.Texture, _CloudLight));
        evt.addListener(CommonEvent.ID.onLSGBoosStage2, onLSGStage2);
        evt.addListener(CommonEvent.ID.onLSGBoosDie, onLSGBoosDie);
    }

    /// <summary>Ends the subscriptions.</summary>
    protected override void OnDestroyed() => evt.removeAllListener();

    bool onLSGStage2(CommonEvent param)
    {
        fade(0, ChangeTime).OnComplete(() =>
        {
            if (changeColor) _Renderer.Values.Set("_BaseColor", _ChangeColor.WithAlpha(0));
            show(_CloudLight, ChangeTime);
        });
        return false;
    }

    bool onLSGBoosDie(CommonEvent param)
    {
        fade(0, ReturnTime).OnComplete(() => show(NormalClouds, ReturnTime));
        return false;
    }

    void show(string shader, float seconds)
    {
        _Renderer.Material!.Shader = new(shader);
        fade(1, seconds);
    }

    Tween fade(float to, float seconds) =>
        App.Current.Tweens.Number(_Renderer.Object, _Renderer.Values.Get(CloudAlpha), to, seconds, alpha => _Renderer.Values.Set(CloudAlpha, alpha));
}
