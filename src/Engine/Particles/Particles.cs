namespace Vorlane.Engine;

/// <summary>Shape around the object's position in which particles appear.</summary>
public enum EmissionShape
{
    /// <summary>All at one point.</summary>
    Point,
    /// <summary>Along a line in the object's x direction.</summary>
    Line,
    /// <summary>Anywhere in a circle. Particles move away from its centre.</summary>
    Circle,
    /// <summary>On the edge of a circle. Particles move away from its centre.</summary>
    Ring,
}

/// <summary>
/// Emits many small images, as for splashes, mist, petals or sparks. Starting or stopping it also affects all particles on the
/// same object and its active children. If the game runs without a renderer, no particles appear, but <see cref="IsPlaying"/>
/// stays true for the same time.
/// </summary>
public sealed partial class Particles : Drawable, IValidatable
{
    /// <summary>Seconds in which particles appear, after the delay. Also the length of a cycle if Loops is set.</summary>
    [Authored] public float Duration = 1;

    /// <summary>Seconds before the first particle.</summary>
    [Authored] public float Delay;

    /// <summary>Whether particles appear until Stop is called.</summary>
    [Authored] public bool Loops;

    /// <summary>Whether this effect starts whenever the object is enabled. Others on the object need their own setting.</summary>
    [Authored] public bool Auto;

    /// <summary>Seconds by which the effect is already advanced when it starts.</summary>
    [Authored] public float Ahead;

    /// <summary>Number of particles per second.</summary>
    [Authored] public float Rate;

    /// <summary>
    /// Particles that appear at once: X is the time in seconds after the delay, Y their number. Repeated in each cycle. Content
    /// lists [time, number, time, number …].
    /// </summary>
    [Authored] public Vector2[] Bursts = [];

    /// <summary>Speed at which the effect plays, normally 1.</summary>
    [Authored] public float Tempo = 1;

    /// <summary>If true, the effect plays at normal speed even while the game is in slow motion or paused.</summary>
    [Authored] public bool Unscaled;

    /// <summary>
    /// Counts how often effects that show another image each time (see InTurn) have been started in the whole app. The number
    /// selects the next image.
    /// </summary>
    sealed class Turns { public int Starts; }

    readonly ParticleQueue living = new();
    double time = -1, lastTime, stopped = double.PositiveInfinity; // seconds since the start; -1 before it
    Vector2 lastPosition;
    uint seed;

    /// <summary>True from the start until the last particle is gone. Also true while paused.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether this effect is frozen as it is. Unlike Pause, setting it doesn't affect others on the object.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Number of living particles.</summary>
    public int Count => living.Count;

    /// <summary>
    /// Seconds from the start until the last particle of the first cycle is gone, at normal speed. Counts all effects on the
    /// object and its children.
    /// </summary>
    public float Length => LongestBelow(Object);

    // Seconds from the end of the delay to the last particle of a cycle.
    float LastEmission
    {
        get
        {
            if (Rate > 0 || Bursts.Length == 0) return Duration;
            float last = 0;
            foreach (var burst in Bursts) last = Math.Max(last, burst.X); // asked in every frame
            return last;
        }
    }

    /// <summary>Returns an error message if bursts should be repeated, but Duration is 0.</summary>
    public IEnumerable<string> FindErrors()
    {
        if (Loops && Bursts.Length > 0 && Duration <= 0)
            yield return $"the Particles of '{Object.Name}' repeat their Bursts only with a Duration above 0";
    }

    // ---- playing

    /// <summary>
    /// Starts this effect and all others on its object and active children. Those that are paused go on, and those that play
    /// already aren't restarted. After Stop they start again, and particles that are still alive stay. Does nothing while the
    /// object is inactive.
    /// </summary>
    public void Play() => ForAll(Object, static particles =>
    {
        if (particles.IsPlaying && double.IsInfinity(particles.stopped)) particles.IsPaused = false;
        else particles.Begin();
    });

    /// <summary>
    /// Ends emission in this effect and all others on its object and active children. Living particles stay until their lifetime
    /// is over.
    /// </summary>
    public void Stop() => ForAll(Object, static particles => particles.stopped = Math.Min(particles.stopped, Math.Max(particles.time, 0)));

    /// <summary>Ends this effect and all others on its object and active children, and removes their particles.</summary>
    public void StopAndClear() => ForAll(Object, static particles => particles.End());

    /// <summary>Freezes this effect and all others on its object and active children, until Play is called.</summary>
    public void Pause() => ForAll(Object, static particles => particles.IsPaused = particles.IsPlaying);

    /// <summary>
    /// Shows the effect, with all others on its object and active children, as it is some seconds after its start. It stays
    /// paused there.
    /// </summary>
    public void Show(float time)
    {
        ForAll(Object, static particles =>
        {
            if (!particles.IsPlaying) particles.Begin();
            particles.IsPaused = true;
        });
        JumpTo(time);
    }

