using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;

namespace Vorlane.Tests;

public sealed class DrawingTests
{
    const string Square = """{ "size": [2, 2], "foot": [1, 1] }""";

    /// <summary>Adds a sprite whose red tint identifies it in what was drawn.</summary>
    static Sprite Add(TestGame game, float red, float x = 0, float depth = 0)
    {
        var sprite = new Sprite { Picture = new("square"), Tint = new(red, 0, 0) };
        game.Add(sprite).Position = new(x, 0, depth);
        return sprite;
    }

    static TestGame WithPicture()
    {
        var game = new TestGame(("pictures/square", Square));
        Png.Write(Path.Combine(game.App.Content.Folder.Path, "pictures", "square.png"), new uint[16], 4, 4);
        return game;
    }

    static float[] Draw(TestGame game)
    {
        game.Renderer.Vertices.Clear();
        game.App.Graphics.Draw();
        return [.. game.Renderer.RedTints];
    }

    sealed class UploadCounter : NullRenderer
    {
        public int Uploads;
        public UploadCounter() => IsHeadless = false;
        public override void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) => Uploads++;
    }

    [Fact]
    public void LoadingASceneReadsImagesOfPrefabsThatSpawnLater()
    {
        var renderer = new UploadCounter();
        using var game = new TestGame(new Platform { Renderer = renderer }, ("pictures/square", Square),
            ("templates/late", """{ "Sprite": "square" }"""), ("templates/caller", """{ "/Next": { "is": "late", "off": true } }"""),
            ("scenes/Place", """{ "Camera": 5, "/Caller": { "is": "caller" } }"""));
        Png.Write(Path.Combine(game.App.Content.Folder.Path, "pictures", "square.png"), new uint[16], 4, 4);
        int before = renderer.Uploads + 1; // a plain white image is uploaded first
        game.App.Scenes.Load("Place");
        Assert.True(SpinWait.SpinUntil(() => { game.Frames(1); game.App.Graphics.Draw(); return renderer.Uploads > before; }, 20000));
        before = renderer.Uploads;
        game.App.Content.Spawn("late");
        game.App.Graphics.Draw();
        Assert.Equal(before, renderer.Uploads);
    }

    // Runs without a window last for hours, and nothing is drawn that would clear the renderer's lists.
    [Fact]
    public void DestroyedSpritesCanBeCollectedWhenNothingIsDrawn()
    {
        using var game = new TestGame(new Platform());
        var gone = MakeAndDestroy(game);
        GC.Collect();
        Assert.False(gone.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference MakeAndDestroy(TestGame game)
    {
        var created = game.Add(new Sprite { Picture = new("props/pebble-1") });
        game.Frames(2);
        created.Destroy();
        game.Frames(2);
        return new(created);
    }

    [Fact]
    public void SpritesAreSortedByLayerThenOrderThenDepth()
    {
        using var game = WithPicture();
        game.Add(new Camera());
        var random = new Random(7);
        var sprites = new List<Sprite>();
        for (int frame = 0; frame < 30; frame++)
        {
            for (int i = 0; i < 20; i++) sprites.Add(Add(game, sprites.Count));
            for (int i = 0; i < 15; i++)
            {
                var sprite = sprites[random.Next(sprites.Count)];
                sprite.Enabled = random.Next(4) > 0;
                sprite.SortingLayer = new((sbyte)random.Next(-2, 3));
                sprite.Order = random.Next(-2, 3);
                sprite.Object.Position = new(0, 0, random.Next(-3, 4) * .5f);
            }
            var expected = sprites.Where(sprite => sprite.Enabled).OrderBy(sprite => sprite.SortingLayer.Height)
                .ThenBy(sprite => sprite.Order).ThenByDescending(sprite => sprite.Object.Depth).Select(sprite => sprite.Tint.R);
            Assert.Equal(expected, Draw(game));
        }
    }

    [Fact]
    public void CameraDrawsOnlyObjectsInItsViewAndMask()
    {
        using var game = WithPicture();
        var camera = new Camera { Size = 9 }; // sees 32 by 18 units at depth 0
        game.Add(camera).Position = new(0, 0, -10);
        Add(game, 1, x: 16.9f);
        Add(game, 2, x: 17.1f);
        Add(game, 3, x: 30, depth: 10).Object.Scale = new(-1, 1);
        var hidden = Add(game, 4);
        hidden.Object.Layer = 5;
        camera.Mask = ~(1u << 5);
        Assert.Equal([1], Draw(game));

        // The same view at depth 0, but in perspective: twice as wide at twice the distance.
        camera.FieldOfView = 2 * MathF.Atan(.9f) * 180 / MathF.PI;
        Assert.Equal([3, 1], Draw(game));
        Assert.Equal([14.5f, 15.5f], game.Renderer.Vertices.Take(4).Select(corner => MathF.Round(corner.Position.X, 3)).Distinct().Order());

        camera.Enabled = false;
        Assert.Empty(Draw(game));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 35)]
    [InlineData(70, 0)]
    [InlineData(70, 35)]
    public void CameraConvertsBetweenScreenAndWorldPositions(float fieldOfView, float depth)
    {
        using var game = new TestGame();
        var camera = new Camera { FieldOfView = fieldOfView, Size = 12 };
        game.Add(camera).Position = new(30, -4, -20);
        var pixel = new Vector2(1200, 225); // three quarters from the left, one quarter from the bottom
        var world = camera.ScreenToWorld(pixel, depth);
        Assert.Equal(world, camera.ViewportToWorld(new(.75f, .25f), depth));
        Assert.Equal(0, Vector2.Distance(new(.75f, .25f), camera.WorldToViewport(new(world, depth))), 4);
        float half = fieldOfView == 0 ? 12 : (20 + depth) * MathF.Tan(35 * MathF.PI / 180);
        Assert.Equal(-4 - half / 2, world.Y, .001f);
        Assert.Equal(30 + half / 2 * 16 / 9, world.X, .001f);
    }

    [Fact]
    public void DamagedImageIsReportedOnceAndTheGameGoesOn()
    {
        using var game = WithPicture();
        string folder = Path.Combine(game.App.Content.Folder.Path, "pictures");
        byte[] whole = File.ReadAllBytes(Path.Combine(folder, "square.png"));
        game.Add(new Camera());
        var random = new Random(3);
        for (int i = 0; i < 60; i++)
        {
            byte[] broken = [.. i < whole.Length ? whole[..i] : whole];
            if (i % 2 == 1) broken[random.Next(broken.Length)] ^= (byte)random.Next(1, 256);
            File.WriteAllBytes(Path.Combine(folder, $"broken{i}.png"), broken);
            game.Add(new Sprite { Picture = new($"broken{i}"), Size = Vector2.One });
        }
        game.Add(new Sprite { Picture = new("missing"), Size = Vector2.One });
        Add(game, 1);
        Assert.Contains(1, Draw(game));
        Assert.All(game.Messages, message => Assert.StartsWith("Image '", message.Text));
        Assert.Single(game.Messages, message => message.Text.Contains("'missing'"));
        int errors = game.TakeErrors();
        Assert.True(errors > 30);
        Draw(game);
        Assert.Empty(game.Messages);
    }

    [Theory]
    [InlineData(true, 5, 7)]  // images of two scenes, and a first page that also holds permanent images
    [InlineData(false, 3, 4)] // released explicitly, as developer tools do
    public void AtlasPagesOfEarlierScenesAreReused(bool leaves, int fewest, int max)
    {
        using var game = new TestGame(("scenes/Next", "{}"));
        var atlas = game.App.Graphics.Atlas;
        string folder = Path.Combine(game.App.Content.Folder.Path, "pictures");
        Directory.CreateDirectory(folder);
        TextureRegion first = default;
        int used = 0;
        for (int scene = 0; scene < 12; scene++)
        {
            for (int i = 0; i < 2; i++)
            {
                Png.Write(Path.Combine(folder, $"{scene}-{i}.png"), Ink(1500, 1500), 1500, 1500); // one image fills an atlas page
                var region = atlas[$"{scene}-{i}"].Region;
                if (scene + i == 0) first = region;
                used = Math.Max(used, region.Page + 1);
            }
            if (leaves) game.App.Scenes.Load("Next");
            else atlas.MarkAllUnused();
            game.Frames(3);
        }
        Assert.InRange(used, fewest, max);
        Assert.Equal(SizeOf(first), SizeOf(atlas["0-0"].Region));

        static Vector2 SizeOf(TextureRegion region) => Vector2.Round(new Vector2(region.Right - region.Left, region.Bottom - region.Top) * 2048);
    }

    static uint[] Ink(int width, int height) => [.. Enumerable.Repeat(uint.MaxValue, width * height)];

    sealed class PixelRecorder : NullRenderer
    {
        public readonly Dictionary<(int Page, int X, int Y), uint> Pixels = [];
        public PixelRecorder() => IsHeadless = false;

        public override void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
        {
            for (int i = 0; i < pixels.Length; i++) Pixels[(page, x + i % width, y + i / width)] = pixels[i];
        }
    }

    // Images lie close together, and their transparent parts may overlap. None may show through another.
    [Fact]
    public void ImagesDoNotOverlapOnTheirAtlasPage()
    {
        var renderer = new PixelRecorder();
        using var game = new TestGame(new Platform { Renderer = renderer });
        string folder = Path.Combine(game.App.Content.Folder.Path, "pictures");
        Directory.CreateDirectory(folder);
        var random = new Random(5);
        var painted = new uint[60][];
        const int size = 150;
        for (int i = 0; i < painted.Length; i++)
        {
            painted[i] = new uint[size * size];
            int left = random.Next(size), top = random.Next(size), right = random.Next(left, size), bottom = random.Next(top, size);
            for (int at = 0; at < size * size; at++)
                if (at % size >= left && at % size <= right && at / size >= top && at / size <= bottom) painted[i][at] = 0xFF000000 | (uint)i;
            Png.Write(Path.Combine(folder, $"{i}.png"), painted[i], size, size);
            _ = game.App.Graphics.Atlas[$"{i}"].Region;
        }
        for (int i = 0; i < painted.Length; i++)
        {
            var region = game.App.Graphics.Atlas[$"{i}"].Region;
            int x = (int)MathF.Round(region.Left * 2048), y = (int)MathF.Round(region.Top * 2048);
            Assert.Equal(painted[i], Enumerable.Range(0, size * size).Select(at => renderer.Pixels[(region.Page, x + at % size, y + at / size)]));
        }
    }

    // Rearranging all pages would stall a fight. Each page holds an image that is always in view.
    [Fact]
    public void FullAtlasEvictsImagesThatAreNotDrawn()
    {
        using var game = new TestGame();
        var atlas = game.App.Graphics.Atlas;
        string folder = Path.Combine(game.App.Content.Folder.Path, "pictures");
        Directory.CreateDirectory(folder);
        int pages = atlas.Texture.Pages;
        for (int i = 0; i < pages + 3; i++)
        {
            Png.Write(Path.Combine(folder, $"{i}.png"), Ink(1500, 1500), 1500, 1500); // together they fill an atlas page
            Png.Write(Path.Combine(folder, $"{i}-narrow.png"), Ink(400, 1500), 400, 1500);
            var drawn = atlas["0"].Region;
            Assert.Equal(i == 0, atlas[$"{i}"].Region.Page == drawn.Page);
            for (int frame = 0; frame < 70; frame++)
            {
                game.App.Graphics.Draw();
                Assert.Equal(drawn, atlas["0"].Region);
                for (int narrow = 0; narrow <= i; narrow++) _ = atlas[$"{narrow}-narrow"].Region;
            }
        }
        Assert.Equal(pages, atlas.Texture.Pages);

        // Images that are drawn together must not evict each other, or each would be read again in every frame.
        Assert.Distinct(Enumerable.Range(0, pages + 3).Select(i => atlas[$"{i}"].Region.Page));
    }

    [Fact]
    public void DisabledCameraShowsItsLastFrame()
    {
        using var game = WithPicture();
        var camera = new Camera { Lines = 450 };
        game.Add(camera);
        var sprite = Add(game, .5f);
        camera.Enabled = false;
        Assert.Equal([.5f, 1], Draw(game)); // the last frame is still rendered, and then shown
        Assert.Equal((800, 450), (camera.Texture!.Width, camera.Texture.Height));
        sprite.Tint = Color.White;
        Assert.Equal([1], Draw(game));
        camera.Object.Active = false;
        Assert.Empty(Draw(game));
    }

    [Fact]
    public void DrawableCombinesItsOwnShaderValuesWithTheMaterials()
    {
        using var game = TestGame.WithRealContent();
        var seen = new Seen { Material = new() { Shader = new("other"), Numbers = { ["_Alpha"] = .5f } } };
        var block = new ShaderValues();
        block.Set("_FillPhase", 1);
        seen.Values.CopyFrom(block);
        block.Set("_FillPhase", .2f); // the values copied above stay
        Assert.Equal(("other", .5f, 1), (seen.Look.Shader, seen.Look.SharedValues!.Get("_Alpha"), seen.Look.OwnValues!.Get("_FillPhase")));
        seen.Material = null;
        Assert.Equal("effects", seen.Look.Shader);
        seen.Values.Set("_FillPhase", 0);
        seen.Values.Set("_Alpha", 1);
        seen.Values.Set("_TintColor", Color.White);
        Assert.Equal("sprite", seen.Look.Shader); // all effects are neutral again, so the plain shader suffices
    }

    sealed class Seen : Drawable
    {
        public RenderState Look => GetRenderState(null);
        public override void Draw(Batch batch) { }
    }

    // A JPEG whose first segment claims to be longer than the file: a decoder may search for its end for ever.
    [Fact]
    public async Task ReadingADamagedUntrustedImageTimesOut()
    {
        byte[] damaged = [0xFF, 0xD8, 0xFF, 0xE0, 0x3D, 0x10, 0, 0];
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Outside(damaged).WaitAsync(TimeSpan.FromSeconds(20)));
    }

    static Task<UntrustedImage> Outside(byte[] file) => UntrustedImage.Read(file, TimeSpan.FromSeconds(1));

    // A PNG of 64 by 64 pixels with sixty million bytes of image data.
    [Fact]
    public async Task UntrustedImageWithMoreDataThanPixelsIsRefused()
    {
        using var file = new MemoryStream();
        file.Write([137, 80, 78, 71, 13, 10, 26, 10]);
        Add("IHDR", [0, 0, 0, 64, 0, 0, 0, 64, 8, 6, 0, 0, 0]);
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            for (int i = 0; i < 60; i++) zip.Write(new byte[1_000_000]);
        Add("IDAT", packed.ToArray());
        Add("IEND", []);
        var refusal = await Assert.ThrowsAsync<InvalidDataException>(() => Outside(file.ToArray()));
        Assert.Contains("contains more data", refusal.Message);

        void Add(string type, byte[] data) =>
            file.Write([.. BitConverter.GetBytes(data.Length).Reverse(), .. Encoding.ASCII.GetBytes(type), .. data, 0, 0, 0, 0]);
    }
}
