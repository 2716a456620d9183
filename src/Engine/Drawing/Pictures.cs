namespace Vorlane.Engine;

/// Packs pictures onto the pages of one texture: while the scene loads that names them, or else when they are first drawn.
public sealed class Pictures
{
    /// So many pixels of forthcoming pictures are put on their pages before each picture of the game.
    const int PixelsAtOnce = 500_000;

    readonly App app;
    readonly Dictionary<string, Painted> known = [];
    readonly Dictionary<string, Texture> alone = [];
    readonly Dictionary<string, (uint[] Pixels, int Width, int Height)> outside = [];
    readonly List<Page> pages = [];
    readonly Forthcoming forthcoming;
    bool isReading;

    internal Pictures(App app)
    {
        this.app = app;
        forthcoming = new(app.Content.Folder);
        Texture = Renderer.CreateTexture(Page.Size, Page.Size);
        var white = Add([.. Enumerable.Repeat(uint.MaxValue, 256)], 16, 16);
        Plain = white.Inside(new(.4f, .4f, .6f, .6f));
        Stripe = white.Inside(new(.4f, -.04f, .6f, 1.04f));
    }

    IRenderer Renderer => app.Platform.Renderer;

    public Texture Texture { get; }

    /// White, for what has a colour but no picture.
    public Region Plain { get; }

    /// The same with a soft upper and lower border: for lines.
    public Region Stripe { get; }

    /// Counts the scenes that were left.
    internal int SceneNumber { get; private set; }

    public Painted this[string key] => known.TryGetValue(key, out var painted) ? painted : known[key] = Describe(key);

    Painted Describe(string key)
    {
        var info = app.Content.Folder.Find("pictures/" + key);
        return new(this, key, Pair(info?.Get("size")) ?? Vector2.One, Pair(info?.Get("foot")) ?? new(.5f), Pair(info?.Get("ends")) ?? default);
    }

    static Vector2? Pair(Json? json) => json?.Items is [var a, var b] ? new((float)a.Number, (float)b.Number) : null;

    /// Something painted in play. Files are better: their room is given to others once nobody draws them.
    public Region Add(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var (page, region) = Place(pixels, width, height);
        page.IsKept = true;
        return region;
    }

    /// A file from outside as a picture, under a name of its own, until it is forgotten. It is as large as it has pixels. Throws for what is none.
    public Picture Take(string key, byte[] file, Vector2 foot = default)
    {
        outside[key] = Png.Read(file, Page.LargestPicture);
        known[key] = new(this, key, new(outside[key].Width, outside[key].Height), foot, default);
        return new(key);
    }

    public void Forget(string key)
    {
        outside.Remove(key);
        known.Remove(key);
    }

    /// A picture on a texture of its own, where it goes on beyond its borders: a pattern for shaders.
    public Texture Alone(Picture picture)
    {
        if (alone.TryGetValue(picture.Key, out var texture)) return texture;
        var (pixels, width, height) = Read(picture.Key);
        texture = alone[picture.Key] = Renderer.CreateTexture(width, height, 1, TextureUse.Repeating);
        Renderer.Upload(texture, 0, 0, 0, width, height, pixels);
        return texture;
    }

    /// Pictures that many scenes share would keep the pages on which they lie, with all that lies beside them: another scene begins with empty ones.
    internal void SceneLeft(bool forAnother)
    {
        SceneNumber++;
        if (!forAnother || Renderer.IsBlind) return;
        int kept = pages.FindLastIndex(static page => page.IsKept) + 1;
        foreach (var page in pages)
            if (!page.IsKept) page.Clear();
        pages.RemoveRange(kept, pages.Count - kept);
        if (Texture.Pages > kept) Renderer.Grow(Texture, kept);
    }

    /// Whatever isn't drawn from now on makes room for others, as if its scene had been left long ago.
    public void LetGo() => SceneNumber += 2;

    /// Whether all that the scene names has been read and lies on its page.
    public bool IsReady => forthcoming.IsOver;

    /// What this scene and all that it may bring will show.
    internal void Expect(string scene)
    {
        isReading = !Renderer.IsBlind;
        if (isReading) forthcoming.Expect(scene, [.. known.Values.Where(static painted => painted.Page is not null).Select(static painted => painted.Key)]);
    }

    /// Before each picture of the game.
    internal void TakeForthcoming()
    {
        if (forthcoming.TakePixelsAhead() is > 0 and var ahead) MakeRoom(ahead);
        for (int room = PixelsAtOnce; room > 0 && forthcoming.TryTake(out var arrival); room -= arrival.Width * arrival.Height)
        {
            var painted = this[arrival.Key];
            if (painted.Page is not null) painted.Page.LastScene = SceneNumber;
            else if (arrival.Pixels is not null && Math.Max(arrival.Width, arrival.Height) <= Page.LargestPicture)
                painted.Settle(Place(painted, arrival.Pixels, arrival.Width, arrival.Height));
            if (pages.Count == Texture.Pages) Grow(); // now, while it loads: all that is there is copied, which would hold up a fight
        }
        if (!isReading || !IsReady) return;
        isReading = false;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true); // unpacked pictures are large, and nothing else would give their room back
    }

    internal (Page Page, Region Region) Fetch(Painted painted)
    {
        var (pixels, width, height) = Read(painted.Key);
        return Place(painted, pixels, width, height);
    }

    (Page Page, Region Region) Place(Painted painted, ReadOnlySpan<uint> pixels, int width, int height)
    {
        var place = Place(pixels, width, height);
        place.Page.Pictures.Add(painted);
        return place;
    }

    /// A picture that is missing or damaged is named once and drawn as nothing.
    (uint[] Pixels, int Width, int Height) Read(string key)
    {
        if (outside.TryGetValue(key, out var given)) return given;
        try
        {
            var picture = Png.Read(Path.Combine(app.Content.Folder.Path, "pictures", key + ".png"));
            if (Math.Max(picture.Width, picture.Height) <= Page.LargestPicture) return picture;
            app.Journal.Error($"Picture '{key}' is larger than {Page.LargestPicture} pixels.");
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or UnauthorizedAccessException)
        {
            app.Journal.Error($"Picture '{key}' cannot be read: {fault.Message}");
        }
        return ([0], 1, 1);
    }

    (Page Page, Region Region) Place(ReadOnlySpan<uint> pixels, int width, int height)
    {
        foreach (var page in pages)
            if (page.Add(Renderer, Texture, pixels, width, height) is { } region) return (page, region);
        var free = FreePage();
        return (free, free.Add(Renderer, Texture, pixels, width, height)!.Value);
    }

    /// One from which nothing was drawn in this scene or the one before, or else a new one.
    Page FreePage()
    {
        if (pages.Find(IsFree) is { } left)
        {
            left.Clear();
            return left;
        }
        if (pages.Count == Texture.Pages) Grow();
        var added = new Page(pages.Count);
        pages.Add(added);
        return added;
    }

    /// At once and before anybody plays: all that is there is copied each time there are more pages.
    void MakeRoom(int pixels)
    {
        const float filled = .6f; // of a page
        int free = pages.Count(IsFree), needed = pages.Count - free + (int)MathF.Ceiling(pixels / (Page.Size * Page.Size * filled)) + 1;
        if (needed > Texture.Pages) Renderer.Grow(Texture, needed);
    }

    bool IsFree(Page page) => !page.IsKept && page.LastScene < SceneNumber - 1;

    void Grow() => Renderer.Grow(Texture, pages.Count + 1);
}
