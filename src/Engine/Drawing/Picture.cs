namespace Vorlane.Engine;

/// A painted picture: pictures/KEY.json says how large it is, pictures/KEY.png holds what was painted.
public sealed class Picture(string key) : Asset(key)
{
    public override string Folder => "pictures";
}

/// A picture on its page, ready to be drawn. Size and foot (the point it stands on, from its lower left corner) are in world units.
public sealed record Painted(Region Region, Vector2 Size, Vector2 Foot);

/// Reads pictures when they are first needed and packs them onto the pages of one texture.
public sealed class Pictures(App app)
{
    const int PageSize = 2048, Pages = 8;
    const int Gap = 16; // wide enough for the smaller copies

    readonly Dictionary<string, Painted> known = [];
    int page, x = Gap, y = Gap, rowHeight;

    public Texture Texture => field ??= app.Platform.Renderer.CreateTexture(PageSize, PageSize, Pages);

    public Painted this[Picture picture] => this[picture.Key];

    public Painted this[string key] => known.TryGetValue(key, out var painted) ? painted : known[key] = Load(key);

    /// A picture that is missing or damaged is named once and drawn as nothing.
    Painted Load(string key)
    {
        try
        {
            var (pixels, width, height) = Png.Read(Path.Combine(app.Content.Folder.Path, "pictures", key + ".png"));
            var info = app.Content.Folder.Find("pictures/" + key);
            var region = Add(pixels, width, height);
            return new(region, Pair(info?.Get("size")), Pair(info?.Get("foot")));
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException)
        {
            app.Journal.Error($"Picture '{key}' cannot be read: {fault.Message}");
            return new(default, default, default);
        }
    }

    static Vector2 Pair(Json? json) => json?.Items is [var a, var b] ? new((float)a.Number, (float)b.Number) : default;

    public Region Add(ReadOnlySpan<uint> pixels, int width, int height)
    {
        if (x + width + Gap > PageSize) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
        if (y + height + Gap > PageSize) (x, y, rowHeight, page) = (Gap, Gap, 0, page + 1);
        if (page == Pages || width + 2 * Gap > PageSize) throw new InvalidOperationException("there is no room for it on the pages");
        app.Platform.Renderer.Upload(Texture, page, x, y, width, height, pixels);
        const float scale = 1f / PageSize;
        var region = new Region(x * scale, y * scale, (x + width) * scale, (y + height) * scale, page);
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return region;
    }
}
