namespace Vorlane;

/// <summary>Strength of a catcher, and of the hold on a sword.</summary>
public enum ControlPower { nothing, low, middle, high }

/// <summary>Something that a stroke can catch: a sword, or an energy ball that turns into one.</summary>
public interface ICatchable
{
    Vector2 getCatchPointPos();
    Team getTeam();
    ControlPower getControlPower();
    SwordType getSwordType();

    /// <summary>Continues a catch. Call it every frame until it returns true. catchDegree is the progress, from 0 to 1.</summary>
    bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Sword.Holder holder, float catchRatio);

    /// <summary>Returns true if terrain blocks the way. headToVec2 is the offset from the catch point to the target.</summary>
    bool hasTerrainBlockInBetween(Vector2 headToVec2);

    /// <summary>Returns the sword that the catcher holds after the catch, or null.</summary>
    Sword? getCatchSword(StreamData.StreamType type);
}

/// <summary>Tries to catch an item. Returns true once it is caught.</summary>
public delegate bool tryCatchSword(ICatchable item);
