using Vorlane;
using Vorlane.Desktop;

try
{
    var launch = LaunchOptions.Parse(args);
    if (launch.Command == "--help")
    {
        Console.WriteLine(LaunchOptions.Usage);
        return 0;
    }
    if (launch.Command == "check") return ContentCheck.Run(ContentFolder.Locate(), Console.Out, typeof(GlRenderer).Assembly);
    if (launch.Command == "hear") return new SoundExporter(new ContentLibrary(ContentFolder.Locate()), "out").Run(launch.Key, Console.Out);
    if (launch.Command == "sheet") return ContactSheet.Draw(launch);
    if (launch.Command == "book") return BookThumbnails.Draw();
    return launch.Headless && launch.ScreenshotFile is null && launch.Command == "" ? PlayUnseen(launch) : PlayInWindow(launch);
}
catch (Exception fault) when (fault is FormatException || IsFromOutside(fault))
{
    Console.Error.WriteLine(fault.Message);
    if (fault is FormatException) Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}

static int PlayUnseen(LaunchOptions launch)
{
    using var run = Begin(launch, new NullRenderer(launch.Width, launch.Height));
    while (!run.IsOver) run.RunFrame();
    return 0;
}

static int PlayInWindow(LaunchOptions launch)
{
    using var claim = launch.Command == "" && !launch.IsUnattended ? ClaimData(DataOf(launch)) : null;
    using var window = Open(launch);
    using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
    if (launch.ScreenshotFile is null) ShowPaper(window, renderer);
    using var speakers = launch.ScreenshotFile is null ? new SoundDevice() : null;
    using IWindowContent show = launch.Command == "view"
        ? new Viewer(launch, new Platform { Renderer = renderer }, ContentFolder.Locate())
        : Begin(launch, renderer, window, speakers);
    if (launch.ScreenshotFile is not null) TakePicture(launch.ScreenshotFile, window, renderer, show);
    else
    {
        SetIcon(window);
        JitWarmup.Begin(App.Current);
        Play(new GameLoop(window, renderer, show, pausesWhenUnwatched: !launch.IsUnattended));
    }
    return 0;
}

// Opens the window. If nothing can be drawn, a message box says why, because players don't see the console.
static Window Open(LaunchOptions launch)
{
    try
    {
        return new Window(launch.Width, launch.Height, outOfSight: launch.ScreenshotFile is not null, launch.HasFixedSize);
    }
    catch (InvalidOperationException fault) when (launch.ScreenshotFile is null && !launch.IsUnattended)
    {
        Window.ShowMessage("游戏无法显示，请更新显卡驱动。\n" + fault.Message);
        throw;
    }
}

// Fills the window with the colour of paper. Otherwise it would stay black until the game has been created.
static void ShowPaper(Window window, GlRenderer renderer)
{
    renderer.Resize(window.Pixels.Width, window.Pixels.Height);
    renderer.SetTarget(null, default, Color.Paper);
    window.Show();
}

// Runs the game. Errors that end it are also written to its log, because players don't see the console.
static void Play(GameLoop loop)
{
    try
    {
        loop.Run();
    }
    catch (Exception fault) when (IsFromOutside(fault))
    {
        App.Current.Journal.Exception(fault);
        throw;
    }
}

static bool IsFromOutside(Exception fault) =>
    fault is IOException or InvalidDataException or InvalidOperationException or UnauthorizedAccessException;

// Gives the window the game's icon. Otherwise it would show one of the system.
static void SetIcon(Window window)
{
    try
    {
        var (pixels, width, height) = Png.Read(Path.Combine(ContentFolder.Locate(), "pictures", "icon.png"));
        window.SetIcon(pixels, width, height);
    }
    catch (Exception fault) when (fault is IOException or InvalidOperationException)
    {
        Console.Error.WriteLine($"The window has no icon: {fault.Message}");
    }
}

// Returns the folder for saves and settings. In a new home folder its parent may not exist yet: without DoNotVerify the path would be empty.
// Earlier versions then saved in the working directory. Such saves are used as long as the home folder has none.
static string DataOf(LaunchOptions launch)
{
    const string name = "Vorlane";
    if (launch.Data is not null) return launch.Data;
    string home = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), name);
    return !Directory.Exists(home) && File.Exists(Path.Combine(name, "Preferences.json")) ? name : home;
}

// Locks the data folder. If the game already runs with it, shows a message and throws an exception.
static IDisposable? ClaimData(string folder)
{
    if (FolderLock.TryLock(folder, out var claim)) return claim;
    const string reason = "The game is already running with this data folder. To use another folder, start it with --data FOLDER.";
    Window.ShowMessage("游戏已经在运行。\n" + reason); // in two languages, because not every system has a font for both
    throw new InvalidOperationException(reason);
}

static GameSession Begin(LaunchOptions launch, IRenderer renderer, IWindow? window = null, ISoundDevice? speakers = null)
{
    string data = DataOf(launch);
    // Screenshots have the best quality, and traces are the same on every computer: both ignore what the graphics card can do.
    var device = renderer is GlRenderer { Device: var found } && launch is { ScreenshotFile: null, TraceFile: null } ? found : new();
    var platform = new Platform { Renderer = renderer, Storage = new Storage(data), Window = window, SoundDevice = speakers, Device = device };
    var run = new GameSession(launch, platform);
    var thrown = new Dictionary<JournalEntry, long>(); // when each exception was last thrown, in milliseconds
    run.App.Journal.Written += entry =>
    {
        if (entry.Severity != Severity.Info && !IsThrownAgain(entry, thrown)) Tell($"{entry.Severity}: {entry.Text}\n{entry.Trace}".TrimEnd());
    };
    return run;
}

// Returns true if the same exception was thrown within the last second. An exception in every frame would bury the messages before it.
static bool IsThrownAgain(JournalEntry entry, Dictionary<JournalEntry, long> thrown)
{
    if (entry.Severity != Severity.Exception) return false;
    lock (thrown)
    {
        long now = Environment.TickCount64, before = thrown.GetValueOrDefault(entry, now - 1000);
        thrown[entry] = now;
        return now - before < 1000;
    }
}

static void Tell(string words)
{
    try
    {
        Console.Error.WriteLine(words);
    }
    catch (IOException) { } // the terminal was closed; the game goes on
}

// Runs the game to its end, then draws the last frame and saves it as an image.
static void TakePicture(string path, Window window, GlRenderer renderer, IWindowContent show)
{
    renderer.Resize(window.Pixels.Width, window.Pixels.Height);
    while (!show.IsOver) show.RunFrame();
    show.Draw();
    Png.Write(path, renderer.Read(), renderer.Width, renderer.Height);
}
