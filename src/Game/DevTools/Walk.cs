using static Vorlane.CommonEvent;

namespace Vorlane;

/// Sends the hero from place to place, where no script does.
public sealed class Walk(float[] places)
{
    const string Caller = "walk";

    readonly EventHelper bus = new();
    bool listens;
    int next;

    /// Begins once she stands in a level.
    public void Frame()
    {
        if (listens || GamePlay.instance is not { hero.fsm: not null } game || !game.isInPlayState()) return;
        listens = true;
        bus.addListener(ID.onHeroMoveEnd, GoOn);
        Go();
    }

    /// The level's script may have led her elsewhere first.
    bool GoOn(CommonEvent ended)
    {
        if (ended.eventData is Caller) next++;
        Go();
        return false;
    }

    void Go()
    {
        if (next < places.Length) bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(GroundAt(places[next]), Caller));
    }

    /// Over a gap nobody can stand: the nearest ground is meant.
    static Vector2 GroundAt(float x) =>
        Ground.HighestAt(x) is { } height ? new(x, height)
        : GamePlay.instance!.terrainBlockManager.getNearestTerrainBlock(new(x, 0))?.centerSurfacePointPos ?? new(x, 0);
}
