namespace Vorlane;

/// Unique numbers for all who take part in the game's traffic. They are never used again.
public static class IDAllocator
{
    /// The receiver of a broadcast.
    public const long GLOBALID = 0;

    public static long getID() => ++App.Current.Shared<Counter>().Last;

    /// None is given out a second time.
    public static void returnID(long id) { }

    sealed class Counter { public long Last; }
}

/// The event bus ends with its scene. Who is kept beyond it registers anew with each level scene, when this is called.
public interface IOutlivesScenes
{
    void RegisterEvents();
}

/// One object's hold on the event bus: at most one handler for each event id. Let go of it when the object ends.
public sealed class EventHelper
{
    readonly Dictionary<CommonEvent.ID, EventHandler> registeredListener = [];

    public long ID { get; } = IDAllocator.getID();

    public void addListener(CommonEvent.ID eventID, EventHandler handler)
    {
        if (registeredListener.TryAdd(eventID, handler)) EventDispatcher.instance.addListener(eventID, ID, handler);
        else App.Current.Journal.Warn($"同一个eventID只能添加一个handler，添加失败: {eventID}, {handler.Method.DeclaringType}.{handler.Method.Name}");
    }

    public void removeListener(CommonEvent.ID eventID, EventHandler handler)
    {
        if (registeredListener.Remove(eventID)) EventDispatcher.instance.removeListener(eventID, ID, handler);
        else ZLog.warn($"{eventID} 没有注册这个handler:{handler.Method.Name}");
    }

    public void removeAllListener()
    {
        foreach (var (eventID, handler) in registeredListener) EventDispatcher.instance.removeListener(eventID, ID, handler);
        registeredListener.Clear();
    }

    /// Reaches its hearers with the next delivery of the queue, once a frame.
    public void fireEvent(CommonEvent.ID eventID, object? data = null, long receiverID = IDAllocator.GLOBALID) =>
        EventDispatcher.instance.fireEvent(eventID, ID, receiverID, data);

    public void fireEventImmediately(CommonEvent.ID eventID, object? data = null, long receiverID = IDAllocator.GLOBALID) =>
        EventDispatcher.instance.FireEvent(eventID, ID, receiverID, data);
}
