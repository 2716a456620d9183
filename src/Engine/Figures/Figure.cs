namespace Vorlane.Engine;

/// <summary>Refers to a figure file in content/figures/.</summary>
public sealed class FigureFile(string key) : Asset(key)
{
    /// <summary>The folder in content/ with the files of figures.</summary>
    public override string Folder => "figures";
}

/// <summary>
/// Draws a character made of joints, brush strokes, and simulated hair and cloth. Moved by an animator on the same object, by its own tracks, or by
/// both.
/// </summary>
[ExecutionOrder(Animate = 1)]
public sealed partial class Figure : Drawable, IValidatable
{
    /// <summary>
    /// The file that defines the figure's joints, parts and motions. If <see cref="Kin"/> lists alternatives, a new figure may
    /// use one of them instead.
    /// </summary>
    [Authored(Main = true)] public FigureFile File = null!;

    /// <summary>
    /// Alternatives to <see cref="File"/>, so that neighbouring figures look different. Each new figure takes the next of these
    /// files in turn, beginning with File.
    /// </summary>
    [Authored] public FigureFile[] Kin = [];

    /// <summary>
    /// Name of the motion that plays from the start. It isn't started again when the figure is disabled and enabled. Empty for
    /// none.
    /// </summary>
    [Authored] public string Motion = "";

    /// <summary>
    /// Name of an appearance. It shows the parts that the figure's file marks with "when" and this name, and hides those that it
    /// marks with "unless".
    /// </summary>
    [Authored] public string Look = "";

    /// <summary>
    /// Distance in world units by which the figure is drawn below its position, so that its feet stand inside the thick ground line.
    /// </summary>
    [Authored] public float Sink;

    /// <summary>
    /// Width in world units of a pale outline that shows the figure in dark places. Broader on the lit side. Only drawn if
    /// <see cref="Halo"/> is 0.
    /// </summary>
    [Authored] public float Border = .024f;

    /// <summary>Width in world units of the soft, sky-coloured outline that sets the figure apart from dark things behind it. 0 for none.</summary>
    [Authored] public float Halo;

    // Brightness of the halo as a fraction of the sky's, a little less than 1 so that pale ground doesn't show the halo.
    const float RimLight = .88f;

    /// <summary>
    /// A hard line around the figure, for example when the hero is hit: its colour, and its width in world units. 0 for no line.
    /// Only drawn around figures with a <see cref="Halo"/>, a soft outline.
    /// </summary>
    public (Color Colour, float Width) Rim;

    // Width in world units of the white outline around a figure that was just hit.
    const float StruckRim = .07f;

    /// <summary>How much the sky tints the light areas of the figure, from 0, not at all, to 1. Black and red areas keep their colours.</summary>
    [Authored] public float Wash;

    /// <summary>True for a figure in the interface. The mist behind it isn't drawn, because there is no sky.</summary>
    public bool IsInInterface { get; init; }

    /// <summary>
    /// Playback speed of the clips that <see cref="Play"/> starts, and of hair and cloth; normally 1. Doesn't change the motions
    /// of an animator.
    /// </summary>
    [Authored] public float Speed = 1;

    Rig rig = null!;
    Pose pose = null!;
    Matrix3x2[] frames = [];
    float[] alphas = [], torn = [], rims = []; // one for each part
    SoftPartSimulation? soft;
    float pendingTime; // seconds of animation that hair and cloth have not simulated yet
    bool isStale, isImage; // stale: the joints must be solved again; image: a copy that no longer moves
    Predicate<Part>? isFace; // cached, because creating the delegate each frame would allocate
    Color air; // colour of the sky behind the figure

    /// <summary>
    /// Colour that covers the figure, for example after a hit. Its alpha says how much is covered: 1 is all, less leaves streaks,
    /// 0 is nothing.
    /// </summary>
    public Color Fill { get; set; } = Color.Clear;

    bool IsStruck => Fill.A > 0 && !isImage;

    /// <summary>Strength of a wave that bends the whole figure, from 0 to 1.</summary>
    public float NoisePower { get; set; }

    /// <summary>
    /// Direction of the wave that bends the figure (see <see cref="NoisePower"/>), in degrees: 0 is forward, to where the figure
    /// looks, and 90 is up.
    /// </summary>
    public float NoiseRotation { get; set; }

