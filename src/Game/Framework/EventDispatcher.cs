using System.Runtime.ExceptionServices;

namespace Vorlane;

/// True consumes a broadcast: who registered later does not hear it.
public delegate bool EventHandler(CommonEvent eventObj);

/// Hands events to those who registered for their id, in the order of registration, at once or when the queue is delivered.
public sealed class EventDispatcher
{
    readonly Dictionary<CommonEvent.ID, Handlers> _allHandlers = [];
    readonly List<CommonEvent> _cachedEvents = [];
    readonly List<Exception> _faults = [];

    public static EventDispatcher instance => App.Current.Shared<EventDispatcher>();

    public int handlerNum => _allHandlers.Values.Sum(handlers => handlers.Count);

    /// With everything queued and registered; the next use makes a new one.
    public static void destroyInstance()
    {
        instance._cachedEvents.Clear();
        App.Current.Forget<EventDispatcher>();
    }

    public void addListener(CommonEvent.ID eventID, long receiverID, EventHandler handler)
    {
        if (!_allHandlers.TryGetValue(eventID, out var handlers)) _allHandlers[eventID] = handlers = new Handlers();
        handlers.Add(receiverID, handler);
    }

    public void removeListener(CommonEvent.ID eventID, long receiverID, EventHandler handler)
    {
        if (_allHandlers.TryGetValue(eventID, out var handlers)) handlers.Remove(receiverID, handler);
    }

    /// Waits for the next delivery of the queue.
    public void fireEvent(CommonEvent.ID eventID, long senderID, long receiverID, object? data)
    {
        if (isValid(senderID, receiverID)) _cachedEvents.Add(new(eventID, receiverID, data));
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
        for (int i = 0; i < _cachedEvents.Count; i++) dispatch(_cachedEvents[i], _faults);
        _cachedEvents.Clear();
        if (_faults.Count == 0) return;
        Exception[] faults = [.. _faults];
        _faults.Clear();
        if (faults.Length > 1) throw new AggregateException(faults);
        ExceptionDispatchInfo.Throw(faults[0]);
    }

    void dispatch(CommonEvent eventObj, List<Exception>? faults = null)
    {
        if (_allHandlers.TryGetValue(eventObj.eventID, out var handlers)) handlers.Deliver(eventObj, faults);
    }

    /// The handlers of one id. While an event is on its way, removed ones leave a gap, so that nobody misses his turn.
    sealed class Handlers
    {
        readonly List<(long ID, EventHandler? Handler)> _entries = [];
        int _deliveries;

        public int Count => _entries.Count;

        public void Add(long id, EventHandler handler) => _entries.Add((id, handler));

        public void Remove(long id, EventHandler handler)
        {
            for (int i = _entries.Count - 1; i >= 0; i--)
            {
                if (_entries[i].ID != id || _entries[i].Handler != handler) continue;
                if (_deliveries > 0) _entries[i] = (id, null);
                else _entries.RemoveAt(i);
            }
        }

        /// Whoever gives no list for faults hears of the first one at once.
        public void Deliver(CommonEvent eventObj, List<Exception>? faults)
        {
            _deliveries++;
            try
            {
                for (int i = 0; i < _entries.Count; i++)
                    if (reach(_entries[i], eventObj, faults)) break;
            }
            finally
            {
                if (--_deliveries == 0) _entries.RemoveAll(static entry => entry.Handler is null);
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
