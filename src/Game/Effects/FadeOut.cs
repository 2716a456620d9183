namespace Vorlane;

/// <summary>Fades out one drawable and reports when that has become invisible.</summary>
public sealed class FadeOut : Component
{
    Drawable? meshRenderer;
    float duration, timer;

    /// <summary>Called when the drawable has become invisible.</summary>
    public Action<FadeOut>? OnFadeOuted { get; set; }

    /// <summary>Shows the drawable fully and starts to fade it out, within this many seconds.</summary>
    public void Init(Drawable renderer, float duration)
    {
        (meshRenderer, this.duration, timer) = (renderer, duration, 0);
        show(1);
    }

    /// <summary>Continues the fade.</summary>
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
