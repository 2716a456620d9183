namespace Vorlane.Engine;

/// <summary>
/// A change over time, such as a movement or a fade. Add it to Tweens, as the methods of TweenExtensions do: it then starts by
/// itself in the next frame, so set OnComplete and other options at once. A routine can wait for a tween. target: if this object
/// or component is destroyed, the tween ends without calling OnComplete. Null for none. seconds: duration of the change. speed:
/// if above 0, the duration is the distance divided by this speed, and seconds is ignored.
/// </summary>
public abstract class Tween(object? target, float seconds, float speed = 0) : IPending
{
    // Least duration in seconds. Even an instant change has a start and an end.
    const float Shortest = 1e-4f;
    const double Tolerance = 1e-5; // seconds; sums of sixtieths are never exact

    enum State { Running, Paused, AtRest, Over } // AtRest: at its start or end, and can be played again

    Action? stepped, completed, rewound;
    Ease ease = Engine.Ease.OutQuad;
    Curve? curve;
    float delay;
    int rounds = 1; // 0: endless
    bool backAndForth, kept, backward, begun;
    State state;
    double time; // seconds since the start, with the delay

    /// <summary>The object or component whose destruction also ends the tween. Null if there is none.</summary>
    public object? Target => target;

    /// <summary>True while time advances the tween, also during its delay. False while it is paused, and after its end.</summary>
    public bool IsRunning => state == State.Running;

    /// <summary>True while the tween is running or paused, until it completes, is rewound or is killed.</summary>
    public bool IsPending => (state is State.Running or State.Paused) && !TargetIsGone;

    /// <summary>
    /// Duration of one round (one repetition) in seconds, without the delay. For a tween with a speed it is known only after the
    /// start.
    /// </summary>
    public float Seconds => Math.Max(Shortest, speed > 0 ? Distance / speed : FixedSeconds);

    /// <summary>True if a sequence advances this tween.</summary>
    internal bool IsInSequence { get; private set; }

    /// <summary>Whether the tween advances in each physics step instead of once a frame.</summary>
    internal bool IsInPhysicsStep { get; private set; }

    /// <summary>If true, the tween runs at normal speed even while the game is in slow motion or paused.</summary>
    internal bool IsUnscaled { get; private set; }

    /// <summary>True if the tween can't play again: it ended without Keep, was killed, or its target is destroyed.</summary>
    internal bool IsOver => state == State.Over || TargetIsGone;

    /// <summary>
    /// Duration of the delay and all rounds, in seconds. Infinite for an endless tween. Also infinite for a tween with a speed
    /// that hasn't started yet.
    /// </summary>
    internal double TotalSeconds => rounds == 0 || speed > 0 && !begun ? double.PositiveInfinity : delay + rounds * (double)Seconds;

    /// <summary>Duration of one round in seconds, for tweens that have no speed. A sequence overrides this with its own length.</summary>
    protected virtual float FixedSeconds => seconds;

    /// <summary>Length of the whole change, in world units or degrees. If the tween has a speed, the duration is this length divided by it.</summary>
    protected virtual float Distance => 0;

    bool TargetIsGone => target is SceneObject { IsDestroyed: true } or Component { IsDestroyed: true } or Component { Object.IsDestroyed: true };

    // ---- how it runs

    /// <summary>Sets how the change progresses over time. OutQuad if never called.</summary>
    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    /// <summary>
    /// Sets how the change progresses over time, by a curve from time 0 to 1. Its values are the progress: 0 is the start of the
    /// change, 1 the end.
    /// </summary>
    public Tween Ease(Curve curve)
    {
        this.curve = curve;
        return this;
    }

    /// <summary>Waits some seconds before the first round.</summary>
    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>
    /// Repeats the tween. rounds: how often it plays in total, 0 for without end. backAndForth: whether every second round plays
    /// in reverse.
    /// </summary>
    public Tween Loop(int rounds = 0, bool backAndForth = false)
    {
        (this.rounds, this.backAndForth) = (rounds, backAndForth);
        return this;
    }

    /// <summary>Lets the tween run at normal speed even while the game is in slow motion or paused. Returns the same tween.</summary>
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    /// <summary>Lets the tween advance in each physics step, before bodies and contacts, instead of once a frame.</summary>
    public Tween InPhysicsStep()
    {
        IsInPhysicsStep = true;
        return this;
    }

    /// <summary>Keeps the tween usable after its end, so that it can be played again, forward or backward.</summary>
    public Tween Keep()
    {
        kept = true;
        return this;
    }

    /// <summary>Sets the action to call each time the tween has changed its value, in place of an earlier one.</summary>
    public Tween OnStep(Action action)
    {
        stepped = action;
        return this;
    }

    /// <summary>
    /// Sets the action to call when the tween reaches the end of its last round, in place of an earlier one. Never called after
    /// Kill.
    /// </summary>
    public Tween OnComplete(Action action)
    {
        completed = action;
        return this;
    }

    /// <summary>
    /// Sets the action to call when the tween is back at its start, after playing backward or by Rewind. Replaces an earlier
    /// action.
    /// </summary>
    public Tween OnRewind(Action action)
    {
        rewound = action;
        return this;
    }

    /// <summary>
    /// Reverses the change: the end value is applied at once, and the tween leads from there back to the present value. Throws
    /// for a sequence, a shake and <see cref="Tweens.Number"/>.
    /// </summary>
    public Tween From()
    {
        BeginOnce();
        SwapEnds();
        Show(0);
        return this;
    }

    // ---- playing

    /// <summary>Pauses the tween until PlayForward, PlayBackward or Restart is called.</summary>
    public Tween Pause()
    {
        if (IsRunning) state = State.Paused;
        return this;
    }

