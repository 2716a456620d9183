namespace Vorlane;

/// Turns rolling stones round.
public interface IRollingStoneRebound;

/// A block of ground that does so: put it beside the Ground of a wall.
public sealed class RollingStoneReboundTerrain : TerrainBlock, IRollingStoneRebound;
