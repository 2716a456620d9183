namespace Vorlane;

public enum GroundFace { bare, planks, slabs, timber }

/// How a kind of ground is painted, and what lies and grows on it.
public sealed class GroundLook : DataAsset
{
    public GroundFace face;
    public MaterialType material = MaterialType.Stone; // heard under the feet, and when swords hit it
    public float posts;                 // units from one of the posts that carry it in the air to the next, on average; 0: none
    public Vector2 banks;               // the lowest and the highest of the walls and banks behind its line; 0: none
    public BankForm bankForm;           // what the banks are
    public float stairs;                // height of the steps that its slopes are cut into; 0: none
    public float balustrade;            // height of the rail that climbs beside the stairs; 0: none
    public bool clear;                  // no mist lies above it
    public Scatter[] scatter = [];
    public bool walled;                 // the rock below its floor was laid in courses
    public Picture[] buried = [];       // what lies in the rock below its floor, in turn
    public bool built;                  // what is buried is a part of the wall, and needs no hollow
    public float empty = .3f;           // 0..1: how many of the places for it hold nothing
}

/// Small things strewn along the ground. Chance picks one of the pictures each time.
public sealed class Scatter
{
    public Picture[] pictures = [];
    public float every = 5;             // units from one to the next
    public Vector2 size = new(.7f, 1.2f);
    public float lean = 4;              // degrees to either side
    public bool bends;                  // in the wind
}
