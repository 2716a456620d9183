namespace Vorlane;

/// <summary>
/// Which parts of the scenery are visible and which of them move. Developers switch some off to see what they cost or hide.
/// </summary>
public sealed record SceneryParts
{
    public bool Fog = true, FogMoves = true, Plants = true, PlantsMove = true;
}
