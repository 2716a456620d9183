using Vorlane.Desktop;

namespace Vorlane.Tests;

/// <summary>Tests what places look like, with the game's own content.</summary>
[Collection(RealWindow.Name)]
public sealed class SceneryTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int Width = 320, Height = 180;

    static App Start(IRenderer renderer) =>
        new(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly), new Platform { Renderer = renderer });

    static SceneObject Make(params ReadOnlySpan<Component> components)
    {
        var created = new SceneObject("Made");
        foreach (var component in components) created.Add(component);
        App.Current.Scenes.Active.Add(created);
        return created;
    }

    /// <summary>Creates a place with this mood and ground at height 0. The camera is at height 10.</summary>
    static SceneObject MakePlace(App app, string mood, float end = 60, GroundLook? look = null)
    {
        Make(new Camera()).Position2D = new(0, 10);
        Make(new Backdrop { mood = (Vorlane.Mood)app.Content.FindTable(mood)!, seed = 4 });
        return Make(new Ground { line = [new(-60, 0), new(end, 0)], look = look ?? new() });
    }

    /// <summary>Returns the mean brightness, from 0 to 1, of the rows between two heights in the world.</summary>
    static float Brightness(IRenderer renderer, float from, float to)
    {
        uint[] pixels = renderer.Read();
        int RowOf(float height) => (int)((26 - height) / 32 * Height);
        float sum = 0;
        int first = RowOf(to) * Width, end = RowOf(from) * Width;
        for (int i = first; i < end; i++) sum += (pixels[i] & 255) * .3f + (pixels[i] >> 8 & 255) * .59f + (pixels[i] >> 16 & 255) * .11f;
        return sum / 255 / (end - first);
    }

    static string[] TablesOf(App app, string kind) =>
        [.. app.Content.Folder.Keys.Where(key => key.StartsWith($"tables/{kind}/", StringComparison.Ordinal))];

    /// <summary>Returns the brightness of the darkest row between the back edge of the floor and the stroke below its front edge.</summary>
    static float EdgeBrightness(IRenderer renderer, float height = 0) =>
        Enumerable.Range(0, 12).Min(row => Brightness(renderer, height + .3f - row * .18f, height + .5f - row * .18f));

    // Figures are dark. So in every mood and on any ground there must be light mist behind them, and the floor needs clear edges.
    [Fact, Trait("Speed", "Slow")]
    public void BackgroundBehindFiguresIsLightInEveryMood() => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        string[] moods, looks;
        using (var app = Start(renderer)) (moods, looks) = (TablesOf(app, "Mood"), TablesOf(app, "GroundLook"));
        Assert.True(moods.Length >= looks.Length);
        for (int i = 0; i < moods.Length; i++)
        {
            renderer.Reset(); // images of all places together need more memory than some devices have
            renderer.Resize(Width, Height);
            using var app = Start(renderer);
            string mood = $"{moods[i]}, {looks[i % looks.Length]}";
            MakePlace(app, moods[i], look: (GroundLook)app.Content.FindTable(looks[i % looks.Length])!);
            app.RunFrame();
            app.Graphics.Draw();
            float behind = Brightness(renderer, .6f, 4), edge = EdgeBrightness(renderer);
            output.WriteLine($"{mood}: {behind:0.00} behind figures, {edge:0.00} at the edge of the floor");
            Assert.True(behind > .5f && edge < behind - .05f, $"{mood}: {behind:0.00} behind figures, {edge:0.00} at the edge of the floor");
        }
    });

    // A guard who appears twice on one screen looks like a stamp.
    [Fact]
    public void BackgroundShapesKeepTheirOrderWhereverTheViewIs()
    {
        var row = new PlaneObjects(new Shapes { every = 9 }, seed: 5);
        var seen = new SortedDictionary<float, int>();
        foreach (float left in (float[])[200, -150, 40, -60, 110])
            foreach (var one in row.Between(left, left + 100)) Assert.True(seen.TryAdd(one.X, one.Number) || seen[one.X] == one.Number);
        Assert.Equal(Enumerable.Range(seen.First().Value, seen.Count), seen.Values);
    }

    [Fact]
    public void MovedGroundTakesItsImageAlong() => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        using var app = Start(renderer);
        var ground = MakePlace(app, "tables/Mood/road");
        app.RunFrame();
        app.Graphics.Draw();
        (float edge, float air) = (EdgeBrightness(renderer), EdgeBrightness(renderer, 7));
        ground.Position2D = new(0, 7);
        app.Graphics.Draw();
        Assert.Equal(edge, EdgeBrightness(renderer, 7), .05f);
        Assert.True(air > edge + .2f);
    });

    // Transparent parts of the background take most of a frame, so they are left out once they are known.
    [Fact]
    public void SkippingTransparentBackgroundSavesPixelsWithoutChangingTheImage() => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        using var app = Start(renderer);
        MakePlace(app, "tables/Mood/road");
        var painted = new List<long>();
        app.Graphics.Cameras[0].PixelsCounted += painted.Add;
        app.RunFrame();
        app.Graphics.Draw();
        uint[] first = renderer.Read();
        for (int i = 0; i < 60; i++) app.Graphics.Draw();
        int furthest = Furthest(first, renderer.Read());
        output.WriteLine($"{painted[0]} pixels, then {painted[^1]}; they differ by {furthest} at most");
        Assert.InRange(furthest, 0, 2);
        Assert.InRange(painted[^1], Width * Height, painted[0] * .7);
    });

    /// <summary>Returns the largest difference in any colour channel, from 0 to 255.</summary>
    static int Furthest(uint[] one, uint[] other) =>
        one.Zip(other, static (a, b) => Enumerable.Range(0, 4).Max(i => Math.Abs((int)(a >> i * 8 & 255) - (int)(b >> i * 8 & 255)))).Max();

    // Each level has ground of its own.
    [Fact]
    public void SeamBetweenTwoLevelsIsInvisible() => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        uint[] Paint(float end)
        {
            using var app = Start(renderer);
            MakePlace(app, "tables/Mood/road", end);
            if (end < 60) Make(new Ground { line = [new(end + .1f, 0), new(60, 0)] });
            app.RunFrame();
            app.Graphics.Draw();
            return renderer.Read();
        }
        Assert.InRange(Furthest(Paint(60), Paint(2)), 0, 2);
    });

    // Whoever runs on the floor passes in front of the block.
    [Fact]
    public void BlockOnTheFloorIsDrawnAtItsBackEdge() => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        (float Floor, float Behind) Paint(bool hasBlock)
        {
            using var app = Start(renderer);
            MakePlace(app, "tables/Mood/road");
            if (hasBlock) Make(new Ground { line = [new(-15, 2.6f), new(15, 2.6f)] });
            app.RunFrame();
            app.Graphics.Draw();
            return (Brightness(renderer, -1, .4f), Brightness(renderer, 1, 2));
        }
        var (bare, built) = (Paint(false), Paint(true));
        Assert.Equal(bare.Floor, built.Floor, .01f);
        Assert.True(built.Behind < bare.Behind - .1f);
    });

    // Parts that aren't in view yet are painted little by little.
    [Fact]
    public void BackgroundPaintedInAdvanceLooksLikeOnePaintedAtOnce() => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        using var app = Start(renderer);
        MakePlace(app, "tables/Mood/road");
        app.RunFrame();
        for (int i = 0; i < 100; i++) app.Graphics.Draw();
        app.Graphics.Cameras[0].Object.Position2D += new Vector2(14, 0);
        app.Graphics.Draw();
        uint[] ahead = renderer.Read();
        var backdrop = app.Scenes.Find<Backdrop>()!.Object;
        backdrop.Restart(); // drops all that it has painted
        app.Graphics.Draw();
        Assert.InRange(Furthest(ahead, renderer.Read()), 0, 8);
    });

    // A scene has several places, and objects of its last level exist before that place is visible.
    [Fact]
    public void PropsAreTintedByTheVisibleBackdrop()
    {
        var drawn = new RecordingRenderer();
        using var app = Start(drawn);
        Make(new Camera()).Position2D = new(0, 10);
        var first = Make(new Backdrop { mood = new() { paper = new(.95f, .92f, .85f) } });
        var column = app.Content.Spawn("props/column", position: new(14, 0, 0))!.Get<Prop>()!.Bounds;
        Assert.Equal(1, LightOnIt(), .01f);
        first.Active = false;
        Make(new Backdrop { mood = new() { paper = new(.38f, .92f, .85f) } });
        Assert.Equal(.4f, LightOnIt(), .01f);

        float LightOnIt()
        {
            app.RunFrame();
            drawn.Vertices.Clear();
            app.Graphics.Draw();
            return drawn.Vertices.Last(corner => column.Contains(corner.Position)).Tint.X;
        }
    }

    // Layers of a backdrop that move alike share their textures.
    [Fact]
    public void BackdropLayersSharingATextureAreAllDrawnInOrder()
    {
        const int beam = 100; // the beam shader's vertices are recognised by this number
        var drawn = new RecordingRenderer();
        using var app = Start(drawn);
        Make(new Camera()).Position2D = new(0, 10);
        Make(new Backdrop { mood = new() { layers = [.. new float[] { 1, 2, 3 }.Select(static width => new Beam { width = width })] } });
        app.RunFrame();
        app.Graphics.Draw();
        var widths = drawn.Vertices.Where(static corner => corner.Tint.Y == beam).Select(static corner => corner.Tint.X).ToArray();
        Assert.Equal([1, 2, 3], widths.Distinct());
    }

    [Fact]
    public void PreparedBackdropAllocatesNothing()
    {
        using var run = new GameSession(LaunchOptions.Parse("--seed", "3"), new Platform { Renderer = new RecordingRenderer() });
        var sizes = new long[90];
        for (int i = -60; i < sizes.Length; i++)
        {
            run.RunFrame();
            ((RecordingRenderer)run.App.Platform.Renderer).Vertices.Clear();
            long before = GC.GetAllocatedBytesForCurrentThread();
            run.App.Graphics.Draw();
            if (i >= 0) sizes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(sizes);
        Assert.Equal(0, sizes[sizes.Length / 2]);
    }

    [Theory]
    [InlineData(10, 99, 1f)]
    [InlineData(15, 99, 2f)]       // half way up the slope
    [InlineData(20, 99, 3f)]
    [InlineData(24, 99, 12f)]      // the higher one of two
    [InlineData(24, 11.8f, 12f)]   // the feet are a little inside it
    [InlineData(24, 9, 3f)]        // the feet are below it
    [InlineData(29.9f, 99, 3f)]
    [InlineData(30.1f, 99, null)]  // beyond the end
    public void GroundBelowReturnsTheHighestGroundUnderTheFeet(float x, float feet, float? height)
    {
        using var game = new TestGame();
        game.Add(new Ground { line = [new(0, 0), new(5, 0), new(15, 2), new(25, 2)] }).Position2D = new(5, 1);
        game.Add(new Ground { line = [new(22, 12), new(26, 12)] });
        Assert.Equal(height, Ground.HeightBelow(new(x, feet)));
    }

    [Fact]
    public void DecorationAppearsNearTheHeroAndDetailDependsOnQuality()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Script": ["Standby"],
            "/Lamps": { "BGSelfControl": { "beginTransform": "From", "endPosTransform": "To" }, "/From": { "at": [30, -1] },
                "/To": { "at": [40, 9] } },
            "/Field": { "LODLevel": [{ "GOGroup": ["Plain"] }, { "GOGroup": ["Rich"] }], "/Plain": {}, "/Rich": {} }
            """);
        var scenes = level.Game.App.Scenes;
        bool Shows<T>(int child) where T : Component => scenes.Find<T>()!.Object.Children[child].Active;
        Assert.False(Shows<BGSelfControl>(0));
        level.Hero.Object.Position2D = new(35, 0);
        level.Game.Frames(2);
        Assert.True(Shows<BGSelfControl>(0));
        PerformanceFit.Instance.SetQualityGrade(9);
        Assert.Equal((false, true), (Shows<LODLevel>(0), Shows<LODLevel>(1)));
        PerformanceFit.Instance.SetQualityGrade(1);
        level.Game.Frames(1);
        Assert.Equal((true, false), (Shows<LODLevel>(0), Shows<LODLevel>(1)));
    }
}
