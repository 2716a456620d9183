namespace Vorlane;

/// <summary>Draws rain, fog, embers and petals. Also holds the wind, which moves them and bends plants.</summary>
public sealed class Weather : Drawable
{
    // Particles that leave this box appear again on its other side. It is larger than any view.
    const float BoxWidth = 96, BoxHeight = 40;
    const int MaxDrops = 900, MaxEmbers = 290, MaxPetals = 200;

    /// <summary>Amounts, from 0 to 1.</summary>
    [Authored] readonly float fog, rain, embers, petals;

    /// <summary>Strength of the wind. Negative values blow to the left.</summary>
    [Authored] readonly float wind = -1;

    readonly SceneryParts parts = App.Current.Shared<SceneryParts>();
    readonly ImageAsset drop = new("props/drop"), petal = new("effects/petal-2"), ember = new("props/ember");

    readonly Vector4[] particles = new Vector4[MaxDrops]; // x and y in the box, nearness, phase
    Mood mood = new();
    Mist? mist;

    public Weather() => (SortingLayer, Order) = (SortingLayer.Of("BG"), -1);

    /// <summary>The wind at this moment. Its strength is 0 while developers have stopped the motion of plants.</summary>
    public Wind Wind => new(parts.PlantsMove ? wind : 0, (float)(Time.UnscaledNow % 10000));

    float Drift => parts.FogMoves ? Wind.Time * wind : 0;

    /// <summary>Places the raindrops, petals and embers at random.</summary>
    protected override void Wake()
    {
        var random = new RandomSource(13);
        for (int i = 0; i < particles.Length; i++)
            particles[i] = new(random.Unit * BoxWidth, random.Unit * BoxHeight, random.Range(.55f, 1.25f), random.Range(0, MathF.Tau));
        ExtraDrawable.BeforeFigures(Object, DrawBefore, order: 10);
    }

    /// <summary>Takes the colours of the scene's background.</summary>
    protected override void Start() => mood = App.Current.Find<Backdrop>()?.mood ?? mood;

    /// <summary>Releases the painted fog.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        mist?.Clear();
        mist = null;
    }

    /// <summary>Draws only the fog. Rain, petals and embers are drawn by a child object, in front of the characters.</summary>
    public override void Draw(Batch batch)
    {
        // Fog is drawn behind the ground, because it would turn the black of the ground grey.
        App.Current.Shared<RigLibrary>().Wind = new(Wind.At(batch.View.Center.X) * 1.4f, 0);
        if (fog <= 0 || !parts.Fog) return;
        mist ??= new(mood);
        mist.Draw(batch, Drift * .5f, fog * .9f);
    }

    void DrawBefore(Batch batch)
    {
        DrawFalling(batch, drop, (int)(rain * MaxDrops), new(wind * 9, -46), 0, 1, mood.ink.WithAlpha(.55f));
        DrawFalling(batch, petal, (int)(petals * MaxPetals), new(wind * 2.6f, -1.7f), 1.6f, .62f, Color.White);
        DrawFalling(batch, ember, (int)(embers * MaxEmbers), new(wind * 1.2f, 2.1f), 1.1f, 1, new(.75f, 2, 1.8f)); // rust: bright red means danger
    }

    // With a sway above 0, particles swing and tumble as they fall.
    void DrawFalling(Batch batch, ImageAsset image, int count, Vector2 speed, float sway, float size, Color tint)
    {
        if (count == 0) return;
        var painted = image.Image;
        batch.Use(new RenderState(painted.Texture));
        var view = batch.View;
        float time = Wind.Time, straight = MathF.Atan2(speed.X, -speed.Y);
        for (int i = 0; i < count; i++)
        {
            var (x, y, near, phase) = (particles[i].X, particles[i].Y, particles[i].Z, particles[i].W);
            x += speed.X * near * time + sway * MathF.Sin(time * near + phase) - view.X * near;
            y += speed.Y * near * time - view.Y * near;
            var position = view.Min + new Vector2(Wrap(x, BoxWidth), Wrap(y, BoxHeight)) - new Vector2(2);
            if (!view.Inflate(2).Contains(position)) continue;
            float angle = sway == 0 ? straight : MathF.Sin(time * 1.3f * near + phase) * 1.4f + phase;
            batch.Tint = sway == 0 ? tint.WithAlpha(tint.A * near * .8f) : tint;
            float tumble = sway == 0 ? 1 : .35f + .65f * MathF.Abs(MathF.Cos(time * 1.7f * near + phase * 3));
            batch.Quad(painted.Region,
                Matrix3x2.CreateScale(size * near, size * near * tumble) * Matrix3x2.CreateRotation(angle) * Matrix3x2.CreateTranslation(position),
                -painted.Pivot, painted.Size - painted.Pivot);
        }
    }

    static float Wrap(float value, float size) => value - MathF.Floor(value / size) * size;
}

/// <summary>Draws fog that drifts along the lower border of the view. It is painted only once.</summary>
sealed class Mist(Mood mood)
{
    // Size of a strip of fog, in world units.
    const float Length = 90, Height = 14;

    // How fast the fog passes when the camera moves: 0 not at all, 1 as fast as the characters.
    const float Nearness = .3f;

    readonly Color tone = mood.paper;
    readonly SceneryPainter painter = new(mood, 5);
    readonly RenderTexture canvas = new();

    /// <summary>Draws the fog. drift: how far the wind has moved it to the right, in world units. strength: its opacity, from 0 to 1.</summary>
    public void Draw(Batch batch, float drift, float strength)
    {
        if (canvas.Prepare(1024, 160)) Paint(batch);
        batch.Use(new RenderState(canvas.Texture));
        batch.Tint = tone.WithAlpha(strength);
        var view = batch.View;
        float start = drift - view.X * Nearness;
        for (float x = start - MathF.Floor(start / Length) * Length - Length; x < view.Width; x += Length)
            if (x + Length > 0) batch.Quad(TextureRegion.Whole, new Rect(view.X + x, view.Y, Length, Height));
    }

    void Paint(Batch batch)
    {
        using (batch.DrawInto(canvas.Texture!, new(0, 0, 1, 1), Color.Clear))
        {
            painter.UseShader("fog");
            painter.Fill(new Rect(0, 0, 1, 1), default, Vector2.One);
        }
    }

    /// <summary>Releases the painted fog. The next call of Draw paints it again.</summary>
    public void Clear() => canvas.Release();
}
