namespace Vorlane;

/// <summary>
/// How many swords a level keeps on its ground, and between which points they spawn. Without these points, they spawn anywhere in
/// view.
/// </summary>
public sealed class LevelSwordData : Component
{
    [Authored] public SceneObject? generateStartX, generateEndX;
    [Authored] public int roundNormalSwordNum, roundHeavySwordNum;
    [Authored] public int initialEnergyNum;

    public float left => generateStartX?.Position2D.X ?? float.MinValue;
    public float right => generateEndX?.Position2D.X ?? float.MaxValue;

    public int numberOf(SwordType type) =>
        type switch { SwordType.lightSword => roundNormalSwordNum, SwordType.heavySword => roundHeavySwordNum, _ => 0 };

    public SceneObject getGenerateRoot() => Object;
    public List<Sword> getData() => Object.GetAllInChildren<Sword>();
    public int getSwordNum(SwordType swordType) => getData().Count(sword => sword.type == swordType);
}

/// <summary>Moves the spawn area of swords along with another object.</summary>
public sealed class SwordGroundControl : Component
{
    [Authored] readonly LevelSwordData levelSwordData = null!;
    [Authored] readonly SceneObject offsetObj = null!, generStartPos = null!, generEndPos = null!;
    [Authored] readonly int generLightSwordNum = 5;
    [Authored] readonly float gapTime = 140;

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
