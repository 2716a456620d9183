namespace Korra;

/// <summary>Base class for objects whose methods the native module of the game service calls, or that are updated in every frame.</summary>
public abstract class VennaObject
{
    /// <summary>Number by which the native module calls the object. 0 if it can't be called.</summary>
    public ulong ObjectId { get; private set; }

    /// <summary>True if OnUpdate is called in every frame.</summary>
    public bool AcceptFrameUpdate { get; private set; }

    /// <summary>True if the native module can call the object's methods by name.</summary>
    public bool Reflectible { get; private set; }

    /// <summary>
    /// Seconds until OnTimeOut is called. Set this to start the timer; at 0 or below, none is running. Counts down only if
    /// AcceptFrameUpdate is true, and not while the game is paused.
    /// </summary>
    public float UpdateTimeLeft { get; set; }

    /// <summary>True once Destroy was called. The manager removes the object in the next frame.</summary>
    public bool Removable { get; private set; }

    protected VennaObject(bool reflectible = true, bool acceptFrameUpdate = false) => Initialize(reflectible, acceptFrameUpdate);

    /// <summary>
    /// Registers the object with the manager. Don't call this yourself: the constructor has done so, and a second call would
    /// register the object again under another number. reflectible: whether the native module can call the object's methods.
    /// acceptFrameUpdate: whether the object is updated in every frame.
    /// </summary>
    public void Initialize(bool reflectible, bool acceptFrameUpdate)
    {
        (Reflectible, AcceptFrameUpdate, UpdateTimeLeft) = (reflectible, acceptFrameUpdate, -1);
        var manager = VennaObjectManager.Instance;
        if (reflectible)
        {
            ObjectId = manager.GetNextId();
            manager.AddObject(this);
        }
        if (acceptFrameUpdate) manager.AddAcceptUpdatedObject(this);
    }

    /// <summary>Lets the manager forget the object in the next frame. After that it is neither updated nor called by the native module.</summary>
    public void Destroy() => Removable = true;

    /// <summary>Calls OnUpdate, counts down the timer, and calls OnTimeOut if the timer has run out.</summary>
    internal void FrameUpdate()
    {
        OnUpdate(Time.Delta);
        if (UpdateTimeLeft <= 0) return;
        UpdateTimeLeft -= Time.Delta;
        if (UpdateTimeLeft <= 0) OnTimeOut();
    }

    /// <summary>
    /// Called in every frame if AcceptFrameUpdate is true, with the seconds of game time since the last frame: 0 while the game
    /// is paused.
    /// </summary>
    protected virtual void OnUpdate(float deltaTime) { }

    /// <summary>Called when the timer has run out. To start the timer, set UpdateTimeLeft to a number of seconds.</summary>
    protected virtual void OnTimeOut() { }

    /// <summary>
    /// Called when the player leaves the game, for example to another window (pauseStatus is true), and on return (false). Only
    /// called if AcceptFrameUpdate is true.
    /// </summary>
    public virtual void OnAppPause(bool pauseStatus) { }

    /// <summary>Called when the game ends, but only if AcceptFrameUpdate is true.</summary>
    public virtual void OnAppQuit() { }

    /// <summary>Called when the manager is disabled, but only if AcceptFrameUpdate is true. The object isn't updated any more after that.</summary>
    public virtual void OnManagerDisable() { }

    /// <summary>Called when the native module calls a method of the object by a number instead of a name. Does nothing unless overridden.</summary>
    public virtual void PerformVoidMethodWithId(int methodId) { }

    /// <summary>
    /// Decodes a response from the bytes and calls an event's handlers with it. Fills the given response object, or a new one if
    /// that is null. Does nothing without handlers; bytes that can't be decoded are only logged.
    /// </summary>
    protected static void Raise<T>(Action<T>? handlers, byte[] data, T? response = null) where T : VennaBufferBase, new()
    {
        if (handlers is null) return;
        response ??= new T();
        if (response.Decode(data)) handlers(response);
        else App.Current.Journal.Warn(typeof(T).Name + " Decode Error");
    }
}
