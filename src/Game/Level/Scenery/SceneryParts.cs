namespace Vorlane;

/// What of a place is shown and moves. All of it, unless a developer looks for what it costs or hides.
public sealed record SceneryParts
{
    public bool Fog = true, FogMoves = true, Plants = true, PlantsMove = true;
}
