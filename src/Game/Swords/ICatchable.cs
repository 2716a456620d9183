namespace Vorlane;

/// The strength of a catcher, and of the hold on a sword.
public enum ControlPower { nothing, low, middle, high }

/// Something that a stroke can take hold of: a sword, or a ball of energy that becomes one.
public interface ICatchable
{
    Vector2 getCatchPointPos();
    Team getTeam();
    ControlPower getControlPower();
    SwordType getSwordType();

    /// To be asked again and again, until the time it takes has been spent on it. catchDegree: how much of it has, from 0 to 1.
    bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Sword.Holder holder, float catchRatio);

    /// Seen from where it would be pulled to.
    bool hasTerrainBlockInBetween(Vector2 headToVec2);

    /// What the catcher then holds.
    Sword? getCatchSword(StreamData.StreamType type);
}

/// True once the item was caught.
public delegate bool tryCatchSword(ICatchable item);
