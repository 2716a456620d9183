using System.Diagnostics;

namespace Vorlane.Bench;

/// <summary>Measures sorting, culling and batching of 10,000 sprites, half of them in view, without a graphics card.</summary>
static class Sprites
{
    const int Count = 10000, Rounds = 1000, WarmUp = 400;

    public static IEnumerable<Result> Measure()
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate()), new Platform { Renderer = new NullRenderer { IsHeadless = false } });
        Bench.Add("Camera", default, new Camera());
        var sprites = Enumerable.Range(0, Count).Select(Add).ToArray();
        var vertices = new Vertex[Count * 4];
        List<double> drawn = [], bare = [];
        long allocated = 0;
        app.Graphics.Draw();
        var ordered = InOrder(sprites);
        for (int i = 0; i < Rounds; i++)
        {
            Move(sprites, i);
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            app.Graphics.Draw();
            long middle = Stopwatch.GetTimestamp();
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            WriteVertices(ordered, vertices);
            if (i < WarmUp) continue;
            bare.Add(Stopwatch.GetElapsedTime(middle).TotalMilliseconds);
            drawn.Add(Stopwatch.GetElapsedTime(start, middle).TotalMilliseconds);
            allocated += bytes;
        }
        double time = Bench.Median(drawn), ratio = time / Bench.Median(bare);
        yield return new("sorting, culling and batching 10,000 sprites", "at most 4 x a plain loop", $"{ratio:0.0} x ({time:0.00} ms)", ratio <= 4);
        yield return new("allocations while drawing 10,000 sprites", "0 bytes", $"{allocated} bytes", allocated == 0);
    }

    static Sprite Add(int i)
    {
        var sprite = new Sprite { Picture = new("props/pebble-1"), Order = i % 11, SortingLayer = new(i % 3 == 0 ? (sbyte)-2 : (sbyte)0) };
        var created = Bench.Add("Sprite", new(i * 7 % 100 - 50, i * 3 % 28 - 14), sprite);
        (created.LocalPosition, created.LocalRotation) = (created.LocalPosition with { Z = i % 5 }, i);
        return sprite;
    }

    // Moves a tenth of the sprites, and changes the depth of a tenth of those.
    static void Move(Sprite[] sprites, int round)
    {
        for (int i = round % 10; i < Count; i += 10)
        {
            float deeper = i / 10 % 10 == 0 ? .01f : 0;
            sprites[i].Object.LocalPosition += round / 10 % 2 == 0 ? new Vector3(.1f, .1f, deeper) : new(-.1f, -.1f, -deeper);
        }
    }

    static Sprite[] InOrder(Sprite[] sprites) =>
        [.. sprites.OrderBy(sprite => sprite.SortingLayer.Height).ThenBy(sprite => sprite.Order).ThenByDescending(sprite => sprite.Object.Depth)];

    // The least work that drawing needs, for comparison: writes the four corners of each sprite in drawing order.
    static void WriteVertices(Sprite[] sprites, Vertex[] vertices)
    {
        int next = 0;
        foreach (var sprite in sprites)
        {
            var painted = sprite.Picture.Image;
            var (world, region, tint) = (sprite.Object.World, painted.Region, sprite.Tint.Premultiplied());
            Vector2 low = -painted.Pivot, high = painted.Size - painted.Pivot;
            vertices[next++] = new(Vector2.Transform(low, world), new(region.Left, region.Bottom), tint, region.Page);
            vertices[next++] = new(Vector2.Transform(new(high.X, low.Y), world), new(region.Right, region.Bottom), tint, region.Page);
            vertices[next++] = new(Vector2.Transform(high, world), new(region.Right, region.Top), tint, region.Page);
            vertices[next++] = new(Vector2.Transform(new(low.X, high.Y), world), new(region.Left, region.Top), tint, region.Page);
        }
    }
}
