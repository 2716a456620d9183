namespace Vorlane;

/// <summary>
/// Paints scenery into the current render target, in the colours of a mood. First select a shader with UseShader, then fill areas
/// with it.
/// </summary>
sealed class SceneryPainter
{
    readonly ShaderValues colours = new(), settings = new(), mist = new();
    readonly Color thingTint, air;
    readonly float pale;
    readonly bool isFar;
    bool losesFeet;

    /// <summary>True if no ground is drawn in front of the painted objects. Their feet would then be visible, so they fade into mist.</summary>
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

    /// <summary>Values that every shader of this painter receives, such as the colours of the mood. More can be added.</summary>
    public ShaderValues Colours => colours;
    static Batch Batch => App.Current.Graphics.Batch;

    /// <summary>
    /// Selects the shader for the areas that are filled next. values: the shader's settings, by name. Settings that are left out
    /// get their defaults.
    /// </summary>
    public void UseShader(string shader, params ReadOnlySpan<(string Name, float Value)> values) => UseShader(shader, null, values);

    /// <summary>
    /// Selects the shader for the areas that are filled next. texture: an image that the shader reads, or null. values: the
    /// shader's settings, by name. Settings that are left out get their defaults.
    /// </summary>
    public void UseShader(string shader, Texture? texture, params ReadOnlySpan<(string Name, float Value)> values)
    {
        Batch.Flush();
        settings.Clear();
        foreach (var (name, value) in values) settings.Set(name, value);
        Batch.Reset();
        Batch.Use(new RenderState(texture, shader, SharedValues: colours, OwnValues: settings));
    }

    /// <summary>
    /// Changes one more setting of the selected shader, for the areas that are filled next. Call this after UseShader, which
    /// resets all settings.
    /// </summary>
    public void SetValue(string name, Vector4 value) => settings.Set(name, value);

    /// <summary>
    /// Fills an area with the selected shader. foot: the middle of its lower side. height: if negative, the area hangs down from
    /// foot instead. All lengths are in world units. numbers: four values for the shader, which also receives positions relative
    /// to foot.
    /// </summary>
    public void Fill(Vector2 foot, float halfWidth, float height, Vector4 numbers) =>
        Fill(new Rect(foot.X - halfWidth, Math.Min(foot.Y, foot.Y + height), halfWidth * 2, Math.Abs(height)),
            new(-halfWidth, height < 0 ? -height : 0), new(halfWidth, height < 0 ? 0 : height), numbers);

    /// <summary>
    /// Fills an area with the selected shader. uvMin, uvMax: texture coordinates at the lower left and the upper right corner.
    /// numbers: four values for the shader. What they mean depends on the shader.
    /// </summary>
    public void Fill(in Rect area, Vector2 uvMin, Vector2 uvMax, Vector4 numbers = default) => Batch.Quad(
        new Vertex(area.Min, uvMin, numbers), new Vertex(new(area.Max.X, area.Y), new(uvMax.X, uvMin.Y), numbers),
        new Vertex(area.Max, uvMax, numbers), new Vertex(new(area.X, area.Max.Y), new(uvMin.X, uvMax.Y), numbers));

    /// <summary>Returns the scale at which the image reaches up to this height above its pivot, in world units.</summary>
    public static float ScaleFor(ImageAsset image, float height)
    {
        var painted = image.Image;
        return height / (painted.Size.Y - painted.Pivot.Y);
    }

    /// <summary>
    /// Draws an image with its foot at position. rotation: in degrees, counter-clockwise. mirrored: whether left and right are
    /// exchanged. Call UseShader again before the next Fill.
    /// </summary>
    public void DrawImage(ImageAsset image, Vector2 position, float scale = 1, float rotation = 0, bool mirrored = false)
    {
        Batch.Tint = thingTint;
        Batch.Fill = air.WithAlpha(pale);
        var texture = image.Image.Texture;
        // the plain shader takes a quarter of the time
        Batch.Use(isFar || losesFeet ? new RenderState(texture, "standing", SharedValues: colours, OwnValues: mist) : new RenderState(texture));
        image.Image.Draw(Batch, TransformOf(scale, rotation, mirrored) * Matrix3x2.CreateTranslation(position));
    }

    /// <summary>
    /// Returns the matrix for drawing an image with its foot at (0, 0). rotation: in degrees, counter-clockwise. mirrored:
    /// whether left and right are exchanged.
    /// </summary>
    public static Matrix3x2 TransformOf(float scale, float rotation, bool mirrored) =>
        Matrix3x2.CreateScale(mirrored ? -scale : scale, scale) * Matrix3x2.CreateRotation(rotation * MathF.PI / 180);

    /// <summary>
    /// Draws an object that is half buried in rock. area: where the image is. hollow: the result of
    /// <see cref="GroundPainter.HollowAround"/>. Call UseShader again before the next Fill.
    /// </summary>
    public void DrawBuried(ImageAsset image, in Rect area, Vector4 hollow)
    {
        UseShader("buried", image.Image.Texture);
        SetValue("hollow", hollow);
        image.Image.Draw(Batch, Matrix3x2.CreateTranslation(area.Min + image.Image.Pivot));
    }

    /// <summary>
    /// From now on, lets the lower ends of all images fade into mist. To end this, pass float.MinValue as height. height: nothing
    /// is visible below this height. fadeHeight: the mist thins out over this distance above height. Both in world units.
    /// </summary>
    public void FadeIntoMistBelow(float height, float fadeHeight)
    {
        Batch.Flush();
        losesFeet = height > float.MinValue;
        mist.Set("lost", height);
        mist.Set("over", fadeHeight);
    }
}
