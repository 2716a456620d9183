namespace Vorlane.Engine;

/// What is done to the finished picture of the world before the interface comes on top: light that spreads, a lens, traces of
/// motion, grading, dark corners. Each part has its switch.
public sealed class PostProcessing : Component
{
    /// Works on what the cameras below this order have painted.
    [Authored] public int Order = 10;

    /// Light brighter than this, from 0 to 1, spreads over what is around it.
    [Authored] public bool Bloom = true;
    [Authored] public float BloomIntensity = .6f;
    [Authored] public float BloomFrom = .97f;

    /// Exposure doubles the light with each whole number.
    [Authored] public float Exposure;
    [Authored] public float Contrast = 1;
    [Authored] public float Saturation = 1;
    [Authored] public Color Tone = Color.White;

    /// Above 0 the picture bulges towards the eye, below 0 it recedes.
    [Authored] public bool LensDistortion;
    [Authored] public float LensStrength = .1f;

    /// How much of the picture stays for the next frame.
    [Authored] public bool MotionBlur;
    [Authored] public float MotionBlurAmount = .35f;

    [Authored] public bool Vignette = true;
    [Authored] public float VignetteStrength = .1f;
    [Authored] public Color VignetteColor = new(.08f, .07f, .09f);

    readonly RenderTexture scene = new(), trace = new(), bright = new(), light = new();
    readonly Values values = new();
    int tracedFrame;
    Area part; // of the picture

    protected override void OnEnabled() => App.Current.Stage.PostProcessing = this;

    protected override void OnDisabled()
    {
        if (App.Current.Stage.PostProcessing == this) App.Current.Stage.PostProcessing = null;
        foreach (var canvas in (ReadOnlySpan<RenderTexture>)[scene, trace, bright, light]) canvas.Release();
    }

    /// The texture that the world is painted into.
    internal Texture Prepare(IRenderer renderer)
    {
        scene.Prepare(renderer.Width, renderer.Height);
        return scene.Texture!;
    }

    /// From that texture to the screen. What nobody sees is done for a corner: the first picture that is seen finds all shaders ready.
    internal void Develop(Batch batch, bool isHidden)
    {
        part = isHidden ? new(0, 0, .02f, .02f) : new(0, 0, 1, 1);
        if (isHidden) batch.Begin(null, part, Color.Paper);
        if (Bloom) SpreadLight(batch, scene.Texture!);
        var picture = MotionBlur ? AddToTrace(batch, scene.Texture!) : scene.Texture!;
        values.Set("exposure", MathF.Pow(2, Exposure));
        values.Set("contrast", Contrast);
        values.Set("saturation", Saturation);
        values.Set("tone", Tone);
        values.Set("lens", LensDistortion ? LensStrength : 0);
        values.Set("vignette", VignetteColor.WithAlpha(Vignette ? VignetteStrength : 0));
        Pass(batch, null, picture, IsPlain ? "develop-plain" : "develop");
    }

    /// Neither lens nor grading: most of the time, and then a third less work for each pixel.
    bool IsPlain => !LensDistortion && Exposure == 0 && Contrast == 1 && Saturation == 1 && Tone == Color.White;

    /// Counted in frames of play, so that it looks the same on every display.
    Texture AddToTrace(Batch batch, Texture picture)
    {
        int passed = App.Current.Clock.Frame - tracedFrame;
        tracedFrame = App.Current.Clock.Frame;
        bool isNew = trace.Prepare(picture.Width, picture.Height) || passed > 10;
        Pass(batch, trace.Texture, picture, "sprite", isNew ? 1 : 1 - MathF.Pow(MotionBlurAmount, passed));
        return trace.Texture!;
    }

    /// What is bright is gathered at a quarter of the size and spread at an eighth: few pixels are enough for what has no edges.
    void SpreadLight(Batch batch, Texture picture)
    {
        bright.Prepare(picture.Width / 4, picture.Height / 4);
        light.Prepare(picture.Width / 8, picture.Height / 8);
        values.Set("from", BloomFrom);
        values.Set("bloom", BloomIntensity);
        Pass(batch, bright.Texture, picture, "bright");
        Pass(batch, light.Texture, bright.Texture!, "blur");
        Shine(batch, picture, light.Texture!);
    }

    /// In squares, since most of the picture has no light: the shader leaves out those that stay as they are.
    void Shine(Batch batch, Texture picture, Texture light)
    {
        const int side = 8; // in pixels of the light
        Vector2 size = new(light.Width, light.Height);
        batch.Begin(picture, new(0, 0, size.X, size.Y));
        batch.Use(new Look(light, "shine", Blend.Shine, Own: values));
        for (int y = 0; y < size.Y; y += side)
            for (int x = 0; x < size.X; x += side) AddSquare(batch, new(x, y), Vector2.Min(new(x + side, y + side), size), size);
        batch.Flush();
    }

    static void AddSquare(Batch batch, Vector2 low, Vector2 high, Vector2 size)
    {
        var borders = new Vector4(low / size, high.X / size.X, high.Y / size.Y);
        Vertex Corner(float x, float y) => new(new(x, size.Y - y), new Vector2(x, y) / size, borders);
        batch.Quad(Corner(low.X, low.Y), Corner(high.X, low.Y), Corner(high.X, high.Y), Corner(low.X, high.Y));
    }

    void Pass(Batch batch, Texture? target, Texture picture, string shader, float strength = 1)
    {
        var whole = new Area(0, 0, 1, 1);
        batch.Begin(target, whole);
        batch.Use(new Look(picture, shader, strength < 1 ? Blend.Over : Blend.Replace, Own: values));
        batch.Tint = Color.White.WithAlpha(strength);
        batch.Quad(Region.Whole, part);
        batch.Flush(); // the values change for the next one
    }
}
