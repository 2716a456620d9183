namespace Vorlane;

/// <summary>
/// What is painted in the sky: strokes from a corner (corner), a single sweep of the brush (sweep), or rain. Instead of a sky
/// there can be a cave with a hole in its roof (cave) or a cleft in its wall (cleft), or the back wall of a hall (wall).
/// </summary>
public enum SkyFace { corner, sweep, rain, cave, cleft, wall }

/// <summary>What is visible of the ceiling of a hall: a few rafters, old boards with holes, or painted coffers.</summary>
public enum Boarding { rafters, holes, coffers }

/// <summary>
/// The visual style of a place: its colours, its sky, and the planes (parallax layers) of its background. The same mood looks
/// different with another seed.
/// </summary>
public sealed class Mood : DataAsset
{
    /// <summary>The background colour around the characters, like bare paper. Must be the lightest colour of the place.</summary>
    public Color paper = new(.95f, .92f, .85f);

    /// <summary>The background colour in the upper part of the view.</summary>
    public Color paperAbove = new(.88f, .84f, .75f);

    /// <summary>Colour of the brush strokes with which everything is painted.</summary>
    public Color ink = new(.10f, .10f, .12f);

    /// <summary>Colour of a few painted details that stand out.</summary>
    public Color accent = new(.72f, .12f, .08f);

    /// <summary>Colour of lanterns and fires.</summary>
    public Color light = new(1, .62f, .30f);

    /// <summary>Brightness of lanterns and fires, from 0 to 1.</summary>
    public float lightStrength = .35f;

    /// <summary>The sun or the moon. In a hall, a round window. In a cave, the opening through which daylight falls in.</summary>
    public Disc disc = new();

    /// <summary>
    /// What is painted in the sky, such as clouds or rain, if <see cref="storm"/> is above 0. Some values replace the sky by the
    /// inside of a cave or by the back wall of a hall.
    /// </summary>
    public SkyFace sky;

    /// <summary>Height of the ceiling above the floor, in world units. Used only for halls: places whose sky has the value wall.</summary>
    public float ceiling = 18;

    /// <summary>What the ceiling looks like. Used only for halls: places whose sky has the value wall.</summary>
    public Boarding boarding;

    /// <summary>Strength of the dark brush strokes in the sky, from 0 (none) to 1.</summary>
    public float storm;

    /// <summary>True if the sky has blurred clouds in long streaks, as if they were painted on wet paper.</summary>
    public bool wet;

    /// <summary>How much the moonlight whitens the floor, from 0 to 1.</summary>
    public float moonlight;

    /// <summary>Strength of the pale mist above the ground, behind the characters, from 0 to 1.</summary>
    public float breath = .5f;

    /// <summary>Strength of the pale outline around the characters, from 0 to 1.</summary>
    public float outline = .35f;

    /// <summary>How dark the corners of the screen are, from 0 to 1.</summary>
    public float corners = .25f;

    /// <summary>
    /// Planes that hang from the roof of a cave, the farthest first. They are painted into the sky, so they stay in the same
    /// place on the screen when the camera moves.
    /// </summary>
    public BackdropLayer[] roof = [];

    /// <summary>The planes of the background, the farthest first. Planes with a depth above 1 hang in front of the characters.</summary>
    public BackdropLayer[] layers = [];

    /// <summary>The tint that fits painted objects to the background colour (<see cref="paper"/>).</summary>
    public Color ThingTint => new(Math.Min(1, paper.R / .95f), Math.Min(1, paper.G / .92f), Math.Min(1, paper.B / .85f));
}

/// <summary>Holds the tint with which props and plants are drawn, so that they fit into the visible place.</summary>
sealed class SceneryTint
{
    /// <summary>The tint with which painted objects fit into the visible place. White if there is no background.</summary>
    public Color Tint { get; set; } = Color.White;
}

/// <summary>Settings for the sun or the moon.</summary>
public sealed class Disc
{
    /// <summary>Position of the disc in world units: X from the middle of the view, Y above the usual height of the ground.</summary>
    public Vector2 at = new(12, 18);

    /// <summary>Radius of the disc in world units.</summary>
    public float radius = 2.5f;

    /// <summary>How clearly the disc stands out, from 0 (invisible) to 1.</summary>
    public float strength;

    /// <summary>Colour of the disc.</summary>
    public Color tone = new(.80f, .16f, .10f);

    /// <summary>
    /// Makes a crescent of the disc, by a round shadow in front of it. The value is how far the shadow is moved to the left, in
    /// radii of the disc. 0 for the full disc.
    /// </summary>
    public float shadow;

    /// <summary>How much of the disc is behind a cloud, from 0 to 1.</summary>
    public float hidden;

    const float Far = 2.4f, Near = 1.5f; // in radii

    /// <summary>True if the disc is dark and stands in front of the sun, as in an eclipse.</summary>
    internal bool IsDark => tone.R + tone.G + tone.B < .35f;

    /// <summary>
    /// The area that must be painted for the disc with its glow and the clouds around it. In world units, measured from the
    /// middle of the view (X) and from the usual height of the ground (Y).
    /// </summary>
    internal Rect PaintedArea => Rect.Around(at, new Vector2(2 * radius * (IsDark || hidden > 0 ? Far : Near)));
}
