namespace Vorlane;

/// <summary>
/// What is painted in the sky: strokes from a corner, a single sweep of the brush, or rain. Instead of a sky there can be a cave
/// with a hole in its roof, one with a cleft in its wall, or the back wall of a hall.
/// </summary>
public enum SkyFace { corner, sweep, rain, cave, cleft, wall }

/// <summary>What is visible of the ceiling of a hall: a few rafters, old boards with holes, or painted coffers.</summary>
public enum Boarding { rafters, holes, coffers }

/// <summary>
/// The visual style of a place: its colours, its sky and the planes of its distance. Used together with a seed, which varies the
/// details.
/// </summary>
public sealed class Mood : DataAsset
{
    /// <summary>The background colour around the characters, as of bare paper. Always the lightest colour.</summary>
    public Color paper = new(.95f, .92f, .85f);

    /// <summary>The background colour in the upper part of the view.</summary>
    public Color paperAbove = new(.88f, .84f, .75f);
    /// <summary>Colour of the brush strokes with which everything is painted.</summary>
    public Color ink = new(.10f, .10f, .12f);
    /// <summary>Colour of a few details that stand out, such as red ones.</summary>
    public Color accent = new(.72f, .12f, .08f);

    /// <summary>Colour of lanterns and fires.</summary>
    public Color light = new(1, .62f, .30f);
    /// <summary>Brightness of lanterns and fires, from 0 to 1.</summary>
    public float lightStrength = .35f;
    /// <summary>The sun or the moon.</summary>
    public Disc disc = new();
    /// <summary>What is painted in the sky, or instead of it.</summary>
    public SkyFace sky;

    /// <summary>Height of the ceiling above the floor if the place is a hall, in world units.</summary>
    public float ceiling = 18;
    /// <summary>What is visible of the ceiling if the place is a hall.</summary>
    public Boarding boarding;

    /// <summary>Strength of the dark strokes in the sky, from 0 (a clear sky) to 1.</summary>
    public float storm;

    /// <summary>True if there are blurred clouds in the sky, which the wind has drawn out in streaks.</summary>
    public bool wet;

    /// <summary>How white moonlight makes the floor, from 0 to 1.</summary>
    public float moonlight;

    /// <summary>Strength of the pale mist above the ground, behind the characters, from 0 to 1.</summary>
    public float breath = .5f;

    /// <summary>Strength of the pale outline around the characters, from 0 to 1.</summary>
    public float outline = .35f;

    /// <summary>How dark the corners of the screen are, from 0 to 1.</summary>
    public float corners = .25f;

    /// <summary>What hangs from the roof of a cave, from far to near. It doesn't move with the camera.</summary>
    public BackdropLayer[] roof = [];

    /// <summary>The planes of the distance, from far to near. Those with a depth above 1 hang in front of the characters.</summary>
    public BackdropLayer[] layers = [];

    /// <summary>Tint that adapts painted objects to the light of the place. They are painted for the default colours.</summary>
    public Color ThingTint => new(Math.Min(1, paper.R / .95f), Math.Min(1, paper.G / .92f), Math.Min(1, paper.B / .85f));
}

/// <summary>Holds the tint of painted objects in the place that is visible now.</summary>
sealed class Daylight
{
    /// <summary>The tint that fits the light of the place. White outside of levels.</summary>
    public Color Tint { get; set; } = Color.White;
}

/// <summary>Settings for the sun or the moon. It doesn't move with the camera.</summary>
public sealed class Disc
{
    /// <summary>Position in world units, relative to the middle of the view and to the usual height of the ground.</summary>
    public Vector2 at = new(12, 18);
    /// <summary>Radius in world units.</summary>
    public float radius = 2.5f;

    /// <summary>How clearly the disc stands out, from 0 (invisible) to 1.</summary>
    public float strength;
    /// <summary>Colour of the disc.</summary>
    public Color tone = new(.80f, .16f, .10f);

    /// <summary>
    /// How far a shadow has moved off the disc, in radii; negative values move it to the right. A small value leaves a thin
    /// crescent. 0 means no shadow.
    /// </summary>
    public float shadow;

    /// <summary>How much of the disc is behind a cloud, from 0 to 1.</summary>
    public float hidden;

    const float Far = 2.4f, Near = 1.5f; // in radii

    /// <summary>True for a dark disc, which stands in front of the sun.</summary>
    internal bool IsDark => tone.R + tone.G + tone.B < .35f;

    /// <summary>The area in which the disc is painted, including the glow, clouds and mist around it.</summary>
    internal Rect PaintedArea => Rect.Around(at, new Vector2(2 * radius * (IsDark || hidden > 0 ? Far : Near)));
}
