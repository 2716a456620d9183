namespace Vorlane.Engine;

/// A file of content/figures/.
public sealed class FigureFile(string key) : Asset(key)
{
    public override string Folder => "figures";
}

/// A figure made of joints, brush strokes and soft parts. An animator on the same object moves it, or the tracks that it has itself, or both.
[ExecutionOrder(Animate = 1)]
public sealed partial class Figure : Drawable, IChecksItself
{
    [Authored(Main = true)] public FigureFile File = null!;

    /// The next ones look as these files say, in turn, or those who stand face to face would be mirror images.
    [Authored] public FigureFile[] Kin = [];

    /// What it plays until told otherwise.
    [Authored] public string Motion = "";

    /// Shows the parts that stand there "when" it has these looks.
    [Authored] public string Look = "";

    /// How far below its place it is drawn: the line of the ground is as thick as a brush, and whoever walks has his feet in it.
    [Authored] public float Sink;

    /// How broad its border of bare paper is in dark places; wider on the side that the light comes from.
    [Authored] public float Border = .024f;

    /// How broad the rim is that parts it on all sides from what lies behind: it has the tone of the sky there, so that only dark things show it.
    [Authored] public float Halo;

    /// How much of the sky's light it has: a little less, so that pale ground doesn't show it.
    const float RimLight = .88f;

    /// A line between it and its halo, which is bare paper as long as this has a width.
    public (Color Colour, float Width) Rim;

    /// How broad the rim of paper is round whoever is struck.
    const float StruckRim = .07f;

    /// How far the air tones whatever is light on it, from 0 to 1. Black and red stay as they are.
    [Authored] public float Wash;

    /// A page has no sky from which mist would have to part it.
    public bool IsOnPage { get; init; }

    [Authored] public float Speed = 1;

    Rig rig = null!;
    Pose pose = null!;
    Matrix3x2[] frames = [];
    float[] alphas = [], torn = [], rims = []; // one for each part
    SoftParts? soft;
    float owed;
    bool isStale, isImage;
    Predicate<Part>? isFace; // kept, since it is asked in every frame
    Color air; // of the sky behind it

    /// When it is hit this colour covers it within a rim of paper, and runs off in streaks as it becomes transparent. An image is that colour.
    public Color Fill { get; set; } = Color.Clear;

    bool IsStruck => Fill.A > 0 && !isImage;

    /// How strongly a wave bends it, from 0 to 1, and which way that runs, in degrees.
    public float NoisePower { get; set; }
    public float NoiseRotation { get; set; }

    /// The speed of the air that something drags through it, in world units a second: robe and sash follow.
    public Vector2 Gust { get; set; }

    protected override void Wake()
    {
        var all = App.Current.Shared<Rigs>();
        if (Kin.Length > 0 && all.TurnOf(File.Key, Kin.Length + 1) is > 0 and var turn) File = Kin[turn - 1];
        rig = all.Find(File.Key) ?? new Rig(File.Key, new([], [], []));
        int joints = rig.Skeleton.Count;
        (stack, pose, before, frames) = (new(joints), new(joints), new(joints), new Matrix3x2[joints]);
        alphas = new float[rig.Parts.Count];
        Array.Fill(alphas, 1);
        (torn, rims) = (new float[rig.Parts.Count], new float[rig.Parts.Count]);
        (heat, heatAimed) = (new float[rig.Parts.Count], new float[rig.Parts.Count]);
        // without dice: whoever plays without a screen draws none for it
        if (!App.Current.Platform.Renderer.IsBlind) soft = new SoftParts(rig, CreationIndex * 7.31f % 50);
        isStale = true;
        if (Motion.Length > 0) Play(Motion);
        PlayTracks(0); // in pose from the first moment on
        if (soft is not null) ExpectLooks();
    }

