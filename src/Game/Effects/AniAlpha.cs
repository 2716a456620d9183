namespace Vorlane;

/// <summary>Fades the drawable on the same object in or out, within two seconds, each time the object is enabled.</summary>
public sealed class AniAlpha : Component
{
    const float Duration = 2;

    /// <summary>True to fade in, false to fade out.</summary>
    [Authored(Main = true)] readonly bool isIn = true;

    /// <summary>Seconds until the fade begins.</summary>
    [Authored] readonly float waitTime;

    Drawable ani = null!;

    /// <summary>Finds the drawable to fade.</summary>
    protected override void Wake() => ani = Get<Drawable>()!;

    /// <summary>Starts the fade again. It begins after a delay that content defines.</summary>
    protected override void OnEnabled()
    {
        App.Current.Tweens.Kill(this);
        show(isIn ? 0 : 1);
        StartRoutine(CoShow());
    }

    IEnumerator<Wait> CoShow()
    {
        yield return Wait.Seconds(waitTime);
        yield return App.Current.Tweens.Number(this, isIn ? 0 : 1, isIn ? 1 : 0, Duration, show);
    }

    void show(float alpha) => ani.Values.Set("_Alpha2", alpha);
}
