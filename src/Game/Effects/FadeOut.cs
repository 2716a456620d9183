namespace Vorlane;

/// Lets one drawn thing fade away, and tells when it has.
public sealed class FadeOut : Component
{
    Drawable? meshRenderer;
    float duration, timer;

    public Action<FadeOut>? OnFadeOuted { get; set; }

    public void Init(Drawable renderer, float duration)
    {
        (meshRenderer, this.duration, timer) = (renderer, duration, 0);
        show(1);
    }

    protected override void Update()
    {
        if (meshRenderer is null) return;
        timer += Time.Delta;
        show(timer < duration ? 1 - timer / duration : 0);
        if (timer < duration) return;
        meshRenderer = null;
        OnFadeOuted?.Invoke(this);
    }

    void show(float opacity) => meshRenderer!.Values.Set("_Fade", opacity);
}
