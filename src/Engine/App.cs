using System.Collections.Concurrent;

namespace Vorlane.Engine;

/// The running game. All state that outlives an object hangs on it, so that a test can start one, throw it away and
/// start clean. Each thread runs its own.
public sealed partial class App : IDisposable
{
    [ThreadStatic] static App? current;

    readonly App? previous = current;
    readonly ConcurrentDictionary<Type, object> shared = []; // also asked by threads of outside modules
    float pendingSteps;

    public App(Library content, Platform? platform = null, uint seed = 1)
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
        Stage = new Stage(this);
        Tools = new Tools(this);
        Sound = new SoundStage(this);
    }

    public static App Current => current ?? throw new InvalidOperationException("No game runs on this thread.");
    public static bool IsRunning => current is not null;

    public Platform Platform { get; }
    public Library Content { get; }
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
    public Stage Stage { get; }
    public SoundStage Sound { get; }
    public Pointers Pointers { get; } = new();
    public Tools Tools { get; }

    /// For everything that play depends on; what only looks draw comes from the other one, so that looks never change play.
    public RandomSource Random { get; }
    public RandomSource CosmeticRandom { get; }

    internal Phases Phases { get; }

    /// The player turned to something else (true), or came back.
    public event Action<bool>? PauseChanged;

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
                Journal.Fault(fault);
            }
        }
    }

    /// The game wants to end; whoever runs it does so after this frame.
    public bool IsQuitRequested { get; private set; }

    public void Quit() => IsQuitRequested = true;

    /// The one object of its class that belongs to this run, made when first asked for.
    public T Shared<T>() where T : class, new() => (T)shared.GetOrAdd(typeof(T), static _ => new T());

    /// The next one asked for is a new one.
    public void RemoveShared<T>() where T : class => shared.TryRemove(typeof(T), out _);

    public void RunAsCurrent(Action action) => RunAsCurrent(() =>
    {
        action();
        return true;
    });

    /// Another thread speaks for this game: while the action runs there, Current is this one.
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

    /// The active component of that class, the first in the order of the scenes.
    public T? Find<T>() where T : class => Scenes.Find<T>();

    /// One logic frame: a sixtieth of a second.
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

    /// At time scale 1 just one step a frame, at 0 none.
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
