namespace Vorlane;

/// <summary>Base class for full-screen effects whose strength can change. powerName: the shader's value that holds the strength.</summary>
public abstract class ScreenOverlay(string powerName) : ScreenEffect
{
    const float AsAuthored = -1;

    [Authored(Main = true)] readonly Image _Image = null!;

    /// <summary>The strength that Active sets for -1.</summary>
    [Authored] readonly float _InitPower = 1;

    Tween? fade;

    /// <summary>Sets the strength at once. -1 stands for the strength set in content. Doesn't activate the object.</summary>
    public void Active(float value) => set(value == AsAuthored ? _InitPower : value);

    /// <summary>Returns the current strength of the effect, usually from 0 (invisible) to 1.</summary>
    public float GetPower() => _Image.Values.Get(powerName);

    /// <summary>
    /// Sets the strength of the effect, usually from 0 (invisible) to 1: gradually within fadeTime seconds if isFade is true,
    /// otherwise at once.
    /// </summary>
    public virtual void SetPower(float value, bool isFade, float fadeTime)
    {
        if (isFade) fadeTo(value, fadeTime);
        else set(value);
    }

    /// <summary>Sets the strength at once and ends a running fade.</summary>
    protected void set(float value)
    {
        fade?.Kill();
        write(value);
    }

    /// <summary>Changes the strength gradually from its current value, within this many seconds. Replaces a fade that is running.</summary>
    protected Tween fadeTo(float value, float seconds)
    {
        fade?.Kill();
        return fade = App.Current.Tweens.Number(Object, GetPower(), value, seconds, write).Ease(Ease.Linear);
    }

    void write(float value) => _Image.Values.Set(powerName, value);
}

/// <summary>Light that falls onto the screen from above.</summary>
public sealed class SkylightEffect() : ScreenOverlay("_LightPower");

/// <summary>Rain that runs over the screen.</summary>
public sealed class RainEffect() : ScreenOverlay("_RainPower")
{
    /// <summary>
    /// Sets the strength of the rain. If isFade is true, shows the rain and raises its strength from 0 to value within fadeTime
    /// seconds. If isFade is false, sets the strength at once, but doesn't show rain that is hidden.
    /// </summary>
    public override void SetPower(float value, bool isFade, float fadeTime)
    {
        if (isFade) FadeIn(value, fadeTime);
        else set(value);
    }

    /// <summary>Shows the rain and raises its strength from 0 to endValue within fadeTime seconds.</summary>
    public void FadeIn(float endValue, float fadeTime)
    {
        Object.Active = true;
        set(0);
        FadeOut(endValue, fadeTime);
    }

    /// <summary>
    /// Changes the strength to endValue within fadeTime seconds. Despite the name, the rain can also become stronger. If endValue
    /// is 0, its object is deactivated at the end.
    /// </summary>
    public void FadeOut(float endValue, float fadeTime) => fadeTo(endValue, fadeTime).OnComplete(() => Object.Active = endValue != 0);
}