    /// It may be struck, threatened or gone from one picture to the next.
    void ExpectLooks()
    {
        var (shaders, pictures, canvas) = (App.Current.Stage.Shaders, App.Current.Stage.Pictures.Texture, App.Current.Shared<Rigs>().Canvas);
        foreach (string shader in (ReadOnlySpan<string>)["effects", "struck", "washed", "torn", "gash", "rim", IsLarge ? "heated-giant" : "heated"])
            shaders.Expect(new Look(pictures, shader));
        shaders.Expect(new Look(pictures, "halo", Blend.Lighten));
        shaders.Expect(new Look(canvas, "effects"));
        shaders.Expect(new Look(canvas));
    }

    public IEnumerable<string> Faults() => Motion.Length > 0 ? FaultsOf([Motion]) : [];

    /// Names those of these motions that it does not have.
    internal IEnumerable<string> FaultsOf(IEnumerable<string> motions) =>
        File is not null && App.Current.Shared<Rigs>().Find(File.Key)?.Motions.Keys is { } known
            ? motions.Except(known).Select(motion => $"the figure '{File.Key}' has no motion '{motion}'{Problems.Hint(motion, known)}") : [];

    /// Stands as another figure of the same kind does now. Unless it moves on from there, it is an image and moves no more.
    public void StandLike(Figure other, bool movesOn = false)
    {
        (isImage, isStale) = (!movesOn, false);
        if (movesOn) opened = other.opened;
        (Object.Position, Object.Rotation, Object.Scale) = (other.Object.Position, other.Object.Rotation, other.Object.Scale);
        other.Solve();
        pose.CopyFrom(other.pose);
        other.frames.CopyTo(frames, 0);
        other.alphas.CopyTo(alphas, 0);
        other.torn.CopyTo(torn, 0);
        for (int i = 0; i < soft?.Chains.Length; i++) soft.Chains[i].HangLike(other.soft!.Chains[i]);
    }

    protected override void Animate()
    {
        if (isImage) return;
        float seconds = Time.Delta * Speed;
        TakeHeat();
        PlayTracks(seconds);
        isStale = true;
        owed += seconds;
        var all = App.Current.Shared<Rigs>();
        if (soft is null || all.HalfRate && (Time.Frame + CreationIndex) % 2 == 0) return;
        Solve();
        soft.Update(owed, pose, frames, ToWorld, all.Wind + Gust);
        owed = 0;
        LookRound(all);
    }

    /// Whoever fell while his weapon was red comes back with a cold one, and unhurt.
    protected override void OnDisabled()
    {
        opened = [];
        Array.Clear(heat);
        Array.Clear(heatAimed);
        App.Current.Shared<Rigs>().Crowd.Remove(this);
    }

    /// Works out the joints, if somebody is to see them.
    void Solve()
    {
        if (!isStale) return;
        isStale = false;
        SamplePose();
        rig.Skeleton.Solve(pose, frames);
        HoldPinned();
        if (NoisePower > 0) Ripple();
    }

    void Ripple()
    {
        const float wavesPerUnit = 1.6f, wavesPerSecond = 5, height = .3f;
        var (sin, cos) = MathF.SinCos(NoiseRotation * Angles.Degree);
        var aside = new Vector2(-sin, cos) * NoisePower * height / rig.Unit;
        for (int i = 0; i < frames.Length; i++)
        {
            float along = (frames[i].M31 * cos + frames[i].M32 * sin) * rig.Unit;
            frames[i].Translation += aside * MathF.Sin(MathF.Tau * (along / wavesPerUnit - (float)(Time.Now * wavesPerSecond % 1)));
        }
    }

    Matrix3x2 ToWorld => Matrix3x2.CreateScale(rig.FacesLeft ? -rig.Unit : rig.Unit, rig.Unit) * Object.World;
    Matrix3x2 ToPicture => ToWorld * Matrix3x2.CreateTranslation(0, -Sink);
    FigureShape Shape => new(ToPicture, frames, soft!.Chains);

    // ---- parts and joints

    /// It need not be awake.
    public bool Has(string part) => App.Current.Shared<Rigs>().Find(File.Key)?.PartCalled(part) >= 0;

    /// 0 hides the part, 1 shows it again.
    public void SetAlpha(string part, float alpha) => Set(alphas, part, alpha);

    /// Cracks open on the part, the wider the higher the amount, up to 1. It still hides what is behind it.
    public void Tear(string part, float amount) => Set(torn, part, amount);

