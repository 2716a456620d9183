using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

public sealed class EventBusTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    /// <summary>Adds a listener for onTurn that records its name. Its answer decides whether it consumes the event.</summary>
    EventHelper Hear(string name, Func<bool>? answer = null)
    {
        var helper = new EventHelper();
        helper.addListener(ID.onTurn, _ =>
        {
            heard.Add(name);
            return answer?.Invoke() ?? false;
        });
        return helper;
    }

    [Fact]
    public void BroadcastStopsAtTheFirstListenerThatConsumesIt()
    {
        var sender = Hear("a");
        Hear("b", () => true);
        Hear("c");
        sender.fireEventImmediately(ID.onTurn);
        Assert.Equal(["a", "b"], heard);
    }

    [Fact]
    public void ListenersMayBeAddedAndRemovedDuringABroadcast()
    {
        EventHelper? first = null;
        first = Hear("a", () =>
        {
            if (heard.Count > 1) return false;
            first!.removeAllListener();
            Hear("d");
            return false;
        });
        Hear("b");
        var third = Hear("c");
        third.fireEventImmediately(ID.onTurn);
        Assert.Equal(["a", "b", "c", "d"], heard);
        heard.Clear();
        third.fireEventImmediately(ID.onTurn);
        Assert.Equal(["b", "c", "d"], heard);
    }

    [Fact]
    public void AddressedEventReachesOnlyItsReceiver()
    {
        Hear("a");
        var receiver = Hear("b");
        var silent = new EventHelper();
        silent.fireEventImmediately(ID.onTurn, null, receiver.ID);
        silent.fireEventImmediately(ID.onTurn, null, silent.ID);
        Assert.Equal(["b"], heard);
    }

    [Fact]
    public void EventQueueDeliversEventsAddedWhileItRuns()
    {
        EventHelper? sender = null;
        sender = Hear("a", () =>
        {
            if (heard.Count < 3) sender!.fireEvent(ID.onTurn);
            return false;
        });
        sender.fireEvent(ID.onTurn);
        Assert.Empty(heard);
        EventDispatcher.instance.dispatchCachedEvent();
        Assert.Equal(3, heard.Count);
    }

    // No other listener loses an event, and every exception is thrown, but only once.
    [Fact]
    public void ListenerExceptionsReachTheCallerAfterAllIsDelivered()
    {
        var sender = Hear("a", () => throw new InvalidOperationException("on purpose"));
        Hear("b");
        sender.fireEvent(ID.onTurn);
        Assert.Throws<InvalidOperationException>(EventDispatcher.instance.dispatchCachedEvent);
        for (int i = 0; i < 2; i++) sender.fireEvent(ID.onTurn);
        Assert.Equal(2, Assert.Throws<AggregateException>(EventDispatcher.instance.dispatchCachedEvent).InnerExceptions.Count);
        EventDispatcher.instance.dispatchCachedEvent();
        Assert.Equal(["a", "b", "a", "b", "a", "b"], heard);
    }

    [Fact]
    public void EventHelperHoldsOneHandlerPerIdAndWarnsAboutASecond()
    {
        var helper = Hear("a");
        helper.addListener(ID.onTurn, _ => { heard.Add("second"); return false; });
        EventDispatcher.destroyInstance();
        helper.addListener(ID.onTurn, _ => { heard.Add("third"); return false; });
        helper.fireEventImmediately(ID.onTurn);
        Assert.Empty(heard);
        // A listener that is ignored causes a warning, or its author would search for long.
        Assert.Equal(2, game.Messages.Count(entry => entry.Severity == Severity.Warning));
        Assert.Equal((1, 44, 49, 118), ((int)ID.onTurn, (int)ID.onLevelFinish, (int)ID.onExitGame, (int)ID.OnChangedMultiInput));
    }
}
