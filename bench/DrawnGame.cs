using System.Diagnostics;
using Vorlane.Desktop;

namespace Vorlane.Bench;

/// <summary>The game as players have it, drawn by the device's own OpenGL into a hidden window, while a bot plays.</summary>
sealed class DrawnGame : IDisposable
{
    /// <summary>
    /// Steps of the simulation for each frame that is drawn, as on a device without a graphics card. It is always the same, so that runs
    /// can be compared.
    /// </summary>
    const int StepsPerFrame = 3;

    readonly Window window = new(1280, 720, outOfSight: true);
    readonly GlRenderer renderer;
    readonly SoundDevice sound = new();
    readonly Run run;
    readonly Tests.Bot bot;

    public DrawnGame(string scene, int level = 0)
    {
        renderer = new(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        run = new(new() { Scene = scene, Level = level }, new() { Renderer = renderer, SoundDevice = sound });
        run.App.Journal.Written += static entry =>
        {
            bool isOfShader = entry.Text.StartsWith("Shader ", StringComparison.Ordinal); // shows which shader has caused a stall
            if (entry.Severity != Severity.Info || isOfShader) Console.Error.WriteLine($"{entry.Text}\n{entry.Trace}".TrimEnd());
        };
        JitWarmup.Begin(run.App);
        bot = new(run.App, 7);
    }

    public App App => run.App;

    /// <summary>Seconds of processor time, on all threads, that were spent on drawing. The simulation isn't included.</summary>
    public double Drawing { get; private set; }

    /// <summary>True once play has begun and everything in view has been rendered behind the loading screen.</summary>
    public bool IsPlayVisible => GamePlay.instance?.isInPlayState() == true && !ScreenManager.Instance.IsChanging && !run.App.Graphics.IsPreparing;

    public void Enter(string scene, int level = 0) => HallSceneMain.GoTo(new(ConfigManager.Instance.GetChapterType(scene), scene, level));

    /// <summary>Runs the simulation and draws one frame. Returns the processor time of this thread in milliseconds.</summary>
    public double DrawFrame()
    {
        double before = Processor.OfThread;
        for (int i = 0; i < StepsPerFrame && !run.App.Graphics.IsPreparing; i++)
        {
            bot.Frame();
            run.Frame();
        }
        double drawing = Processor.OfAll;
        renderer.Resize(window.Pixels.Width, window.Pixels.Height);
        run.Draw();
        window.Gl.Finish();
        Drawing += Processor.OfAll - drawing;
        return (Processor.OfThread - before) * 1000;
    }

    /// <summary>Draws the loading screen until play is visible. Returns the longest frame in milliseconds.</summary>
    public double WaitUntilPlayIsVisible()
    {
        double longest = DrawFrame(); // the scene change begins in this frame
        while (!IsPlayVisible) longest = Math.Max(longest, DrawFrame());
        return longest;
    }

    /// <summary>
    /// Draws a frame and returns how often each pixel was painted on average, including all textures that are rendered for it.
    /// </summary>
    public double MeasureOverdraw()
    {
        renderer.BeginCount();
        DrawFrame();
        return renderer.EndCount() / (double)(renderer.Width * renderer.Height);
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