    /// <summary>Plays towards the end from where the tween is. A tween that has ended can only play again if Keep was called on it before.</summary>
    public void PlayForward() => Resume(backward: false);

    /// <summary>
    /// Plays towards the start from where the tween is, without the delay. A tween that has ended can only play again if Keep was
    /// called on it before.
    /// </summary>
    public void PlayBackward() => Resume(backward: true);

    /// <summary>
    /// Returns to the start and plays from there, with the delay. A tween that has ended can only play again if Keep was called
    /// on it before.
    /// </summary>
    public void Restart()
    {
        SkipTo(atEnd: false);
        Resume(backward: false);
    }

    /// <summary>
    /// Returns the tween to its start value and stops it there. Calls OnRewind if the tween had advanced. A tween that has ended
    /// can only be rewound if Keep was called on it before.
    /// </summary>
    public void Rewind()
    {
        if (IsOver) return;
        bool moved = time > 0;
        SkipTo(atEnd: false);
        state = State.AtRest;
        if (moved) rewound?.Invoke();
    }

    /// <summary>
    /// Jumps to the end of the tween, past all repetitions, and calls OnComplete. An endless tween stops where it is, and
    /// OnComplete isn't called.
    /// </summary>
    public void Complete()
    {
        if (rounds == 0) Kill();
        if (IsOver) return;
        BeginOnce();
        PlayForward();
        if (IsRunning) Seek(TotalSeconds);
    }

    /// <summary>Ends the tween where it is, without calling OnComplete.</summary>
    public void Kill() => state = State.Over;

    void Resume(bool backward)
    {
        this.backward = backward;
        if (state != State.Over) state = (backward ? time <= 0 : time >= TotalSeconds) ? State.AtRest : State.Running;
    }

    // ---- time

    /// <summary>Advances the tween by some seconds, or moves it back while it plays backward. Does nothing unless it is running.</summary>
    internal void Advance(float delta)
    {
        if (!IsRunning) return;
        double newTime = time + (backward ? -delta : delta);
        Seek(backward && newTime < delay + Tolerance ? 0 : newTime); // a tween that plays backward skips the delay
    }

    /// <summary>
    /// Moves to a time in seconds since the start, the delay included. Calls OnComplete or OnRewind if that is the end or the
    /// start.
    /// </summary>
    internal void Seek(double newTime)
    {
        if (IsOver) return;
        double before = time;
        bool isFirst = !begun;
        time = Math.Max(0, newTime);
        if (isFirst && time < delay - Tolerance) return;
        BeginOnce();
        double total = TotalSeconds;
        time = newTime <= Tolerance ? 0 : newTime >= total - Tolerance ? total : newTime;
        if (time == before && !isFirst) return;
        ShowRounds(Math.Max(0, before - delay), Math.Max(0, time - delay));
        stepped?.Invoke();
        if (time > before && time >= total) Finish(completed);
        else if (time < before && time <= 0) Finish(rewound);
    }

    // Reads the start value, the first time only.
    void BeginOnce()
    {
        if (begun) return;
        Begin();
        begun = true;
    }

    // Ends the tween, or stops it if it is kept, and calls the action.
    void Finish(Action? callback)
    {
        if (IsOver) return;
        state = kept ? State.AtRest : State.Over;
        callback?.Invoke();
    }

    // Shows the ends of all rounds between two times, so that a sequence skips none of its parts.
    void ShowRounds(double from, double to)
    {
        double length = Seconds;
        int round = RoundAt(from, length), last = RoundAt(to, length);
        for (int direction = Math.Sign(last - round); round != last; round += direction)
        {
            Show(direction > 0 != IsReversed(round) ? 1 : 0);
            if (!backAndForth) Jump(direction > 0 ? 0 : 1);
        }
        float part = Math.Clamp((float)(to / length - round), 0, 1);
        Show(IsReversed(round) ? 1 - part : part);
    }

    int RoundAt(double time, double length)
    {
        int round = (int)(time / length + Tolerance);
        return rounds == 0 ? round : Math.Min(round, rounds - 1);
    }

    bool IsReversed(int round) => backAndForth && round % 2 == 1;

    /// <summary>Returns the progress after ease or curve is applied. progress: fraction of the round, from 0 to 1.</summary>
    protected float Eased(float progress) => curve?.At(progress) ?? ease.At(progress);

    /// <summary>Hands the tween over to a sequence. Only the sequence advances it from now on.</summary>
    internal void JoinSequence() => (IsInSequence, kept, state) = (true, true, State.Paused);

    /// <summary>Jumps to the start or the end without calling any action.</summary>
    internal void SkipTo(bool atEnd)
    {
        if (!begun || IsOver) return;
        time = atEnd ? TotalSeconds : 0;
        Jump(atEnd && !(backAndForth && rounds % 2 == 0) ? 1 : 0);
    }

    /// <summary>Reads the start value from the target. Called once, after the delay or by From, not when the tween is created.</summary>
    protected abstract void Begin();

    /// <summary>
    /// Applies the change at a fraction of a round (one repetition), from 0 to 1. The fraction isn't eased yet: overrides pass it
    /// to Eased.
    /// </summary>
    protected abstract void Show(float progress);

    /// <summary>Jumps to the start (0) or end (1) of a round, without playing what lies between. A round is one repetition of the tween.</summary>
    protected virtual void Jump(float progress) => Show(progress);

    /// <summary>
    /// Exchanges the start and end values, so that the tween runs in reverse. Called by the method From. Kinds of tweens that
    /// can't be reversed don't override this method, and it throws.
    /// </summary>
    protected virtual void SwapEnds() => throw new InvalidOperationException($"{GetType().Name} doesn't support From().");

    /// <summary>Lets a routine wait for the tween with yield return.</summary>
    public static implicit operator Wait(Tween tween) => Wait.For(tween);
}
