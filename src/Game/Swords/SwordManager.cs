namespace Vorlane;

/// The level's flying swords.
public sealed class SwordManager : BaseActorManager, IManager
{
    /// The level is crossed riding on a sword.
    public bool IsYuJianSword;

    public void afterLevelLoad() { }

    /// Tops up the swords on the level's ground; false when none was made.
    public bool generateRoundSword(IReadOnlyList<TerrainBlock> terrainList, bool generDataBoundary) => false;
}
