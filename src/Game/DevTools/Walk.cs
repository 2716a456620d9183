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
        bus.addListener(ID.onHeroMoveEnd, ended => ended.eventData is Caller && GoOn());
        GoOn();
    }

    bool GoOn()
    {
        if (next == places.Length) return false;
        float x = places[next++];
        bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(new(x, Ground.HighestAt(x) ?? 0), Caller));
        return false;
    }
}
