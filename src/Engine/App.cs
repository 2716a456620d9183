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
        Layers = new Layers(content.FindTable("tables/LayerTable") as LayerTable);
        Physics = new PhysicsWorld(this);
        Graphics = new SceneRenderer(this);
        Tools = new ImmediateGui(this);
        Sound = new SoundSystem(this);
    }

    /// <summary>The app of the calling thread. Throws an exception if there is none.</summary>
    public static App Current => current ?? throw new InvalidOperationException("No game runs on this thread.");

    /// <summary>True if the calling thread has a current app.</summary>
    public static bool IsRunning => current is not null;

    /// <summary>The services of the computer and the window that the game runs on.</summary>
    public Platform Platform { get; }

    /// <summary>Prefabs, tables and all other content of the game.</summary>
    public ContentLibrary Content { get; }

    /// <summary>The log of errors and warnings.</summary>
    public Journal Journal { get; } = new();

    /// <summary>Small values that are saved on this computer, such as settings.</summary>
    public Preferences Preferences { get; }

    /// <summary>The time of the simulation, and its pauses.</summary>
    public Clock Clock { get; } = new();

    /// <summary>What the player presses, touches and types in this frame.</summary>
    public Input Input { get; } = new();

    /// <summary>Runs actions a given number of frames later.</summary>
    public FrameScheduler Scheduler { get; } = new();

    /// <summary>Delivers texts from other threads, such as those of native modules, to objects that survive a change of scene.</summary>
    public Messages Messages { get; } = new();

    /// <summary>The loaded scenes with all their objects.</summary>
    public Scenes Scenes { get; }

    /// <summary>Runs all coroutines.</summary>
    public Routines Routines { get; }

    /// <summary>Runs all tweens: gradual changes of values over time.</summary>
    public Tweens Tweens { get; }

    /// <summary>The named layers, which say what collides and what cameras show.</summary>
    public Layers Layers { get; }

    /// <summary>All colliders and bodies.</summary>
    public PhysicsWorld Physics { get; }

    /// <summary>Draws everything.</summary>
    public SceneRenderer Graphics { get; }

    /// <summary>Plays sounds and music.</summary>
    public SoundSystem Sound { get; }

    /// <summary>Notifies the elements of the interface of what fingers and the mouse do over them.</summary>
    public PointerDispatcher Pointers { get; } = new();

    /// <summary>Draws simple buttons and texts for developers' tools, straight from code.</summary>
    public ImmediateGui Tools { get; }

    /// <summary>
    /// Random numbers for everything that affects gameplay. Visuals use CosmeticRandom, so that they never change the simulation.
    /// </summary>
    public RandomSource Random { get; }

    /// <summary>Random numbers for visuals and everything else that the simulation ignores.</summary>
    public RandomSource CosmeticRandom { get; }

    /// <summary>Calls the update methods of all running components.</summary>
    internal Phases Phases { get; }

    /// <summary>
    /// Raised with true when the player leaves the game, for example to another window, and with false on return. Time.Pause
    /// doesn't raise it.
    /// </summary>
    public event Action<bool>? PauseChanged;

    /// <summary>
    /// Reports that the player has left the game (true) or has returned (false): raises <see cref="PauseChanged"/>. On leaving,
    /// also releases all fingers and the gamepad's stick.
    /// </summary>
    public void SetPaused(bool paused)
    {
        if (paused) Input.ReleaseAll();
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

    /// <summary>Ends the program after the current frame.</summary>
    public void Quit() => IsQuitRequested = true;

    /// <summary>Returns the app's only instance of this class. Creates it on the first call. It survives changes of scene.</summary>
    public T Shared<T>() where T : class, new() => (T)shared.GetOrAdd(typeof(T), static _ => new T());

    /// <summary>Drops the instance that Shared returns; the next call of Shared creates a new one.</summary>
    public void RemoveShared<T>() where T : class => shared.TryRemove(typeof(T), out _);

    /// <summary>
    /// Runs an action on the calling thread, with this app as <see cref="Current"/>. Needed on threads other than the game's own:
    /// these have no current app.
    /// </summary>
    public void RunAsCurrent(Action action) => RunAsCurrent(() =>
    {
        action();
        return true;
    });

    /// <summary>
    /// Runs a function on the calling thread, with this app as <see cref="Current"/>, and returns its result. Needed on threads
    /// other than the game's own: these have no current app.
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

    /// <summary>Returns the first component of type T on an active object of any scene, or null.</summary>
    public T? Find<T>() where T : class => Scenes.Find<T>();

    /// <summary>Runs one frame of the game: input, physics, updates, routines, animation. It always counts as a sixtieth of a second.</summary>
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
        Phases.Run(Phase.LateUpdate);
        Routines.Resume(ResumePoint.EndOfFrame);
        Scenes.RemoveDestroyed();
        Sound.Update();
        Preferences.SaveChanges();
    }

    // One physics step per frame at time scale 1, fewer in slow motion, none while paused.
    void RunSteps()
    {
        for (pendingSteps += Clock.Scale; pendingSteps > .999f; pendingSteps--)
        {
            Clock.BeginStep();
            Phases.Run(Phase.PhysicsStep);
            Tweens.Advance(inStep: true);
            Physics.Step();
            Routines.Resume(ResumePoint.Step);
            Clock.EndStep();
        }
    }

    /// <summary>
    /// Shuts the app down: destroys all objects and finishes saving. If another app was current on this thread before, it becomes
    /// the current one again.
    /// </summary>
    public void Dispose()
    {
        Scenes.Shutdown();
        Sound.Dispose();
        Platform.Storage.WaitForWrites();
        current = previous;
    }
}
