namespace Vorlane;

/// <summary>Provides unique IDs for everything that sends or receives events. An ID is never used again.</summary>
public static class IDAllocator
{
    /// <summary>The receiver ID of a broadcast.</summary>
    public const long GLOBALID = 0;

    public static long getID() => ++App.Current.Shared<Counter>().Last;

    /// <summary>Does nothing, because IDs are never used again.</summary>
    public static void returnID(long id) { }

    sealed class Counter { public long Last; }
}

/// <summary>
/// Implemented by objects that live longer than their scene. The event bus doesn't, so RegisterEvents is called
/// in each level scene to add their handlers again.
/// </summary>
public interface IOutlivesScenes
{
    void RegisterEvents();
}

/// <summary>
/// The connection of one object to the event bus, with at most one handler for each event. Call removeAllListener when the object is destroyed.
/// </summary>
public sealed class EventHelper
{
    readonly Dictionary<CommonEvent.ID, EventHandler> registeredListener = [];

    public long ID { get; } = IDAllocator.getID();

    /// <summary>Adds a handler for an event. A second one for the same event is not added; the log contains a warning.</summary>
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

    /// <summary>Queues an event. The queue is delivered once per frame.</summary>
    public void fireEvent(CommonEvent.ID eventID, object? data = null, long receiverID = IDAllocator.GLOBALID) =>
        EventDispatcher.instance.fireEvent(eventID, ID, receiverID, data);

    /// <summary>Delivers an event before returning.</summary>
    public void fireEventImmediately(CommonEvent.ID eventID, object? data = null, long receiverID = IDAllocator.GLOBALID) =>
        EventDispatcher.instance.FireEvent(eventID, ID, receiverID, data);
}
