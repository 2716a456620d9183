namespace Vorlane.Tests;

/// <summary>A renderer that records all vertices instead of drawing them.</summary>
public sealed class RecordingRenderer : NullRenderer
{
    public readonly List<Vertex> Vertices = [];

    public RecordingRenderer() : base(1600, 900) => IsHeadless = false;

    /// <summary>Red tint of each quad, in drawing order.</summary>
    public IEnumerable<float> RedTints => Vertices.Where((_, i) => i % 4 == 0).Select(corner => corner.Tint.X);

    public override void Draw(ReadOnlySpan<Vertex> quads, in RenderState state) => Vertices.AddRange(quads);
}
