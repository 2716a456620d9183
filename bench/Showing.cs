using System.Diagnostics;
using Vorlane.Desktop;

namespace Vorlane.Bench;

/// The game as a player has it, drawn by the machine's own OpenGL into a window out of sight, while a bot plays.
sealed class Showing : IDisposable
{
    /// As a machine without a graphics card manages: the same for all, so that runs can be compared.
    const int FramesOfPicture = 3;

    readonly Window window = new(1280, 720, outOfSight: true);
    readonly GlRenderer renderer;
    readonly SoundDevice sound = new();
    readonly Run run;
    readonly Tests.Bot bot;

    public Showing(string scene, int level = 0)
    {
        renderer = new(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        run = new(new() { Scene = scene, Level = level }, new() { Renderer = renderer, SoundDevice = sound });
        run.App.Journal.Written += static entry =>
        {
            bool isOfShader = entry.Text.StartsWith("Shader ", StringComparison.Ordinal); // who waits for one in play wants to know which
            if (entry.Severity != Severity.Info || isOfShader) Console.Error.WriteLine($"{entry.Text}\n{entry.Trace}".TrimEnd());
        };
        JitWarmup.Begin(run.App);
        bot = new(run.App, 7);
    }

    public App App => run.App;

    /// Seconds for which all threads have worked while pictures were drawn, without the play between them.
    public double Drawing { get; private set; }

    /// From its first frame of play on, when all that is in view has been painted behind the cover.
    public bool IsSeen => GamePlay.instance?.isInPlayState() == true && !ScreenManager.Instance.IsChanging && !run.App.Graphics.IsPreparing;

    public void Enter(string scene, int level = 0) => HallSceneMain.GoTo(new(ConfigManager.Instance.GetChapterType(scene), scene, level));

    /// One picture, with the play before it. Returns the processor time of this thread in milliseconds.
    public double Picture()
    {
        double before = Processor.OfThread;
        for (int i = 0; i < FramesOfPicture && !run.App.Graphics.IsPreparing; i++)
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

    /// The loading page, until play is seen. Returns its longest picture.
    public double WaitUntilSeen()
    {
        double longest = Picture(); // in which the change begins
        while (!IsSeen) longest = Math.Max(longest, Picture());
        return longest;
    }

    /// How often each pixel is painted for a picture, with all that is painted on the way to it.
    public double PaintedArea()
    {
        renderer.BeginCount();
        Picture();
        return renderer.EndCount() / (double)(renderer.Width * renderer.Height);
    }

    /// Of the whole process, in megabytes.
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
