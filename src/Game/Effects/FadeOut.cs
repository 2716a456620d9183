namespace Vorlane;

/// <summary>Fades out one drawable and reports when it is invisible.</summary>
public sealed class FadeOut : Component
{
    Drawable? meshRenderer;
    float duration, timer;

    /// <summary>Called when the drawable is invisible.</summary>
    public Action<FadeOut>? OnFadeOuted { get; set; }

    /// <summary>Starts the fade, which takes this many seconds.</summary>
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
