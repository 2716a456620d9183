namespace Vorlane.Engine;

/// <summary>
/// Packs the game's images onto the pages of one texture. Images of a scene are prefetched while it loads, others are read when
/// they are first drawn.
/// </summary>
public sealed class TextureAtlas
{
    // Pixels of prefetched images that are uploaded per frame: while the scene is visible, and behind a loading screen.
    const int PixelsAtOnce = 1_000_000, PixelsWhileHidden = 4_000_000;

    // Milliseconds per frame for which a loading screen waits for prefetched images. That loads faster than drawing the loading
    // screen more often.
    const int TimeToRead = 30;

    // Enough pages for nearly all scenes. Adding one later copies the whole texture, which takes a second without a graphics card.
    const int PagesAtStart = 11;

    // When the atlas is full, one page is cleared. Visible images on it have to be read again, so they may fill at most this part of
    // the page.
    const float MaxVisiblePart = .5f;

    // An image counts as visible for this many frames after it was drawn.
    const int VisibleFrames = 60;

    readonly App app;
    readonly Dictionary<string, AtlasImage> known = [];
    readonly Dictionary<string, Texture> alone = [];
    readonly Dictionary<string, UntrustedImage> outside = [];
    readonly List<AtlasPage> pages = [];
    readonly AtlasPrefetcher prefetcher;
    readonly HashSet<(string Kind, string Template)> kinds = [];
    readonly HashSet<string> unexpected = []; // drawn without having been prefetched; the next scene prefetches them, too
    bool areSmallNow;

    internal TextureAtlas(App app)
    {
        this.app = app;
        prefetcher = new(app.Content.Folder);
        Texture = CreateTexture();
        AddWhite();
    }

    IRenderer Renderer => app.Platform.Renderer;

    /// <summary>The texture with all pages. Replaced by another one when the resolution of the images changes, so don't store it.</summary>
    public Texture Texture { get; private set; }

    /// <summary>An opaque white region, for shapes that have a colour but no image.</summary>
    public TextureRegion White { get; private set; }

    /// <summary>An opaque white region with soft upper and lower edges, for lines.</summary>
    public TextureRegion SoftStripe { get; private set; }

    /// <summary>
    /// If true, images are stored at half their resolution, in a quarter of the memory. Sharp enough at a low rendering
    /// resolution. Takes effect when another scene is loaded.
    /// </summary>
    public bool UsesHalfResolution { get; set; }

    /// <summary>
    /// Set this to true while you draw images that are needed only once, as parts of a larger texture. Images that are read
    /// meanwhile go to temporary pages, which are cleared when the atlas needs room. The next scene doesn't prefetch these
    /// images.
    /// </summary>
    public bool UsesTemporaryPages { get; set; }

    /// <summary>Number of the current scene. Goes up whenever a scene is left.</summary>
    internal int SceneNumber { get; private set; }

    /// <summary>
    /// Number of the current rendered frame. Differs from <see cref="Clock.Frame"/>, which counts frames of the simulation.
    /// </summary>
    internal int FrameNumber { get; private set; }

    /// <summary>
    /// Returns the image with this key. Its pixels may not have been read yet. If there is no such image, returns a transparent
    /// one; an error is logged when it is drawn.
    /// </summary>
    public AtlasImage this[string key] => known.TryGetValue(key, out var painted) ? painted : known[key] = Describe(key);

    AtlasImage Describe(string key)
    {
        var info = app.Content.Folder.Find("pictures/" + key);
        return new(this, key, Pair(info?.Get("size")) ?? Vector2.One, Pair(info?.Get("foot")) ?? new(.5f), Pair(info?.Get("ends")) ?? default);
    }

    static Vector2? Pair(Json? json) => json?.Items is [var a, var b] ? new((float)a.Number, (float)b.Number) : null;

    Texture CreateTexture()
    {
        areSmallNow = UsesHalfResolution;
        return Renderer.CreateTexture(AtlasPage.Size, AtlasPage.Size, PagesAtStart,
            UsesHalfResolution ? TextureUse.HalfResolutionImage : TextureUse.Image);
    }

