using System.Collections.Concurrent;

namespace Vorlane.Engine;

/// <summary>
/// The running game. Holds all global state, so that a test can start a new one and dispose of it. Each thread has its own
/// current app.
/// </summary>
public sealed partial class App : IDisposable
{
    [ThreadStatic] static App? current;

    readonly App? previous = current;
    readonly ConcurrentDictionary<Type, object> shared = []; // publisher modules read this from threads of their own
    float pendingSteps;

    public App(ContentLibrary content, Platform? platform = null, uint seed = 1)
    {
        current = this;
        Platform = platform ?? new Platform();
        Content = content;
        Content.Problems.Found += Journal.Error;
        Preferences = new Preferences(Platform.Storage, Journal);
        Random = new RandomSource(seed);
        CosmeticRandom = new RandomSource(seed + 1);
        Scenes = new Scenes(this);
        Routines = new Routines(this);
        Tweens = new Tweens(this);
        Phases = new Phases(this);
        Layers = new Layers(content.Table("tables/LayerTable") as LayerTable);
        Physics = new PhysicsWorld(this);
        Graphics = new SceneRenderer(this);
        Tools = new ImmediateGui(this);
        Sound = new SoundSystem(this);
    }

    /// <summary>The app of the calling thread. Throws an exception if there is none.</summary>
    public static App Current => current ?? throw new InvalidOperationException("No game runs on this thread.");
    public static bool IsRunning => current is not null;

    public Platform Platform { get; }
    public ContentLibrary Content { get; }
    public Journal Journal { get; } = new();
    public Preferences Preferences { get; }
    public Clock Clock { get; } = new();
    public Input Input { get; } = new();
    public FrameScheduler Scheduler { get; } = new();
    public Messages Messages { get; } = new();
    public Scenes Scenes { get; }
    public Routines Routines { get; }
    public Tweens Tweens { get; }
    public Layers Layers { get; }
    public PhysicsWorld Physics { get; }
    public SceneRenderer Graphics { get; }
    public SoundSystem Sound { get; }
    public PointerDispatcher Pointers { get; } = new();
    public ImmediateGui Tools { get; }

    /// <summary>
    /// Random numbers for everything that affects gameplay. Visuals use CosmeticRandom, so that they never change the simulation.
    /// </summary>
    public RandomSource Random { get; }

    /// <summary>Random numbers for visuals and everything else that the simulation ignores.</summary>
    public RandomSource CosmeticRandom { get; }

    internal Phases Phases { get; }

    /// <summary>
    /// Raised with true when the player leaves the game, for example to another window, and with false on return. Time.Pause
    /// doesn't raise it.
    /// </summary>
    public event Action<bool>? PauseChanged;

    /// <summary>Raises PauseChanged. When a pause begins, releases everything that the player holds pressed.</summary>
    public void SetPaused(bool paused)
    {
        if (paused) Input.LiftAll();
        foreach (var handler in Delegate.EnumerateInvocationList(PauseChanged))
        {
            try
            {
                handler(paused);
            }
            catch (Exception fault)
            {
                Journal.Exception(fault);
            }
        }
    }

    /// <summary>True after a call of Quit: the program then ends after the current frame.</summary>
    public bool IsQuitRequested { get; private set; }

    public void Quit() => IsQuitRequested = true;

    /// <summary>Returns the app's only instance of this class. Creates it on the first call.</summary>
    public T Shared<T>() where T : class, new() => (T)shared.GetOrAdd(typeof(T), static _ => new T());

    /// <summary>Drops the instance that Shared returns; the next call of Shared creates a new one.</summary>
    public void RemoveShared<T>() where T : class => shared.TryRemove(typeof(T), out _);

    /// <inheritdoc cref="RunAsCurrent{T}(Func{T})"/>
    public void RunAsCurrent(Action action) => RunAsCurrent(() =>
    {
        action();
        return true;
    });

    /// <summary>
    /// Runs the action with this app as Current, on whichever thread calls. Other threads have no current app of their own.
    /// </summary>
    public T RunAsCurrent<T>(Func<T> action)
    {
        var callersApp = current;
        current = this;
        try
        {
            return action();
        }
        finally
        {
            current = callersApp;
        }
    }

    /// <summary>Returns the first matching component on an active object, or null.</summary>
    public T? Find<T>() where T : class => Scenes.Find<T>();

    /// <summary>Runs one frame, which always counts as a sixtieth of a second.</summary>
    public void RunFrame()
    {
        Clock.BeginFrame();
        Input.BeginFrame();
        Input.Deliver();
        Tools.BeginFrame();
        Scheduler.RunDue(Journal);
        Messages.Deliver(this);
        Phases.StartNewComponents();
        RunSteps();
        Phases.Run(Phase.Update);
        Routines.Resume(ResumePoint.Frame);
        Tweens.Advance(inStep: false);
        Phases.Run(Phase.Animate);
        Phases.Run(Phase.Late);
        Routines.Resume(ResumePoint.EndOfFrame);
        Scenes.RemoveDestroyed();
        Sound.Frame();
        Preferences.SaveChanges();
    }

    // One physics step per frame at time scale 1, fewer in slow motion, none while paused.
    void RunSteps()
    {
        for (pendingSteps += Clock.Scale; pendingSteps > .999f; pendingSteps--)
        {
            Clock.BeginStep();
            Phases.Run(Phase.Step);
            Tweens.Advance(inStep: true);
            Physics.Step();
            Routines.Resume(ResumePoint.Step);
            Clock.EndStep();
        }
    }

    public void Dispose()
    {
        Scenes.Shutdown();
        Sound.Dispose();
        Platform.Storage.Finish();
        current = previous;
    }
}
