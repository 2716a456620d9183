namespace Vorlane;

/// Paints what stands still, in the colours of a place.
sealed class Easel
{
    readonly Values colours = new(), settings = new(), mist = new();
    readonly Color thingTint, air;
    readonly float pale;
    readonly bool isFar;
    bool losesFeet;

    /// There is no ground before the distance that would hide its feet.
    public bool HasNoGround { get; init; }

    /// air: the tone that lies before everything painted here, as far as pale says. Of what is far away it also takes the strokes.
    public Easel(Mood mood, int seed, Color air, float pale, bool isFar)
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

    public Easel(Mood mood, int seed) : this(mood, seed, mood.paper, 0, isFar: false) { }

    public Values Colours => colours;
    static Batch Batch => App.Current.Stage.Batch;

    /// Chooses the shader for what follows. Settings that are not named keep what the shader's text says.
    public void Take(string shader, params ReadOnlySpan<(string Name, float Value)> chosen) => Take(shader, null, chosen);

    /// A shader that also looks at a picture.
    public void Take(string shader, Texture? picture, params ReadOnlySpan<(string Name, float Value)> chosen)
    {
        Batch.Flush();
        settings.Clear();
        foreach (var (name, value) in chosen) settings.Set(name, value);
        Batch.Reset();
        Batch.Use(new Look(picture, shader, Shared: colours, Own: settings));
    }

    /// One more setting of the shader that was taken last.
    public void Tell(string name, Vector4 value) => settings.Set(name, value);

    /// Paper for a shape that stands on its foot, or hangs from it when its height is negative.
    /// The shader gets places counted from the middle of the foot, in units, and four numbers about the shape.
    public void Fill(Vector2 foot, float side, float height, Vector4 numbers) =>
        Fill(new Area(foot.X - side, Math.Min(foot.Y, foot.Y + height), side * 2, Math.Abs(height)),
            new(-side, height < 0 ? -height : 0), new(side, height < 0 ? 0 : height), numbers);

    /// uv runs from low to high, from the lower left corner to the upper right one.
    public void Fill(in Area area, Vector2 low, Vector2 high, Vector4 numbers = default) => Batch.Quad(
        new Vertex(area.Low, low, numbers), new Vertex(new(area.High.X, area.Y), new(high.X, low.Y), numbers),
        new Vertex(area.High, high, numbers), new Vertex(new(area.X, area.High.Y), new(low.X, high.Y), numbers));

    /// The size at which a picture rises to this height above its foot.
    public static float SizeFor(Picture picture, float height)
    {
        var painted = picture.Painted;
        return height / (painted.Size.Y - painted.Foot.Y);
    }

    /// A painted thing on its foot. turn: degrees, counter-clockwise.
    public void Stand(Picture picture, Vector2 place, float size = 1, float turn = 0, bool mirrored = false)
    {
        Batch.Tint = thingTint;
        Batch.Fill = air.WithAlpha(pale);
        var texture = picture.Painted.Texture;
        // the plain shader takes a quarter of the time
        Batch.Use(isFar || losesFeet ? new Look(texture, "standing", Shared: colours, Own: mist) : new Look(texture));
        picture.Painted.Draw(Batch, Frame(size, turn, mirrored) * Matrix3x2.CreateTranslation(place));
    }

    /// Of a thing whose foot lies at 0.
    public static Matrix3x2 Frame(float size, float turn, bool mirrored) =>
        Matrix3x2.CreateScale(mirrored ? -size : size, size) * Matrix3x2.CreateRotation(turn * MathF.PI / 180);

    /// A painted thing in the rock below a floor. hollow: the room that it has there, see GroundPainter.
    public void Bury(Picture picture, in Area area, Vector4 hollow)
    {
        Take("buried", picture.Painted.Texture);
        Tell("hollow", hollow);
        picture.Painted.Draw(Batch, Matrix3x2.CreateTranslation(area.Low + picture.Painted.Foot));
    }

    /// Things that stand in the distance lose their feet in mist, since no ground is there to hide them:
    /// all below this height, and less and less above it.
    public void LoseFeetAt(float height, float over)
    {
        Batch.Flush();
        losesFeet = height > float.MinValue;
        mist.Set("lost", height);
        mist.Set("over", over);
    }
}
