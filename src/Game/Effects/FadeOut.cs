namespace Vorlane;

/// Lets one drawn thing fade away, and tells when it has.
public sealed class FadeOut : Component
{
    Drawable? _meshRenderer;
    float _Duration, _Timer;

    public Action<FadeOut>? OnFadeOuted { get; set; }

    public void Init(Drawable renderer, float duration)
    {
        (_meshRenderer, _Duration, _Timer) = (renderer, duration, 0);
        show(1);
    }

    protected override void Update()
    {
        if (_meshRenderer is null) return;
        _Timer += Time.Delta;
        show(_Timer < _Duration ? 1 - _Timer / _Duration : 0);
        if (_Timer < _Duration) return;
        _meshRenderer = null;
        OnFadeOuted?.Invoke(this);
    }

    void show(float opacity) => _meshRenderer!.Values.Set("_Fade", opacity);
}
