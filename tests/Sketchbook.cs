namespace Vorlane.Tests;

/// Keeps what was drawn instead of showing it.
public sealed class Sketchbook : NullRenderer
{
    public readonly List<Vertex> Corners = [];

    public Sketchbook() : base(1600, 900) => IsHeadless = false;

    /// Of each quad, in the order of drawing.
    public IEnumerable<float> Reds => Corners.Where((_, i) => i % 4 == 0).Select(corner => corner.Tint.X);

    public override void Draw(ReadOnlySpan<Vertex> quads, in RenderState look) => Corners.AddRange(quads);
}
