using System.Threading.Channels;

namespace Vorlane.Engine;

/// Reads what a scene will want to show while it loads, on other threads: read when it is first drawn, a large picture would hold up
/// a fight. What that is follows from the files that the scene's own file names, and those that they name.
sealed class Forthcoming(ContentFolder folder)
{
    /// Nothing is unpacked for a picture that lay ready when the scene began.
    public readonly record struct Arrival(string Key, Unpacked? Picture);

    /// How many may wait: unpacked they need much memory.
    const int MostWaiting = 16;

    const int Readers = 3;

    readonly Channel<Arrival> arrivals = Channel.CreateBounded<Arrival>(MostWaiting);
    volatile string awaited = "";
    Task reading = Task.CompletedTask;

    public bool IsOver => reading.IsCompleted && arrivals.Reader.Count == 0;

    /// Waits for the next one while any is still to come, but no longer than until this moment of the system's clock, in milliseconds.
    public bool TryTake(out Arrival arrival, long until)
    {
        while (!arrivals.Reader.TryRead(out arrival))
        {
            long left = until - Environment.TickCount64;
            if (left <= 0 || IsOver) return false;
            Task.WaitAny([reading, arrivals.Reader.WaitToReadAsync().AsTask()], (int)left);
        }
        return true;
    }

    /// kinds: templates by what scenes call them. others: pictures that it will show besides those it names. ready: those that need not be read.
    public void Expect(string scene, ILookup<string, string> kinds, string[] others, HashSet<string> ready)
    {
        awaited = scene;
        reading = Task.Run(async () =>
        {
            string[] keys = [.. NamedBy(folder, scene, kinds).Union(others)];
            foreach (string key in keys)
                if (ready.Contains(key)) await arrivals.Writer.WriteAsync(new(key, null));
            var unread = keys.Where(key => !ready.Contains(key)).Select(key => (Key: key, Size: SizeOf(key)))
                .OrderByDescending(static picture => picture.Size.Height).ToArray(); // so they fill their pages best
            await Parallel.ForEachAsync(unread, new ParallelOptions { MaxDegreeOfParallelism = Readers }, async (picture, _) =>
            {
                // else it was left again
                if (awaited == scene && Read(picture.Key) is { } arrival) await arrivals.Writer.WriteAsync(arrival, CancellationToken.None);
            });
        });
    }

    /// Nothing where it cannot be read: whoever draws it will tell.
    (int Width, int Height) SizeOf(string key)
    {
        try
        {
            var size = Unpacked.SizeOf(PathOf(key));
            return Math.Max(size.Width, size.Height) <= Page.LargestPicture ? size : default;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return default;
        }
    }

    /// One that cannot be read is told of by whoever draws it.
    Arrival? Read(string key)
    {
        try
        {
            var picture = Unpacked.Read(PathOf(key));
            _ = picture.Cells; // looked for here, and not on the game's thread
            return new(key, picture);
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    string PathOf(string key) => Path.Combine(folder.Path, "pictures", key + ".png");

    /// The pictures that a file names, then those of the files that it names or calls by their kind, and so on. Other scenes are left out.
    /// What a base has for all scenes comes last, without its figures: a scene shows few of them, and their sheets are large.
    internal static IEnumerable<string> NamedBy(ContentFolder folder, string start, ILookup<string, string> kinds)
    {
        const string pictures = "pictures/";
        var files = folder.Keys.SelectMany(static key => NamesOf(key).Select(name => (name, key)))
            .ToLookup(static pair => pair.name, static pair => pair.key);
        HashSet<string> seen = [start];
        Queue<string> waiting = new(seen), bases = [];
        for (bool isOwn = true; waiting.Count > 0; (waiting, bases, isOwn) = (bases, waiting, false))
            while (waiting.TryDequeue(out string? key))
            {
                if (key.StartsWith(pictures, StringComparison.Ordinal)) yield return key[pictures.Length..];
                else
                    foreach (string named in WordsOf(folder, key).SelectMany(word => kinds[word].Prepend(word)).SelectMany(word => files[word]))
                        if (seen.Add(named)) (isOwn && Library.IsOnlyBase(named) ? bases : waiting).Enqueue(named);
                if (isOwn && key.StartsWith("figures/", StringComparison.Ordinal) && folder.Has(pictures + key) && seen.Add(pictures + key))
                    yield return key; // its sheet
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
