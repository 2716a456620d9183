namespace Vorlane;

/// <summary>How many swords a level should have, and in which part of it they spawn. They only spawn in view.</summary>
public sealed class LevelSwordData : Component
{
    /// <summary>
    /// Objects that mark the left and the right end of the area in which swords spawn. If one is null, the area has no limit on
    /// that side.
    /// </summary>
    [Authored] public SceneObject? generateStartX, generateEndX;

    /// <summary>
    /// Number of swords that the level should have, including those that are held: light ones (roundNormalSwordNum) and heavy
    /// ones (roundHeavySwordNum). Missing ones are replaced on each beat (every few seconds), as far as the visible part of the
    /// spawn area has room for them.
    /// </summary>
    [Authored] public int roundNormalSwordNum, roundHeavySwordNum;

    /// <summary>Has no effect.</summary>
    [Authored] public int initialEnergyNum;

    /// <summary>X coordinate at which the spawn area begins. float.MinValue if it has no limit there.</summary>
    public float left => generateStartX?.Position2D.X ?? float.MinValue;

    /// <summary>X coordinate at which the spawn area ends. float.MaxValue if it has no limit there.</summary>
    public float right => generateEndX?.Position2D.X ?? float.MaxValue;

    /// <summary>Returns how many swords of this type the level should have. 0 for all but light and heavy swords.</summary>
    public int numberOf(SwordType type) =>
        type switch { SwordType.lightSword => roundNormalSwordNum, SwordType.heavySword => roundHeavySwordNum, _ => 0 };

    /// <summary>Returns the object of this component, the parent of the authored swords.</summary>
    public SceneObject getGenerateRoot() => Object;

    /// <summary>Returns the swords that were authored as children of this object.</summary>
    public List<Sword> getData() => Object.GetAllInChildren<Sword>();

    /// <summary>Returns how many swords of this type were authored as children of this object, not how many the level should have.</summary>
    public int getSwordNum(SwordType swordType) => getData().Count(sword => sword.type == swordType);
}

/// <summary>
/// A step of a level's script that makes swords spawn in a certain area. The area follows another object, for example a moving
/// platform.
/// </summary>
public sealed class SwordGroundControl : Component
{
    [Authored] readonly LevelSwordData levelSwordData = null!;
    [Authored] readonly SceneObject offsetObj = null!, generStartPos = null!, generEndPos = null!;
    [Authored] readonly int generLightSwordNum = 5;
    [Authored] readonly float gapTime = 140;

    /// <summary>Script step: for the rest of the level, only light swords spawn, and only in the area that this component sets.</summary>
    public void run(DirectorTask task)
    {
        (levelSwordData.generateStartX, levelSwordData.generateEndX) = (generStartPos, generEndPos);
        (levelSwordData.roundHeavySwordNum, levelSwordData.roundNormalSwordNum) = (0, generLightSwordNum);
        StartRoutine(follow(Object.Position2D.X - offsetObj.Position2D.X));
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> follow(float offsetDist)
    {
        while (true)
        {
            yield return Wait.Seconds(gapTime);
            Object.Position2D = new(offsetObj.Position2D.X + offsetDist, Object.Position2D.Y);
        }
    }
}
