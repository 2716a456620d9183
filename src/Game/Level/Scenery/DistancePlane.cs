namespace Vorlane;

/// <summary>
/// Draws one plane (parallax layer) of the background, with the settings of a BackdropLayer. The farther away the plane is, the
/// less it moves and shrinks with the camera.
/// </summary>
sealed class DistancePlane
{
    // Objects in front of the characters begin above this height, so that their upper ends stay out of view when the camera zooms
    // out or the window is high.
    const float UpperBorder = Backdrop.EyeHeight + Backdrop.ViewHeight / 2;

    readonly BackdropLayer layer;
    readonly SceneryPainter painter;
    readonly PlaneObjects objects;
    readonly TiledPainting painting;
    DistancePlane? over; // nearer plane on the same atlas pages

    public DistancePlane(BackdropLayer layer, Mood mood, int seed, bool hasNoGround = false)
    {
        this.layer = layer;
        painter = IsForeground
            ? new(mood, seed, mood.ink, 1 - layer.ink, isFar: false)
            : new(mood, seed, layer.HazeColor(mood), layer.pale, isFar: true) { HasNoGround = hasNoGround };
        objects = new PlaneObjects(layer, seed);
        painting = new TiledPainting(16, Paint);
    }

    /// <summary>
    /// Merges another plane of the same depth into this one, so that both share their textures. The other plane is painted in
    /// front of this one. Returns false, and does nothing, if the two have different depths.
    /// </summary>
    public bool TryAdd(DistancePlane next)
    {
        if (next.layer.depth != layer.depth) return false;
        if (over is null) over = next;
        else over.TryAdd(next);
        return true;
    }

    /// <summary>Releases the painted images. They are painted again when the plane is drawn next.</summary>
    public void Clear() => painting.Clear();

    /// <summary>True when everything in view and just outside it is painted.</summary>
    public bool IsFinished => painting.IsFinished;

    /// <summary>
    /// True if the plane is in front of the characters. Its objects then hang at the upper border of the view, where they don't
    /// cover the characters.
    /// </summary>
    public bool IsForeground => layer.depth > 1;

    /// <summary>
    /// Draws the plane. backdropPosition: position of its <see cref="Backdrop"/> in the world. hidden: what the ground covers and
    /// needn't be drawn; null draws everything.
    /// </summary>
    public void Draw(Batch batch, Vector2 backdropPosition, HiddenHeights? hidden = null)
    {
        var view = batch.View;
        float scale = 1 + layer.depth * (view.Height / Backdrop.ViewHeight - 1), height = Backdrop.ViewHeight * scale;
        var usual = new Vector2(0, Backdrop.EyeHeight);
        var seen = Rect.Around(usual + (view.Center - backdropPosition - usual) * layer.depth, new(height * view.Width / view.Height, height));
        if (IsForeground) seen = seen with { Y = Math.Min(usual.Y + height / 2, UpperBorder) - height };
        float enlarged = view.Height / height;
        batch.Projection = Matrix3x2.CreateTranslation(-seen.Center) * Matrix3x2.CreateScale(enlarged) * Matrix3x2.CreateTranslation(view.Center);
        float quality = layer.depth < .2f ? .7f : 1; // haze needs fewer pixels
        if (IsForeground) Hang(seen);
        else
            painting.Draw(batch, seen, Math.Min(App.Current.Platform.Renderer.Height, PerformanceFit.MaxBackgroundHeight) / height * quality, hidden);
        batch.Projection = Matrix3x2.Identity;
    }

    // Objects come in from the upper corners of the view. In its middle, where the beat is shown, they stay above the border.
    void Hang(in Rect seen)
    {
        const float narrow = 12, wide = 26, rise = 8;
        foreach (var placed in objects.Between(seen.X, seen.Max.X))
            layer.Paint(painter, placed with { Foot = placed.Foot + rise * Noise.SmoothStep(wide, narrow, Math.Abs(placed.X - seen.Center.X)) });
    }

    /// <summary>Paints the area of the plane into the current render target. Returns false if there is nothing in it.</summary>
    public bool Paint(Rect area)
    {
        var rows = layer.VerticalRange;
        bool hasVeil = layer.veil > 0 && layer.veilAt.X < area.Max.Y && layer.veilAt.Y > area.Y;
        bool hasShapes = rows.X < area.Max.Y && rows.Y > area.Y;
        if (hasShapes) layer.Paint(painter, objects.Between(area.X, area.Max.X), area);
        if (hasVeil) PaintVeil(area);
        return over?.Paint(area) == true || hasShapes || hasVeil;
    }

    // Banks of mist in front of this plane.
    void PaintVeil(in Rect area)
    {
        painter.UseShader("veil", ("strength", layer.veil));
        painter.Fill(new(area.X, layer.veilAt.X, area.Width, layer.veilAt.Y - layer.veilAt.X), default, Vector2.One);
    }
}
