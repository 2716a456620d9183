using System.Runtime.ExceptionServices;

namespace Vorlane;

/// <summary>Handles an event. Returns true to end a broadcast: handlers that subscribed later don't receive it then.</summary>
public delegate bool EventHandler(CommonEvent eventObj);

/// <summary>
/// The event bus: passes events to all who have subscribed, in the order of their subscriptions. Events are delivered at once, or
/// queued until the level delivers them in its next frame.
/// </summary>
public sealed class EventDispatcher
{
    readonly Dictionary<CommonEvent.ID, Handlers> allHandlers = [];
    readonly List<CommonEvent> cachedEvents = [];
    readonly List<Exception> faults = [];

    /// <summary>The event bus of the loaded scene, created when it is first needed. Each scene change removes it with all its handlers.</summary>
    public static EventDispatcher instance => App.Current.Shared<EventDispatcher>();

    /// <summary>Number of handlers of all events.</summary>
    public int handlerNum => allHandlers.Values.Sum(handlers => handlers.Count);

    /// <summary>Removes the event bus with all handlers and queued events. The next access creates a new one.</summary>
    public static void destroyInstance()
    {
        instance.cachedEvents.Clear();
        App.Current.RemoveShared<EventDispatcher>();
    }

    /// <summary>
    /// Subscribes a handler to an event. The handler receives broadcasts, and events that are sent to receiverID. Objects should
    /// use an EventHelper instead, which calls this with its own ID.
    /// </summary>
    public void addListener(CommonEvent.ID eventID, long receiverID, EventHandler handler)
    {
        if (!allHandlers.TryGetValue(eventID, out var handlers)) allHandlers[eventID] = handlers = new Handlers();
        handlers.Add(receiverID, handler);
    }

    /// <summary>Removes a handler that was added with the same IDs. Does nothing if there is none.</summary>
    public void removeListener(CommonEvent.ID eventID, long receiverID, EventHandler handler)
    {
        if (allHandlers.TryGetValue(eventID, out var handlers)) handlers.Remove(receiverID, handler);
    }

    /// <summary>
    /// Queues an event. The level delivers all queued events once per frame (dispatchCachedEvent). Outside of levels, queued
    /// events are never delivered. receiverID: ID of the only receiver, or 0 for a broadcast. senderID isn't passed on.
    /// </summary>
    public void fireEvent(CommonEvent.ID eventID, long senderID, long receiverID, object? data)
    {
        if (isValid(senderID, receiverID)) cachedEvents.Add(new(eventID, receiverID, data));
    }

    /// <summary>
    /// Delivers an event at once, before this method returns. (fireEvent, with a small f, queues it.) receiverID: ID of the only
    /// receiver, or 0 for a broadcast. senderID isn't passed on. An exception of a handler reaches the caller.
    /// </summary>
    public void FireEvent(CommonEvent.ID eventID, long senderID, long receiverID, object? data)
    {
        if (isValid(senderID, receiverID)) dispatch(new(eventID, receiverID, data));
    }

    static bool isValid(long senderID, long receiverID)
    {
        if (senderID >= 0 && receiverID >= 0) return true;
        ZLog.error("通过EventDispatcher发送的消息必须有非负的收发者ID");
        return false;
    }

    /// <summary>
    /// Delivers all queued events, also those that handlers queue meanwhile. If a handler throws an exception, the others still
    /// receive the event. The exception is thrown again at the end.
    /// </summary>
    public void dispatchCachedEvent()
    {
        for (int i = 0; i < cachedEvents.Count; i++) dispatch(cachedEvents[i], faults);
        cachedEvents.Clear();
        if (faults.Count == 0) return;
        Exception[] thrown = [.. faults];
        faults.Clear();
        if (thrown.Length > 1) throw new AggregateException(thrown);
        ExceptionDispatchInfo.Throw(thrown[0]);
    }

    void dispatch(CommonEvent eventObj, List<Exception>? thrown = null)
    {
        if (allHandlers.TryGetValue(eventObj.eventID, out var handlers)) handlers.Deliver(eventObj, thrown);
    }

    /// <summary>
    /// The handlers of one event ID. While an event is delivered, removed handlers leave a gap in the list, so that no other one is skipped.
    /// </summary>
    sealed class Handlers
    {
        readonly List<(long ID, EventHandler? Handler)> entries = [];
        int deliveries;

        /// <summary>Number of handlers. A handler that is removed while an event is delivered counts until the delivery has ended.</summary>
        public int Count => entries.Count;

        /// <summary>Adds a handler. It receives broadcasts, and events that are sent to the receiver with this ID.</summary>
        public void Add(long id, EventHandler handler) => entries.Add((id, handler));

        /// <summary>
        /// Removes a handler of the receiver with this ID. The handler receives nothing from now on, even if an event is just
        /// being delivered.
        /// </summary>
        public void Remove(long id, EventHandler handler)
        {
            for (int i = entries.Count - 1; i >= 0; i--)
            {
                if (entries[i].ID != id || entries[i].Handler != handler) continue;
                if (deliveries > 0) entries[i] = (id, null);
                else entries.RemoveAt(i);
            }
        }

        /// <summary>
        /// Passes an event to its receivers. The list collects exceptions of handlers, and the other receivers still get the
        /// event. If the list is null, the first exception ends the delivery and reaches the caller.
        /// </summary>
        public void Deliver(CommonEvent eventObj, List<Exception>? exceptions)
        {
            deliveries++;
            try
            {
                for (int i = 0; i < entries.Count; i++)
                    if (reach(entries[i], eventObj, exceptions)) break;
            }
            finally
            {
                if (--deliveries == 0) entries.RemoveAll(static entry => entry.Handler is null);
            }
        }

        /// <summary>
        /// Returns true if no other handler receives the event. An event with a single receiver ends there, whatever the handler returns.
        /// </summary>
        static bool reach((long ID, EventHandler? Handler) entry, CommonEvent eventObj, List<Exception>? thrown)
        {
            bool isBroadcast = eventObj.receiverID == IDAllocator.GLOBALID;
            if (entry.Handler is null || !isBroadcast && entry.ID != eventObj.receiverID) return false;
            try
            {
                return entry.Handler(eventObj) || !isBroadcast;
            }
            catch (Exception fault) when (thrown is not null)
            {
                thrown.Add(fault);
                return !isBroadcast;
            }
        }
    }
}