    /// A rim of paper, as broad as this in world units. It runs round all parts that have one, as if they were a single shape.
    public void SetRim(string part, float width) => Set(rims, part, width);

    void Set(float[] values, string part, float value)
    {
        int index = rig.PartCalled(part);
        if (index >= 0) values[index] = value;
        else App.Current.Journal.Warn($"Figure '{rig.Key}' has no part '{part}'.");
    }

    /// -1 where there is no such joint.
    public int Joint(string name) => rig.Skeleton.Find(name);

    /// Where a joint is in the world, and how far it is turned there, in degrees.
    public (Vector2 Place, float Turn) JointPlace(int joint)
    {
        Solve();
        var frame = frames[joint] * ToWorld;
        float turn = Angles.Of(frames[joint]) / Angles.Degree;
        return (frame.Translation, Object.Rotation + (ToWorld.GetDeterminant() < 0 ? -turn : turn));
    }

    /// It fills much of the picture.
    public bool IsLarge => Bounds.Height >= 16;

    /// What it covers in the world.
    public Area Area => soft is null ? Bounds : Settle().AreaOf(rig);

    /// The same without what this pose or look hides, and without mist.
    public Area SeenArea => soft is null ? Bounds : AreaOf(Settle(), static part => !part.Head.IsMist) ?? Area;

    /// What its head covers of that, with all that is worn on it: hair, horns or a hat. Whoever has none is nothing but one.
    public Area? HeadArea => soft is null ? null : Joint("head") >= 0 ? FaceOf(Settle()) : AreaOf(Settle(), static part => part is PaintedPart);

    /// The same for all of the next seconds. It has moved on by them then.
    public Area SeenWithin(float seconds)
    {
        const float step = 1 / 30f;
        var seen = SeenArea;
        for (; seconds > 0 && soft is not null; seconds -= step)
        {
            PlayTracks(step);
            isStale = true;
            Solve();
            soft.Update(step, pose, frames, ToWorld, App.Current.Shared<Rigs>().Wind);
            seen = seen.With(SeenArea);
        }
        return seen;
    }

    /// What of that is its mask, if it has one: on its head nothing lies over that but what comes and goes, like a red eye.
    public Area MaskArea
    {
        get
        {
            int last = rig.Parts.Count - 1;
            while (last >= 0 && !(IsFace(rig.Parts[last]) && rig.Parts[last].Head is { When: 0, Unless: 0 })) last--;
            return soft is null || last < 0 ? default : Settle().AreaOf(rig.Parts[last]);
        }
    }

    /// Its shape in this moment, also before anybody has drawn it.
    FigureShape Settle()
    {
        App.Current.Shared<Rigs>().LoadPictures(rig);
        Solve();
        return Shape;
    }

    /// What the part covers in the world; nothing while it is not seen.
    public Area? AreaOf(string part)
    {
        int index = rig.PartCalled(part);
        return soft is null || index < 0 || !IsShown(index, Shown) ? null : Settle().AreaOf(rig.Parts[index]);
    }

    /// Adds what each foot covers in the world that stands on the ground.
    public void AddFeet(List<Area> feet)
    {
        var shape = Settle();
        for (int i = 0; i < rig.Parts.Count; i++)
            if (rig.Parts[i] is PaintedPart { IsGrounded: true } && IsShown(i, Shown)) feet.Add(shape.AreaOf(rig.Parts[i]));
    }

    ulong Shown => pose.Shows | rig.BitOf(Look);

    bool IsShown(int index, ulong shown)
    {
        var head = rig.Parts[index].Head;
        return (head.When == 0 || (shown & head.When) != 0) && (shown & head.Unless) == 0 && alphas[index] > 0;
    }

    // ---- drawing

    public override Area Bounds => Area.Around(Object.World, new(-rig.Reach * rig.Unit), new(2 * rig.Reach * rig.Unit));

