namespace Vorlane;

/// <summary>Marks actors that rolling boulders bounce off.</summary>
public interface IRollingStoneRebound;

/// <summary>Ground that rolling boulders bounce off. Add it to the object of the Ground that shall be such a wall.</summary>
public sealed class RollingStoneReboundTerrain : TerrainBlock, IRollingStoneRebound;
