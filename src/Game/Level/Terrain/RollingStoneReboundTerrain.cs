namespace Vorlane;

/// <summary>Marks actors that rolling stones bounce off.</summary>
public interface IRollingStoneRebound;

/// <summary>Ground that rolling stones bounce off. Belongs on the same object as the Ground of a wall.</summary>
public sealed class RollingStoneReboundTerrain : TerrainBlock, IRollingStoneRebound;
