namespace Vorlane.Engine;

/// Packs pictures onto the pages of one texture: while the scene loads that names them, or else when they are first drawn.
public sealed class Pictures
{
    /// How many pixels of forthcoming pictures are put on their pages before each picture of the game, and how many behind a cover.
    const int PixelsAtOnce = 1_000_000, PixelsWhileHidden = 4_000_000;

    /// Milliseconds for reading behind a cover: they are better spent on that than on painting the cover once more.
    const int TimeToRead = 30;

    /// As many as nearly all scenes fill: when more are made all has to be copied, which takes a second without a graphics card.
    const int PagesAtStart = 11;

    /// Once all pages are full one has to give way. What was drawn from it in the last pictures of the game is read again: at most this part of
    /// a page.
    const float MostReadAgain = .5f;
    const int LastPictures = 60;

    readonly App app;
    readonly Dictionary<string, Painted> known = [];
    readonly Dictionary<string, Texture> alone = [];
    readonly Dictionary<string, OutsidePicture> outside = [];
    readonly List<Page> pages = [];
    readonly Forthcoming forthcoming;
    readonly HashSet<(string Kind, string Template)> kinds = [];
    readonly HashSet<string> unexpected = []; // drawn in the last scene though it doesn't name them: the next will show most of them, too
    bool areSmallNow;

    internal Pictures(App app)
    {
        this.app = app;
        forthcoming = new(app.Content.Folder);
        Texture = CreateTexture();
        AddWhite();
    }

    IRenderer Renderer => app.Platform.Renderer;

    public Texture Texture { get; private set; }

    /// White, for what has a colour but no picture.
    public Region Plain { get; private set; }

    /// The same with a soft upper and lower border: for lines.
    public Region Stripe { get; private set; }

    /// From the next scene on they are kept at half their size: sharp enough for few lines, in a quarter of the memory.
    public bool AreSmall { get; set; }

    /// While something is painted that is kept. What is read for it lies on a page of its own, which the next ones may have at once,
    /// and the next scene doesn't expect it.
    public bool AreForOnce { get; set; }

    /// Counts the scenes that were left.
    internal int SceneNumber { get; private set; }

    /// Counts the pictures of the game.
    internal int Number { get; private set; }

    public Painted this[string key] => known.TryGetValue(key, out var painted) ? painted : known[key] = Describe(key);

    Painted Describe(string key)
    {
        var info = app.Content.Folder.Find("pictures/" + key);
        return new(this, key, Pair(info?.Get("size")) ?? Vector2.One, Pair(info?.Get("foot")) ?? new(.5f), Pair(info?.Get("ends")) ?? default);
    }

    static Vector2? Pair(Json? json) => json?.Items is [var a, var b] ? new((float)a.Number, (float)b.Number) : null;

    Texture CreateTexture()
    {
        areSmallNow = AreSmall;
        return Renderer.CreateTexture(Page.Size, Page.Size, PagesAtStart, AreSmall ? TextureUse.SmallPicture : TextureUse.Picture);
    }

    void AddWhite()
    {
        using var picture = Unpacked.Of([.. Enumerable.Repeat(uint.MaxValue, 256)], 16, 16);
        var (page, white) = FindPlace(picture);
        page.IsKept = true;
        Plain = white.Inside(new(.4f, .4f, .6f, .6f));
        Stripe = white.Inside(new(.4f, -.04f, .6f, 1.04f));
    }

    /// One from outside, under a name of its own, until it is forgotten. It is as large as it has pixels.
    public Picture Take(string key, OutsidePicture picture)
    {
        outside[key] = picture;
        known[key] = new(this, key, new(picture.Width, picture.Height), default, default);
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
        using var read = Read(picture.Key);
        texture = alone[picture.Key] = Renderer.CreateTexture(read.Width, read.Height, 1, TextureUse.Repeating);
        Renderer.Upload(texture, 0, 0, 0, read.Width, read.Height, read.Bare());
        return texture;
    }

    /// Pictures that many scenes share would keep the pages on which they lie, with all that lies beside them: another scene begins with empty ones.
    internal void SceneLeft(bool forAnother)
    {
        unexpected.RemoveWhere(key => !known.TryGetValue(key, out var painted) || painted.LastScene != SceneNumber);
        SceneNumber++;
        if (!forAnother || Renderer.IsBlind) return;
        Renderer.SceneLeft();
        foreach (var page in pages) page.Clear();
        pages.Clear();
        if (areSmallNow != AreSmall)
        {
            Renderer.Release(Texture);
            Texture = CreateTexture();
        }
        AddWhite();
    }

