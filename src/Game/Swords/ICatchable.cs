namespace Vorlane;

/// <summary>
/// Strength with which a sword is held or caught, from nothing (nobody holds it) to high. A catch succeeds if the catcher is at
/// least as strong as the holder.
/// </summary>
public enum ControlPower { nothing, low, middle, high }

/// <summary>Something that a stroke can catch: a sword, or an energy ball that turns into one.</summary>
public interface ICatchable
{
    /// <summary>Returns the position in the world at which the item is caught. For a sword, this is its head.</summary>
    Vector2 getCatchPointPos();

    /// <summary>
    /// Returns the side to which the item belongs. A sword that was shot still belongs to the side of its shooter while it flies.
    /// A sword that lies around is neutral.
    /// </summary>
    Team getTeam();

    /// <summary>Returns how strongly the item is held. A catcher must be at least as strong.</summary>
    ControlPower getControlPower();

    /// <summary>Returns the type of the sword, or swordEnergy for an energy ball.</summary>
    SwordType getSwordType();

    /// <summary>
    /// Call this in every frame until it returns true: holder has the item then. controlPower: strength of the catcher.
    /// sourCatchSecond: seconds that the catch takes. catchRatio: speed of the catch, where 2 halves the time. catchDegree:
    /// progress of the catch, from 0 to 1.
    /// </summary>
    bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Sword.Holder holder, float catchRatio);

    /// <summary>Returns true if terrain lies between the item and a point. headToVec2: offset from the item to that point.</summary>
    bool hasTerrainBlockInBetween(Vector2 headToVec2);

    /// <summary>
    /// Returns the caught sword, or null. An energy ball turns into a sword here: a heavy one for a heavy stream, otherwise a
    /// light one. Call it once, after tryToCatch has returned true.
    /// </summary>
    Sword? getCatchSword(StreamData.StreamType type);
}

/// <summary>Tries to catch an item for one frame. Returns true once the item is caught.</summary>
public delegate bool tryCatchSword(ICatchable item);
