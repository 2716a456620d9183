namespace Vorlane;

/// <summary>
/// Counts seconds in scaled and in unscaled time, side by side, and logs the unscaled ones. Shows that only the unscaled ones go
/// on while the game is paused.
/// </summary>
public sealed class RoutineTest : Trial
{
    const int Rounds = 100;

    Routine? started;
    bool isPause;
    int real, played;

    /// <summary>
    /// Tells developers what the keys S, T and P do in this trial, and shows how many seconds it has counted in real time and in
    /// game time.
    /// </summary>
    public override string StatusText =>
        $"S: count game time, after 10 seconds\nT: stop counting real time\nP: pause or resume the game\n"
        + $"Real time: {real} s, game time: {played} s";

    /// <summary>Starts to count unscaled seconds.</summary>
    protected override void OnEnabled() => started = StartRoutine(waitReal());

    /// <summary>Resumes the game if it is paused.</summary>
    protected override void OnDisabled()
    {
        if (isPause) pause();
    }

    /// <summary>
    /// Handles the keys. S: starts the scaled count, after a delay of ten seconds. T: stops the unscaled count, which has started
    /// by itself. P: pauses or resumes the game.
    /// </summary>
    protected override void Update()
    {
        if (pressed("S")) StartRoutine(waitPlayed());
        if (pressed("T")) started?.Stop();
        if (pressed("P")) pause();
    }

    void pause()
    {
        App.Current.Journal.Info($"isPause:{isPause}");
        isPause = !isPause;
        if (isPause) Time.Pause(this);
        else Time.Resume(this);
    }

    IEnumerator<Wait> waitReal()
    {
        for (int i = 0; i < Rounds; i++)
        {
            App.Current.Journal.Info($"waitstart : {i}");
            foreach (string name in (string[])["Wait2", "Wait3"])
            {
                yield return Wait.UnscaledSeconds(1);
                real++;
                App.Current.Journal.Info(FormattableString.Invariant($"{name} : {i}, Time:{Time.UnscaledNow:0.000}"));
            }
        }
    }

    IEnumerator<Wait> waitPlayed()
    {
        yield return Wait.Seconds(10);
        for (int i = 0; i < Rounds; i++) yield return StartRoutine(TestCoroutine());
    }

    IEnumerator<Wait> TestCoroutine()
    {
        for (int i = 0; i < 5; i++)
        {
            yield return Wait.Seconds(1);
            played++;
        }
    }
}