    /// <summary>Velocity, in world units per second, that is added to the wind on this figure's hair and cloth.</summary>
    public Vector2 Gust { get; set; }

    /// <summary>Loads the definition of the figure and starts its first motion.</summary>
    protected override void Wake()
    {
        var all = App.Current.Shared<RigLibrary>();
        if (Kin.Length > 0 && all.NextKin(File.Key, Kin.Length + 1) is > 0 and var alternative) File = Kin[alternative - 1];
        rig = all.Find(File.Key) ?? new Rig(File.Key, new([], [], []));
        int joints = rig.Skeleton.Count;
        (stack, pose, previousPose, frames) = (new(joints), new(joints), new(joints), new Matrix3x2[joints]);
        alphas = new float[rig.Parts.Count];
        Array.Fill(alphas, 1);
        (torn, rims) = (new float[rig.Parts.Count], new float[rig.Parts.Count]);
        (heat, heatAimed) = (new float[rig.Parts.Count], new float[rig.Parts.Count]);
        // The seed is not random: without a renderer this line is skipped, and the simulation must draw the same random numbers.
        if (!App.Current.Platform.Renderer.IsHeadless) soft = new SoftPartSimulation(rig, CreationIndex * 7.31f % 50);
        isStale = true;
        if (Motion.Length > 0) Play(Motion);
        PlayTracks(0); // the first frame already shows the motion's first pose
        if (soft is not null) RegisterShaders();
    }

    // Registers every shader that may be needed at any moment, for hits, telegraphs or fading, so that none is built during play.
    void RegisterShaders()
    {
        var (warmup, atlas, canvas) = (App.Current.Graphics.ShaderWarmup, App.Current.Graphics.Atlas.Texture,
            App.Current.Shared<RigLibrary>().Canvas);
        foreach (string shader in (ReadOnlySpan<string>)["effects", "struck", "washed", "torn", "gash", "rim", IsLarge ? "heated-giant" : "heated"])
            warmup.Add(new RenderState(atlas, shader));
        warmup.Add(new RenderState(atlas, "halo", Blend.Lighten));
        warmup.Add(new RenderState(canvas, "effects"));
        warmup.Add(new RenderState(canvas));
    }

    /// <summary>Returns an error message if the figure's file lacks the motion that plays from the start.</summary>
    public IEnumerable<string> FindErrors() => Motion.Length > 0 ? FaultsOf([Motion]) : [];

    /// <summary>Returns an error message for each of these motions that the figure's file doesn't have.</summary>
    internal IEnumerable<string> FaultsOf(IEnumerable<string> motions) =>
        File is not null && App.Current.Shared<RigLibrary>().Find(File.Key)?.Motions.Keys is { } known
            ? motions.Except(known).Select(motion => $"the figure '{File.Key}' has no motion '{motion}'{Problems.SuggestionFor(motion, known)}") : [];

    /// <summary>
    /// Copies the transform, pose, visible parts, and hair and cloth of another figure with the same file. This figure then stays
    /// a still image, unless keepsMoving is true.
    /// </summary>
    public void CopyFrom(Figure other, bool keepsMoving = false)
    {
        (isImage, isStale) = (!keepsMoving, false);
        if (keepsMoving) opened = other.opened;
        (Object.Position, Object.Rotation, Object.Scale) = (other.Object.Position, other.Object.Rotation, other.Object.Scale);
        other.Solve();
        pose.CopyFrom(other.pose);
        other.frames.CopyTo(frames, 0);
        other.alphas.CopyTo(alphas, 0);
        other.torn.CopyTo(torn, 0);
        for (int i = 0; i < soft?.Chains.Length; i++) soft.Chains[i].CopyFrom(other.soft!.Chains[i]);
    }

    /// <summary>
    /// Advances the clips that <see cref="Play"/> has started, and hair and cloth. Does nothing if <see cref="CopyFrom"/> has
    /// made the figure a still image.
    /// </summary>
    protected override void Animate()
    {
        if (isImage) return;
        float seconds = Time.Delta * Speed;
        UpdateHeat();
        PlayTracks(seconds);
        isStale = true;
        pendingTime += seconds;
        var all = App.Current.Shared<RigLibrary>();
        if (soft is null || all.HalfRate && (Time.Frame + CreationIndex) % 2 == 0) return;
        Solve();
        soft.Update(pendingTime, pose, frames, ToWorld, all.Wind + Gust);
        pendingTime = 0;
        UpdateOverlap(all);
    }

