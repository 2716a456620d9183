using System.Buffers.Binary;
using System.Threading.Channels;

namespace Vorlane.Engine;

/// Reads what a scene will want to show while it loads, on another thread: read when it is first drawn, a large picture would hold up
/// a fight. What that is follows from the files that the scene's own file names, and those that they name.
sealed class Forthcoming(ContentFolder folder)
{
    /// Pixels are null for a picture that lay ready when the scene began.
    public readonly record struct Arrival(string Key, uint[]? Pixels, int Width, int Height);

    /// So many wait at most: unpacked they need much memory.
    const int MostWaiting = 8;

    readonly Channel<Arrival> arrivals = Channel.CreateBounded<Arrival>(MostWaiting);
    volatile string awaited = "";
    Task reading = Task.CompletedTask;

    int pixelsAhead;

    /// How much room all that is to be read will need. Known soon after it is expected, and told once.
    public int TakePixelsAhead() => Interlocked.Exchange(ref pixelsAhead, 0);

    public bool IsOver => reading.IsCompleted && arrivals.Reader.Count == 0;

    public bool TryTake(out Arrival arrival) => arrivals.Reader.TryRead(out arrival);

    /// ready: pictures that need not be read.
    public void Expect(string scene, HashSet<string> ready)
    {
        awaited = scene;
        reading = Task.Run(async () =>
        {
            string[] keys = [.. NamedBy(folder, scene)];
            Interlocked.Exchange(ref pixelsAhead, keys.Sum(key => ready.Contains(key) ? 0 : PixelsOf(key)));
            foreach (string key in keys)
            {
                if (awaited != scene) return; // it was left again
                if (ready.Contains(key)) await arrivals.Writer.WriteAsync(new(key, null, 0, 0));
                else if (Read(key) is { } arrival) await arrivals.Writer.WriteAsync(arrival);
            }
        });
    }

    /// As the first bytes of its file say.
    int PixelsOf(string key)
    {
        try
        {
            using var file = File.OpenRead(Path.Combine(folder.Path, "pictures", key + ".png"));
            Span<byte> start = stackalloc byte[24];
            if (file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length) return 0;
            return Math.Min(BinaryPrimitives.ReadUInt16BigEndian(start[18..]) * BinaryPrimitives.ReadUInt16BigEndian(start[22..]), Page.Size * Page.Size);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    /// One that cannot be read is told of by whoever draws it.
    Arrival? Read(string key)
    {
        try
        {
            var (pixels, width, height) = Png.Read(Path.Combine(folder.Path, "pictures", key + ".png"));
            return new(key, pixels, width, height);
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// The pictures that a file names, then those of the files that it names, and so on. Other scenes are left out. What a base has for all
    /// scenes comes last, without its figures: a scene shows few of them, and their sheets are large.
    internal static IEnumerable<string> NamedBy(ContentFolder folder, string start)
    {
        const string pictures = "pictures/";
        var files = folder.Keys.SelectMany(static key => NamesOf(key).Select(name => (name, key))).ToLookup(static pair => pair.name, static pair => pair.key);
        HashSet<string> seen = [start];
        Queue<string> waiting = new(seen), bases = [];
        for (bool isOwn = true; waiting.Count > 0; (waiting, bases, isOwn) = (bases, waiting, false))
            while (waiting.TryDequeue(out string? key))
            {
                if (key.StartsWith(pictures, StringComparison.Ordinal)) yield return key[pictures.Length..];
                else
                    foreach (string named in WordsOf(folder, key).SelectMany(word => files[word]))
                        if (seen.Add(named)) (isOwn && Library.IsOnlyBase(named) ? bases : waiting).Enqueue(named);
                if (isOwn && key.StartsWith("figures/", StringComparison.Ordinal) && folder.Has(pictures + key) && seen.Add(pictures + key)) yield return key; // its sheet
            }
    }

    /// Names under which others speak of a file: without its kind, and a table without the name of its class.
    static IEnumerable<string> NamesOf(string key)
    {
        yield return key;
        if (key.StartsWith("scenes/", StringComparison.Ordinal)) yield break;
        string name = key[(key.IndexOf('/') + 1)..];
        yield return name;
        if (key.StartsWith("tables/", StringComparison.Ordinal) && name.Contains('/')) yield return name[(name.IndexOf('/') + 1)..];
    }

    /// The folder's own memory of what was read belongs to the game's thread.
    static IEnumerable<string> WordsOf(ContentFolder folder, string key) =>
        JsonFile.Read(key, folder.Bytes(new(key, ".json")), new Problems()) is { } json ? WordsIn(json) : [];

    static IEnumerable<string> WordsIn(Json json) => json.Kind == JsonKind.Text ? [json.Text]
        : json.Items.SelectMany(WordsIn).Concat(json.Members.SelectMany(static member => WordsIn(member.Value)));
}
