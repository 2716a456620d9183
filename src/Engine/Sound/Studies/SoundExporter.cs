namespace Vorlane.Engine;

/// <summary>Writes sounds and music into a folder, as WAV files and spectrograms, so that their authors can hear and see them.</summary>
public sealed class SoundExporter(ContentLibrary library, string folder)
{
    const int PieceLength = 80, Wide = 240, High = 200, Columns = 8;

    readonly SoundSynthesizer maker = new();

    /// <summary>
    /// Writes a sound event or a piece of music. key: its name, "all" for all of them, or "Play_Steps:Wood" for one state of the
    /// event's switch. report: gets a line for each file. Returns 0, the exit code for success. Throws if there is no such sound.
    /// </summary>
    public int Run(string key, TextWriter report)
    {
        Directory.CreateDirectory(folder);
        var book = library.Sounds;
        string[] parts = key.Split(':');
        if (key == "all") WriteAll(report);
        else if (book.Event(parts[0]) is { Variants.Length: > 0 } sound) Write(sound.Variant(parts[^1])!, report);
        else if (book.Piece(key) is { } piece) Write(piece, report);
        else throw new InvalidOperationException($"There is no sound or piece of music '{key}'"
            + Problems.SuggestionFor(key, [.. book.EventNames, .. book.PieceNames]));
        return 0;
    }

    void Write(SoundVariant variant, TextWriter report)
    {
        string path = Path.Combine(folder, NameOf(variant));
        var takes = Enumerable.Range(0, Math.Min(3, variant.TakeCount)).Select(take => Make(variant, take)).ToArray();
        var sheet = new Spectrogram(takes.Length * 600, 400);
        for (int i = 0; i < takes.Length; i++) sheet.Draw(takes[i], Math.Max(1.2f, takes[i].Length / (float)Signal.Rate), i * 600, 0, 598, 398);
        sheet.Save(path + ".png");
        Wav.Write(path + ".wav", [.. takes.SelectMany(take => take.Concat(new float[Signal.Rate / 4]))], 1);
        report.WriteLine(
            $"{path}.wav and .png: {takes.Length} takes, {takes[0].Length / (float)Signal.Rate:f2} s, {Loudness.OnLoudspeaker(takes[0]):f1} dB");
    }

    void Write(MusicPiece piece, TextWriter report)
    {
        string path = Path.Combine(folder, piece.Name);
        float[] stereo = Play(piece, PieceLength), mono = Mono(stereo);
        var sheet = new Spectrogram(1800, 700);
        sheet.Draw(mono, PieceLength / 2, 0, 0, 1798, 348);
        sheet.Draw(mono.AsSpan(mono.Length / 2), PieceLength / 2, 0, 350, 1798, 348);
        sheet.Save(path + ".png");
        Wav.Write(path + ".wav", stereo, 2);
        report.WriteLine($"{path}.wav and .png: {PieceLength} s, {Loudness.OnLoudspeaker(mono):f1} dB");
    }

    // Draws all sounds on one sheet, and writes each as a file.
    void WriteAll(TextWriter report)
    {
        var all = library.Sounds.EventNames.SelectMany(name => library.Sounds.Event(name)?.Variants ?? []).ToArray();
        var sheet = new Spectrogram(Columns * Wide, (all.Length + Columns - 1) / Columns * High);
        for (int i = 0; i < all.Length; i++)
        {
            var sound = Make(all[i], 0);
            sheet.Draw(sound, 1.2f, i % Columns * Wide, i / Columns * High, Wide - 2, High - 2);
            Wav.Write(Path.Combine(folder, NameOf(all[i]) + ".wav"), sound, 1);
            report.WriteLine($"all.png, row {i / Columns + 1}, column {i % Columns + 1}: {NameOf(all[i])}");
        }
        sheet.Save(Path.Combine(folder, "all.png"));
        foreach (string name in library.Sounds.PieceNames)
            if (library.Sounds.Piece(name) is { } piece) Write(piece, report);
    }

    static string NameOf(SoundVariant variant) => variant.Sound.Name + (variant.State.Length > 0 ? "-" + variant.State : "");

    float[] Make(SoundVariant variant, int take) => Array.ConvertAll(maker.Make(variant, take), sample => sample / (float)short.MaxValue);

    /// <summary>Synthesizes a piece of music with all its players and returns its first seconds, left and right alternating.</summary>
    internal static float[] Play(MusicPiece piece, int seconds)
    {
        var music = new MusicStream(5);
        music.Request(new(piece, Tension: 2));
        return Play(music, seconds);
    }

    /// <summary>Synthesizes the next seconds of a music stream and returns them, left and right alternating.</summary>
    internal static float[] Play(MusicStream music, int seconds)
    {
        var stereo = new float[seconds * Signal.Rate * 2];
        const int Step = Signal.Rate / 10 * 2;
        for (int start = 0; start < stereo.Length; start += Step)
        {
            music.Prepare(.2f);
            music.Read(stereo.AsSpan(start, Step));
        }
        return stereo;
    }

    /// <summary>Mixes stereo samples, left and right alternating, to one channel.</summary>
    internal static float[] Mono(float[] stereo)
    {
        var mono = new float[stereo.Length / 2];
        for (int i = 0; i < mono.Length; i++) mono[i] = (stereo[2 * i] + stereo[2 * i + 1]) / 2;
        return mono;
    }
}
