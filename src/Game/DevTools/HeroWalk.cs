using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Sends the hero to x coordinates in the running level, one after the other, for the argument --walk of the command line.</summary>
public sealed class HeroWalk(float[] xCoordinates)
{
    const string Caller = "walk";

    readonly EventHelper bus = new();
    bool listens;
    int next;

    /// <summary>Starts the walk as soon as the hero stands in a level. Call this in every frame.</summary>
    public void Update()
    {
        if (listens || GamePlay.instance is not { hero.fsm: not null } game || !game.isInPlayState()) return;
        listens = true;
        bus.addListener(ID.onHeroMoveEnd, GoOn);
        Go();
    }

    // Called after each move of the hero. If the level's script has moved her, she is sent to the same position again.
    bool GoOn(CommonEvent ended)
    {
        if (ended.eventData is Caller) next++;
        Go();
        return false;
    }

    void Go()
    {
        if (next < xCoordinates.Length) bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(GroundAt(xCoordinates[next]), Caller));
    }

    // Returns the ground at this x coordinate, or the nearest ground if there is a gap.
    static Vector2 GroundAt(float x) =>
        Ground.HighestAt(x) is { } height ? new(x, height)
        : GamePlay.instance!.terrainBlockManager.getNearestTerrainBlock(new(x, 0))?.centerSurfacePointPos ?? new(x, 0);
}