    public override void Draw(Batch batch)
    {
        if (soft is null || rig.Parts.Count == 0) return;
        var all = App.Current.Shared<Rigs>();
        if (rig.Parts[0].Picture is null) all.LoadPictures(rig);
        air = all.AirAt(Bounds.Middle.Y, batch.View);
        var look = LookOf(App.Current.Stage.Pictures.Texture);
        if (Tint.A * batch.Opacity == 1 && look.IsLike(new Look(look.Texture))) DrawWhole(batch, Tint, all.Border);
        else DrawAsOnePicture(batch, all);
    }

    /// Painted aside first: else a fading figure would show her legs through the robe.
    void DrawAsOnePicture(Batch batch, Rigs all)
    {
        const float room = .7f; // for ink that runs out of it
        var area = Shape.AreaOf(rig).Grow(room);
        var canvas = all.Canvas;
        // No finer than the screen shows it, so that it takes up only a corner of the canvas.
        float pixelsPerUnit = Math.Min(canvas.Width / Math.Max(area.Width, area.Height), 1.2f * batch.Renderer.Width / batch.View.Width);
        var view = new Area(area.X, area.Y, canvas.Width / pixelsPerUnit, canvas.Height / pixelsPerUnit);
        using (batch.Aside(canvas, view, Color.Clear)) DrawWhole(batch, Color.White, all.Border);
        batch.Use(LookOf(canvas));
        (batch.Tint, batch.Fill) = (Tint, Color.Clear);
        batch.Quad(new Region(0, 1 - area.Height / view.Height, area.Width / view.Width, 1), area);
    }

    /// Painted into two pages of a target, which it fills, as it is in this moment, flooded with ink and without a border: all of it, and its face.
    /// Answers which part of the world they show, and where the face is.
    public (Area Shown, Area Face) PaintStruck(Batch batch, Texture target, int page)
    {
        var shape = Settle();
        var area = shape.AreaOf(rig);
        for (int i = 0; i < 2; i++)
            using (batch.Aside(target, area, Color.Clear, page + i))
                DrawParts(batch, Color.White, Color.Ink, grow: 0, ToPicture, i == 0 ? Share.Solid : Share.Face, "struck");
        return (area, FaceOf(shape) ?? area);
    }

    Area? FaceOf(FigureShape shape) => AreaOf(shape, isFace ??= IsFace);

    /// What those of its parts cover that count and are seen.
    Area? AreaOf(FigureShape shape, Predicate<Part> counts)
    {
        Area? all = null;
        ulong shown = Shown;
        for (int i = 0; i < rig.Parts.Count; i++)
        {
            if (!counts(rig.Parts[i]) || !IsShown(i, shown)) continue;
            var area = shape.AreaOf(rig.Parts[i]);
            all = all?.With(area) ?? area;
        }
        return all;
    }

    /// Whoever is nothing but a head has it on his first joint.
    bool IsFace(Part part) => part is PaintedPart painted && painted.Joint == Math.Max(0, Joint("head"));

    /// What of it is drawn at once: the mist that hangs behind it, or all else, or of that only the face.
    enum Share { Mist, Solid, Face }

    bool IsIn(Share share, Part part) => part.Head.IsMist == (share == Share.Mist) && (share != Share.Face || IsFace(part));

    void DrawWhole(Batch batch, Color tint, Color border)
    {
        if (!IsOnPage) DrawParts(batch, tint, air, grow: 0, ToPicture, Share.Mist); // behind his border
        float broad = Math.Min(batch.View.Width / Camera.UsualWidth, 1) / rig.Unit; // seen large, she would look cut out by a broad rim
        if (IsStruck && Halo < StruckRim) DrawParts(batch, tint, Color.Paper, grow: StruckRim * broad, ToPicture);
        else if (Halo > 0)
        {
            var (colour, width) = Rim;
            DrawParts(batch, tint, width > 0 ? Color.Paper : Gap, grow: (Halo + Broader * parted) * broad + width / rig.Unit, ToPicture);
            if (width > 0) DrawParts(batch, tint, colour, grow: width / rig.Unit, ToPicture);
        }
        else if (border.A > 0 && Border > 0)
        {
            float thin = Border / rig.Unit; // as thin on a giant as on her, and only towards the light
            DrawParts(batch, tint.WithAlpha(border.A), border.WithAlpha(1), grow: thin * .45f,
                Matrix3x2.CreateTranslation(thin * .7f, thin * .9f) * ToPicture);
        }
        var (shader, tone, fill) = IsStruck ? ("struck", tint * Light, Fill)
            : Wash > 0 ? ("washed", tint, Light.WithAlpha(1 - Palest * pale))
            : ("sprite", tint, Fill);
        DrawParts(batch, tone, fill, grow: 0, ToPicture, Share.Solid, shader);
    }

