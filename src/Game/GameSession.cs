namespace Vorlane;

/// <summary>
/// A session of the game, with or without a window: simulates and draws frames, plays back or records input, and ends after the
/// requested number of frames.
/// </summary>
public sealed class GameSession : IWindowContent
{
    readonly LaunchOptions launch;
    readonly Recording? played;
    readonly StreamWriter? recorded;
    readonly SimulationTrace? trace;
    readonly HeroWalk? walk;
    readonly FrameMeter meter;
    readonly Overlay overlay;
    readonly GMToolController tools;

    public GameSession(LaunchOptions launch, Platform platform)
    {
        this.launch = launch;
        App = new App(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly), platform, launch.Seed);
        ZLog.settings.isLogOn = launch.Log;
        overlay = new Overlay(App, meter = App.Shared<FrameMeter>());
        tools = new GMToolController(App, overlay);
        if (launch.InputFile is not null) played = Recording.Read(launch.InputFile);
        if (launch.RecordingFile is not null) recorded = NewText(launch.RecordingFile);
        if (launch.TraceFile is not null) trace = new SimulationTrace(App, NewText(launch.TraceFile));
        if (launch.WalkTo.Length > 0) walk = new HeroWalk(launch.WalkTo);
        if (launch.Scene is not null) VerifyLevel(launch.Scene, launch.Level);
        if (launch.Scene is { } scene && LevelNames.ConfigOf(scene) is not null) HallSceneMain.StartAt(scene, launch.Level);
        else
        {
            // A test scene may have several levels, too.
            if (launch.Scene is not null) GameManager.Instance.SetCurJumpLevel(ChapterType.None, "", launch.Level);
            App.Scenes.Load(launch.Scene ?? ScreenManager.Hall).Completed += ScreenManager.QuitIfHubIsEmpty;
        }
    }

    // The same line breaks on every system, so that files can be compared.
    static StreamWriter NewText(string path) => new(path) { NewLine = "\n" };

    void VerifyLevel(string scene, int level)
    {
        if (!App.Scenes.Has(scene))
            throw new InvalidOperationException($"There is no scene '{scene}'{Problems.SuggestionFor(scene, App.Content.Folder.Scenes)}.");
        if (level == 0) return;
        int levels = LevelNames.InScene(scene).Length;
        if (level >= levels)
            throw new InvalidOperationException($"'{scene}' has no level {level}: the first is 0, the last {Math.Max(levels - 1, 0)}.");
    }

    /// <summary>The running game, with its scenes, input and graphics.</summary>
    public App App { get; }

    /// <summary>Receives the keys, the mouse and the touches of the window.</summary>
    public Input Input => App.Input;

    /// <summary>True if the player has quit, or the requested number of frames was simulated.</summary>
    public bool IsOver => App.IsQuitRequested || App.Clock.Frame >= launch.FrameLimit;

    /// <summary>
    /// Simulates a frame, 1/60 of a second, with recorded input if there is any. Records the input and the course of the game if
    /// requested.
    /// </summary>
    public void RunFrame()
    {
        int frame = App.Clock.Frame + 1;
        played?.Play(frame, App.Input);
        walk?.Update();
        meter.Begin();
        App.RunFrame();
        meter.EndLogic();
        overlay.HandleKeys();
        tools.Update();
        if (recorded is not null)
            foreach (var inputEvent in App.Input.Events) Recording.Write(recorded, frame, inputEvent);
        trace?.Update();
    }

    /// <summary>Draws the frame that was simulated last, and the developers' overlay above it.</summary>
    public void Draw()
    {
        var renderer = App.Platform.Renderer;
        meter.Begin();
        renderer.BeginFrame();
        App.Graphics.Draw();
        renderer.EndFrame();
        meter.EndDrawing();
        overlay.Draw();
    }

    /// <summary>Ends the game, and completes the files that it was writing.</summary>
    public void Dispose()
    {
        trace?.Dispose();
        recorded?.Dispose();
        App.Dispose();
    }
}
