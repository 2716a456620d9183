namespace Vorlane;

/// <summary>Strength with which a sword is held or caught. Only a catcher at least as strong as the holder can take the sword.</summary>
public enum ControlPower { nothing, low, middle, high }

/// <summary>Something that a stroke can catch: a sword, or an energy ball that turns into one.</summary>
public interface ICatchable
{
    /// <summary>Returns the position in the world at which the item is caught. For a sword, this is its head.</summary>
    Vector2 getCatchPointPos();
    /// <summary>Returns the side to which the item belongs. Enemy swords take longer to catch.</summary>
    Team getTeam();
    /// <summary>Returns how strongly the item is held. A weaker catcher can't take it.</summary>
    ControlPower getControlPower();
    /// <summary>Returns the type of the sword, or swordEnergy for an energy ball.</summary>
    SwordType getSwordType();

    /// <summary>
    /// Continues a catch; call it every frame until it returns true. The catch takes sourCatchSecond / catchRatio seconds, and
    /// catchDegree tells its progress from 0 to 1. Fails if controlPower, the strength of the catcher, is less than that of the
    /// item. holder is who gets the item.
    /// </summary>
    bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Sword.Holder holder, float catchRatio);

    /// <summary>
    /// Returns true if terrain lies between the item and a point. headToVec2 is the offset from the item's catch point to that
    /// point.
    /// </summary>
    bool hasTerrainBlockInBetween(Vector2 headToVec2);

    /// <summary>
    /// Returns the caught sword, or null. Call it once tryToCatch has returned true. An energy ball turns into a sword here: a
    /// heavy one for a heavy stream, otherwise a light one.
    /// </summary>
    Sword? getCatchSword(StreamData.StreamType type);
}

/// <summary>Tries to catch an item. Returns true once it is caught.</summary>
public delegate bool tryCatchSword(ICatchable item);
