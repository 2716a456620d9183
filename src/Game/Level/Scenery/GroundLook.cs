namespace Vorlane;

/// <summary>
/// What the surface of the ground is made of: natural rock or earth (bare), boards (planks), stone slabs, or timber. Each has its
/// own shader.
/// </summary>
public enum GroundFace { bare, planks, slabs, timber }

/// <summary>Describes a kind of ground: how it is painted, how it sounds, and what lies and grows on it.</summary>
public sealed class GroundLook : DataAsset
{
    /// <summary>What the surface is made of.</summary>
    public GroundFace face;

    /// <summary>The material that decides how footsteps and hits of swords sound.</summary>
    public MaterialType material = MaterialType.Stone;

    /// <summary>Average distance between the posts that are painted below floating ground, in world units. 0 for none.</summary>
    public float posts;

    /// <summary>
    /// How high the banks behind the ground are: from X (the lowest) to Y (the highest), in world units. Banks are low
    /// decoration, such as heaps of earth or ruined walls. (0, 0) for none. Halls and floating ground never have any.
    /// </summary>
    public Vector2 banks;

    /// <summary>The kind of banks: low decoration that is painted behind the ground, such as heaps of earth, ruined walls or graves.</summary>
    public BankForm bankForm;

    /// <summary>
    /// Height of a step, in world units, if slopes are painted as stairs. 0 for plain slopes. Actors walk on the slope in both
    /// cases.
    /// </summary>
    public float stairs;

    /// <summary>Height of the rail that is painted beside stairs, in world units. 0 for none.</summary>
    public float balustrade;

    /// <summary>True if no mist is painted above the ground.</summary>
    public bool clear;

    /// <summary>The small objects that lie and grow on the ground. Not shown in halls, whose floors are clean.</summary>
    public Scatter[] scatter = [];

    /// <summary>True if a built wall is painted below the floor, instead of natural rock.</summary>
    public bool walled;

    /// <summary>Images of large objects that are painted half buried in the rock below the floor. They are used in turn.</summary>
    public ImageAsset[] buried = [];

    /// <summary>
    /// What the half-buried objects below the floor are: parts of a built wall (true), or objects that lie in hollows of the rock
    /// (false).
    /// </summary>
    public bool built;

    /// <summary>The share of places for half-buried objects that stay empty, from 0 (none) to 1 (all). Which ones is random.</summary>
    public float empty = .3f;
}

/// <summary>Describes small objects that are strewn along the ground, such as stones or tufts of grass.</summary>
public sealed class Scatter
{
    /// <summary>The images of the objects, used in turn.</summary>
    public ImageAsset[] pictures = [];

    /// <summary>Average distance from one object to the next, in world units.</summary>
    public float every = 5;

    /// <summary>Range of the random scale of the images, from X to Y. 1 is their normal size.</summary>
    public Vector2 size = new(.7f, 1.2f);

    /// <summary>Largest angle, in degrees, by which the objects are tilted at random to either side.</summary>
    public float lean = 4;

    /// <summary>True if the objects bend in the wind, like grass.</summary>
    public bool bends;
}
