using System.Globalization;

namespace Vorlane;

/// <summary>The parsed command line, with which the game or one of its tools is started.</summary>
public sealed record LaunchOptions
{
    /// <summary>The help text, which lists all arguments.</summary>
    public const string Usage = """
        Vorlane                    starts the game
          --level SCENE:NUMBER     starts in a level, such as 1_Guide:2. The first level of a scene is 0
          --walk X,X,X             sends the hero to these x coordinates, one after the other
          --data FOLDER            folder for saves, settings and logs
          --seed N                 seed of the simulation's random numbers
          --input FILE             plays recorded input. With the same build, seed and size, the result is always the same
          --record FILE            records the player's input. The window then keeps its size
          --log                    logs errors of the level while it runs
          --frames N               ends after N simulated frames, 60 for each second
          --headless               runs without window and sound, as fast as possible
          --trace FILE             writes the course of the simulation to a file
          --shot FILE.png          saves an image of the last frame (see --frames), also on a computer without a screen
          --size WIDTHxHEIGHT      size of the window or image in pixels
        Vorlane check              reads all content and reports every error
        Vorlane view KEY           shows a prefab, panel, figure, scene or image, and reloads it when its file changes
        Vorlane sheet FIGURE       shows all motions of a figure in one image, which --shot saves. FIGURE:run,jump selects some
        Vorlane book               paints the small images for the book in the game. Needed after figures or places have changed
        Vorlane hear KEY           writes a sound, a piece of music or "all" to out/, as WAV files and as images
        """;

    const int LargestSide = 8192;

    /// <summary>
    /// The tool to start instead of the game: "check", "view", "sheet", "book" or "hear". "--help" prints the help. Empty for the
    /// game itself.
    /// </summary>
    public string Command { get; init; } = "";

    /// <summary>What the tool applies to, e.g. the name of a prefab or of a sound.</summary>
    public string Key { get; init; } = "";

    /// <summary>The scene to start with, or null for the hub.</summary>
    public string? Scene { get; init; }

    /// <summary>Index of the level within the scene, from 0.</summary>
    public int Level { get; init; }

    /// <summary>X coordinates to which the hero is sent, one after the other. Empty if she isn't.</summary>
    public float[] WalkTo { get; init; } = [];

    /// <summary>The folder for saves, settings and logs, or null for the default.</summary>
    public string? Data { get; init; }

    /// <summary>Seed of the simulation's random numbers.</summary>
    public uint Seed { get; init; } = 1;

    /// <summary>A file with recorded input to play back, or null.</summary>
    public string? InputFile { get; init; }

    /// <summary>The file that the player's input is recorded to, or null.</summary>
    public string? RecordingFile { get; init; }

    /// <summary>The number of simulated frames after which the program ends, or null to play until the player quits.</summary>
    public int? FrameLimit { get; init; }

    /// <summary>True to run without window and sound, as fast as possible.</summary>
    public bool Headless { get; init; }

    /// <summary>True to switch on ZLog, which logs faults in levels while the game runs.</summary>
    public bool Log { get; init; }

    /// <summary>The file to which <see cref="Vorlane.SimulationTrace"/> writes the course of the simulation, or null.</summary>
    public string? TraceFile { get; init; }

    /// <summary>The image file that the last frame is saved to, or null.</summary>
    public string? ScreenshotFile { get; init; }

    /// <summary>Width of the window or image in pixels.</summary>
    public int Width { get; init; } = 1280;

    /// <summary>Height of the window or image in pixels.</summary>
    public int Height { get; init; } = 720;

    /// <summary>
    /// True if the program runs without a player: for a fixed number of frames, or with recorded input. It then continues while
    /// the window is in the background.
    /// </summary>
    public bool IsUnattended => FrameLimit is not null || InputFile is not null;

    /// <summary>
    /// True if the window can't be resized, because input is recorded or played back: recorded strokes only fit a window with the
    /// same proportions.
    /// </summary>
    public bool HasFixedSize => InputFile is not null || RecordingFile is not null;

    /// <summary>Parses the command line. Throws a FormatException that tells the user what is wrong.</summary>
    public static LaunchOptions Parse(params ReadOnlySpan<string> arguments)
    {
        var launch = new LaunchOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string name = arguments[i];
            if (name == "--headless") launch = launch with { Headless = true };
            else if (name == "--log") launch = launch with { Log = true };
            else if (name is "check" or "book" or "--help") launch = launch with { Command = name };
            else if (++i == arguments.Length) throw new FormatException(Known(name) ? $"{name} needs a value." : $"There is no argument '{name}'.");
            else launch = launch.With(name, arguments[i]);
        }
        return launch;
    }

    static bool Known(string name) => name is "view" or "sheet" or "hear" || Usage.Contains($"  {name} ", StringComparison.Ordinal);

    LaunchOptions With(string name, string value) => name switch
    {
        "view" or "sheet" or "hear" => this with { Command = name, Key = value },
        "--level" => WithLevel(value),
        "--walk" => this with { WalkTo = [.. value.Split(',').Select(x => Coordinate(name, x))] },
        "--data" => this with { Data = value.Length > 0 ? value : throw new FormatException("--data needs a folder.") },
        "--seed" => this with { Seed = (uint)Number(name, value) },
        "--input" => this with { InputFile = value },
        "--record" => this with { RecordingFile = value },
        "--frames" => this with { FrameLimit = Number(name, value) },
        "--trace" => this with { TraceFile = value },
        "--shot" => this with { ScreenshotFile = value, FrameLimit = FrameLimit ?? 1 },
        "--size" => WithSize(value),
        _ => throw new FormatException($"There is no argument '{name}'."),
    };

    LaunchOptions WithLevel(string value)
    {
        int colon = value.IndexOf(':');
        return colon < 0 ? this with { Scene = value } : this with { Scene = value[..colon], Level = Number("--level", value[(colon + 1)..]) };
    }

    LaunchOptions WithSize(string value) => value.Split('x') is [var width, var height]
        && this with { Width = Number("--size", width), Height = Number("--size", height) } is { Width: > 0 and <= LargestSide,
            Height: > 0 and <= LargestSide } sized
            ? sized : throw new FormatException($"--size takes WIDTHxHEIGHT, up to {LargestSide}, not '{value}'.");

    static float Coordinate(string name, string value) =>
        float.TryParse(value, CultureInfo.InvariantCulture, out float number)
            ? number : throw new FormatException($"{name} takes numbers, not '{value}'.");

    static int Number(string name, string value) =>
        int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number
            : throw new FormatException($"{name} takes a whole number, not '{value}'.");
}