    /// <summary>
    /// Moves this effect and all others on its object and active children to a time in seconds since their start. Effects that
    /// don't play are not started.
    /// </summary>
    public void JumpTo(float time) => ForAll(Object, static (particles, time) => particles.Jump(time), time);

    // Applies an action to all particles on an object and its active children.
    static void ForAll(SceneObject top, Action<Particles> action) => ForAll(top, static (particles, action) => action(particles), action);

    static void ForAll<T>(SceneObject top, Action<Particles, T> action, T value)
    {
        if (!top.ActiveInHierarchy) return;
        foreach (var component in top.Components)
            if (component is Particles particles) action(particles, value);
        foreach (var child in top.Children) ForAll(child, action, value);
    }

    static float LongestBelow(SceneObject top)
    {
        float longest = 0;
        foreach (var component in top.Components)
            if (component is Particles particles) longest = Math.Max(longest, particles.Delay + particles.LastEmission + particles.Life.High);
        foreach (var child in top.Children) longest = Math.Max(longest, LongestBelow(child));
        return longest;
    }

    void Jump(float time)
    {
        if (!IsPlaying) return;
        living.Clear();
        lastPosition = Object.Position2D;
        (this.time, stopped) = (-1, double.PositiveInfinity);
        Advance(1 + time);
    }

    void Begin()
    {
        living.Shift(-(float)time);
        (time, stopped, IsPlaying, IsPaused) = (-1, double.PositiveInfinity, true, false);
        lastPosition = Object.Position2D;
        seed = Particle.Hash((uint)CreationIndex + seed);
        if (InTurn) Choice = App.Current.Shared<Turns>().Starts++;
        Advance(1 + Ahead);
    }

    void End()
    {
        (IsPlaying, IsPaused) = (false, false);
        living.Clear();
    }

    /// <summary>Starts the effect if Auto is set.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Auto) Begin();
    }

    /// <summary>Ends the effect and removes all particles.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        End();
    }

    /// <summary>Advances the effect: emits new particles and removes old ones.</summary>
    protected override void Animate()
    {
        if (IsPlaying && !IsPaused) Advance((Unscaled ? Time.UnscaledDelta : Time.Delta) * Tempo);
        lastPosition = Object.Position2D;
    }

    void Advance(double seconds)
    {
        double before = lastTime = time;
        time += seconds;
        if (!App.Current.Platform.Renderer.IsHeadless)
        {
            living.RemoveBornBefore((float)time - Life.High);
            for (double from = Math.Max(before, time - Life.High); from < time;)
            {
                double until = Math.Min(time, (Math.Floor(from * Clock.FramesPerSecond + .01) + 1) / Clock.FramesPerSecond);
                Emit(from, until);
                from = until;
            }
        }
        double lastBirth = Math.Min(stopped, Loops ? double.PositiveInfinity : Delay + LastEmission);
        if (time >= lastBirth + Life.High && !IsPaused) End();
    }

    // ---- births

    // Adds the particles whose time lies after the first moment, up to the second one. Times don't depend on the frame rate, and a jump goes through
    // the same steps as play, so that particles overlap in the same order.
    void Emit(double after, double until)
    {
        double end = Math.Min(stopped, Loops ? double.PositiveInfinity : Delay + Duration);
        if (Rate > 0)
            for (long i = NumberAt(after, Delay, 1d / Rate); Delay + i / (double)Rate is var born && born <= until && born < end; i++)
                if (born > after) Add(born, (uint)i);
        double cycle = Loops && Duration > 0 ? Duration : double.MaxValue; // MaxValue: no burst is repeated
        for (int i = 0; i < Bursts.Length; i++)
        {
            double first = Delay + Bursts[i].X;
            for (long round = NumberAt(after, first, cycle); first + round * cycle is var born && born <= until && born <= end; round++)
                for (uint k = 0; k < Bursts[i].Y && born > after; k++) Add(born, Particle.Hash((uint)(round * 31 + i + 1)) + k);
        }
    }

    // Returns the number of a particle or cycle at or before this moment. Callers then compare exact times, so that rounding can't skip or repeat
    // any.
    static long NumberAt(double moment, double first, double apart) => Math.Max(0, (long)Math.Floor((moment - first) / apart) - 1);

    // Places the particle between the object's last and present position, by its time, so that fast objects leave an even trail.
    void Add(double born, uint number)
    {
        var frame = Object.World;
        frame.Translation = Vector2.Lerp(frame.Translation, lastPosition, (float)((time - born) / (time - lastTime)));
        living.Add(new((float)born, Particle.Hash(seed + number), frame));
    }
}
