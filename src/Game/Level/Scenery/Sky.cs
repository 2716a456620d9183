namespace Vorlane;

/// <summary>
/// Paints the sky with its clouds and the sun or the moon, or the cave or hall that the mood has instead. The sky doesn't move
/// with the camera.
/// </summary>
sealed class Sky
{
    readonly SceneryPainter painter;
    readonly Mood mood;
    readonly DistancePlane[] roof;
    readonly RenderTexture canvas = new();

    public Sky(Mood mood, int seed)
    {
        (painter, this.mood) = (new SceneryPainter(mood, seed), mood);
        roof = [.. mood.roof.Select(layer => new DistancePlane(layer, mood, seed))];
        painter.Colours.Set("disc", new Vector4(mood.disc.at, mood.disc.radius, mood.disc.strength));
        painter.Colours.Set("discTone", mood.disc.tone);
        painter.Colours.Set("discForm", new Vector4(mood.disc.shadow, mood.disc.hidden, IsPainted ? 1 : 0, 0));
        painter.Colours.Set("storm", mood.storm);
        painter.Colours.Set("ceiling", mood.ceiling);
        painter.Colours.Set("boarding", (float)mood.boarding);
    }

    // The sun and the moon are painted with brush strokes, but not a round window in a hall or a dark disc.
    bool IsPainted => mood.sky != SkyFace.wall && !mood.disc.IsDark;

    bool IsVault => mood.sky is SkyFace.cave or SkyFace.cleft;

    // The shaders of the parts, or null for a part that this sky doesn't have.
    string Wash => IsVault || mood.sky == SkyFace.wall ? "sky-" + mood.sky : mood.wet ? "sky-wet" : "sky-air";
    string? Light => mood.disc.strength > 0 && !IsVault ? "sky-disc" : null;
    string? Strokes => HasStrokes && mood.storm > 0 ? "sky-" + mood.sky : null;
    bool HasStrokes => mood.sky == SkyFace.rain || !mood.wet && mood.sky is SkyFace.corner or SkyFace.sweep;

    /// <summary>Registers the shaders of the sky, which are then compiled behind the loading screen instead of during gameplay.</summary>
    public void WarmUpShaders()
    {
        foreach (string? shader in (ReadOnlySpan<string?>)[Wash, Light, Strokes])
            if (shader is not null) App.Current.Graphics.ShaderWarmup.Add(new RenderState(null, shader));
    }

    /// <summary>Fills the whole view with the sky. Paints the sky first, if it wasn't painted yet for the current size of the view.</summary>
    public void Draw(Batch batch)
    {
        var (width, height) = batch.Pixels;
        if (canvas.Prepare(width, height)) Paint(batch, width / (float)height);
        batch.CopyFrame(canvas.Texture!);
    }

    void Paint(Batch batch, float proportion)
    {
        var area = Rect.Around(new(0, Backdrop.EyeHeight), new Vector2(proportion, 1) * Backdrop.ViewHeight);
        using (batch.DrawInto(canvas.Texture!, area)) Paint(area);
    }

    /// <summary>Paints the part of the sky that lies in the area into the current render target.</summary>
    public void Paint(in Rect area)
    {
        Lay(Wash, area);
        Lay(Light, mood.disc.PaintedArea);
        foreach (var plane in roof) plane.Paint(area);
        Lay(Strokes, area);
    }

    void Lay(string? shader, in Rect area)
    {
        if (shader is null) return;
        painter.UseShader(shader);
        painter.Fill(area, default, Vector2.One);
    }

    /// <summary>Releases the painted sky. The next Draw paints it again.</summary>
    public void Clear() => canvas.Release();
}
