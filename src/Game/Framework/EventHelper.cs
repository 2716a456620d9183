namespace Vorlane;

/// <summary>Provides unique IDs for everything that sends or receives events. An ID is never used again.</summary>
public static class IDAllocator
{
    /// <summary>The receiver ID of a broadcast.</summary>
    public const long GLOBALID = 0;

    /// <summary>Returns a new ID, counted from 1.</summary>
    public static long getID() => ++App.Current.Shared<Counter>().Last;

    /// <summary>Does nothing, because IDs are never used again.</summary>
    public static void returnID(long id) { }

    /// <summary>Keeps the ID that was given out last.</summary>
    sealed class Counter
    {
        /// <summary>The ID that getID has returned last. 0 before the first call.</summary>
        public long Last;
    }
}

/// <summary>
/// An object that lives longer than a scene and listens to events. Each scene has a new event bus, so the object must subscribe
/// again in each level's scene.
/// </summary>
public interface IOutlivesScenes
{
    /// <summary>
    /// Must end the old subscriptions, and subscribe to all events again. Called when a level's scene starts, because each scene
    /// has its own event bus.
    /// </summary>
    void RegisterEvents();
}

/// <summary>
/// The connection of one object to the event bus, with at most one handler for each event. Call removeAllListener when the object is destroyed.
/// </summary>
public sealed class EventHelper
{
    readonly Dictionary<CommonEvent.ID, EventHandler> registeredListener = [];

    /// <summary>The ID by which this object sends and receives events.</summary>
    public long ID { get; } = IDAllocator.getID();

    /// <summary>
    /// Subscribes to an event, until the scene changes. A second handler for the same event isn't added; the log contains a
    /// warning.
    /// </summary>
    public void addListener(CommonEvent.ID eventID, EventHandler handler)
    {
        if (registeredListener.TryAdd(eventID, handler)) EventDispatcher.instance.addListener(eventID, ID, handler);
        else App.Current.Journal.Warn($"同一个eventID只能添加一个handler，添加失败: {eventID}, {handler.Method.DeclaringType}.{handler.Method.Name}");
    }

    /// <summary>
    /// Ends the subscription to an event. Pass the same handler as to addListener. Otherwise the handler stays subscribed and
    /// can't be removed any more.
    /// </summary>
    public void removeListener(CommonEvent.ID eventID, EventHandler handler)
    {
        if (registeredListener.Remove(eventID)) EventDispatcher.instance.removeListener(eventID, ID, handler);
        else ZLog.warn($"{eventID} 没有注册这个handler:{handler.Method.Name}");
    }

    /// <summary>Ends all subscriptions of this object.</summary>
    public void removeAllListener()
    {
        foreach (var (eventID, handler) in registeredListener) EventDispatcher.instance.removeListener(eventID, ID, handler);
        registeredListener.Clear();
    }

    /// <summary>
    /// Queues an event, which the level delivers in its next frame. Outside of levels it is never delivered. By default all who
    /// subscribed receive it, otherwise only the object with receiverID.
    /// </summary>
    public void fireEvent(CommonEvent.ID eventID, object? data = null, long receiverID = IDAllocator.GLOBALID) =>
        EventDispatcher.instance.fireEvent(eventID, ID, receiverID, data);

    /// <summary>Delivers an event before returning. By default all who subscribed receive it, otherwise only the object with receiverID.</summary>
    public void fireEventImmediately(CommonEvent.ID eventID, object? data = null, long receiverID = IDAllocator.GLOBALID) =>
        EventDispatcher.instance.FireEvent(eventID, ID, receiverID, data);
}
