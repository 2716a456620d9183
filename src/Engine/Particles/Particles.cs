namespace Vorlane.Engine;

/// Where particles begin, around the object's place.
public enum Birthplace
{
    /// At one point.
    Point,
    /// Along a line as long as the reach, in the object's own x direction.
    Line,
    /// Anywhere in a circle, and away from its middle.
    Circle,
    /// On the circle's border, and away from its middle.
    Ring,
}

/// Splashes, mist, petals, sparks: many small pictures that come, move and go. Nothing plays by itself unless Auto says so.
/// What belongs together lies below one object and is played with it. Without a screen only the clock runs.
public sealed partial class Particles : Drawable
{
    /// Seconds in which they are born, after a delay; looping, again and again.
    [Authored] public float Duration = 1;
    [Authored] public float Delay;
    [Authored] public bool Loops;

    /// Starts whenever the object is switched on, as if it had played for some seconds already.
    [Authored] public bool Auto;
    [Authored] public float Ahead;

    /// Births a second, and at once: [time, number, time, number …] in each round.
    [Authored] public float Rate;
    [Authored] public Vector2[] Bursts = [];

    /// How fast its time passes.
    [Authored] public float Tempo = 1;

    /// Goes on while play stands still.
    [Authored] public bool Unscaled;

    /// How many times any have played that take their pictures in turn.
    sealed class Turns { public int Taken; }

    readonly ParticleQueue living = new();
    double time = -1, lastTime, stopped = double.PositiveInfinity; // since the start; -1: not yet begun
    Vector2 lastPlace;
    uint seed;

    public bool IsPlaying { get; private set; }

    /// Stands still as it is.
    public bool IsPaused { get; set; }

    public int Count => living.Count;

    /// Until the last of one round is gone, of all that lies below the object.
    public float Length => LongestBelow(Object);

    float LastBirth
    {
        get
        {
            if (Rate > 0 || Bursts.Length == 0) return Duration;
            float last = 0;
            foreach (var burst in Bursts) last = Math.Max(last, burst.X); // asked in every frame
            return last;
        }
    }

    // ---- playing

    /// Starts it, or goes on after a pause. After a stop it begins anew beside those that still live.
    public void Play() => ForAll(Object, static one =>
    {
        if (one.IsPlaying && double.IsInfinity(one.stopped)) one.IsPaused = false;
        else one.Begin();
    });

    /// No more are born; those that live stay for their time.
    public void Stop() => ForAll(Object, static one => one.stopped = Math.Min(one.stopped, Math.Max(one.time, 0)));

    public void StopAndClear() => ForAll(Object, static one => one.End());

    public void Pause() => ForAll(Object, static one => one.IsPaused = one.IsPlaying);

    /// Shows how it looks at this time after its start, and stands still.
    public void Show(float time)
    {
        ForAll(Object, static one =>
        {
            if (!one.IsPlaying) one.Begin();
            one.IsPaused = true;
        });
        JumpTo(time);
    }

    /// Changes the time of what plays, without starting or stopping anything.
    public void JumpTo(float time) => ForAll(Object, static (one, time) => one.Jump(time), time);

    static void ForAll(SceneObject top, Action<Particles> action) => ForAll(top, static (one, action) => action(one), action);

    static void ForAll<T>(SceneObject top, Action<Particles, T> action, T value)
    {
        if (!top.ActiveInHierarchy) return;
        foreach (var component in top.Components)
            if (component is Particles one) action(one, value);
        foreach (var child in top.Children) ForAll(child, action, value);
    }

    static float LongestBelow(SceneObject top)
    {
        float longest = 0;
        foreach (var component in top.Components)
            if (component is Particles one) longest = Math.Max(longest, one.Delay + one.LastBirth + one.Life.High);
        foreach (var child in top.Children) longest = Math.Max(longest, LongestBelow(child));
        return longest;
    }

    void Jump(float time)
    {
        if (!IsPlaying) return;
        living.Clear();
        lastPlace = Object.Position2D;
        (this.time, stopped) = (-1, double.PositiveInfinity);
        Advance(1 + time);
    }

    void Begin()
    {
        living.Shift(-(float)time);
        (time, stopped, IsPlaying, IsPaused) = (-1, double.PositiveInfinity, true, false);
        lastPlace = Object.Position2D;
        seed = Particle.Mix((uint)CreationIndex + seed);
        if (InTurn) Choice = App.Current.Shared<Turns>().Taken++;
        Advance(1 + Ahead);
    }

    void End()
    {
        (IsPlaying, IsPaused) = (false, false);
        living.Clear();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Auto) Begin();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        End();
    }

    protected override void Animate()
    {
        if (IsPlaying && !IsPaused) Advance((Unscaled ? Time.UnscaledDelta : Time.Delta) * Tempo);
        lastPlace = Object.Position2D;
    }

    void Advance(double seconds)
    {
        double before = lastTime = time;
        time += seconds;
        if (!App.Current.Platform.Renderer.IsBlind)
        {
            living.RemoveBornBefore((float)time - Life.High);
            for (double from = Math.Max(before, time - Life.High); from < time;)
            {
                double until = Math.Min(time, (Math.Floor(from * Clock.FramesPerSecond + .01) + 1) / Clock.FramesPerSecond);
                GiveBirth(from, until);
                from = until;
            }
        }
        double lastBirth = Math.Min(stopped, Loops ? double.PositiveInfinity : Delay + LastBirth);
        if (time >= lastBirth + Life.High && !IsPaused) End();
    }

    // ---- births

    /// All whose time lies after the first moment, up to the second one. Each has its fixed time, whatever the frames do;
    /// a jump goes through the same frames, so that they also lie over each other in the same order.
    void GiveBirth(double after, double until)
    {
        double end = Math.Min(stopped, Loops ? double.PositiveInfinity : Delay + Duration);
        if (Rate > 0)
            for (long i = NumberAt(after, Delay, 1d / Rate); Delay + i / (double)Rate is var born && born <= until && born < end; i++)
                if (born > after) Add(born, (uint)i);
        for (int i = 0; i < Bursts.Length; i++)
        {
            double first = Delay + Bursts[i].X;
            for (long round = NumberAt(after, first, Duration); first + round * Duration is var born && born <= until && born <= end; round++)
            {
                if (round > 0 && !Loops) break;
                for (uint k = 0; k < Bursts[i].Y && born > after; k++) Add(born, Particle.Mix((uint)(round * 31 + i + 1)) + k);
            }
        }
    }

    /// One that lies before the moment, or on it: only its own time, compared in the same way each frame, tells whether it is due.
    static long NumberAt(double moment, double first, double apart) => Math.Max(0, (long)Math.Floor((moment - first) / apart) - 1);

    /// On the way from the last place to the present one, so that something fast leaves no heaps.
    void Add(double born, uint number)
    {
        var frame = Object.World;
        frame.Translation = Vector2.Lerp(frame.Translation, lastPlace, (float)((time - born) / (time - lastTime)));
        living.Add(new((float)born, Particle.Mix(seed + number), frame));
    }
}
