namespace Vorlane;

/// <summary>Switches with which developers hide or stop parts of the scenery, to see what these cost.</summary>
public sealed record SceneryParts
{
    /// <summary>Fog, Plants: whether fog and grass are drawn. FogMoves, PlantsMove: whether the wind moves them.</summary>
    public bool Fog = true, FogMoves = true, Plants = true, PlantsMove = true;
}
