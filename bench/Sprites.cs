using System.Diagnostics;

namespace Vorlane.Bench;

/// A picture full of sprites, up to the point where a graphics card would take over.
static class Sprites
{
    const int Count = 10000, Rounds = 400;

    public static IEnumerable<Finding> Measure()
    {
        using var app = new App(new Library(ContentFolder.Locate()));
        var camera = new SceneObject("Camera");
        camera.Add(new Camera());
        app.Scenes.Active.Add(camera);
        var sprites = Enumerable.Range(0, Count).Select(Add).ToArray();
        var vertices = new Vertex[Count * 4];
        double bare = double.MaxValue, drawn = double.MaxValue;
        long garbage = long.MaxValue;
        for (int i = 0; i < Rounds; i++)
        {
            for (int k = 0; k < 20; k++) sprites[(i * 20 + k) * 7 % Count].Order += 1 - k % 3; // some get before or behind others
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            app.Stage.Draw();
            drawn = Math.Min(drawn, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            garbage = Math.Min(garbage, GC.GetAllocatedBytesForCurrentThread() - bytes);

            var ordered = InOrder(sprites);
            start = Stopwatch.GetTimestamp();
            WriteVertices(ordered, vertices);
            bare = Math.Min(bare, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        yield return new("10,000 sprites: order, cull and batch", "4 x a bare loop", $"{drawn / bare:0.0} x ({drawn:0.00} ms)", drawn <= 4 * bare);
        yield return new("10,000 sprites: garbage", "0 bytes", $"{garbage} bytes", garbage == 0);
    }

    static Sprite Add(int i)
    {
        var made = new SceneObject("Sprite") { LocalPosition = new(i * 7 % 50 - 25, i * 3 % 28 - 14, i % 5), LocalRotation = i };
        var sprite = made.Add(new Sprite { Picture = new("props/pebble-1"), Order = i % 11, SortingLayer = i % 3 == 0 ? "BG" : "Game" });
        App.Current.Scenes.Active.Add(made);
        return sprite;
    }

    static Sprite[] InOrder(Sprite[] sprites) =>
        [.. sprites.OrderBy(sprite => sprite.SortingLayer, StringComparer.Ordinal).ThenBy(sprite => sprite.Order).ThenByDescending(sprite => sprite.Object.Depth)];

    /// What cannot be avoided: each sprite's four corners, from its place and its picture, in the order of drawing.
    static void WriteVertices(Sprite[] sprites, Vertex[] vertices)
    {
        int next = 0;
        foreach (var sprite in sprites)
        {
            var painted = sprite.Picture.Painted;
            var (world, region, tint) = (sprite.Object.World, painted.Region, sprite.Tint.Premultiplied());
            Vector2 low = -painted.Foot, high = painted.Size - painted.Foot;
            vertices[next++] = new(Vector2.Transform(low, world), new(region.Left, region.Bottom), tint, region.Page);
            vertices[next++] = new(Vector2.Transform(new(high.X, low.Y), world), new(region.Right, region.Bottom), tint, region.Page);
            vertices[next++] = new(Vector2.Transform(high, world), new(region.Right, region.Top), tint, region.Page);
            vertices[next++] = new(Vector2.Transform(new(low.X, high.Y), world), new(region.Left, region.Top), tint, region.Page);
        }
    }
}
