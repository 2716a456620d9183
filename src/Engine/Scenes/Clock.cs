namespace Vorlane.Engine;

/// Logic time: it passes in frames of one sixtieth of a second, however long a frame really took.
public sealed class Clock
{
    public const int FramesPerSecond = 60;
    public const float FrameLength = 1f / FramesPerSecond;

    readonly HashSet<object> pauseOwners = new(ReferenceEqualityComparer.Instance);
    float scale = 1;
    bool inStep;

    /// Slows play down, stops it at 0. Input, interface, routines and answers from outside go on.
    /// It reads 0 while somebody holds the time; what was set holds again afterwards.
    public float Scale { get => pauseOwners.Count > 0 ? 0 : scale; set => scale = value; }

    /// Time stands until all who hold it have let go.
    public void Pause(object owner) => pauseOwners.Add(owner);
    public void Resume(object owner) => pauseOwners.Remove(owner);

    /// When the scene changes, with whoever held it there.
    public void ResumeAll() => pauseOwners.Clear();

    public int Frame { get; private set; }
    public int Step { get; private set; }

    /// Seconds of play since the start, slowed and stopped with it.
    public double Now { get; private set; }

    /// Seconds since the start, never stopped.
    public double UnscaledNow => Frame / (double)FramesPerSecond;

    /// What has passed since the last call of the same kind: a frame, or a physics step inside one.
    public float Delta => inStep ? FrameLength : FrameLength * Scale;

    internal void BeginFrame()
    {
        Frame++;
        Now += FrameLength * Scale;
    }

    internal void BeginStep() => (inStep, Step) = (true, Step + 1);
    internal void EndStep() => inStep = false;
}

/// The running game's clock, near at hand.
public static class Time
{
    public const float StepLength = Clock.FrameLength;
    public const float UnscaledDelta = Clock.FrameLength;

    public static float Delta => App.Current.Clock.Delta;
    public static float Scale { get => App.Current.Clock.Scale; set => App.Current.Clock.Scale = value; }
    public static void Pause(object owner) => App.Current.Clock.Pause(owner);
    public static void Resume(object owner) => App.Current.Clock.Resume(owner);
    public static int Frame => App.Current.Clock.Frame;
    public static double Now => App.Current.Clock.Now;
    public static double UnscaledNow => App.Current.Clock.UnscaledNow;
}
