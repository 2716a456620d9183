using Vorlane.Desktop;

namespace Vorlane.Tests;

/// <summary>Tests the renderer with the real OpenGL driver.</summary>
[Collection(RealWindow.Name)]
public sealed class GlTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int Width = 320, Height = 180;
    static readonly Rect whole = new(0, 0, 16, 9);

    void WithRenderer(Action<IRenderer, Batch> test) => RealWindow.Use(output, Width, Height, window =>
    {
        using var renderer = new GlRenderer(window.Gl, Path.Combine(ContentFolder.Locate(), "shaders"));
        renderer.Resize(Width, Height);
        test(renderer, new Batch(renderer));
    });

    // If the last pass of a frame had no shader, nothing at all would be visible.
    [Fact]
    public void MissingOrBrokenShaderIsReportedOnceAndReplaced() => RealWindow.Use(output, Width, Height, window =>
    {
        string folder = Directory.CreateTempSubdirectory("vorlane").FullName;
        foreach (string file in Directory.GetFiles(Path.Combine(ContentFolder.Locate(), "shaders"), "*.glsl"))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        File.AppendAllText(Path.Combine(folder, "paper.glsl"), "torn");
        using var game = new TestGame();
        using (var renderer = new GlRenderer(window.Gl, folder))
        {
            renderer.Resize(Width, Height);
            foreach (string name in (string[])["paper", "paper", "gone", "gone"]) renderer.Draw(new Vertex[4], new RenderState(null, name));
        }
        Directory.Delete(folder, true);
        Assert.Equal(2, game.TakeErrors());
    });

    /// <summary>Returns the mean colour of 3 by 3 pixels around a position in world units.</summary>
    static Vector3 At(uint[] pixels, float x, float y, int width = Width)
    {
        int column = (int)(x / whole.Width * width), row = (int)((1 - y / whole.Height) * (pixels.Length / width));
        var sum = Vector3.Zero;
        for (int dy = -1; dy <= 1; dy++)
            for (int dx = -1; dx <= 1; dx++)
            {
                uint pixel = pixels[(row + dy) * width + column + dx];
                sum += new Vector3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) / (9 * 255);
            }
        return sum;
    }

    static void Same(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < .03f, $"expected {expected}, found {found}");

    [Fact]
    public void OverdrawCountsEveryPixelAsOftenAsItIsPainted() => WithRenderer((renderer, batch) =>
    {
        batch.Begin(null, whole, Color.Paper);
        batch.Use(new RenderState(null));
        renderer.BeginPixelCount();
        for (int i = 0; i < 3; i++) batch.Quad(TextureRegion.Whole, whole);
        batch.Flush();
        Assert.Equal(3 * Width * Height, renderer.EndPixelCount());
    });

    [Fact]
    public void RenderTargetIsUprightAndClipped() => WithRenderer((renderer, batch) =>
    {
        var target = renderer.CreateTarget(160, 90);
        batch.Begin(null, whole, new Color(0, 0, 1));
        batch.Use(new RenderState(target));
        using (batch.DrawInto(target, whole, Color.Clear))
        {
            batch.Use(new RenderState(null, Clip: new Rect(0, 4.5f, 8, 4.5f))); // the upper left quarter
            batch.Tint = new Color(1, 0, 0);
            batch.Quad(TextureRegion.Whole, whole);
            batch.Use(new RenderState(null)); // without a clip area again
            batch.Tint = new Color(0, 1, 0);
            batch.Quad(TextureRegion.Whole, new Rect(8, 0, 8, 4.5f));
        }
        batch.Quad(TextureRegion.Whole, whole);
        batch.Flush();

        uint[] pixels = renderer.Read();
        Same(new(1, 0, 0), At(pixels, 4, 7));
        Same(new(0, 0, 1), At(pixels, 4, 2));
        Same(new(0, 0, 1), At(pixels, 12, 7));
        Same(new(0, 1, 0), At(pixels, 12, 2));
        Same(new(1, 0, 0), At(renderer.Read(target), 4, 7, 160));
    });

    [Fact]
    public void GrownTextureKeepsItsPagesAndMipmaps() => WithRenderer((renderer, batch) =>
    {
        var texture = renderer.CreateTexture(512, 512);
        uint[] green = new uint[256 * 256];
        green.AsSpan().Fill(0xFF00FF00);
        renderer.Upload(texture, 0, 128, 128, 256, 256, green);
        renderer.Grow(texture, 3);
        renderer.Upload(texture, 2, 128, 128, 256, 256, green);
        batch.Begin(null, whole, new Color(0, 0, 0));
        batch.Use(new RenderState(texture));
        var region = new TextureRegion(.25f, .25f, .75f, .75f);
        batch.Quad(region, new Rect(0, 0, 8, 9)); // drawn near its original size
        batch.Quad(region with { Page = 2 }, new Rect(10, 4, 2, 2)); // drawn at an eighth of its size, from a mipmap
        batch.Flush();
        uint[] pixels = renderer.Read();
        Same(new(0, 1, 0), At(pixels, 4, 4));
        Same(new(0, 1, 0), At(pixels, 11, 5));
    });

    // Players tell their own strokes from attacks by colour.
    [Fact]
    public void PlayerStrokeIsJadeAndAttackTelegraphIsRed() => WithRenderer((renderer, batch) =>
    {
        var weapon = renderer.CreateTexture(64, 64);
        uint[] white = new uint[64 * 64];
        white.AsSpan().Fill(uint.MaxValue);
        renderer.Upload(weapon, 0, 0, 0, 64, 64, white);
        batch.Begin(null, whole, Color.Paper);
        batch.Use(new RenderState(null, "stroke"));
        batch.Tint = new(0, 1, .3f); // not dry at all, and at its full width
        batch.Quad(TextureRegion.Whole, new Rect(0, 0, 8, 9));
        batch.Use(new RenderState(weapon, "heated"));
        (batch.Tint, batch.Fill) = (Color.White, Color.Vermilion);
        batch.Quad(TextureRegion.Whole, new Rect(8, 0, 8, 9));
        batch.Flush();
        uint[] pixels = renderer.Read();
        Vector3 stroke = At(pixels, 4, 1.7f), threat = At(pixels, 12, 4.5f); // below the middle of the stroke, which is nearly black
        Assert.True(stroke.Z > 2 * stroke.X && threat.X > 2 * threat.Z, $"{stroke}, {threat}");
    });

    [Fact]
    public void OwnShaderValuesOverrideMaterialAndCommonOnes() => WithRenderer((renderer, batch) =>
    {
        ShaderValues common = renderer.GlobalValues, shared = new(), own = new();
        common.Set("_TintColor", new Color(1, 0, 0));
        shared.Set("_TintColor", new Color(0, 1, 0));
        own.Set("_TintColor", new Color(0, 0, 1));
        batch.Begin(null, whole, new Color(0, 0, 0));
        Fill(0, new(null, "effects", SharedValues: shared, OwnValues: own));
        Fill(4, new(null, "effects", SharedValues: shared, OwnValues: new()));
        Fill(8, new(null, "effects"));
        common.Clear();
        Fill(12, new(null, "effects", OwnValues: new()));
        uint[] pixels = renderer.Read();
        Same(new(0, 0, 1), At(pixels, 2, 4));
        Same(new(0, 1, 0), At(pixels, 6, 4));
        Same(new(1, 0, 0), At(pixels, 10, 4));
        Same(new(1, 1, 1), At(pixels, 14, 4));

        void Fill(float x, RenderState state)
        {
            batch.Use(state);
            batch.Quad(TextureRegion.Whole, new Rect(x, 0, 4, 9));
            batch.Flush();
        }
    });

    // A white square in the middle of a dark scene, with its right edge at x = 9.
    [Fact]
    public void EachPostProcessingEffectWorksAndCanBeDisabled() => WithRenderer((renderer, batch) =>
    {
        using var game = new TestGame(new Platform { Renderer = renderer });
        var effects = new PostProcessing { Bloom = false, Vignette = false, BloomFrom = .8f, VignetteStrength = 1, VignetteColor = new(1, 0, 0) };
        game.Add(new Camera { Size = 4.5f, Background = new(.3f, .3f, .3f) }, effects).Position2D = new(8, 4.5f);
        var square = new Image();
        game.Add(new Box(size: new(2, 2)), square).Position2D = new(8, 4.5f);

        float plain = Shown(9.2f, 4.5f).X;
        Assert.Equal(.3f, plain, .02f);
        Changes(() => effects.Bloom ^= true, 9.2f, 4.5f, (with, without) => with.X > without.X + .03f);
        Changes(() => effects.Vignette ^= true, .3f, .3f, (with, without) => with.X > without.X + .3f && with.Y < without.Y - .1f);
        Changes(() => effects.Exposure = 1 - effects.Exposure, 2, 4.5f, (with, without) => with.X > without.X + .1f);
        effects.LensStrength = .5f;
        Changes(() => effects.LensDistortion ^= true, 9.2f, 4.5f, (with, without) => with.X > without.X + .5f);

        effects.MotionBlur = true;
        Shown(8, 4.5f);
        square.Enabled = false;
        game.Frames(1);
        Assert.InRange(Shown(8, 4.5f).X, .4f, .8f);
        game.Frames(20);
        Assert.Equal(.3f, Shown(8, 4.5f).X, .02f);

        Vector3 Shown(float x, float y)
        {
            game.App.Graphics.Draw();
            return At(renderer.Read(), x, y);
        }

        void Changes(Action turn, float x, float y, Func<Vector3, Vector3, bool> asExpected)
        {
            var without = Shown(x, y);
            turn();
            var with = Shown(x, y);
            Assert.True(asExpected(with, without), $"with {with}, without {without}");
            turn();
            Same(without, Shown(x, y));
        }
    });
}