    /// <summary>Closes the figure's wounds and removes the red that announces an attack, because the figure may be reused.</summary>
    protected override void OnDisabled()
    {
        opened = [];
        Array.Clear(heat);
        Array.Clear(heatAimed);
        App.Current.Shared<RigLibrary>().FiguresWithHalo.Remove(this);
    }

    // Updates the joints' frames if the pose has changed since the last call.
    void Solve()
    {
        if (!isStale) return;
        isStale = false;
        SamplePose();
        rig.Skeleton.Solve(pose, frames);
        ApplyPin();
        if (NoisePower > 0) Ripple();
    }

    // Displaces the joints sideways in a travelling sine wave, which bends all parts.
    void Ripple()
    {
        const float wavesPerUnit = 1.6f, wavesPerSecond = 5, height = .3f;
        var (sin, cos) = MathF.SinCos(NoiseRotation * Angles.Degree);
        var amplitude = new Vector2(-sin, cos) * NoisePower * height / rig.Unit;
        for (int i = 0; i < frames.Length; i++)
        {
            float along = (frames[i].M31 * cos + frames[i].M32 * sin) * rig.Unit;
            frames[i].Translation += amplitude * MathF.Sin(MathF.Tau * (along / wavesPerUnit - (float)(Time.Now * wavesPerSecond % 1)));
        }
    }

    // From the figure's own units to the world: ToWorld for gameplay, ToDrawn for drawing, which includes Sink.
    Matrix3x2 ToWorld => Matrix3x2.CreateScale(rig.FacesLeft ? -rig.Unit : rig.Unit, rig.Unit) * Object.World;
    Matrix3x2 ToDrawn => ToWorld * Matrix3x2.CreateTranslation(0, -Sink);
    FigureBounds Shape => new(ToDrawn, frames, soft!.Chains);

    // ---- parts and joints

    /// <summary>Returns whether the figure's file has a part of this name. Works before the figure is initialised.</summary>
    public bool HasPart(string part) => App.Current.Shared<RigLibrary>().Find(File.Key)?.FindPart(part) >= 0;

    /// <summary>Sets the opacity of a part: 0 hides it, 1 shows it fully. Logs a warning if there is no such part.</summary>
    public void SetAlpha(string part, float alpha) => Set(alphas, part, alpha);

    /// <summary>Sets how far a part is cracked open, from 0 to 1. The part still hides what is behind it.</summary>
    public void SetCracks(string part, float amount) => Set(torn, part, amount);

    /// <summary>Sets the width, in world units, of a white outline around a part. Parts that have one share a common outline.</summary>
    public void SetRim(string part, float width) => Set(rims, part, width);

    void Set(float[] values, string part, float value)
    {
        int index = rig.FindPart(part);
        if (index >= 0) values[index] = value;
        else App.Current.Journal.Warn($"Figure '{rig.Key}' has no part '{part}'.");
    }

    /// <summary>Returns the index of the joint with this name, or -1 if the figure has none.</summary>
    public int Joint(string name) => rig.Skeleton.Find(name);

    /// <summary>
    /// Returns the position of a joint in the world, and its rotation there in degrees. joint: its index, see
    /// <see cref="Joint(string)"/>.
    /// </summary>
    public (Vector2 Place, float Turn) JointTransform(int joint)
    {
        Solve();
        var frame = frames[joint] * ToWorld;
        float angle = Angles.Of(frames[joint]) / Angles.Degree;
        return (frame.Translation, Object.Rotation + (ToWorld.GetDeterminant() < 0 ? -angle : angle));
    }

    /// <summary>True for a giant, whose bounds are at least 16 world units high.</summary>
    public bool IsLarge => Bounds.Height >= 16;

    /// <summary>The area in the world that all parts cover, hidden ones included. If the game runs without a renderer, this is Bounds.</summary>
    public Rect Area => soft is null ? Bounds : PrepareShape().AreaOf(rig);

