namespace Vorlane;

/// <summary>
/// Strength with which a sword is held or caught, from nothing (nobody holds it) to high. A catch fails if the holder is stronger
/// than the catcher.
/// </summary>
public enum ControlPower { nothing, low, middle, high }

/// <summary>Something that a stroke can catch: a sword, or an energy ball that turns into one.</summary>
public interface ICatchable
{
    /// <summary>Returns the position in the world at which the item is caught. For a sword, this is its head.</summary>
    Vector2 getCatchPointPos();
    /// <summary>Returns the side to which the item belongs: neutral if nobody holds it.</summary>
    Team getTeam();
    /// <summary>Returns how strongly the item is held. A weaker catcher can't take it.</summary>
    ControlPower getControlPower();
    /// <summary>Returns the type of the sword, or swordEnergy for an energy ball.</summary>
    SwordType getSwordType();

    /// <summary>
    /// Continues a catch by one frame. Returns true once holder has the item, and false while the catch continues or if
    /// controlPower, the strength of the catcher, is too low. The whole catch takes sourCatchSecond / catchRatio seconds.
    /// catchDegree is its progress, from 0 to 1.
    /// </summary>
    bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Sword.Holder holder, float catchRatio);

    /// <summary>
    /// Returns true if terrain lies between the item and a point. headToVec2 is the offset from the item's catch point to that
    /// point.
    /// </summary>
    bool hasTerrainBlockInBetween(Vector2 headToVec2);

    /// <summary>
    /// Returns the sword that was caught, or null. Call it once, after tryToCatch has returned true, because an energy ball only
    /// turns into a sword here: a heavy one for a heavy stream, otherwise a light one.
    /// </summary>
    Sword? getCatchSword(StreamData.StreamType type);
}

/// <summary>Tries to catch an item for one frame. Returns true once the item is caught.</summary>
public delegate bool tryCatchSword(ICatchable item);