    /// Whatever isn't drawn from now on makes room for others, as if its scene had been left long ago.
    public void LetGo() => SceneNumber += 2;

    /// Whether all that the scene names has been read and lies on its page.
    public bool IsReady => forthcoming.IsOver;

    /// A scene that calls somebody by this kind will show what the template names.
    public void Introduce(string kind, Template template) => kinds.Add((kind, template.Key));

    /// What this scene and all that it may bring will show. By now it has been made, and its factories have introduced whatever they make.
    internal void Expect(string scene)
    {
        if (!Renderer.IsBlind)
            forthcoming.Expect(scene, kinds.ToLookup(static known => known.Kind, static known => known.Template), [.. unexpected],
                [.. known.Values.Where(static painted => painted.Page is not null).Select(static painted => painted.Key)]);
    }

    /// Before each picture of the game.
    internal void TakeForthcoming(bool isHidden)
    {
        Number++;
        long until = isHidden ? Environment.TickCount64 + TimeToRead : 0;
        for (int room = isHidden ? PixelsWhileHidden : PixelsAtOnce; room > 0 && forthcoming.TryTake(out var arrival, until);)
        {
            using var picture = arrival.Picture;
            var painted = this[arrival.Key];
            if (painted.Page is not null) painted.Page.LastScene = SceneNumber;
            else if (picture is not null && FindFree(picture) is { } place) painted.Settle(place, picture); // else it is read when it is drawn
            room -= picture?.Pixels.Length ?? 0;
        }
    }

    internal void Fetch(Painted painted)
    {
        if (!AreForOnce && !outside.ContainsKey(painted.Key)) unexpected.Add(painted.Key);
        using var picture = Read(painted.Key);
        painted.Settle(FindPlace(picture), picture);
    }

    /// A picture that is missing or damaged is named once and drawn as nothing.
    Unpacked Read(string key)
    {
        if (outside.TryGetValue(key, out var given)) return given.Unpack();
        try
        {
            return Unpacked.Read(PathOf(key));
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or UnauthorizedAccessException)
        {
            app.Journal.Error($"Picture '{key}' cannot be read: {fault.Message}");
        }
        return Unpacked.Of([0], 1, 1);
    }

    string PathOf(string key) => Path.Combine(app.Content.Folder.Path, "pictures", key + ".png");

    /// For something that is drawn now: others give way.
    (Page Page, Region Region) FindPlace(Unpacked picture)
    {
        if (FindFree(picture) is { } place) return place;
        if (LeastNeeded() is { } page) Clear(page);
        else Renderer.Grow(Texture, pages.Count + 1);
        return FindFree(picture)!.Value;
    }

    /// Null where all pages are full.
    (Page Page, Region Region)? FindFree(Unpacked picture)
    {
        foreach (var page in pages)
            if (page.IsForOnce == AreForOnce && page.Add(Renderer, Texture, picture) is { } region) return (page, region);
        if (FreePage() is not { } free) return null;
        free.IsForOnce = AreForOnce;
        return (free, free.Add(Renderer, Texture, picture)!.Value);
    }

    /// One that nobody needs any more, or else a new one.
    Page? FreePage()
    {
        if (pages.Find(IsFree) is { } left)
        {
            Clear(left);
            return left;
        }
        if (pages.Count == Texture.Pages) return null;
        var added = new Page(pages.Count);
        pages.Add(added);
        return added;
    }

    void Clear(Page page)
    {
        app.Stage.Batch.Flush(); // something on it may just have been drawn
        page.Clear();
    }

    bool IsFree(Page page) => page.IsForOnce || !page.IsKept && page.LastScene < SceneNumber - 1;

    /// Best is a page that nobody looks at any more; then one that was read ahead and not seen yet; last one that would be read again at once.
    Page? LeastNeeded()
    {
        const int haste = 4;
        return pages.Where(page => !page.IsKept && page.PartWith(IsBeingDrawn) <= MostReadAgain)
            .MinBy(page => page.PartWith(IsToCome) + page.PartWith(IsBeingDrawn) * haste);
    }

    bool IsToCome(Painted painted) => painted.LastScene < SceneNumber;
    bool IsBeingDrawn(Painted painted) => painted.LastPicture + LastPictures >= Number;
}
