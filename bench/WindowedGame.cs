using System.Diagnostics;
using Vorlane.Desktop;

namespace Vorlane.Bench;

/// <summary>Runs the game with OpenGL in a window outside the screen, while a bot plays.</summary>
sealed class WindowedGame : IDisposable
{
    // Simulation steps for each drawn frame. Computers without a graphics card reach this rate; it is fixed so that runs can be
    // compared.
    const int StepsPerFrame = 3;

    readonly Window window = new(1280, 720, outOfSight: true);
    readonly GlRenderer renderer;
    readonly SoundDevice sound = new();
    readonly GameSession run;
    readonly Tests.Bot bot;

    public WindowedGame(string scene, int level = 0)
    {
        renderer = new(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        run = new(new() { Scene = scene, Level = level }, new() { Renderer = renderer, SoundDevice = sound });
        run.App.Journal.Written += static entry =>
        {
            bool isOfShader = entry.Text.StartsWith("Shader ", StringComparison.Ordinal); // a shader that was compiled during gameplay
            if (entry.Severity != Severity.Info || isOfShader) Console.Error.WriteLine($"{entry.Text}\n{entry.Trace}".TrimEnd());
        };
        JitWarmup.Begin(run.App);
        bot = new(run.App, 7);
    }

    public App App => run.App;

    /// <summary>Processor time of all threads spent on drawing, in seconds. Leaves out the simulation.</summary>
    public double DrawingTime { get; private set; }

    /// <summary>True once gameplay has begun, the loading screen is gone, and all visible images are painted.</summary>
    public bool IsGameplayVisible =>
        GamePlay.instance?.isInPlayState() == true && !ScreenManager.Instance.IsChanging && !run.App.Graphics.IsPreparing;

    public void Enter(string scene, int level = 0) => HallSceneMain.PlayLevel(new(ConfigManager.Instance.GetChapterType(scene), scene, level));

    /// <summary>Simulates and draws one frame. Returns the processor time of this thread in milliseconds.</summary>
    public double RunFrame()
    {
        double before = ProcessorTime.OfThread;
        for (int i = 0; i < StepsPerFrame && !run.App.Graphics.IsPreparing; i++)
        {
            bot.Frame();
            run.RunFrame();
        }
        double drawing = ProcessorTime.OfAll;
        renderer.Resize(window.Pixels.Width, window.Pixels.Height);
        run.Draw();
        window.Gl.Finish();
        DrawingTime += ProcessorTime.OfAll - drawing;
        return (ProcessorTime.OfThread - before) * 1000;
    }

    /// <summary>Runs frames until the loading screen is gone. Returns the longest frame in milliseconds.</summary>
    public double FinishLoading()
    {
        double longest = RunFrame(); // in which the change begins
        while (!IsGameplayVisible) longest = Math.Max(longest, RunFrame());
        return longest;
    }

    /// <summary>Draws one frame and returns how often each pixel was painted on average, offscreen targets included.</summary>
    public double PaintedArea()
    {
        renderer.BeginPixelCount();
        RunFrame();
        return renderer.EndPixelCount() / (double)(renderer.Width * renderer.Height);
    }

    /// <summary>Memory of the whole process, in megabytes.</summary>
    public static long Memory
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            return process.WorkingSet64 >> 20;
        }
    }

    public void Dispose()
    {
        run.Dispose();
        sound.Dispose();
        renderer.Dispose();
        window.Dispose();
    }
}
