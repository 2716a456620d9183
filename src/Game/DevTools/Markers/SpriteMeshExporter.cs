using static System.FormattableString;

namespace Vorlane;

/// <summary>
/// Traces the outline of its object's sprite, with few corners, so that a collider can be made from it. "./play view" shows the
/// outline of any picture, and M writes it to a file in the format of PolygonCollider.
/// </summary>
public sealed class SpriteMeshExporter : Component, IGizmos
{
    // Spots smaller than this share of the picture are left out.
    const float kOpaqueSpriteMinPathAreaRatio = .008f;

    static readonly Color line = Color.Parse("cinnabar")!.Value;

    /// <summary>The minimum opacity, from 0 to 255, of the pixels that belong to the outlined shape.</summary>
    [Authored] public byte AlphaTolerance = 254;

    /// <summary>
    /// MergeDistance: how far the outline may deviate from the pixels. EdgeContraction: how far it is moved inwards, or outwards if
    /// negative. Both in pixels.
    /// </summary>
    [Authored] public float MergeDistance = 2, EdgeContraction = -1;

    List<Vector2[]>? paths;

    /// <summary>
    /// The outlines in units, relative to the object: one for each separate shape of the sprite, without holes and very small
    /// shapes. Traced at the first access.
    /// </summary>
    public IReadOnlyList<Vector2[]> Paths => paths ??= Trace(Get<Sprite>()!.Picture);

    /// <summary>Draws the outlines.</summary>
    public void DrawGizmos()
    {
        foreach (var path in Paths)
            for (int i = 0; i < path.Length; i++) ZGizmos.DrawLine(Object.ToWorld(path[i]), Object.ToWorld(path[(i + 1) % path.Length]), line);
    }

    /// <summary>
    /// Shows or hides all direct children of some objects. The children are meshes that were made from the outlines of these
    /// objects. outlines: the components on the objects.
    /// </summary>
    public static void ShowMeshes(IEnumerable<SpriteMeshExporter> outlines, bool shown)
    {
        foreach (var outline in outlines)
            foreach (var mesh in outline.Object.Children) mesh.Active = shown;
    }

    /// <summary>Writes the outlines to a file, as values for PolygonCollider. Replaces an existing file.</summary>
    public void Export(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, Paths.Select(static path =>
            $"\"PolygonCollider\": [{string.Join(", ", path.Select(static point => Invariant($"{point.X:0.##},{point.Y:0.##}")))}]"));
    }

    List<Vector2[]> Trace(ImageAsset image)
    {
        var (pixels, width, height) = Png.Read(Path.Combine(App.Current.Content.Folder.Path, "pictures", image.Key + ".png"));
        var outline = new PixelOutline(width, height, (x, y) => pixels[y * width + x] >> 24 >= AlphaTolerance);
        var (painted, unit) = (image.Image, image.Image.Size / new Vector2(width, height));
        return [.. outline.Trace()
            .Where(loop => PixelOutline.SignedArea(loop) > kOpaqueSpriteMinPathAreaRatio * width * height)
            .Select(loop => PixelOutline.Shrink(PixelOutline.Simplify(loop, MergeDistance), EdgeContraction))
            .Select(loop => Array.ConvertAll(loop, point => new Vector2(point.X, height - point.Y) * unit - painted.Pivot))];
    }
}