    /// <summary>The area in the world that the visible parts cover, without the mist behind the figure.</summary>
    public Rect VisibleArea => soft is null ? Bounds : AreaOf(PrepareShape(), static part => !part.Info.IsMist) ?? Area;

    /// <summary>
    /// The area in the world that the head covers, with horns or a hat. Null if the head isn't visible, or if the game runs
    /// without a renderer. For a figure without a joint called "head", this is the area of all its rigid parts.
    /// </summary>
    public Rect? HeadArea =>
        soft is null ? null : Joint("head") >= 0 ? FaceOf(PrepareShape()) : AreaOf(PrepareShape(), static part => part is PaintedPart);

    /// <summary>
    /// Plays the figure ahead by some seconds and returns the area that its visible parts cover in that time. The figure stays at the later moment.
    /// </summary>
    public Rect SimulateVisibleArea(float seconds)
    {
        const float step = 1 / 30f;
        var seen = VisibleArea;
        for (; seconds > 0 && soft is not null; seconds -= step)
        {
            PlayTracks(step);
            isStale = true;
            Solve();
            soft.Update(step, pose, frames, ToWorld, App.Current.Shared<RigLibrary>().Wind);
            seen = seen.Union(VisibleArea);
        }
        return seen;
    }

    /// <summary>
    /// The area in the world that the figure's mask covers. The frontmost image on the head that is always visible counts as the
    /// mask. Empty if there is no mask, or if the game runs without a renderer.
    /// </summary>
    public Rect MaskArea
    {
        get
        {
            int last = rig.Parts.Count - 1;
            while (last >= 0 && !(IsFace(rig.Parts[last]) && rig.Parts[last].Info is { When: 0, Unless: 0 })) last--;
            return soft is null || last < 0 ? default : PrepareShape().AreaOf(rig.Parts[last]);
        }
    }

    // Returns the shape of the present pose. Loads the figure's images if it has not been drawn yet.
    FigureBounds PrepareShape()
    {
        App.Current.Shared<RigLibrary>().LoadImages(rig);
        Solve();
        return Shape;
    }

    /// <summary>
    /// Returns the area in the world that a part covers. Null if the part is hidden or doesn't exist, or if the game runs without
    /// a renderer.
    /// </summary>
    public Rect? AreaOf(string part)
    {
        int index = rig.FindPart(part);
        return soft is null || index < 0 || !IsShown(index, Shown) ? null : PrepareShape().AreaOf(rig.Parts[index]);
    }

    /// <summary>
    /// Adds the areas of the figure's feet in the world to the list. These are the visible parts that the figure's file calls
    /// "grounded".
    /// </summary>
    public void AddFeet(List<Rect> feet)
    {
        var shape = PrepareShape();
        for (int i = 0; i < rig.Parts.Count; i++)
            if (rig.Parts[i] is PaintedPart { IsGrounded: true } && IsShown(i, Shown)) feet.Add(shape.AreaOf(rig.Parts[i]));
    }

    // Bits of all names, from the pose and from Look, that "when" and "unless" of parts refer to.
    ulong Shown => pose.Shows | rig.BitOf(Look);

    bool IsShown(int index, ulong shown)
    {
        var head = rig.Parts[index].Info;
        return (head.When == 0 || (shown & head.When) != 0) && (shown & head.Unless) == 0 && alphas[index] > 0;
    }

    // ---- drawing

    /// <summary>The area in the world that the figure never leaves, in any pose.</summary>
    public override Rect Bounds => Rect.Around(Object.World, new(-rig.Reach * rig.Unit), new(2 * rig.Reach * rig.Unit));

    /// <summary>Draws the figure with its outline.</summary>
    public override void Draw(Batch batch)
    {
        if (soft is null || rig.Parts.Count == 0) return;
        var all = App.Current.Shared<RigLibrary>();
        if (rig.Parts[0].Image is null) all.LoadImages(rig);
        air = all.AirAt(Bounds.Center.Y, batch.View);
        var state = GetRenderState(App.Current.Graphics.Atlas.Texture);
        if (Tint.A * batch.Opacity == 1 && state.IsLike(new RenderState(state.Texture))) DrawWhole(batch, Tint, all.Border);
        else DrawFlattened(batch, all);
    }

