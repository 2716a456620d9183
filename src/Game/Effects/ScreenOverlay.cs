namespace Vorlane;

/// Covers the picture with what a shader paints, more or less of it. The shader reads how much by the name of its power.
public abstract class ScreenOverlay(string powerName) : ScreenEffect
{
    const float AsAuthored = -1;

    [Authored(Main = true)] readonly Image _Image = null!;
    [Authored] readonly float _InitPower = 1;

    Tween? fade;

    public void Active(float value) => set(value == AsAuthored ? _InitPower : value);
    public float GetPower() => _Image.Values.Get(powerName);

    public virtual void SetPower(float value, bool isFade, float fadeTime)
    {
        if (isFade) fadeTo(value, fadeTime);
        else set(value);
    }

    /// Ends a fade that still runs.
    protected void set(float value)
    {
        fade?.Kill();
        write(value);
    }

    protected Tween fadeTo(float value, float seconds)
    {
        fade?.Kill();
        return fade = App.Current.Tweens.Number(Object, GetPower(), value, seconds, write).Ease(Ease.Linear);
    }

    void write(float value) => _Image.Values.Set(powerName, value);
}

/// Light that falls into the picture from above.
public sealed class SkylightEffect() : ScreenOverlay("_LightPower");

/// Rain so close that it runs over the picture. It always begins from nothing.
public sealed class RainEffect() : ScreenOverlay("_RainPower")
{
    public override void SetPower(float value, bool isFade, float fadeTime)
    {
        if (isFade) FadeIn(value, fadeTime);
        else set(value);
    }

    public void FadeIn(float endValue, float fadeTime)
    {
        Object.Active = true;
        set(0);
        FadeOut(endValue, fadeTime);
    }

    public void FadeOut(float endValue, float fadeTime) => fadeTo(endValue, fadeTime).OnComplete(() => Object.Active = endValue != 0);
}
