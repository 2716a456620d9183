namespace Vorlane.Engine;

// The part of Particles that defines how the particles move and look.
public sealed partial class Particles
{
    /// <summary>Images for the particles. Each particle shows a random one of them. If empty, particles are plain squares.</summary>
    [Authored(Main = true)] public ImageAsset[] Pictures = [];

    /// <summary>Index of the image in Pictures that all particles show, or -1 for a random one each. Overwritten if InTurn is true.</summary>
    [Authored] public int Choice = -1;

    /// <summary>If true, all particles show the same image, and each start of the effect shows another one.</summary>
    [Authored] public bool InTurn;

    /// <summary>Lifetime of a particle in seconds.</summary>
    [Authored] public RandomRange Life = new(1);

    /// <summary>Shape in which particles appear.</summary>
    [Authored] public EmissionShape From;

    /// <summary>
    /// Length of the line, or radius of the circle or ring, in which particles appear. In world units, multiplied by the object's
    /// scale.
    /// </summary>
    [Authored] public float Reach = 1;

    /// <summary>
    /// Direction in which particles start, in degrees relative to the object: 0 is right, 90 up. A circle or ring emits them on
    /// this side.
    /// </summary>
    [Authored] public float Angle;

    /// <summary>Greatest random deviation from Angle to either side, in degrees. 180 for all directions.</summary>
    [Authored] public float Spread = 180;

    /// <summary>Speed at the start, in world units per second. It is multiplied by the object's scale.</summary>
    [Authored] public RandomRange Speed = new(0);

    /// <summary>Downward acceleration in world units per second squared. Negative values make particles rise.</summary>
    [Authored] public float Gravity;

    /// <summary>How strongly the air slows particles, 0 for not at all. At 1, about a third of the speed is left after a second.</summary>
    [Authored] public float Drag;

    /// <summary>How far particles swing from side to side: the distance in world units from the middle to either end.</summary>
    [Authored] public float Sway;

    /// <summary>Number of side-to-side swings per second, see Sway.</summary>
    [Authored] public float SwayPace = .5f;

    /// <summary>Width of the image in world units. It is multiplied by the object's scale.</summary>
    [Authored] public RandomRange Size = new(1);

    /// <summary>Factor for the size over the lifetime, which runs from 0 to 1.</summary>
    [Authored] public Curve? Growth;

    /// <summary>Factor for the opacity over the lifetime, which runs from 0 to 1. Null: the opacity stays the same.</summary>
    [Authored] public Curve? Fade;

    /// <summary>Colours that a particle passes through in its lifetime, multiplied with the tint.</summary>
    [Authored] public Color[] Colors = [];

    /// <summary>Rotation at the start, in degrees, relative to the object.</summary>
    [Authored] public RandomRange Turn = new(0);

    /// <summary>Speed of rotation in degrees per second.</summary>
    [Authored] public RandomRange Spin = new(0);

    /// <summary>Additional rotation in degrees over the lifetime, which runs from 0 to 1.</summary>
    [Authored] public Curve? Twist;

    /// <summary>Number of times per second that a particle flips about its long axis, as petals and scraps of paper do.</summary>
    [Authored] public RandomRange Tumble = new(0);

    /// <summary>
    /// Makes fast particles longer, like a brush stroke: their speed, multiplied by this value, is added to their length. Such
    /// particles always point forward.
    /// </summary>
    [Authored] public float Stretch;

    /// <summary>Whether particles move with the object, instead of staying in the world where they appeared.</summary>
    [Authored] public bool Attached;

    // The properties that are random for each particle. Each has its own number, so that they don't depend on each other.
    enum RandomProperty : uint { Life, Angle, Speed, Along, Out, Size, Turn, Spin, Image, Sway, Tumble }

    /// <summary>World area that contains all living particles, with some room around them.</summary>
    public override Rect Bounds
    {
        get
        {
            if (living.Count == 0) return Rect.Around(Object.Position2D, Vector2.Zero);
            Vector2 low = Object.Position2D, high = low;
            for (int i = 0; i < living.Count && !Attached; i++)
            {
                var position = living[i].Frame.Translation;
                (low, high) = (Vector2.Min(low, position), Vector2.Max(high, position));
            }
            var (distance, fall) = Course(Life.High);
            float reach = (Reach + Math.Abs(Speed.High) * distance + Size.High) * Vector2.Abs(Object.Scale).Length();
            return Rect.FromCorners(low, high).Inflate(reach + Math.Abs(Gravity) * fall + Sway * 2);
        }
    }