    // Draws the figure to a texture first. Otherwise a translucent figure would show the legs through the robe.
    void DrawFlattened(Batch batch, RigLibrary all)
    {
        const float room = .7f; // world units around the figure, for ink that runs out of it
        var area = Shape.AreaOf(rig).Inflate(room);
        var canvas = all.Canvas;
        // The resolution is at most 1.2 times that of the screen, so that the figure takes up only a corner of the canvas.
        float pixelsPerUnit = Math.Min(canvas.Width / Math.Max(area.Width, area.Height), 1.2f * batch.Renderer.Width / batch.View.Width);
        var view = new Rect(area.X, area.Y, canvas.Width / pixelsPerUnit, canvas.Height / pixelsPerUnit);
        using (batch.DrawInto(canvas, view, Color.Clear)) DrawWhole(batch, Color.White, all.Border);
        batch.Use(GetRenderState(canvas));
        (batch.Tint, batch.Fill) = (Tint, Color.Clear);
        batch.Quad(new TextureRegion(0, 1 - area.Height / view.Height, area.Width / view.Width, 1), area);
    }

    /// <summary>
    /// Draws the figure's silhouette in ink to one layer of a texture array, and only that of the head to the next layer. layer:
    /// index of the first of these layers. Returns two areas of the world: Shown fills each layer, Face surrounds the head.
    /// </summary>
    public (Rect Shown, Rect Face) DrawSilhouettes(Batch batch, Texture target, int layer)
    {
        var shape = PrepareShape();
        var area = shape.AreaOf(rig);
        for (int i = 0; i < 2; i++)
            using (batch.DrawInto(target, area, Color.Clear, layer + i))
                DrawParts(batch, Color.White, Color.Ink, grow: 0, ToDrawn, i == 0 ? PartSelection.Solid : PartSelection.Face, "struck");
        return (area, FaceOf(shape) ?? area);
    }

    Rect? FaceOf(FigureBounds shape) => AreaOf(shape, isFace ??= IsFace);

    // Returns the area of the visible parts that match, or null if there are none.
    Rect? AreaOf(FigureBounds shape, Predicate<Part> counts)
    {
        Rect? all = null;
        ulong shown = Shown;
        for (int i = 0; i < rig.Parts.Count; i++)
        {
            if (!counts(rig.Parts[i]) || !IsShown(i, shown)) continue;
            var area = shape.AreaOf(rig.Parts[i]);
            all = all?.Union(area) ?? area;
        }
        return all;
    }

    // If the figure has no head joint, parts on the first joint count as the head.
    bool IsFace(Part part) => part is PaintedPart painted && painted.Joint == Math.Max(0, Joint("head"));

    // Which parts to draw: the mist behind the figure, everything else, or only the head.
    enum PartSelection { Mist, Solid, Face }

    bool IsIn(PartSelection selection, Part part) =>
        part.Info.IsMist == (selection == PartSelection.Mist) && (selection != PartSelection.Face || IsFace(part));

    void DrawWhole(Batch batch, Color tint, Color border)
    {
        if (!IsInInterface) DrawParts(batch, tint, air, grow: 0, ToDrawn, PartSelection.Mist); // behind the outline
        float broad = Math.Min(batch.View.Width / Camera.UsualWidth, 1) / rig.Unit; // narrower when zoomed in
        if (IsStruck && Halo < StruckRim) DrawParts(batch, tint, Color.Paper, grow: StruckRim * broad, ToDrawn);
        else if (Halo > 0)
        {
            var (color, width) = Rim;
            DrawParts(batch, tint, width > 0 ? Color.Paper : HaloColor, grow: (Halo + Broader * parted) * broad + width / rig.Unit, ToDrawn);
            if (width > 0) DrawParts(batch, tint, color, grow: width / rig.Unit, ToDrawn);
        }
        else if (border.A > 0 && Border > 0)
        {
            float thin = Border / rig.Unit; // equally thin on figures of any size, and only towards the light
            DrawParts(batch, tint.WithAlpha(border.A), border.WithAlpha(1), grow: thin * .45f,
                Matrix3x2.CreateTranslation(thin * .7f, thin * .9f) * ToDrawn);
        }
        var (shader, tone, fill) = IsStruck ? ("struck", tint * PaperColor, Fill)
            : Wash > 0 ? ("washed", tint, PaperColor.WithAlpha(1 - Palest * pale))
            : ("sprite", tint, Fill);
        DrawParts(batch, tone, fill, grow: 0, ToDrawn, PartSelection.Solid, shader);
    }

