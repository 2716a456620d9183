namespace Korra;

/// What the game service can call by a number, or what wants a part of each frame.
public abstract class VennaObject
{
    /// 0 for one that the service does not know.
    public ulong ObjectId { get; private set; }

    public bool AcceptFrameUpdate { get; private set; }
    public bool Reflectible { get; private set; }

    /// Seconds until <see cref="OnTimeOut"/>; not counting when 0 or below.
    public float UpdateTimeLeft { get; set; }

    /// Let go of in the next frame.
    public bool Removable { get; private set; }

    protected VennaObject(bool reflectible = true, bool acceptFrameUpdate = false) => Initialize(reflectible, acceptFrameUpdate);

    /// Also begins anew, under another number.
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

    public void Destroy() => Removable = true;

    internal void FrameUpdate()
    {
        OnUpdate(Time.Delta);
        if (UpdateTimeLeft <= 0) return;
        UpdateTimeLeft -= Time.Delta;
        if (UpdateTimeLeft <= 0) OnTimeOut();
    }

    protected virtual void OnUpdate(float deltaTime) { }
    protected virtual void OnTimeOut() { }
    public virtual void OnAppPause(bool pauseStatus) { }
    public virtual void OnAppQuit() { }

    /// From now on it gets no frames.
    public virtual void OnManagerDisable() { }

    public virtual void PerformVoidMethodWithId(int methodId) { }

    /// An answer that nobody waits for is not read.
    protected static void Raise<T>(Action<T>? hearers, byte[] data, T? answer = null) where T : VennaBufferBase, new()
    {
        if (hearers is null) return;
        answer ??= new T();
        if (answer.Decode(data)) hearers(answer);
        else App.Current.Journal.Warn(typeof(T).Name + " Decode Error");
    }
}
