namespace Vorlane;

/// <summary>Switches for parts of the scenery, with which developers see what these cost or hide.</summary>
public sealed record SceneryParts
{
    /// <summary>Fog and Plants: whether they are visible. FogMoves and PlantsMove: whether the wind moves them.</summary>
    public bool Fog = true, FogMoves = true, Plants = true, PlantsMove = true;
}
