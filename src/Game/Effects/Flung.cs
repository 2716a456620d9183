namespace Vorlane;

/// <summary>
/// The effect of a character's death: his ink is flung in the direction of the last hit as one great brush stroke, with his mask
/// in it. The object's right side has to point in that direction.
/// </summary>
public sealed class Flung : Drawable
{
    /// <summary>Duration of the effect in seconds.</summary>
    [Authored] readonly float life = 1;

    /// <summary>The part of the effect that lies on the ground. Inactive if no ground is near.</summary>
    [Authored] readonly SceneObject ground = null!;

    /// <summary>Drops that fly ahead of the stroke.</summary>
    [Authored] readonly Particles drops = null!;

    Rect shown, face; // in world space: the area that the captured images show, and that of the mask
    Vector2 center;
    float size = 1;
    int page;
    double began = double.NegativeInfinity;

    /// <summary>
    /// Captures the figure as it looks now, and starts the effect. First turn this object, so that its right side points in the
    /// direction of the hit. center: world position of the character's middle. Does nothing if the game runs without a screen.
    /// </summary>
    public void CaptureAndPlay(Figure body, Vector2 center)
    {
        const float usual = 5, smallest = .8f, largest = 1.5f; // usual size of a character in units; limits of the scale for others
        if (App.Current.Platform.Renderer.IsHeadless) return;
        var outlines = App.Current.Shared<CapturedImages>();
        page = outlines.TakeOldestLayers();
        (shown, face) = body.DrawSilhouettes(App.Current.Graphics.Batch, outlines.Layers, page);
        size = Math.Clamp(Math.Max(shown.Width, shown.Height) / usual, smallest, largest);
        (this.center, began) = (center, Time.Now);
        RandomizeDrops(App.Current.CosmeticRandom);
    }

    // Randomizes the drops, so that no two deaths look alike. The more drops there are, the smaller they are.
    void RandomizeDrops(RandomSource random)
    {
        float much = random.Unit;
        drops.Rate = float.Lerp(120, 320, much);
        drops.Speed = new(10, random.Range(30f, 100));
        drops.Spread = random.Range(5f, 20);
        drops.Size = new(.4f * size, random.Range(2f, 4.8f - 2 * much) * size);
    }

    /// <summary>Ends the effect.</summary>
    protected override void OnDisabled() => began = double.NegativeInfinity;

    // How far the stroke reaches in the direction of the hit, and to the other sides, in units.
    float Ahead => 11 * size;
    float Around => 5 * size;

    /// <summary>The world area that the stroke can reach.</summary>
    public override Rect Bounds => new Rect(center.X, center.Y, 0, 0).Inflate(Ahead);

    /// <summary>The shaders and textures that the effect uses. The engine compiles these shaders in advance.</summary>
    public override IEnumerable<RenderState> RenderStates =>
        base.RenderStates.Append(new(null, "severed")).Select(static state => state with { Texture = App.Current.Shared<CapturedImages>().Layers });

    /// <summary>Draws the stroke with the mask. Draws nothing once the effect has ended.</summary>
    public override void Draw(Batch batch)
    {
        float age = (float)(Time.Now - began) / life;
        if (age >= 1) return;
        Vector2 direction = Object.Right, mask = MaskAt(age, direction);
        Values.Set("way", new Vector4(center, direction.X, direction.Y));
        Values.Set("shown", shown);
        Values.Set("face", new Vector4(face.Center, mask.X, mask.Y));
        Values.Set("grown", MaskScale);
        Values.Set("size", size);
        Values.Set("own", page);
        Values.Set("age", age);
        Values.Set("ground", Ground);
        var state = GetRenderState(App.Current.Shared<CapturedImages>().Layers);
        batch.Use(state);
        DrawStroke(batch, direction);
        batch.Use(state with { Shader = "severed" });
        batch.Quad(TextureRegion.Whole with { Page = page }, new Rect(mask.X, mask.Y, 0, 0).Inflate(.75f * MaskScale * FaceSize));
    }

    float FaceSize => Math.Max(face.Width, face.Height);

    // How much a small mask is enlarged, so that it isn't lost in the stroke.
    float MaskScale => Math.Clamp(2 * size / Math.Max(FaceSize, .1f), 1, 1.4f);

    void DrawStroke(Batch batch, Vector2 direction)
    {
        var frame = new Matrix3x2(direction.X, direction.Y, -direction.Y, direction.X, center.X, center.Y);
        float below = Below(direction), behind = .75f * Around;
        batch.Quad(TextureRegion.Whole with { Page = page }, frame, new(-behind, direction.X > 0 ? -below : -Around),
            new(Ahead, direction.X > 0 ? Around : below));
    }

    float Ground => ground.Active ? ground.Position2D.Y : float.MinValue;

    // Returns how far the stroke reaches on its lower side. Whatever would lie inside the ground isn't drawn.
    float Below(Vector2 direction)
    {
        const float floor = .5f; // visible depth of the ground, in units
        float deepest = center.Y - Ground + floor + Math.Max(direction.Y * Ahead, -direction.Y * Around);
        return Math.Min(Around, deepest / Math.Max(Math.Abs(direction.X), .1f));
    }

    // Returns where the mask is: it moves into the wettest part of the stroke and stays there, above the ground.
    Vector2 MaskAt(float age, Vector2 direction)
    {
        var root = center + direction * (Vector2.Dot(shown.Center - center, direction) - .1f * size);
        root.Y = Math.Max(root.Y - .3f * size, Ground + 1.1f * size);
        return Vector2.Lerp(face.Center, root, Noise.SmoothStep(.05f, .25f, age));
    }

    /// <summary>Captured images of the last six characters who died, each on two layers of a texture.</summary>
    sealed class CapturedImages
    {
        const int MaxImages = 12, Pixels = 320;

        int last;

        /// <summary>
        /// The texture with the captured images. Each character has two of its layers, one for the body and one for the mask.
        /// Created at the first use.
        /// </summary>
        public Texture Layers => field ??= App.Current.Platform.Renderer.CreateTarget(Pixels, Pixels, MaxImages);

        /// <summary>Reserves the two layers with the oldest images for those of the next character, and returns the index of the first.</summary>
        public int TakeOldestLayers() => last = (last + 2) % MaxImages;
    }
}
