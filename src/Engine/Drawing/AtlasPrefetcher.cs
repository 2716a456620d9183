using System.Threading.Channels;

namespace Vorlane.Engine;

/// <summary>
/// Reads and decodes the images of a scene on other threads while the scene loads. Otherwise a large image would be read when it
/// is first drawn, and stall a fight. Searches for images in the scene's own file, in the files that it names, in the files that
/// these name, and so on.
/// </summary>
sealed class AtlasPrefetcher(ContentFolder folder)
{
    /// <summary>
    /// An image that <see cref="TryTake"/> returns. Key: its path below pictures/. Image: the decoded image, or null if the atlas
    /// held it already. The caller of TryTake must dispose of the decoded image.
    /// </summary>
    public readonly record struct PrefetchedImage(string Key, DecodedImage? Image);

    // Decoded images that may wait for their upload. Each needs much memory.
    const int MaxWaiting = 16;

    const int Readers = 3;

    readonly Channel<PrefetchedImage> arrivals = Channel.CreateBounded<PrefetchedImage>(MaxWaiting);
    volatile string awaited = "";
    Task reading = Task.CompletedTask;

    /// <summary>True once all images have been read, and none is left for <see cref="TryTake"/>.</summary>
    public bool IsDone => reading.IsCompleted && arrivals.Reader.Count == 0;

    /// <summary>
    /// Takes the next decoded image. If none is ready, waits for one until the deadline: a value of Environment.TickCount64, in
    /// milliseconds. 0 doesn't wait. Returns false if no image has become ready.
    /// </summary>
    public bool TryTake(out PrefetchedImage prefetched, long deadline)
    {
        while (!arrivals.Reader.TryRead(out prefetched))
        {
            long left = deadline - Environment.TickCount64;
            if (left <= 0 || IsDone) return false;
            Task.WaitAny([reading, arrivals.Reader.WaitToReadAsync().AsTask()], (int)left);
        }
        return true;
    }

    /// <summary>
    /// Starts to read the images of a scene on other threads. <see cref="TryTake"/> then returns them. scene: key of its file,
    /// such as "scenes/1_Guide". prefabsByName: finds keys of prefabs by names that scene files use, such as the type of an
    /// enemy. additionalImages: images to read in any case. loadedImages: images that needn't be read again.
    /// </summary>
    public void StartReading(string scene, ILookup<string, string> prefabsByName, string[] additionalImages, HashSet<string> loadedImages)
    {
        awaited = scene;
        reading = Task.Run(async () =>
        {
            string[] keys = [.. FindImages(folder, scene, prefabsByName).Union(additionalImages)];
            foreach (string key in keys)
                if (loadedImages.Contains(key)) await arrivals.Writer.WriteAsync(new(key, null));
            var unread = keys.Where(key => !loadedImages.Contains(key)).Select(key => (Key: key, Size: SizeOf(key)))
                .OrderByDescending(static image => image.Size.Height).ToArray(); // tall images first, because they fill the pages best then
            await Parallel.ForEachAsync(unread, new ParallelOptions { MaxDegreeOfParallelism = Readers }, async (image, _) =>
            {
                // Skipped if the scene has been left meanwhile.
                if (awaited == scene && Read(image.Key) is { } prefetched) await arrivals.Writer.WriteAsync(prefetched, CancellationToken.None);
            });
        });
    }

    // Returns (0, 0) if the image is too large or can't be read. The error is logged when the image is drawn.
    (int Width, int Height) SizeOf(string key)
    {
        try
        {
            var size = DecodedImage.ReadSize(PathOf(key));
            return Math.Max(size.Width, size.Height) <= AtlasPage.MaxImageSize ? size : default;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return default;
        }
    }

    // Returns null if the image can't be read. The error is logged when the image is drawn.
    PrefetchedImage? Read(string key)
    {
        try
        {
            var image = DecodedImage.Read(PathOf(key));
            _ = image.Cells; // computed here, to spare the main thread
            return new(key, image);
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    string PathOf(string key) => Path.Combine(folder.Path, "pictures", key + ".png");

    /// <summary>
    /// Returns the keys, below pictures/, of all images that a scene may show, the likeliest first. <paramref name="sceneKey"/>:
    /// key of the scene's file. prefabsByName: finds keys of prefabs by names that scene files use, such as the type of an enemy.
    /// </summary>
    internal static IEnumerable<string> FindImages(ContentFolder folder, string sceneKey, ILookup<string, string> prefabsByName)
    {
        const string pictures = "pictures/";
        var files = folder.Keys.SelectMany(static key => NamesOf(key).Select(name => (name, key)))
            .ToLookup(static pair => pair.name, static pair => pair.key);
        HashSet<string> seen = [sceneKey];
        Queue<string> waiting = new(seen), bases = [];
        for (bool isOwn = true; waiting.Count > 0; (waiting, bases, isOwn) = (bases, waiting, false))
            while (waiting.TryDequeue(out string? key))
            {
                if (key.StartsWith(pictures, StringComparison.Ordinal)) yield return key[pictures.Length..];
                else
                    foreach (string file in WordsOf(folder, key)
                        .SelectMany(word => prefabsByName[word].Prepend(word)).SelectMany(word => files[word]))
                        if (seen.Add(file)) (isOwn && ContentLibrary.IsBaseFile(file) ? bases : waiting).Enqueue(file);
                if (isOwn && key.StartsWith("figures/", StringComparison.Ordinal) && folder.Has(pictures + key) && seen.Add(pictures + key))
                    yield return key; // its sprite sheet
            }
    }

    // Returns the names by which other files refer to a file: its key, the key without its folder, and for a table also without the
    // name of its class.
    static IEnumerable<string> NamesOf(string key)
    {
        yield return key;
        if (key.StartsWith("scenes/", StringComparison.Ordinal)) yield break;
        string name = key[(key.IndexOf('/') + 1)..];
        yield return name;
        if (key.StartsWith("tables/", StringComparison.Ordinal) && name.Contains('/')) yield return name[(name.IndexOf('/') + 1)..];
    }

    // Parses the file again, because the folder's cache may only be used on the main thread.
    static IEnumerable<string> WordsOf(ContentFolder folder, string key) =>
        JsonParser.Read(key, folder.ReadBytes(new(key, ".json")), new Problems()) is { } json ? WordsIn(json) : [];

    static IEnumerable<string> WordsIn(Json json) => json.Kind == JsonKind.Text ? [json.Text]
        : json.Items.SelectMany(WordsIn).Concat(json.Members.SelectMany(static member => WordsIn(member.Value)));
}
