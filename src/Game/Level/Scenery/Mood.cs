namespace Vorlane;

/// What ink there is in a sky: strokes that come in from a corner, a single sweep of the brush, or rain.
/// Instead of it there may be a vault of rock with one hole, one whose wall has burst, or the back wall of a hall.
public enum SkyFace { corner, sweep, rain, cave, cleft, wall }

/// What is seen of the ceiling of a hall.
public enum Boarding { rafters, holes, coffers }

/// The tones of a place and the layers of its distance. A level names one and adds a seed of its own.
public sealed class Mood : DataAsset
{
    public Color paper = new(.95f, .92f, .85f);         // around the figures: always the lightest tone
    public Color paperAbove = new(.88f, .84f, .75f);
    public Color ink = new(.10f, .10f, .12f);
    public Color accent = new(.72f, .12f, .08f);
    public Color light = new(1, .62f, .30f);            // of lanterns and fires
    public float lightStrength = .35f;
    public Disc disc = new();
    public SkyFace sky;
    public float ceiling = 18;                          // how high that of a hall is
    public Boarding boarding;
    public float storm;                                 // how much ink the washes in its sky have; 0: the sky is clear
    public bool wet;                                    // its washes have run into clouds, which the wind drew out in streaks
    public float moonlight;                             // how white it makes the floor
    public float breath = .5f;                          // pale mist above the ground, behind the figures
    public float outline = .35f;                        // how much bare paper shows round the figures
    public float corners = .25f;                        // how dark the corners of the picture are

    /// What hangs from the roof of a cave, from far to near. It keeps its place in the view.
    public BackdropLayer[] roof = [];

    /// From far to near. A depth above 1 hangs before the figures.
    public BackdropLayer[] layers = [];

    /// Things are painted on neutral paper; this brings them into the light of the place.
    public Color ThingTint => new(Math.Min(1, paper.R / .95f), Math.Min(1, paper.G / .92f), Math.Min(1, paper.B / .85f));
}

/// The light on painted things, in the place that is seen now.
sealed class Daylight
{
    public Color Tint { get; set; } = Color.White;
}

/// Sun or moon. It stands still in the view, counted from the middle and from the usual height of the ground.
public sealed class Disc
{
    public Vector2 at = new(12, 18);
    public float radius = 2.5f;
    public float strength;
    public Color tone = new(.80f, .16f, .10f);
    public float shadow;                            // radii by which a shadow has moved off it, below 0 to the right: little leaves a sickle. 0: full
    public float hidden;                            // 0..1: how much of it is behind a cloud

    const float Far = 2.4f, Near = 1.5f; // in its radius

    /// A dark disc stands before the sun.
    internal bool IsDark => tone.R + tone.G + tone.B < .35f;

    /// All that it is painted on. Fire, clouds and mist reach far round it.
    internal Area Reach => Area.Around(at, new Vector2(2 * radius * (IsDark || hidden > 0 ? Far : Near)));
}