    void AddWhite()
    {
        using var image = DecodedImage.FromPixels([.. Enumerable.Repeat(uint.MaxValue, 256)], 16, 16);
        var (page, white) = Allocate(image);
        page.IsPermanent = true;
        White = white.SubRegion(new(.4f, .4f, .6f, .6f));
        SoftStripe = white.SubRegion(new(.4f, -.04f, .6f, 1.04f));
    }

    /// <summary>
    /// Adds an image that isn't part of the content, such as a downloaded avatar. key: a name that no other image has. Each pixel
    /// is a world unit wide, and the pivot is the lower left corner. Remove the image with <see cref="RemoveExternal"/>.
    /// </summary>
    public ImageAsset AddExternal(string key, UntrustedImage image)
    {
        outside[key] = image;
        known[key] = new(this, key, new(image.Width, image.Height), default, default);
        return new(key);
    }

    /// <summary>Removes an image that <see cref="AddExternal"/> has added under this key.</summary>
    public void RemoveExternal(string key)
    {
        outside.Remove(key);
        known.Remove(key);
    }

    /// <summary>
    /// Returns the image as a texture of its own that repeats beyond its borders, for patterns in shaders. Always returns the
    /// same texture for an image.
    /// </summary>
    public Texture GetRepeatingTexture(ImageAsset image)
    {
        if (alone.TryGetValue(image.Key, out var texture)) return texture;
        using var read = Read(image.Key);
        texture = alone[image.Key] = Renderer.CreateTexture(read.Width, read.Height, 1, TextureUse.Repeating);
        Renderer.Upload(texture, 0, 0, 0, read.Width, read.Height, read.CopyWithoutBorder());
        return texture;
    }

    /// <summary>
    /// Called when a scene is left. isOtherSceneNext: false if the same scene starts again; its images then stay. Before another
    /// scene all pages are cleared, because images that many scenes share would otherwise keep whole pages in use.
    /// </summary>
    internal void OnSceneLeft(bool isOtherSceneNext)
    {
        unexpected.RemoveWhere(key => !known.TryGetValue(key, out var painted) || painted.LastScene != SceneNumber);
        SceneNumber++;
        if (!isOtherSceneNext || Renderer.IsHeadless) return;
        Renderer.OnSceneLeft();
        foreach (var page in pages) page.Clear();
        pages.Clear();
        if (areSmallNow != UsesHalfResolution)
        {
            Renderer.Release(Texture);
            Texture = CreateTexture();
        }
        AddWhite();
    }

    /// <summary>
    /// Treats all images as unused, as if their scene had been left long ago. Those that aren't drawn again make room for others.
    /// </summary>
    public void MarkAllUnused() => SceneNumber += 2;

    /// <summary>True once all prefetched images of the scene are in the atlas.</summary>
    public bool IsReady => prefetcher.IsDone;

    /// <summary>
    /// Registers a name that scene files use for a prefab in place of its key, such as the type of an enemy. A scene whose file
    /// contains this name then prefetches the prefab's images.
    /// </summary>
    public void RegisterPrefab(string name, Prefab prefab) => kinds.Add((name, prefab.Key));

    /// <summary>
    /// Starts prefetching all images that a scene may show. scene: key of its file. Called after the Wake methods of the scene,
    /// because some of them call <see cref="RegisterPrefab"/>.
    /// </summary>
    internal void PrefetchScene(string scene)
    {
        if (!Renderer.IsHeadless)
            prefetcher.StartReading(scene, kinds.ToLookup(static prefab => prefab.Kind, static prefab => prefab.Template), [.. unexpected],
                [.. known.Values.Where(static painted => painted.Page is not null).Select(static painted => painted.Key)]);
    }