    // Colour of the halo. A lower alpha makes the shader leave out more of the line.
    Color HaloColor => Color.Lerp(Color.Ink, air, RimLight).WithAlpha(1 - .3f * Wash);

    // The colour that white paper takes on this figure, by Wash and the brightness of the sky.
    Color PaperColor
    {
        get
        {
            const float inTheDark = .7f; // fraction of the light lost under a black sky; a pale one gives the warm tone of bone
            float In(float air, float paper, float underPaleSky) => 1 - Wash * float.Lerp(inTheDark, underPaleSky, air / paper);
            return new(In(air.R, Color.Paper.R, .02f), In(air.G, Color.Paper.G, .07f), In(air.B, Color.Paper.B, .16f));
        }
    }

    void DrawParts(Batch batch, Color tint, Color fill, float grow, Matrix3x2 toWorld, PartSelection selection = PartSelection.Solid,
        string shader = "sprite")
    {
        var atlas = App.Current.Graphics.Atlas.Texture;
        bool isHalo = grow > 0 && Halo > 0, hasGaps = grow == 0 && !isImage && shader != "struck", hasRims = hasGaps;
        RenderState whole = isHalo && Rim.Width == 0 ? new(atlas, "halo", Blend.Lighten) : new(atlas, shader);
        RenderState broken = new(atlas, "torn");
        ulong shown = Shown;
        var drawer = new FigureDrawer(batch, toWorld, frames, soft!.Chains, grow);
        float flooded = shader == "washed" ? 0 : isHalo ? 1 : fill.A;
        for (int i = 0; i < rig.Parts.Count; i++)
        {
            var part = rig.Parts[i];
            if (!IsIn(selection, part) || !IsShown(i, shown)) continue;
            if (isHalo && part is PaintedPart { IsGrounded: true }) continue;
            batch.Tint = tint.WithAlpha(tint.A * alphas[i]);
            if (hasRims && rims[i] > 0)
            {
                DrawRims(batch, toWorld, shown);
                hasRims = false;
            }
            if (hasGaps && part is PaintedPart { HasSeparatingLine: true }) DrawGap(batch, part, toWorld, isCovered: alphas[i] == 1);
            (var state, batch.Fill) = torn[i] > flooded ? (broken, Color.Paper.WithAlpha(torn[i]))
                : heat[i] > flooded ? (Heated(batch, part, toWorld), Color.Vermilion.WithAlpha(heat[i]))
                : (whole, fill);
            batch.Use(state);
            drawer.Draw(part, pose, isCovered: grow > 0 && alphas[i] == 1);
            if (grow == 0 && alphas[i] == 1) DrawGashes(batch, drawer, part, toWorld);
        }
    }

    // Called before the first of these parts is drawn, so that none has an outline inside their common one.
    void DrawRims(Batch batch, Matrix3x2 toWorld, ulong shown)
    {
        batch.Use(new(App.Current.Graphics.Atlas.Texture, "rim"));
        batch.Fill = Color.Paper;
        for (int i = 0; i < rims.Length; i++)
            if (rims[i] > 0 && IsShown(i, shown)) new FigureDrawer(batch, toWorld, frames, soft!.Chains, rims[i] / rig.Unit).Draw(rig.Parts[i], pose);
    }

    // Called right before the part itself is drawn. The line shows only over dark things that are already behind the part.
    void DrawGap(Batch batch, Part part, Matrix3x2 toWorld, bool isCovered)
    {
        const float width = .02f; // world units; the shader adds some
        batch.Use(new(App.Current.Graphics.Atlas.Texture, "halo", Blend.Lighten));
        batch.Fill = HaloColor;
        new FigureDrawer(batch, toWorld, frames, soft!.Chains, grow: width / rig.Unit).Draw(part, pose, isCovered);
    }
}
