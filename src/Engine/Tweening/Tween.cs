namespace Vorlane.Engine;

/// A change that takes time: runs by itself from the call that makes it, but never to its end within that call.
/// A routine can wait for one. Its target's destruction ends it without a word.
public abstract class Tween(object? target, float seconds, float speed = 0) : IPending
{
    /// Even a change at once has a start and an end, one after the other.
    const float Shortest = 1e-4f;
    const double Tolerance = 1e-5; // sums of sixtieths are never quite even

    enum State { Running, Paused, AtRest, Over }

    Action? stepped, completed, rewound;
    Ease ease = Engine.Ease.OutQuad;
    Curve? curve;
    float delay;
    int rounds = 1; // 0: without end
    bool backAndForth, kept, backward, begun;
    State state;
    double time; // since the start, the delay included

    public object? Target => target;
    public bool IsRunning => state == State.Running;

    /// Until it is complete, rewound or killed. A paused one still is.
    public bool IsPending => (state is State.Running or State.Paused) && !TargetIsGone;

    /// Of one round, without the delay. With a speed it is known once the tween has begun.
    public float Seconds => Math.Max(Shortest, speed > 0 ? Distance / speed : SecondsOfContent);

    internal bool IsInSequence { get; private set; }
    internal bool InStep { get; private set; }
    internal bool IsUnscaled { get; private set; }
    internal bool IsOver => state == State.Over || TargetIsGone;
    internal double TotalSeconds => rounds == 0 || speed > 0 && !begun ? double.PositiveInfinity : delay + rounds * (double)Seconds;

    protected virtual float SecondsOfContent => seconds;

    /// What a speed is measured by.
    protected virtual float Distance => 0;

    bool TargetIsGone => target is SceneObject { IsDestroyed: true } or Component { IsDestroyed: true } or Component { Object.IsDestroyed: true };

    // ---- how it runs

    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    public Tween Ease(Curve curve)
    {
        this.curve = curve;
        return this;
    }

    /// Before the first round.
    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// Without a number it never ends.
    public Tween Loop(int rounds = 0, bool backAndForth = false)
    {
        (this.rounds, this.backAndForth) = (rounds, backAndForth);
        return this;
    }

    /// Goes on while play is slowed or stands still.
    public Tween Unscaled()
    {
        IsUnscaled = true;
        return this;
    }

    /// Advances in the physics step, before bodies and contacts, instead of once a frame.
    public Tween InPhysicsStep()
    {
        InStep = true;
        return this;
    }

    /// Stays usable after its end, for playing it again, forward or backward.
    public Tween Keep()
    {
        kept = true;
        return this;
    }

    /// After each advance.
    public Tween OnStep(Action action)
    {
        stepped = action;
        return this;
    }

    /// A later call replaces the action of an earlier one. A killed tween never completes.
    public Tween OnComplete(Action action)
    {
        completed = action;
        return this;
    }

    /// When it has come back to its start.
    public Tween OnRewind(Action action)
    {
        rewound = action;
        return this;
    }

    /// The other way round: the given value is the start, shown at once, and the present one the end.
    public Tween From()
    {
        BeginOnce();
        Swap();
        Show(0);
        return this;
    }

    // ---- playing

    public Tween Pause()
    {
        if (IsRunning) state = State.Paused;
        return this;
    }

    public void PlayForward() => Go(backward: false);
    public void PlayBackward() => Go(backward: true);

    /// From the start, with its delay.
    public void Restart()
    {
        Put(atEnd: false);
        Go(backward: false);
    }

    /// Stands still at the start; the value it had there is back exactly.
    public void Rewind()
    {
        if (IsOver) return;
        bool moved = time > 0;
        Put(atEnd: false);
        state = State.AtRest;
        if (moved) rewound?.Invoke();
    }

    /// To the end at once. One without an end just stops.
    public void Complete()
    {
        if (rounds == 0) Kill();
        if (IsOver) return;
        BeginOnce();
        PlayForward();
        if (IsRunning) Seek(TotalSeconds);
    }

    /// Ends it where it is, without a word.
    public void Kill() => state = State.Over;

    void Go(bool backward)
    {
        this.backward = backward;
        if (state != State.Over) state = (backward ? time <= 0 : time >= TotalSeconds) ? State.AtRest : State.Running;
    }

    // ---- time

    internal void Advance(float delta)
    {
        if (!IsRunning) return;
        double next = time + (backward ? -delta : delta);
        Seek(backward && next < delay + Tolerance ? 0 : next); // on the way back there is nothing to wait for
    }

    /// Goes to a point of its time, and tells when that is its end or its start.
    internal void Seek(double next)
    {
        if (IsOver) return;
        double before = time;
        bool isFirst = !begun;
        time = Math.Max(0, next);
        if (isFirst && time < delay - Tolerance) return;
        BeginOnce();
        double total = TotalSeconds;
        time = next <= Tolerance ? 0 : next >= total - Tolerance ? total : next;
        if (time == before && !isFirst) return;
        Travel(Math.Max(0, before - delay), Math.Max(0, time - delay));
        stepped?.Invoke();
        if (time > before && time >= total) Rest(completed);
        else if (time < before && time <= 0) Rest(rewound);
    }

    void BeginOnce()
    {
        if (begun) return;
        Begin();
        begun = true;
    }

    void Rest(Action? tell)
    {
        if (IsOver) return;
        state = kept ? State.AtRest : State.Over;
        tell?.Invoke();
    }

    /// Through the ends of all rounds on the way, so that a sequence leaves nothing out.
    void Travel(double from, double to)
    {
        double length = Seconds;
        int round = RoundAt(from, length), last = RoundAt(to, length);
        for (int way = Math.Sign(last - round); round != last; round += way)
        {
            Show(way > 0 != IsReversed(round) ? 1 : 0);
            if (!backAndForth) Jump(way > 0 ? 0 : 1);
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

    protected float Eased(float part) => curve?.At(part) ?? ease.At(part);

    /// The sequence moves it from now on.
    internal void JoinSequence() => (IsInSequence, kept, state) = (true, true, State.Paused);

    /// To its start or its end, with nobody told.
    internal void Put(bool atEnd)
    {
        if (!begun || IsOver) return;
        time = atEnd ? TotalSeconds : 0;
        Jump(atEnd && !(backAndForth && rounds % 2 == 0) ? 1 : 0);
    }

    /// The start value is taken when the delay is over, not when the tween is made.
    protected abstract void Begin();

    /// Part of a round, from 0 to 1.
    protected abstract void Show(float part);

    /// To the start or end of a round, without playing what lies between.
    protected virtual void Jump(float part) => Show(part);

    protected virtual void Swap() => throw new InvalidOperationException($"{GetType().Name} has no value to come from.");

    public static implicit operator Wait(Tween tween) => Wait.For(tween);
}
