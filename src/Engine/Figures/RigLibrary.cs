namespace Vorlane.Engine;

/// <summary>Loads and caches the definitions of figures, and holds the settings that all figures share.</summary>
public sealed class RigLibrary
{
    readonly Dictionary<string, Rig?> known = []; // null for a file that can't be read
    readonly Dictionary<string, Dictionary<string, SheetImage>> sheets = [];

    /// <summary>
    /// True if hair and cloth are simulated only in every second frame, to save time. Gameplay isn't affected: clips and their events keep their
    /// times.
    /// </summary>
    public bool HalfRate { get; set; }

    /// <summary>For each figure file with alternative looks: how many figures the present scene has created from it.</summary>
    internal Dictionary<string, int> FigureCounts { get; } = [];

    /// <summary>Velocity of the wind on hair and cloth, in world units per second.</summary>
    public Vector2 Wind { get; set; } = new(-1.2f, 0);

    /// <summary>Colour of the thin outline that figures without a halo get on their lit side in dark places. The alpha is its strength.</summary>
    public Color Border { get; set; } = Color.Clear;

    /// <summary>Colours of the sky at the lower and the upper edge of the view. The mist behind a figure takes the colour at its height.</summary>
    public (Color Below, Color Above) Air { get; set; } = (Color.Paper, Color.Paper);

    /// <summary>
    /// Returns the colour of the sky at a height in the world. view: the area that the camera shows; the sky's colour changes
    /// from its lower to its upper edge.
    /// </summary>
    public Color AirAt(float height, Rect view) => Color.Lerp(Air.Below, Air.Above, Noise.SmoothStep(.1f, 1, (height - view.Y) / view.Height));

    /// <summary>All enabled figures with a halo, a soft pale outline. Where two of them overlap, the halo of the one in front gets broader.</summary>
    internal List<Figure> FiguresWithHalo { get; } = [];

    /// <summary>Shared texture to which a translucent figure is drawn before it appears on the screen.</summary>
    internal Texture Canvas => field ??= App.Current.Platform.Renderer.CreateTarget(1024, 1024);

    /// <summary>
    /// Chooses one of several files for a new figure, so that neighbouring figures look different. Returns 0, 1, 2 and so on in
    /// turn; 0 is the figure's own file. key: this file. <paramref name="fileCount"/>: number of files to choose from.
    /// </summary>
    internal int NextKin(string key, int fileCount)
    {
        int count = FigureCounts.GetValueOrDefault(key);
        FigureCounts[key] = count + 1;
        return count % fileCount;
    }

    /// <summary>Returns the definition of a figure, reading its file at the first call. Null if the file is missing or can't be read.</summary>
    public Rig? Find(string key)
    {
        if (known.TryGetValue(key, out var rig)) return rig;
        var content = App.Current.Content;
        rig = known[key] = RigReader.Read(key, content.Folder, content.Problems);
        if (rig is null) App.Current.Journal.Error($"Figure '{key}' can't be read: its file is missing or damaged.");
        return rig;
    }

    /// <summary>Loads the images of all parts into the texture atlas. Does nothing for parts that have theirs.</summary>
    public void LoadImages(Rig rig)
    {
        foreach (var part in rig.Parts)
        {
            if (part.Image is not null) continue;
            if (!sheets.TryGetValue(part.Info.Sheet, out var sheet)) sheet = sheets[part.Info.Sheet] = SheetImage.ReadSheet(part.Info.Sheet);
            part.Image = sheet.GetValueOrDefault(part.Info.Image);
            if (part.Image is null) App.Current.Journal.Error($"Figure '{rig.Key}' lacks the image '{part.Info.Image}': paint it with src/Painter.");
            part.Image ??= new(null, default, default, default);
        }
    }
}

/// <summary>
/// One image on a sprite sheet. <paramref name="AreaOnSheet"/> is its area there, as fractions of the sheet's size. Low and High are
/// its lower left and upper right corners in figure units, relative to the joint that holds the image.
/// </summary>
public sealed record SheetImage(AtlasImage? Sheet, TextureRegion AreaOnSheet, Vector2 Low, Vector2 High)
{
    /// <summary>The image's present place in the texture atlas. Don't keep it: sheets can move.</summary>
    public TextureRegion Region => Sheet?.Region.SubRegion(AreaOnSheet) ?? default;

    /// <summary>The image's outline, which saves drawing its transparent corners. Null for a small image.</summary>
    internal TightMesh? Outline => Sheet is null ? null
        : field ??= TightMesh.Create(
            Sheet.Cells,
            new Vector2(AreaOnSheet.Left, AreaOnSheet.Top) * Sheet.Size,
            new Vector2(AreaOnSheet.Right, AreaOnSheet.Bottom) * Sheet.Size);

    /// <summary>
    /// Returns the images of a sprite sheet by their names. key: path of its PNG and JSON files in content/pictures/, without
    /// extension. The JSON file lists for each image x, y, width and height in pixels, then its left, bottom, right and top in
    /// figure units.
    /// </summary>
    internal static Dictionary<string, SheetImage> ReadSheet(string key)
    {
        var found = new Dictionary<string, SheetImage>();
        var content = App.Current.Content;
        if (content.Folder.Find("pictures/" + key) is not { } json) return found;
        var sheet = new JsonObjectReader(json, "a sprite sheet", content.Problems);
        var painted = App.Current.Graphics.Atlas[key];
        foreach (var (name, part) in sheet.Members("parts"))
        {
            if (sheet.Numbers(part) is not [var x, var y, var w, var h, var left, var bottom, var right, var top]) continue;
            var size = painted.Size;
            found[name] = new(painted, new(x / size.X, y / size.Y, (x + w) / size.X, (y + h) / size.Y), new(left, bottom), new(right, top));
        }
        return found;
    }
}
