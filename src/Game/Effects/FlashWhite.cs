namespace Vorlane;

/// Turns what is drawn white for some frames: something was hit.
public sealed class FlashWhite : Component
{
    [Authored(Main = true)] readonly Drawable[] _Renderers = [];
    [Authored] readonly int _FlashTimes;

    public void Flash() => StartRoutine(CoFlash());
    public void Reset() => fill(0);

    IEnumerator<Wait> CoFlash()
    {
        fill(1);
        for (int i = 0; i <= _FlashTimes; i++) yield return Wait.Frame;
        fill(0);
    }

    void fill(float phase)
    {
        foreach (var drawn in _Renderers) drawn.Values.Set("_FillPhase", phase);
    }
}
