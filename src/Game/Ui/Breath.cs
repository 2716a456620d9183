namespace Vorlane;

/// <summary>
/// Pauses a fight, or a ride on a sword, when the player leaves the app, and hides it behind mist. The game continues when the
/// mist has cleared after his return.
/// </summary>
public sealed class Breath : Component
{
    [Authored(Main = true)] readonly Image mist = null!;

    /// <summary>Seconds until the mist has cleared.</summary>
    [Authored] readonly float seconds = 1.2f;

    float thickness;
    Routine? clearing;

    /// <summary>Begins to listen for the player leaving the app.</summary>
    protected override void Wake()
    {
        thickness = mist.Alpha;
        App.Current.PauseChanged += onPause;
    }

    /// <summary>Stops listening to the app, and ends the pause if this component has begun one.</summary>
    protected override void OnDestroyed()
    {
        App.Current.PauseChanged -= onPause;
        Time.Resume(this);
    }

    void onPause(bool isAway)
    {
        if (!isAway)
        {
            if (mist.Object.Active) clearing = StartRoutine(clear());
            return;
        }
        if (Metronome.instance is not { isPaused: false } && GamePlay.instance is not { swordManager.isRiding: true }) return;
        clearing?.Stop();
        App.Current.Tweens.Kill(mist);
        Time.Pause(this);
        (mist.Alpha, mist.Object.Active) = (thickness, true);
    }

    IEnumerator<Wait> clear()
    {
        yield return mist.FadeTo(0, seconds).Unscaled();
        mist.Object.Active = false;
        Time.Resume(this);
    }
}
