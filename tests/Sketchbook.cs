namespace Vorlane.Tests;

/// Keeps what was drawn instead of showing it.
public sealed class Sketchbook() : NullRenderer(1600, 900)
{
    public readonly List<Vertex> Corners = [];

    public override bool IsBlind => false;

    /// Of each quad, in the order of drawing.
    public IEnumerable<float> Reds => Corners.Where((_, i) => i % 4 == 0).Select(corner => corner.Tint.X);

    public override void Draw(ReadOnlySpan<Vertex> quads, in Look look) => Corners.AddRange(quads);
}