    /// <summary>Draws all living particles as they are at the effect's present time.</summary>
    public override void Draw(Batch batch)
    {
        if (living.Count == 0) return;
        var atlas = App.Current.Graphics.Atlas;
        batch.Use(GetRenderState(atlas.Texture));
        var world = Object.World;
        for (int i = 0; i < living.Count; i++)
        {
            ref readonly var particle = ref living[i];
            float age = (float)time - particle.EmittedAt, part = age / Chosen(particle, RandomProperty.Life, Life);
            if (part >= 1) continue;
            var shape = (atlas.White, 1f);
            if (Pictures.Length > 0)
            {
                int choice = Choice >= 0 ? Choice % Pictures.Length
                    : (int)(particle.RandomValue((uint)RandomProperty.Image) * .9999f * Pictures.Length);
                var painted = Pictures[choice].Image;
                shape = (painted.Region, painted.Size.Y / painted.Size.X); // read only now: loading one image may remove another from the atlas
            }
            Draw(batch, particle, Attached ? world : particle.Frame, age, part, shape);
        }
    }

    // Returns the particle's random value from a range.
    static float Chosen(in Particle particle, RandomProperty property, RandomRange range) =>
        range.Low == range.High ? range.Low : range.At(particle.RandomValue((uint)property));

    void Draw(Batch batch, in Particle particle, in Matrix3x2 frame, float age, float part, (TextureRegion Region, float Height) shape)
    {
        var (position, velocity) = Motion(particle, frame, age);
        float area = frame.GetDeterminant(); // below 0: mirrored
        float width = Chosen(particle, RandomProperty.Size, Size) * MathF.Sqrt(MathF.Abs(area)) * (Growth?.At(part) ?? 1) / 2,
            height = width * shape.Height * MathF.Sign(area);
        Vector2 along;
        if (Stretch > 0 && velocity.LengthSquared() > 1e-6f)
        {
            float speed = velocity.Length();
            along = velocity / speed;
            width += speed * Stretch / 2;
        }
        else
        {
            float turned = Chosen(particle, RandomProperty.Turn, Turn) + Chosen(particle, RandomProperty.Spin, Spin) * age + (Twist?.At(part) ?? 0);
            var (sin, cos) = MathF.SinCos(turned * Degree);
            along = Vector2.Normalize(Vector2.TransformNormal(new(cos, sin), frame));
        }
        if (Tumble.High > 0)
        {
            float turns = Chosen(particle, RandomProperty.Tumble, Tumble) * age + particle.RandomValue((uint)RandomProperty.Sway);
            height *= MathF.Cos(turns * MathF.Tau);
        }
        var across = new Vector2(-along.Y, along.X) * height;
        batch.Tint = ColorAt(part);
        batch.Quad(shape.Region, new(along.X * width, along.Y * width, across.X, across.Y, position.X, position.Y), -Vector2.One, Vector2.One);
    }

    const float Degree = MathF.PI / 180;

    Color ColorAt(float part)
    {
        var color = Tint;
        if (Colors.Length > 0)
        {
            float position = part * (Colors.Length - 1);
            color *= Color.Lerp(Colors[(int)position], Colors[Math.Min((int)position + 1, Colors.Length - 1)], position - (int)position);
        }
        return Fade is null ? color : color.WithAlpha(color.A * Fade.At(part));
    }

    // Returns position and velocity at an age in seconds. Drag and gravity have an exact solution, so no steps are needed.
    (Vector2 Place, Vector2 Velocity) Motion(in Particle particle, in Matrix3x2 frame, float age)
    {
        var (start, direction) = Birth(particle);
        var velocity = Vector2.TransformNormal(direction * Chosen(particle, RandomProperty.Speed, Speed), frame);
        var pull = new Vector2(0, -Gravity);
        var (distance, fall) = Course(age);
        var position = Vector2.Transform(start, frame) + velocity * distance + pull * fall;
        if (Sway > 0)
        {
            float phase = particle.RandomValue((uint)RandomProperty.Sway);
            position.X += Sway * (MathF.Sin((age * SwayPace + phase) * MathF.Tau) - MathF.Sin(phase * MathF.Tau));
        }
        return (position, velocity * (1 - Drag * distance) + pull * distance);
    }

    // Returns how far a start speed of 1 and an acceleration of 1 have moved a particle at an age in seconds.
    (float Way, float Fall) Course(float age)
    {
        if (Drag <= 0) return (age, age * age / 2);
        float distance = (1 - MathF.Exp(-Drag * age)) / Drag;
        return (distance, (age - distance) / Drag);
    }

    // Returns where a particle starts and in which direction, in the object's space.
    (Vector2 Start, Vector2 Direction) Birth(in Particle particle)
    {
        float angle = Angle + Spread * (2 * particle.RandomValue((uint)RandomProperty.Angle) - 1);
        if (From == EmissionShape.Line) return (new(Reach * (particle.RandomValue((uint)RandomProperty.Along) - .5f), 0), Direction(angle));
        if (From == EmissionShape.Point) return (Vector2.Zero, Direction(angle));
        float distance = From == EmissionShape.Ring ? 1 : MathF.Sqrt(particle.RandomValue((uint)RandomProperty.Out));
        return (Direction(angle) * distance * Reach, Direction(angle));
    }

    static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Degree);
        return new(cos, sin);
    }
}
