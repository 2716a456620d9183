namespace Vorlane.Engine;

/// How the particles move and look.
public sealed partial class Particles
{
    /// Each has one of these.
    [Authored(Main = true)] public Picture[] Pictures = [];

    /// Only this one of the pictures, counted from 0; -1: any.
    [Authored] public int Choice = -1;

    /// The next one each time it plays, whoever else plays them: no two that are seen at once are alike.
    [Authored] public bool InTurn;

    /// Seconds.
    [Authored] public Between Life = new(1);

    [Authored] public Birthplace From;
    [Authored] public float Reach = 1;

    /// The direction in which they set off, in degrees, and by how much it may differ to either side.
    [Authored] public float Angle;
    [Authored] public float Spread = 180;
    [Authored] public Between Speed = new(0);

    /// Downwards; below 0 they rise.
    [Authored] public float Gravity;

    /// The part of its speed that a particle would lose in a second.
    [Authored] public float Drag;

    /// How far it drifts from side to side, and how often a second.
    [Authored] public float Sway;
    [Authored] public float SwayPace = .5f;

    /// The width of the picture in world units, and its course over the life.
    [Authored] public Between Size = new(1);
    [Authored] public Curve? Growth;

    /// Opacity over the life, as a part of the tint's.
    [Authored] public Curve? Fade;

    /// Passed through in a life, as factors of the tint.
    [Authored] public Color[] Colors = [];

    /// Degrees at the start, and degrees a second.
    [Authored] public Between Turn = new(0);
    [Authored] public Between Spin = new(0);

    /// Degrees by which it is turned besides, over the life.
    [Authored] public Curve? Twist;

    /// How often a second it tumbles about its long axis, as petals and scraps of paper do.
    [Authored] public Between Tumble = new(0);

    /// By how many units it is drawn out along its motion for each unit of speed, like a stroke of the brush. The picture's right end leads.
    [Authored] public float Stretch;

    /// They move with the object, instead of staying in the world where they were born.
    [Authored] public bool Attached;

    /// What a particle's chances decide. Each has a number of its own.
    enum Ask : uint { Life, Angle, Speed, Along, Out, Size, Turn, Spin, Picture, Sway, Tumble }

    public override Area Bounds
    {
        get
        {
            if (living.Count == 0) return Area.Around(Object.Position2D, Vector2.Zero);
            Vector2 low = Object.Position2D, high = low;
            for (int i = 0; i < living.Count && !Attached; i++)
            {
                var place = living[i].Frame.Translation;
                (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
            }
            var (way, fall) = Course(Life.High);
            float reach = (Reach + Math.Abs(Speed.High) * way + Size.High) * Vector2.Abs(Object.Scale).Length();
            return Area.Between(low, high).Grow(reach + Math.Abs(Gravity) * fall + Sway * 2);
        }
    }

    public override void Draw(Batch batch)
    {
        if (living.Count == 0) return;
        var pictures = App.Current.Stage.Pictures;
        batch.Use(LookOf(pictures.Texture));
        var world = Object.World;
        for (int i = 0; i < living.Count; i++)
        {
            ref readonly var particle = ref living[i];
            float age = (float)time - particle.Born, part = age / Chosen(particle, Ask.Life, Life);
            if (part >= 1) continue;
            var shape = (pictures.Plain, 1f);
            if (Pictures.Length > 0)
            {
                int choice = Choice >= 0 ? Choice % Pictures.Length : (int)(particle.Chance((uint)Ask.Picture) * .9999f * Pictures.Length);
                var painted = Pictures[choice].Painted;
                shape = (painted.Region, painted.Size.Y / painted.Size.X); // not asked for before: reading one may push out another
            }
            Draw(batch, particle, Attached ? world : particle.Frame, age, part, shape);
        }
    }

    static float Chosen(in Particle particle, Ask ask, Between range) =>
        range.Low == range.High ? range.Low : range.At(particle.Chance((uint)ask));

    void Draw(Batch batch, in Particle particle, in Matrix3x2 frame, float age, float part, (Region Region, float Height) shape)
    {
        var (place, velocity) = Motion(particle, frame, age);
        float area = frame.GetDeterminant(); // below 0: mirrored
        float width = Chosen(particle, Ask.Size, Size) * MathF.Sqrt(MathF.Abs(area)) * (Growth?.At(part) ?? 1) / 2,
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
            float turned = Chosen(particle, Ask.Turn, Turn) + Chosen(particle, Ask.Spin, Spin) * age + (Twist?.At(part) ?? 0);
            var (sin, cos) = MathF.SinCos(turned * Degree);
            along = Vector2.Normalize(Vector2.TransformNormal(new(cos, sin), frame));
        }
        if (Tumble.High > 0) height *= MathF.Cos((Chosen(particle, Ask.Tumble, Tumble) * age + particle.Chance((uint)Ask.Sway)) * MathF.Tau);
        var across = new Vector2(-along.Y, along.X) * height;
        batch.Tint = ColorAt(part);
        batch.Quad(shape.Region, new(along.X * width, along.Y * width, across.X, across.Y, place.X, place.Y), -Vector2.One, Vector2.One);
    }

    const float Degree = MathF.PI / 180;

    Color ColorAt(float part)
    {
        var color = Tint;
        if (Colors.Length > 0)
        {
            float at = part * (Colors.Length - 1);
            color *= Color.Lerp(Colors[(int)at], Colors[Math.Min((int)at + 1, Colors.Length - 1)], at - (int)at);
        }
        return Fade is null ? color : color.WithAlpha(color.A * Fade.At(part));
    }

    /// Where it has come to, from its birth on: drag and gravity have an exact answer for every age.
    (Vector2 Place, Vector2 Velocity) Motion(in Particle particle, in Matrix3x2 frame, float age)
    {
        var (start, direction) = Birth(particle);
        var velocity = Vector2.TransformNormal(direction * Chosen(particle, Ask.Speed, Speed), frame);
        var pull = new Vector2(0, -Gravity);
        var (way, fall) = Course(age);
        var place = Vector2.Transform(start, frame) + velocity * way + pull * fall;
        if (Sway > 0)
        {
            float phase = particle.Chance((uint)Ask.Sway);
            place.X += Sway * (MathF.Sin((age * SwayPace + phase) * MathF.Tau) - MathF.Sin(phase * MathF.Tau));
        }
        return (place, velocity * (1 - Drag * way) + pull * way);
    }

    /// How far a speed of 1 and a pull of 1 have carried a particle at that age.
    (float Way, float Fall) Course(float age)
    {
        if (Drag <= 0) return (age, age * age / 2);
        float way = (1 - MathF.Exp(-Drag * age)) / Drag;
        return (way, (age - way) / Drag);
    }

    (Vector2 Start, Vector2 Direction) Birth(in Particle particle)
    {
        float angle = Angle + Spread * (2 * particle.Chance((uint)Ask.Angle) - 1);
        if (From == Birthplace.Line) return (new(Reach * (particle.Chance((uint)Ask.Along) - .5f), 0), Direction(angle));
        if (From == Birthplace.Point) return (Vector2.Zero, Direction(angle));
        float distance = From == Birthplace.Ring ? 1 : MathF.Sqrt(particle.Chance((uint)Ask.Out));
        return (Direction(angle) * distance * Reach, Direction(angle));
    }

    static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Degree);
        return new(cos, sin);
    }
}
