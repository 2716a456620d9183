namespace Vorlane;

/// <summary>Turns drawables white for a moment, to show a hit. Content lists the drawables and sets the number of frames.</summary>
public sealed class FlashWhite : Component
{
    [Authored(Main = true)] readonly Drawable[] _Renderers = [];

    /// <summary>Number of frames, not counting the first one.</summary>
    [Authored] readonly int _FlashTimes;

    /// <summary>Starts the white flash. It ends by itself.</summary>
    public void Flash() => StartRoutine(CoFlash());

    /// <summary>Restores the normal colours immediately.</summary>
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