    /// <summary>
    /// Uploads prefetched images to the atlas. Called before each rendered frame. isHidden: a loading screen is up, so that more
    /// can be done at once.
    /// </summary>
    internal void UploadPrefetched(bool isHidden)
    {
        FrameNumber++;
        long until = isHidden ? Environment.TickCount64 + TimeToRead : 0;
        for (int room = isHidden ? PixelsWhileHidden : PixelsAtOnce; room > 0 && prefetcher.TryTake(out var prefetched, until);)
        {
            using var image = prefetched.Image;
            var painted = this[prefetched.Key];
            if (painted.Page is not null) painted.Page.LastScene = SceneNumber;
            else if (image is not null && TryAllocate(image) is { } location) painted.SetRegion(location, image); // else read when drawn
            room -= image?.Pixels.Length ?? 0;
        }
    }

    /// <summary>Reads an image's file, and puts the pixels into the atlas. Called when the image is drawn, but isn't in the atlas.</summary>
    internal void Load(AtlasImage image)
    {
        if (!UsesTemporaryPages && !outside.ContainsKey(image.Key)) unexpected.Add(image.Key);
        using var decoded = Read(image.Key);
        image.SetRegion(Allocate(decoded), decoded);
    }

    // Logs an error and returns a single clear pixel if the image is missing or damaged.
    DecodedImage Read(string key)
    {
        if (outside.TryGetValue(key, out var external)) return external.ToDecodedImage();
        try
        {
            return DecodedImage.Read(PathOf(key));
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or UnauthorizedAccessException)
        {
            app.Journal.Error($"Image '{key}' can't be read: {fault.Message}");
        }
        return DecodedImage.FromPixels([0], 1, 1);
    }

    string PathOf(string key) => Path.Combine(app.Content.Folder.Path, "pictures", key + ".png");

    // Finds room for an image that is drawn right now. If the atlas is full, the least needed page is cleared, or else a page is added.
    (AtlasPage Page, TextureRegion Region) Allocate(DecodedImage image)
    {
        if (TryAllocate(image) is { } location) return location;
        if (FindLeastNeededPage() is { } page) Clear(page);
        else Renderer.Grow(Texture, pages.Count + 1);
        return TryAllocate(image)!.Value;
    }

    // Returns null if every page is full.
    (AtlasPage Page, TextureRegion Region)? TryAllocate(DecodedImage image)
    {
        foreach (var page in pages)
            if (page.IsTemporary == UsesTemporaryPages && page.Add(Renderer, Texture, image) is { } region) return (page, region);
        if (FreePage() is not { } free) return null;
        free.IsTemporary = UsesTemporaryPages;
        return (free, free.Add(Renderer, Texture, image)!.Value);
    }

    // Returns a page that isn't needed any more, or else a new one. Null if the texture has no more pages.
    AtlasPage? FreePage()
    {
        if (pages.Find(IsFree) is { } left)
        {
            Clear(left);
            return left;
        }
        if (pages.Count == Texture.Pages) return null;
        var added = new AtlasPage(pages.Count);
        pages.Add(added);
        return added;
    }

    void Clear(AtlasPage page)
    {
        app.Graphics.Batch.Flush(); // quads that haven't been drawn yet may use the page
        page.Clear();
    }

    bool IsFree(AtlasPage page) => page.IsTemporary || !page.IsPermanent && page.LastScene < SceneNumber - 1;

    // Prefers pages without needed images, then pages with prefetched images that haven't been drawn yet. Pages with visible images
    // come last, because these would be read again at once. Returns null if visible images fill too much of every page.
    AtlasPage? FindLeastNeededPage()
    {
        const int haste = 4;
        return pages.Where(page => !page.IsPermanent && page.FractionFilledBy(IsBeingDrawn) <= MaxVisiblePart)
            .MinBy(page => page.FractionFilledBy(IsToCome) + page.FractionFilledBy(IsBeingDrawn) * haste);
    }

    bool IsToCome(AtlasImage painted) => painted.LastScene < SceneNumber;
    bool IsBeingDrawn(AtlasImage painted) => painted.LastFrame + VisibleFrames >= FrameNumber;
}
