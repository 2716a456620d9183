namespace Vorlane;

/// <summary>
/// Covers the whole screen with a mask and uncovers it again, also while the simulation is paused. A covered screen blocks
/// touches. Scenes begin covered.
/// </summary>
public sealed class ScreenFadeController : SceneSingleton<ScreenFadeController>
{
    [Authored] readonly Image _Mask = null!;
    [Authored] readonly CanvasGroup _CanvasGroup = null!;
    [Authored] readonly float _FadeDuration = .5f;

    Tween? latest;
    int stepping; // counts all fades, so that an older one can tell that it was replaced

    /// <summary>True while the mask is visible at all, also during a fade.</summary>
    public bool IsCovering => _Mask.Enabled;

    /// <summary>Gives the engine a function that returns true while the screen is fully covered.</summary>
    protected override void Wake()
    {
        base.Wake();
        App.Current.Graphics.IsLoadingScreenUp = () => IsRunning && IsCovering && _CanvasGroup.Opacity > .99f;
    }

    /// <summary>
    /// Routine that covers the screen with the mask, within the time set in content. If the screen is covered already, takes one
    /// frame.
    /// </summary>
    public IEnumerator<Wait> FadeIn() => _CanvasGroup.Opacity == 1 ? stayCovered() : FadeIn(_FadeDuration);

    /// <summary>Routine that covers the screen with the mask, within this many seconds.</summary>
    public IEnumerator<Wait> FadeIn(float duration) => fade(_CanvasGroup.Opacity, 1, duration, Ease.OutQuad);

    /// <summary>
    /// Routine that fades out the mask, so that the screen becomes visible. Takes the time set in content, slowly at first. If
    /// the screen isn't fully covered, covers it at once before that.
    /// </summary>
    public IEnumerator<Wait> FadeOut() => fade(1, 0, _FadeDuration, Ease.InQuint);

    /// <summary>
    /// Routine that fades out the mask within this many seconds, so that the screen becomes visible. If the screen isn't fully
    /// covered, covers it at once before that.
    /// </summary>
    public IEnumerator<Wait> FadeOut(float duration) => fade(1, 0, duration, Ease.OutQuad);

    /// <summary>Routine that covers the screen with the mask at a constant rate, within this many seconds.</summary>
    public IEnumerator<Wait> FadeInN(float duration) => stepTo(1, duration);

    /// <summary>
    /// Routine that fades out the mask at a constant rate, within this many seconds, so that the screen becomes visible. If the
    /// screen isn't fully covered, covers it at once before that.
    /// </summary>
    public IEnumerator<Wait> FadeOutN(float duration)
    {
        _CanvasGroup.Opacity = 1;
        return stepTo(0, duration);
    }

    IEnumerator<Wait> stepTo(float opacity, float duration)
    {
        begin();
        int own = ++stepping;
        float step = duration > 0 ? Time.UnscaledDelta / duration : 1;
        while (own == stepping && _CanvasGroup.Opacity != opacity)
        {
            _CanvasGroup.Opacity += Math.Clamp(opacity - _CanvasGroup.Opacity, -step, step);
            yield return Wait.Frame;
        }
        if (own == stepping && opacity == 0) cover(false);
    }

    IEnumerator<Wait> stayCovered()
    {
        begin();
        yield return Wait.Frame;
    }

    IEnumerator<Wait> fade(float from, float to, float duration, Ease ease)
    {
        begin();
        _CanvasGroup.Opacity = from;
        var own = latest = _CanvasGroup.FadeTo(to, duration).Ease(ease).Unscaled();
        yield return Wait.UnscaledSeconds(duration);
        if (to == 0 && latest == own) cover(false);
    }

    // Only the latest fade counts: an older one that ends must not uncover the screen.
    void begin()
    {
        latest?.Kill();
        latest = null;
        stepping++;
        cover(true);
    }

    void cover(bool on) => _Mask.Enabled = _CanvasGroup.Blocks = on;
}
