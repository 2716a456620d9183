namespace Vorlane;

/// <summary>What the surface of the ground is made of. Each has its own shader, ground-NAME.</summary>
public enum GroundFace { bare, planks, slabs, timber }

/// <summary>How a kind of ground is painted, and what lies and grows on it.</summary>
public sealed class GroundLook : DataAsset
{
    public GroundFace face;

    /// <summary>Decides how steps and hits of swords sound.</summary>
    public MaterialType material = MaterialType.Stone;

    /// <summary>Average distance between the posts below floating ground, in world units. 0 for none.</summary>
    public float posts;

    /// <summary>Heights of the lowest and the highest bank or wall behind the ground. 0 for none.</summary>
    public Vector2 banks;

    /// <summary>What the banks behind the ground are.</summary>
    public BankForm bankForm;

    /// <summary>Height of the steps that slopes are cut into. 0 for none.</summary>
    public float stairs;

    /// <summary>Height of the rail beside stairs. 0 for none.</summary>
    public float balustrade;

    /// <summary>Whether there is no mist above the ground.</summary>
    public bool clear;
    public Scatter[] scatter = [];

    /// <summary>Whether there is a built wall below the floor, instead of natural rock.</summary>
    public bool walled;

    /// <summary>Objects in the rock below the floor, used in turn.</summary>
    public ImageAsset[] buried = [];

    /// <summary>Whether the buried objects are part of the wall. Otherwise they lie in hollows.</summary>
    public bool built;

    /// <summary>Chance from 0 to 1 that a place for a buried object stays empty.</summary>
    public float empty = .3f;
}

/// <summary>Small objects that are strewn along the ground. The pictures are used in turn.</summary>
public sealed class Scatter
{
    public ImageAsset[] pictures = [];

    /// <summary>Average distance from one object to the next, in world units.</summary>
    public float every = 5;

    /// <summary>Smallest and largest scale of the pictures.</summary>
    public Vector2 size = new(.7f, 1.2f);

    /// <summary>Largest random tilt to either side, in degrees.</summary>
    public float lean = 4;

    /// <summary>Whether the objects bend in the wind.</summary>
    public bool bends;
}
