using System.Runtime.ExceptionServices;

namespace Vorlane;

/// True consumes a broadcast: who registered later does not hear it.
public delegate bool EventHandler(CommonEvent eventObj);

/// Hands events to those who registered for their id, in the order of registration, at once or when the queue is delivered.
public sealed class EventDispatcher
{
    readonly Dictionary<CommonEvent.ID, Handlers> allHandlers = [];
    readonly List<CommonEvent> cachedEvents = [];
    readonly List<Exception> faults = [];

    public static EventDispatcher instance => App.Current.Shared<EventDispatcher>();

    public int handlerNum => allHandlers.Values.Sum(handlers => handlers.Count);

    /// With everything queued and registered; the next use makes a new one.
    public static void destroyInstance()
    {
        instance.cachedEvents.Clear();
        App.Current.RemoveShared<EventDispatcher>();
    }

    public void addListener(CommonEvent.ID eventID, long receiverID, EventHandler handler)
    {
        if (!allHandlers.TryGetValue(eventID, out var handlers)) allHandlers[eventID] = handlers = new Handlers();
        handlers.Add(receiverID, handler);
    }

    public void removeListener(CommonEvent.ID eventID, long receiverID, EventHandler handler)
    {
        if (allHandlers.TryGetValue(eventID, out var handlers)) handlers.Remove(receiverID, handler);
    }

    /// Waits for the next delivery of the queue.
    public void fireEvent(CommonEvent.ID eventID, long senderID, long receiverID, object? data)
    {
        if (isValid(senderID, receiverID)) cachedEvents.Add(new(eventID, receiverID, data));
    }

    /// Delivered before this returns.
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

    /// Delivers the queue, with all that is added to it meanwhile. A handler that fails costs nobody else his event;
    /// its fault reaches the caller at the end.
    public void dispatchCachedEvent()
    {
        for (int i = 0; i < cachedEvents.Count; i++) dispatch(cachedEvents[i], faults);
        cachedEvents.Clear();
        if (faults.Count == 0) return;
        Exception[] told = [.. faults];
        faults.Clear();
        if (told.Length > 1) throw new AggregateException(told);
        ExceptionDispatchInfo.Throw(told[0]);
    }

    void dispatch(CommonEvent eventObj, List<Exception>? faults = null)
    {
        if (allHandlers.TryGetValue(eventObj.eventID, out var handlers)) handlers.Deliver(eventObj, faults);
    }

    /// The handlers of one id. While an event is on its way, removed ones leave a gap, so that nobody misses his turn.
    sealed class Handlers
    {
        readonly List<(long ID, EventHandler? Handler)> entries = [];
        int deliveries;

        public int Count => entries.Count;

        public void Add(long id, EventHandler handler) => entries.Add((id, handler));

        public void Remove(long id, EventHandler handler)
        {
            for (int i = entries.Count - 1; i >= 0; i--)
            {
                if (entries[i].ID != id || entries[i].Handler != handler) continue;
                if (deliveries > 0) entries[i] = (id, null);
                else entries.RemoveAt(i);
            }
        }

        /// Whoever gives no list for faults hears of the first one at once.
        public void Deliver(CommonEvent eventObj, List<Exception>? faults)
        {
            deliveries++;
            try
            {
                for (int i = 0; i < entries.Count; i++)
                    if (reach(entries[i], eventObj, faults)) break;
            }
            finally
            {
                if (--deliveries == 0) entries.RemoveAll(static entry => entry.Handler is null);
            }
        }

        /// True if nobody else gets it. An addressed event has reached its end, whatever the handler answers.
        static bool reach((long ID, EventHandler? Handler) entry, CommonEvent eventObj, List<Exception>? faults)
        {
            bool isBroadcast = eventObj.receiverID == IDAllocator.GLOBALID;
            if (entry.Handler is null || !isBroadcast && entry.ID != eventObj.receiverID) return false;
            try
            {
                return entry.Handler(eventObj) || !isBroadcast;
            }
            catch (Exception fault) when (faults is not null)
            {
                faults.Add(fault);
                return !isBroadcast;
            }
        }
    }
}
