using static System.FormattableString;

namespace Vorlane;

/// Finds the outline of what is painted in the sprite beside it, with few corners: for colliders that fit. "./play view" does it with
/// every picture, and M writes the corners into a file, as a PolygonCollider takes them.
public sealed class SpriteMeshExporter : Component, IGizmos
{
    /// Smaller spots than this part of the picture are left out.
    const float kOpaqueSpriteMinPathAreaRatio = .008f;

    static readonly Color line = Color.Parse("cinnabar")!.Value;

    /// How opaque a pixel has to be to count, of 255.
    [Authored] public byte AlphaTolerance = 254;

    /// In pixels: how far the outline may miss the paint, and how far it is drawn in. Below 0 it stands off.
    [Authored] public float MergeDistance = 2, EdgeContraction = -1;

    List<Vector2[]>? paths;

    /// Counted from the object.
    public IReadOnlyList<Vector2[]> Paths => paths ??= Trace(Get<Sprite>()!.Picture);

    public void DrawGizmos()
    {
        foreach (var path in Paths)
            for (int i = 0; i < path.Length; i++) ZGizmos.DrawLine(Object.ToWorld(path[i]), Object.ToWorld(path[(i + 1) % path.Length]), line);
    }

    /// Meshes that were made from outlines lie right below them.
    public static void ShowMeshes(IEnumerable<SpriteMeshExporter> outlines, bool shown)
    {
        foreach (var outline in outlines)
            foreach (var mesh in outline.Object.Children) mesh.Active = shown;
    }

    public void Export(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, Paths.Select(static path =>
            $"\"PolygonCollider\": [{string.Join(", ", path.Select(static point => Invariant($"{point.X:0.##},{point.Y:0.##}")))}]"));
    }

    List<Vector2[]> Trace(Picture picture)
    {
        var (pixels, width, height) = Png.Read(Path.Combine(App.Current.Content.Folder.Path, "pictures", picture.Key + ".png"));
        var outline = new PixelOutline(width, height, (x, y) => pixels[y * width + x] >> 24 >= AlphaTolerance);
        var (painted, unit) = (picture.Painted, picture.Painted.Size / new Vector2(width, height));
        return [.. outline.Loops()
            .Where(loop => PixelOutline.AreaOf(loop) > kOpaqueSpriteMinPathAreaRatio * width * height)
            .Select(loop => PixelOutline.DrawnIn(PixelOutline.Simplified(loop, MergeDistance), EdgeContraction))
            .Select(loop => Array.ConvertAll(loop, point => new Vector2(point.X, height - point.Y) * unit - painted.Foot))];
    }
}
