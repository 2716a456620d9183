using System.Globalization;

namespace Vorlane.Engine;

/// <summary>
/// Input that was recorded in a text file, to be played again. Each line holds an event: "frame press|move|release x y [finger]",
/// "frame stick x y", "frame key NAME" or "frame text|compose WORDS".
/// </summary>
public sealed class Recording
{
    const int MaxFingers = 20;

    (int Frame, InputEvent Done)[] events = [];
    int next;

    /// <summary>Reads a recording from a file. Throws a FormatException if a line can't be understood.</summary>
    public static Recording Read(string path)
    {
        List<(int Frame, InputEvent Done)> events = [];
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            if ((ReadText(line) ?? ReadLine(line.Split(' ', StringSplitOptions.RemoveEmptyEntries))) is not { } entry)
                throw new FormatException(
                    $"{path}({number}): expected 'FRAME press|move|release|stick X Y', 'FRAME key NAME' or 'FRAME text|compose TEXT'");
            events.Add(entry);
        }
        return new() { events = [.. events.OrderBy(entry => entry.Frame)] }; // a stable sort: events of one frame keep their order
    }

    // Text may contain spaces, so its line is split only at the first two.
    static (int, InputEvent)? ReadText(string line) =>
        line.Split(' ', 3) is [var number, ("text" or "compose") and var kind, var text]
            && int.TryParse(number, CultureInfo.InvariantCulture, out int frame)
            ? (frame, new(kind == "text" ? InputKind.Text : InputKind.Compose, Key: text)) : null;

    static (int, InputEvent)? ReadLine(string[] fields)
    {
        if (fields.Length < 3 || !int.TryParse(fields[0], CultureInfo.InvariantCulture, out int frame)) return null;
        if (fields[1] == "key") return (frame, new(InputKind.KeyDown, Key: fields[2]));
        if (fields.Length < 4 || !Enum.TryParse(fields[1], ignoreCase: true, out InputKind kind)) return null;
        if (kind is not (InputKind.Press or InputKind.Move or InputKind.Release or InputKind.Stick)) return null;
        if (!float.TryParse(fields[2], CultureInfo.InvariantCulture, out float x)
            || !float.TryParse(fields[3], CultureInfo.InvariantCulture, out float y)) return null;
        if (!float.IsFinite(x + y)) return null;
        int finger = 0;
        if (fields.Length > 4 && (!int.TryParse(fields[4], CultureInfo.InvariantCulture, out finger) || finger is < 0 or >= MaxFingers)) return null;
        return (frame, new(kind, new(x, y), finger));
    }

    /// <summary>
    /// Passes the recorded events that are due by this frame to the input. frame: number of the frame since the game's start. A
    /// recorded key is pressed and released in the same frame.
    /// </summary>
    public void Play(int frame, Input input)
    {
        for (; next < events.Length && events[next].Frame <= frame; next++)
        {
            var inputEvent = events[next].Done;
            input.Add(inputEvent);
            if (inputEvent.Kind == InputKind.KeyDown) input.Add(inputEvent with { Kind = InputKind.KeyUp });
        }
    }

    /// <summary>Writes an event as a line. Releases of keys are left out, because Play adds them by itself.</summary>
    public static void Write(TextWriter file, int frame, in InputEvent inputEvent)
    {
        if (inputEvent.Kind == InputKind.KeyUp) return;
        if (inputEvent.Kind == InputKind.KeyDown) file.WriteLine($"{frame} key {inputEvent.Key}");
        else if (inputEvent.IsText) file.WriteLine($"{frame} {Name(inputEvent.Kind)} {inputEvent.Key.ReplaceLineEndings(" ")}");
        else
        {
            string finger = inputEvent.Finger == 0 ? "" : $" {inputEvent.Finger}";
            file.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{frame} {Name(inputEvent.Kind)} {inputEvent.Position.X} {inputEvent.Position.Y}{finger}"));
        }
    }

    static string Name(InputKind kind) => kind switch
    {
        InputKind.Press => "press", InputKind.Move => "move", InputKind.Stick => "stick",
        InputKind.Text => "text", InputKind.Compose => "compose", _ => "release",
    };
}
