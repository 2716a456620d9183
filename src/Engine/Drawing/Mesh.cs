namespace Vorlane.Engine;

/// Quads of any shape with a colour at each corner, made in play. Their places count from the object.
public sealed class Mesh : Drawable
{
    public List<Vertex> Quads { get; } = [];

    /// Without one the colours alone are seen.
    public Texture? Texture { get; set; }

    public override Area Bounds
    {
        get
        {
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var corner in Quads) (low, high) = (Vector2.Min(low, corner.Place), Vector2.Max(high, corner.Place));
            return Quads.Count == 0 ? default : Area.Around(Object.World, low, high - low);
        }
    }

    public override void Draw(Batch batch)
    {
        batch.Use(LookOf(Texture));
        var tint = Tint.Premultiplied();
        for (int i = 0; i + 3 < Quads.Count; i += 4) batch.Quad(At(i), At(i + 1), At(i + 2), At(i + 3));

        Vertex At(int index)
        {
            var corner = Quads[index];
            batch.Page = (int)corner.Page;
            return batch.At(Object.ToWorld(corner.Place), corner.Uv, corner.Tint * tint);
        }
    }
}
