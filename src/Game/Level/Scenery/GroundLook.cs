namespace Vorlane;

/// <summary>What the surface of the ground is made of: natural rock or earth, boards, stone slabs, or timber. Each has its own shader.</summary>
public enum GroundFace { bare, planks, slabs, timber }

/// <summary>Describes a kind of ground: how it is painted, how it sounds, and what lies and grows on it.</summary>
public sealed class GroundLook : DataAsset
{
    /// <summary>What the surface is made of.</summary>
    public GroundFace face;

    /// <summary>Decides how steps and hits of swords sound.</summary>
    public MaterialType material = MaterialType.Stone;

    /// <summary>Average distance between the posts below floating ground, in world units. 0 for none.</summary>
    public float posts;

    /// <summary>Heights of the lowest (X) and the highest (Y) bank or wall behind the ground, in world units. 0 for none.</summary>
    public Vector2 banks;

    /// <summary>What the banks behind the ground are.</summary>
    public BankForm bankForm;

    /// <summary>Height of the steps that slopes are cut into, in world units. 0 for none.</summary>
    public float stairs;

    /// <summary>Height of the rail beside stairs, in world units. 0 for none.</summary>
    public float balustrade;

    /// <summary>True if there is no mist above the ground.</summary>
    public bool clear;
    /// <summary>The small objects that lie and grow on the ground.</summary>
    public Scatter[] scatter = [];

    /// <summary>True if there is a built wall below the floor, instead of natural rock.</summary>
    public bool walled;

    /// <summary>Images of large objects that are half buried in the rock below the floor, used in turn.</summary>
    public ImageAsset[] buried = [];

    /// <summary>True if the buried objects are part of the wall. Otherwise they lie in hollows of the rock.</summary>
    public bool built;

    /// <summary>Chance from 0 to 1 that a place for a buried object stays empty.</summary>
    public float empty = .3f;
}

/// <summary>Describes small objects that are strewn along the ground, such as stones or tufts of grass.</summary>
public sealed class Scatter
{
    /// <summary>The images of the objects, used in turn.</summary>
    public ImageAsset[] pictures = [];

    /// <summary>Average distance from one object to the next, in world units.</summary>
    public float every = 5;

    /// <summary>Smallest (X) and largest (Y) scale of the images.</summary>
    public Vector2 size = new(.7f, 1.2f);

    /// <summary>Largest random tilt to either side, in degrees.</summary>
    public float lean = 4;

    /// <summary>True if the objects bend in the wind, like grass.</summary>
    public bool bends;
}
