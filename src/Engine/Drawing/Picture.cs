namespace Vorlane.Engine;

/// A painted picture: pictures/KEY.json says how large it is, pictures/KEY.png holds what was painted.
public sealed class Picture(string key) : Asset(key)
{
    public override string Folder => "pictures";

    public Painted Painted => field ??= App.Current.Stage.Pictures[Key];
}

/// A picture ready to be drawn. Size and foot (the point it stands on, from its lower left corner) are in world units.
/// Ends: how much at the sides, and above and below, keeps its shape when the rest is stretched.
public sealed class Painted(Pictures pictures, string key, Vector2 size, Vector2 foot, Vector2 ends)
{
    Region region;
    Silhouette? outline; // of a large one

    public string Key => key;
    public Texture Texture => pictures.Texture;
    public Vector2 Size => size;
    public Vector2 Foot => foot;
    public Vector2 Ends => ends;

    /// Where it lies now: ask each time, it may come to lie elsewhere. Its pixels are read when this is first asked for, if they have not been yet.
    public Region Region
    {
        get
        {
            if (Page is null) pictures.Fetch(this);
            LastScene = Page!.LastScene = pictures.SceneNumber;
            LastPicture = pictures.Number;
            return region;
        }
    }

    /// On its foot, without its clear corners.
    public void Draw(Batch batch, in Matrix3x2 frame)
    {
        var region = Region;
        outline ??= Silhouette.Of(Cells, default, new Vector2(region.Right - region.Left, region.Bottom - region.Top) * Page.Size);
        if (outline is null) batch.Quad(region, frame, -foot, size - foot);
        else outline.Draw(batch, region, frame, -foot, size);
    }

    internal Page? Page { get; set; }

    /// In which it was drawn.
    internal int LastScene { get; private set; } = -1;
    internal int LastPicture { get; private set; } = int.MinValue;

    internal float PartOfPage => (region.Right - region.Left) * (region.Bottom - region.Top);

    /// Known once its pixels have been read.
    internal PaintedCells? Cells { get; set; }

    internal void Settle((Page Page, Region Region) place, Unpacked picture)
    {
        (Page, region) = place;
        Page.Pictures.Add(this);
        Page.LastScene = pictures.SceneNumber; // in which it will be drawn
        Cells = picture.Cells;
    }
}
