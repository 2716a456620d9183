namespace Vorlane.Engine;

/// The rigs that this run has read, and what all figures have in common.
public sealed class Rigs
{
    readonly Dictionary<string, Rig?> known = [];
    readonly Dictionary<string, Dictionary<string, SheetPicture>> sheets = [];

    /// Figures are posed only in every second frame. Rules never notice: clips end and tell their events as ever.
    public bool HalfRate { get; set; }

    /// How many figures with kin there were of each file. Each scene begins anew, or it would look different when it is played again.
    internal Dictionary<string, int> WithKin { get; } = [];

    /// World units a second; carries hair and cloth.
    public Vector2 Wind { get; set; } = new(-1.2f, 0);

    /// A thin border of bare paper on the lit side of every figure, for dark places; its opacity says how much of it.
    public Color Border { get; set; } = Color.Clear;

    /// Paper at the lower and at the upper border of the view: mist behind a figure has the tone of the place where it hangs.
    public (Color Below, Color Above) Air { get; set; } = (Color.Paper, Color.Paper);

    public Color AirAt(float height, Area view) => Color.Lerp(Air.Below, Air.Above, Noise.SmoothStep(.1f, 1, (height - view.Y) / view.Height));

    /// Figures in play that are parted from what lies behind them.
    internal List<Figure> Crowd { get; } = [];

    /// For painting one figure aside.
    internal Texture Canvas => field ??= App.Current.Platform.Renderer.CreateTarget(1024, 1024);

    /// Whose turn it is among those who look like kin. kin: how many there are.
    internal int TurnOf(string key, int kin)
    {
        int before = WithKin.GetValueOrDefault(key);
        WithKin[key] = before + 1;
        return before % kin;
    }

    /// Null where the file is missing or unreadable.
    public Rig? Find(string key)
    {
        if (known.TryGetValue(key, out var rig)) return rig;
        var content = App.Current.Content;
        rig = known[key] = RigReader.Read(key, content.Folder, content.Problems);
        if (rig is null) App.Current.Journal.Error($"Figure '{key}' cannot be read.");
        return rig;
    }

    /// Puts the painted sheets on the pages of the screen, and tells each part its place there.
    public void LoadPictures(Rig rig)
    {
        foreach (var part in rig.Parts)
        {
            if (part.Picture is not null) continue;
            if (!sheets.TryGetValue(part.Head.Sheet, out var sheet)) sheet = sheets[part.Head.Sheet] = SheetPicture.ReadSheet(part.Head.Sheet);
            part.Picture = sheet.GetValueOrDefault(part.Head.Picture);
            if (part.Picture is null) App.Current.Journal.Error($"'{part.Head.Picture}' of figure '{rig.Key}' has not been painted.");
            part.Picture ??= new(null, default, default, default);
        }
    }
}

/// A picture among others on a sheet. Low and high are its corners in the figure's units, counted from the joint it hangs on.
public sealed record SheetPicture(Painted? Sheet, Region Part, Vector2 Low, Vector2 High)
{
    /// Sheets may come to lie elsewhere.
    public Region Region => Sheet?.Region.Inside(Part) ?? default;

    /// Null for a small one.
    internal Silhouette? Outline => Sheet is null ? null
        : field ??= Silhouette.Of(Sheet.Cells, new Vector2(Part.Left, Part.Top) * Sheet.Size, new Vector2(Part.Right, Part.Bottom) * Sheet.Size);

    /// pictures/KEY.json lists what is painted on pictures/KEY.png: [x, y, width, height] in pixels, then the corners.
    internal static Dictionary<string, SheetPicture> ReadSheet(string key)
    {
        var found = new Dictionary<string, SheetPicture>();
        var content = App.Current.Content;
        if (content.Folder.Find("pictures/" + key) is not { } json) return found;
        var sheet = new Fields(json, "a sheet", content.Problems);
        var painted = App.Current.Stage.Pictures[key];
        foreach (var (name, part) in sheet.Members("parts"))
        {
            if (sheet.Numbers(part) is not [var x, var y, var w, var h, var left, var bottom, var right, var top]) continue;
            var size = painted.Size;
            found[name] = new(painted, new(x / size.X, y / size.Y, (x + w) / size.X, (y + h) / size.Y), new(left, bottom), new(right, top));
        }
        return found;
    }
}
