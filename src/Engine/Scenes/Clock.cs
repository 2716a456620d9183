namespace Vorlane.Engine;

/// <summary>Measures the time of the game in frames. Each frame counts as a sixtieth of a second, however long it really took.</summary>
public sealed class Clock
{
    /// <summary>Frames of the simulation per second: 60.</summary>
    public const int FramesPerSecond = 60;

    /// <summary>Length of a frame in seconds: 1/60.</summary>
    public const float FrameLength = 1f / FramesPerSecond;

    readonly HashSet<object> pauseOwners = new(ReferenceEqualityComparer.Instance);
    float scale = 1;
    bool inStep;

    /// <summary>
    /// Speed of the simulation: normally 1, less in slow motion. At 0 physics steps stop and <see cref="Delta"/> is 0, but
    /// components are still updated. Reads 0 while paused. A value that is set during a pause applies afterwards.
    /// </summary>
    public float Scale { get => pauseOwners.Count > 0 ? 0 : scale; set => scale = value; }

    /// <summary>
    /// Pauses the simulation until every owner that paused it has called <see cref="Resume"/>, or <see cref="Scenes.Load"/>
    /// replaces the scene. owner: any object, usually the caller.
    /// </summary>
    public void Pause(object owner) => pauseOwners.Add(owner);

    /// <summary>Ends the pause of this owner. The simulation stays paused while other owners still pause it.</summary>
    public void Resume(object owner) => pauseOwners.Remove(owner);

    /// <summary>Ends the pauses of all owners. Called when the scene changes, because the owners may be gone.</summary>
    public void ResumeAll() => pauseOwners.Clear();

    /// <summary>Number of the current frame, counted since the start of the app.</summary>
    public int Frame { get; private set; }

    /// <summary>Number of the current physics step, counted since the start of the app.</summary>
    public int Step { get; private set; }

    /// <summary>Seconds of simulation since the start of the app. Slower in slow motion, and stops while paused.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the start of the app, counted in frames of 1/60 second. Goes on in slow motion and while the game is paused.</summary>
    public double UnscaledNow => Frame / (double)FramesPerSecond;

    /// <summary>Seconds of simulation since the last frame: 0 while paused, less than 1/60 in slow motion. In a physics step always 1/60.</summary>
    public float Delta => inStep ? FrameLength : FrameLength * Scale;

    /// <summary>Counts a new frame and advances the simulation time.</summary>
    internal void BeginFrame()
    {
        Frame++;
        Now += FrameLength * Scale;
    }

    /// <summary>Begins a physics step: until EndStep, Delta is the length of a whole step.</summary>
    internal void BeginStep() => (inStep, Step) = (true, Step + 1);

    /// <summary>Ends the physics step that BeginStep began.</summary>
    internal void EndStep() => inStep = false;
}

/// <summary>Shortcuts to the clock of the current app.</summary>
public static class Time
{
    /// <summary>Length of a physics step in seconds: 1/60.</summary>
    public const float StepLength = Clock.FrameLength;

    /// <summary>Seconds per frame, ignoring Scale and pauses: always 1/60.</summary>
    public const float UnscaledDelta = Clock.FrameLength;

    /// <summary>Seconds of simulation since the last frame: 0 while paused, less than 1/60 in slow motion. In a physics step always 1/60.</summary>
    public static float Delta => App.Current.Clock.Delta;

    /// <summary>
    /// Speed of the simulation: normally 1, less in slow motion, 0 while paused. A value that is set during a pause applies
    /// afterwards.
    /// </summary>
    public static float Scale { get => App.Current.Clock.Scale; set => App.Current.Clock.Scale = value; }

    /// <summary>
    /// Pauses the simulation until every owner that paused it has called <see cref="Resume"/>, or <see cref="Scenes.Load"/>
    /// replaces the scene. owner: any object, usually the caller.
    /// </summary>
    public static void Pause(object owner) => App.Current.Clock.Pause(owner);

    /// <summary>Ends the pause of this owner. The simulation stays paused while other owners still pause it.</summary>
    public static void Resume(object owner) => App.Current.Clock.Resume(owner);

    /// <summary>Number of the current frame, counted since the start of the app.</summary>
    public static int Frame => App.Current.Clock.Frame;

    /// <summary>Seconds of simulation since the start of the app. Slower in slow motion, and stops while paused.</summary>
    public static double Now => App.Current.Clock.Now;

    /// <summary>Seconds since the start of the app, counted in frames of 1/60 second. Goes on in slow motion and while the game is paused.</summary>
    public static double UnscaledNow => App.Current.Clock.UnscaledNow;
}
