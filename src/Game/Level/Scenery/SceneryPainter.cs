namespace Vorlane;

/// <summary>
/// Paints scenery into the current render target, in the colours of a mood. Select a shader with UseShader, then fill areas with
/// it.
/// </summary>
sealed class SceneryPainter
{
    readonly ShaderValues colours = new(), settings = new(), mist = new();
    readonly Color thingTint, air;
    readonly float pale;
    readonly bool isFar;
    bool losesFeet;

    /// <summary>True if no ground in front of the background hides the feet of its objects, which must then fade into mist.</summary>
    public bool HasNoGround { get; init; }

    /// <summary>
    /// air is the colour of the haze over everything that is painted here, pale its strength from 0 to 1. If isFar is true, the
    /// haze also swallows fine strokes.
    /// </summary>
    public SceneryPainter(Mood mood, int seed, Color air, float pale, bool isFar)
    {
        (thingTint, this.air, this.pale, this.isFar) = (mood.ThingTint, air, pale, isFar);
        colours.Set("paper", isFar ? mood.paper : air);
        colours.Set("ink", Color.Lerp(mood.ink, air, pale));
        colours.Set("accent", mood.accent);
        colours.Set("above", mood.paperAbove);
        colours.Set("light", mood.light);
        colours.Set("pale", isFar ? pale : 0);
        colours.Set("seed", seed % 100 * .37f);
    }

    public SceneryPainter(Mood mood, int seed) : this(mood, seed, mood.paper, 0, isFar: false) { }

    /// <summary>Values that all shaders of this painter receive, such as the colours of the mood.</summary>
    public ShaderValues Colours => colours;
    static Batch Batch => App.Current.Graphics.Batch;

    /// <summary>Selects the shader for the next areas, and sets some of its values. All other values get their default.</summary>
    public void UseShader(string shader, params ReadOnlySpan<(string Name, float Value)> values) => UseShader(shader, null, values);

    /// <summary>Selects a shader that also reads a texture, and sets some of its values. All other values get their default.</summary>
    public void UseShader(string shader, Texture? texture, params ReadOnlySpan<(string Name, float Value)> values)
    {
        Batch.Flush();
        settings.Clear();
        foreach (var (name, value) in values) settings.Set(name, value);
        Batch.Reset();
        Batch.Use(new RenderState(texture, shader, SharedValues: colours, OwnValues: settings));
    }

    /// <summary>Sets another value of the selected shader.</summary>
    public void SetValue(string name, Vector4 value) => settings.Set(name, value);

    /// <summary>
    /// Fills an area with the selected shader. The area stands on foot, or hangs from it if height is negative. The shader
    /// receives positions in world units relative to foot, and four numbers about the shape.
    /// </summary>
    public void Fill(Vector2 foot, float halfWidth, float height, Vector4 numbers) =>
        Fill(new Rect(foot.X - halfWidth, Math.Min(foot.Y, foot.Y + height), halfWidth * 2, Math.Abs(height)),
            new(-halfWidth, height < 0 ? -height : 0), new(halfWidth, height < 0 ? 0 : height), numbers);

    /// <summary>
    /// Fills an area with the selected shader. Texture coordinates run from uvMin, in the lower left corner, to uvMax, in the
    /// upper right one. The numbers are passed on to the shader.
    /// </summary>
    public void Fill(in Rect area, Vector2 uvMin, Vector2 uvMax, Vector4 numbers = default) => Batch.Quad(
        new Vertex(area.Min, uvMin, numbers), new Vertex(new(area.Max.X, area.Y), new(uvMax.X, uvMin.Y), numbers),
        new Vertex(area.Max, uvMax, numbers), new Vertex(new(area.X, area.Max.Y), new(uvMin.X, uvMax.Y), numbers));

    /// <summary>Returns the scale at which an image reaches this height above its foot, in world units.</summary>
    public static float ScaleFor(ImageAsset image, float height)
    {
        var painted = image.Image;
        return height / (painted.Size.Y - painted.Pivot.Y);
    }

    /// <summary>Draws an image with its foot at the given position. rotation is in degrees, counter-clockwise.</summary>
    public void DrawImage(ImageAsset image, Vector2 position, float scale = 1, float rotation = 0, bool mirrored = false)
    {
        Batch.Tint = thingTint;
        Batch.Fill = air.WithAlpha(pale);
        var texture = image.Image.Texture;
        // the plain shader takes a quarter of the time
        Batch.Use(isFar || losesFeet ? new RenderState(texture, "standing", SharedValues: colours, OwnValues: mist) : new RenderState(texture));
        image.Image.Draw(Batch, TransformOf(scale, rotation, mirrored) * Matrix3x2.CreateTranslation(position));
    }

    /// <summary>Returns the transform of an image whose foot is at the origin. rotation is in degrees, counter-clockwise.</summary>
    public static Matrix3x2 TransformOf(float scale, float rotation, bool mirrored) =>
        Matrix3x2.CreateScale(mirrored ? -scale : scale, scale) * Matrix3x2.CreateRotation(rotation * MathF.PI / 180);

    /// <summary>
    /// Draws an image as a half-buried object in the rock below a floor. hollow is the space around it, from
    /// GroundPainter.HollowAround.
    /// </summary>
    public void DrawBuried(ImageAsset image, in Rect area, Vector4 hollow)
    {
        UseShader("buried", image.Image.Texture);
        SetValue("hollow", hollow);
        image.Image.Draw(Batch, Matrix3x2.CreateTranslation(area.Min + image.Image.Pivot));
    }

    /// <summary>
    /// Lets the feet of distant objects fade into mist, for all images drawn afterwards: everything below this height is
    /// invisible, and the mist thins out over the given distance above it.
    /// </summary>
    public void FadeIntoMistBelow(float height, float over)
    {
        Batch.Flush();
        losesFeet = height > float.MinValue;
        mist.Set("lost", height);
        mist.Set("over", over);
    }
}
