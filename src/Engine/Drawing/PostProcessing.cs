namespace Vorlane.Engine;

/// <summary>
/// Post-processing of the rendered world, before the interface is drawn over it: bloom, colour grading, lens distortion, motion
/// blur and vignette.
/// </summary>
public sealed class PostProcessing : Component
{
    /// <summary>The effects apply to what cameras with a lower <see cref="Camera.Order"/> draw. The other cameras draw over the result.</summary>
    [Authored] public int Order = 10;

    /// <summary>If true, bright parts spread light to their surroundings.</summary>
    [Authored] public bool Bloom = true;

    /// <summary>Strength of the light that bright parts spread. 0 for none.</summary>
    [Authored] public float BloomIntensity = .6f;

    /// <summary>Brightness, from 0 to 1, above which light spreads to its surroundings.</summary>
    [Authored] public float BloomFrom = .97f;

    /// <summary>
    /// Makes the tones between black and white brighter (above 0) or darker (below 0). 0 changes nothing. Despite the name, black
    /// and white themselves stay as they are.
    /// </summary>
    [Authored] public float Exposure;

    /// <summary>Contrast of the frame: 1 changes nothing, 0 makes everything grey.</summary>
    [Authored] public float Contrast = 1;

    /// <summary>Strength of colours: 1 changes nothing, 0 removes all colour.</summary>
    [Authored] public float Saturation = 1;

    /// <summary>Colour by which the frame is multiplied. White changes nothing.</summary>
    [Authored] public Color Tone = Color.White;

    /// <summary>If true, the frame is distorted as by a lens: see LensStrength.</summary>
    [Authored] public bool LensDistortion;

    /// <summary>
    /// How much larger the middle of the image appears, as through a lens: 0.1 is a tenth. Below 0 it appears smaller. Only used
    /// if LensDistortion is true.
    /// </summary>
    [Authored] public float LensStrength = .1f;

    /// <summary>If true, earlier frames remain faintly visible: see MotionBlurAmount.</summary>
    [Authored] public bool MotionBlur;

    /// <summary>
    /// Part of each frame, from 0 to 1, that remains visible a sixtieth of a second later. Has no effect unless MotionBlur is
    /// true.
    /// </summary>
    [Authored] public float MotionBlurAmount = .35f;

    /// <summary>If true, the corners of the frame take on VignetteColor.</summary>
    [Authored] public bool Vignette = true;

    /// <summary>How strongly the corners take on VignetteColor, from 0 to 1.</summary>
    [Authored] public float VignetteStrength = .1f;

    /// <summary>Colour that the corners of the frame take on.</summary>
    [Authored] public Color VignetteColor = new(.08f, .07f, .09f);

    readonly RenderTexture scene = new(), trace = new(), bright = new(), light = new();
    readonly ShaderValues values = new();
    int tracedFrame;
    Rect part; // of the screen that is processed

    /// <summary>Applies these effects to the screen, instead of those of any other PostProcessing.</summary>
    protected override void OnEnabled() => App.Current.Graphics.PostProcessing = this;

    /// <summary>Removes the effects from the screen and releases their textures.</summary>
    protected override void OnDisabled()
    {
        if (App.Current.Graphics.PostProcessing == this) App.Current.Graphics.PostProcessing = null;
        foreach (var canvas in (ReadOnlySpan<RenderTexture>)[scene, trace, bright, light]) canvas.Release();
    }

    /// <summary>Returns a texture of the screen's size, which cameras draw into instead of the screen.</summary>
    internal Texture Prepare(IRenderer renderer)
    {
        scene.Prepare(renderer.Width, renderer.Height);
        return scene.Texture!;
    }

    /// <summary>
    /// Applies the effects to what cameras have drawn, and draws the result to the screen. isHidden: a loading screen covers it,
    /// so only a small corner is processed, to compile the shaders in advance.
    /// </summary>
    internal void Apply(Batch batch, bool isHidden)
    {
        part = isHidden ? new(0, 0, .02f, .02f) : new(0, 0, 1, 1);
        if (isHidden) batch.Begin(null, part, Color.Paper);
        if (Bloom) SpreadLight(batch, scene.Texture!);
        var texture = MotionBlur ? AddToTrace(batch, scene.Texture!) : scene.Texture!;
        values.Set("exposure", MathF.Pow(2, Exposure));
        values.Set("contrast", Contrast);
        values.Set("saturation", Saturation);
        values.Set("tone", Tone);
        values.Set("lens", LensDistortion ? LensStrength : 0);
        values.Set("vignette", VignetteColor.WithAlpha(Vignette ? VignetteStrength : 0));
        Pass(batch, null, texture, IsPlain ? "develop-plain" : "develop");
    }

    // True without lens distortion and grading, as most of the time. A simpler shader then saves a third of the work for each pixel.
    bool IsPlain => !LensDistortion && Exposure == 0 && Contrast == 1 && Saturation == 1 && Tone == Color.White;

    // Adds a frame to the motion blur and returns the result. Older frames fade with each frame of the simulation, so that the blur
    // looks the same at any refresh rate.
    Texture AddToTrace(Batch batch, Texture texture)
    {
        int passed = App.Current.Clock.Frame - tracedFrame;
        tracedFrame = App.Current.Clock.Frame;
        bool isNew = trace.Prepare(texture.Width, texture.Height) || passed > 10;
        Pass(batch, trace.Texture, texture, "sprite", isNew ? 1 : 1 - MathF.Pow(MotionBlurAmount, passed));
        return trace.Texture!;
    }

    // Adds bloom. Bright parts are extracted at a quarter of the resolution and blurred at an eighth. That is enough, because
    // blurred light has no edges.
    void SpreadLight(Batch batch, Texture texture)
    {
        bright.Prepare(texture.Width / 4, texture.Height / 4);
        light.Prepare(texture.Width / 8, texture.Height / 8);
        values.Set("from", BloomFrom);
        values.Set("bloom", BloomIntensity);
        Pass(batch, bright.Texture, texture, "bright");
        Pass(batch, light.Texture, bright.Texture!, "blur");
        Shine(batch, texture, light.Texture!);
    }

    // Adds the blurred light to the frame. Draws it in squares, because most of the frame has none: the vertex shader drops squares
    // without light.
    void Shine(Batch batch, Texture texture, Texture light)
    {
        const int side = 8; // in pixels of the light texture
        Vector2 size = new(light.Width, light.Height);
        batch.Begin(texture, new(0, 0, size.X, size.Y));
        batch.Use(new RenderState(light, "shine", Blend.Shine, OwnValues: values));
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

    void Pass(Batch batch, Texture? target, Texture texture, string shader, float strength = 1)
    {
        var whole = new Rect(0, 0, 1, 1);
        batch.Begin(target, whole);
        batch.Use(new RenderState(texture, shader, strength < 1 ? Blend.Over : Blend.Replace, OwnValues: values));
        batch.Tint = Color.White.WithAlpha(strength);
        batch.Quad(TextureRegion.Whole, part);
        batch.Flush(); // the next pass changes the values
    }
}