    /// What parts it from dark things: the tone of the sky. The more of that lies on itself, the more often the line breaks off.
    Color Gap => Color.Lerp(Color.Ink, air, RimLight).WithAlpha(1 - .3f * Wash);

    /// What bare paper becomes on it.
    Color Light
    {
        get
        {
            const float inTheDark = .7f; // how much of its light is lost there; under a pale sky it is warm as bone
            float In(float air, float paper, float underPaleSky) => 1 - Wash * float.Lerp(inTheDark, underPaleSky, air / paper);
            return new(In(air.R, Color.Paper.R, .02f), In(air.G, Color.Paper.G, .07f), In(air.B, Color.Paper.B, .16f));
        }
    }

    void DrawParts(Batch batch, Color tint, Color fill, float grow, Matrix3x2 toWorld, Share share = Share.Solid,
        string shader = "sprite")
    {
        var pictures = App.Current.Stage.Pictures.Texture;
        bool isHalo = grow > 0 && Halo > 0, hasGaps = grow == 0 && !isImage && shader != "struck", hasRims = hasGaps;
        Look whole = isHalo && Rim.Width == 0 ? new(pictures, "halo", Blend.Lighten) : new(pictures, shader);
        Look broken = new(pictures, "torn");
        ulong shown = Shown;
        var drawer = new FigureDrawer(batch, toWorld, frames, soft!.Chains, grow);
        float flooded = shader == "washed" ? 0 : isHalo ? 1 : fill.A;
        for (int i = 0; i < rig.Parts.Count; i++)
        {
            var part = rig.Parts[i];
            if (!IsIn(share, part) || !IsShown(i, shown)) continue;
            if (isHalo && part is PaintedPart { IsGrounded: true }) continue;
            batch.Tint = tint.WithAlpha(tint.A * alphas[i]);
            if (hasRims && rims[i] > 0)
            {
                DrawRims(batch, toWorld, shown);
                hasRims = false;
            }
            if (hasGaps && part is PaintedPart { IsFree: true }) DrawGap(batch, part, toWorld, isCovered: alphas[i] == 1);
            (var look, batch.Fill) = torn[i] > flooded ? (broken, Color.Paper.WithAlpha(torn[i]))
                : heat[i] > flooded ? (Heated(batch, part, toWorld), Color.Vermilion.WithAlpha(heat[i]))
                : (whole, fill);
            batch.Use(look);
            drawer.Draw(part, pose, isCovered: grow > 0 && alphas[i] == 1);
            if (grow == 0 && alphas[i] == 1) DrawGashes(batch, drawer, part, toWorld);
        }
    }

    /// Before the first of them, so that none has a rim within their common outline.
    void DrawRims(Batch batch, Matrix3x2 toWorld, ulong shown)
    {
        batch.Use(new(App.Current.Stage.Pictures.Texture, "rim"));
        batch.Fill = Color.Paper;
        for (int i = 0; i < rims.Length; i++)
            if (rims[i] > 0 && IsShown(i, shown)) new FigureDrawer(batch, toWorld, frames, soft!.Chains, rims[i] / rig.Unit).Draw(rig.Parts[i], pose);
    }

    /// Right before the part itself: only where something dark lies behind it already does one see a line round it.
    void DrawGap(Batch batch, Part part, Matrix3x2 toWorld, bool isCovered)
    {
        const float width = .02f; // and what the shader adds
        batch.Use(new(App.Current.Stage.Pictures.Texture, "halo", Blend.Lighten));
        batch.Fill = Gap;
        new FigureDrawer(batch, toWorld, frames, soft!.Chains, grow: width / rig.Unit).Draw(part, pose, isCovered);
    }
}
