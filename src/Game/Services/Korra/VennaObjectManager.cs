using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Korra;

/// <summary>Passes calls of the game service's native module to the game's objects, and updates these objects in every frame.</summary>
public sealed class VennaObjectManager : Component
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void VennaSendMessageDelegate(ulong id, nint function, nint param);
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void VennaSendStructDelegate(ulong id, nint function, nint param);
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void VennaSendResultDelegate(ulong id, nint function, int result);
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void VennaSendResultStructDelegate(ulong id, nint function, nint result, int size);
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void VennaSendBufferDelegate(ulong id, nint function, nint buffer, int size);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void VennaSendResultBufferDelegate(ulong id, nint function, int result, nint buffer, int size);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void VennaSendResultStructBufferDelegate(ulong id, nint function, nint result, int resultSize, nint buffer, int size);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)] delegate void VennaSendVoidMethodDelegate(ulong id, int methodId);

    /// <summary>Holds the only instance of the manager.</summary>
    sealed class InstanceHolder
    {
        /// <summary>The only instance. Null until VennaObjectManager.Instance is first read.</summary>
        public VennaObjectManager? Manager;
    }

    readonly Dictionary<ulong, VennaObject> dictObjectCollection = [];
    readonly List<VennaObject> acceptUpdatedObjectList = [];
    readonly List<Delegate> callbacks = []; // kept here because the module may call them at any time
    readonly ConcurrentQueue<System.Action> queuedCalls = []; // calls on other threads, delivered in the next frame
    readonly App app = App.Current;
    readonly int thread = Environment.CurrentManagedThreadId;
    ulong lastId;

    /// <summary>The only instance, created when it is first needed. It stays until the game ends.</summary>
    public static VennaObjectManager Instance
    {
        get
        {
            var home = App.Current.Shared<InstanceHolder>();
            if (home.Manager is null)
            {
                var place = new SceneObject(nameof(VennaObjectManager));
                home.Manager = place.Add<VennaObjectManager>();
                App.Current.Scenes.MakePersistent(place);
                home.Manager.listen();
            }
            return home.Manager;
        }
    }

    // ---- objects

    /// <summary>Returns the number for the next object: 1, 2, 3 and so on.</summary>
    internal ulong GetNextId() => ++lastId;

    /// <summary>
    /// Registers an object with the native module, which can call the object's methods from now on. Does nothing if the object's
    /// number is registered already.
    /// </summary>
    public void AddObject(VennaObject added)
    {
        if (!dictObjectCollection.TryAdd(added.ObjectId, added)) return;
        KorraCommon.Module.Call("kbase_addPlatformObject", added.ObjectId, added.GetType().FullName);
    }

    /// <summary>
    /// Ends the registration of an object, so that the native module can't call it any more. The object is still updated in every
    /// frame.
    /// </summary>
    public void RemoveObject(VennaObject removed) => remove(removed.ObjectId);

    void remove(ulong id)
    {
        if (dictObjectCollection.Remove(id)) KorraCommon.Module.Call("kbase_removePlatformObject", id);
    }

    /// <summary>Ends the registration of all objects, so that the native module can't call them any more.</summary>
    public void ClearObjects()
    {
        foreach (ulong id in dictObjectCollection.Keys) remove(id);
    }

    /// <summary>Updates this object in every frame from now on. Does nothing if that is done already.</summary>
    public void AddAcceptUpdatedObject(VennaObject added)
    {
        if (!acceptUpdatedObjectList.Contains(added)) acceptUpdatedObjectList.Add(added);
    }

    /// <summary>Stops updating this object in every frame.</summary>
    public void RemoveAcceptUpdatedObject(VennaObject removed) => acceptUpdatedObjectList.Remove(removed);

    /// <summary>Delivers the waiting calls of the native module, updates the objects, and removes those that were destroyed.</summary>
    protected override void Update()
    {
        while (queuedCalls.TryDequeue(out var call)) call();
        for (int i = 0; i < acceptUpdatedObjectList.Count; i++)
            if (!acceptUpdatedObjectList[i].Removable) acceptUpdatedObjectList[i].FrameUpdate();
        acceptUpdatedObjectList.RemoveAll(static item => item.Removable);
        foreach (var (id, item) in dictObjectCollection)
            if (item.Removable) remove(id); // an object that was initialized twice has two numbers
    }

    /// <summary>Subscribes to App.PauseChanged, to call the objects' OnAppPause when the player leaves the game or returns.</summary>
    protected override void OnEnabled() => app.PauseChanged += pause;

    /// <summary>
    /// Calls OnManagerDisable of all updated objects, and stops updating them. At the end of the game, OnDestroyed calls their
    /// OnAppQuit instead.
    /// </summary>
    protected override void OnDisabled()
    {
        app.PauseChanged -= pause;
        if (!IsDestroyed) dismiss(static item => item.OnManagerDisable());
    }

    void pause(bool paused)
    {
        foreach (var item in acceptUpdatedObjectList) item.OnAppPause(paused);
    }

    /// <summary>Calls OnAppQuit of all updated objects and ends the registration of all objects. Runs only when the game ends.</summary>
    protected override void OnDestroyed()
    {
        // The manager is destroyed only when the game ends.
        dismiss(static item => item.OnAppQuit());
        ClearObjects();
    }

    void dismiss(Action<VennaObject> action)
    {
        foreach (var item in acceptUpdatedObjectList) action(item);
        acceptUpdatedObjectList.Clear();
    }

    // ---- calls by the native module: they name an object and a method, whose parameter types must fit exactly

    void listen()
    {
        listen<VennaSendMessageDelegate>("kbase_setVennaSendMessageCallback", onSendMessage);
        listen<VennaSendStructDelegate>("kbase_setVennaSendStructCallback", onSendStruct);
        listen<VennaSendResultDelegate>("kbase_setVennaSendResultCallback", onSendResult);
        listen<VennaSendResultStructDelegate>("kbase_setVennaSendResultStructCallback", onSendResultStruct);
        listen<VennaSendBufferDelegate>("kbase_setVennaSendBufferCallback", onSendBuffer);
        listen<VennaSendResultBufferDelegate>("kbase_setVennaSendResultBufferCallback", onSendResultBuffer);
        listen<VennaSendResultStructBufferDelegate>("kbase_setVennaSendResultStructBufferCallback", onSendResultStructBuffer);
        listen<VennaSendVoidMethodDelegate>("kbase_setVennaSendVoidMethodCallback", onSendVoidMethod);
    }

    void listen<T>(string entry, T callback) where T : Delegate
    {
        callbacks.Add(callback);
        KorraCommon.Module.Call(entry, Marshal.GetFunctionPointerForDelegate(callback));
    }

    void onSendMessage(ulong id, nint function, nint param) => call(id, function, NativeText.Read(param) ?? "");
    void onSendStruct(ulong id, nint function, nint param) => call(id, function, param);
    void onSendResult(ulong id, nint function, int result) => call(id, function, result);

    void onSendResultStruct(ulong id, nint function, nint result, int size)
    {
        if (size < 1 || result == 0) call(id, function, Result.Unknown);
        else if (Result.Read(copy(result, size)) is { } read) call(id, function, read);
    }

    /// <summary>
    /// The native module calls this to pass bytes to a method of a game object. id: the object's number. function: address of the
    /// method's name. buffer and size: address and number of the bytes, which are copied.
    /// </summary>
    internal void onSendBuffer(ulong id, nint function, nint buffer, int size) => call(id, function, copy(buffer, size));

    void onSendResultBuffer(ulong id, nint function, int result, nint buffer, int size) => call(id, function, result, copy(buffer, size));

    /// <summary>
    /// The native module calls this to pass a Result and bytes to a method of a game object. id: the object's number. function:
    /// address of the method's name. result and resultSize: the encoded Result; if it is missing or damaged, the method isn't
    /// called. buffer and size: address and number of the bytes, which are copied.
    /// </summary>
    internal void onSendResultStructBuffer(ulong id, nint function, nint result, int resultSize, nint buffer, int size)
    {
        if (copy(result, resultSize) is { Length: > 0 } bytes && Result.Read(bytes) is { } read) call(id, function, read, copy(buffer, size));
    }

    void onSendVoidMethod(ulong id, int methodId) =>
        onMainThread(() => dictObjectCollection.GetValueOrDefault(id)?.PerformVoidMethodWithId(methodId));

    // Copies the bytes, because the module owns them and may free them after the call.
    static byte[] copy(nint buffer, int size)
    {
        if (buffer == 0 || size < 1) return [];
        byte[] bytes = new byte[size];
        Marshal.Copy(buffer, bytes, 0, size);
        return bytes;
    }

    // Calls a method of an object. Does nothing if no method has this name and exactly these parameter types; base types don't fit.
    void call(ulong id, nint function, params object[] payload)
    {
        string name = NativeText.Read(function) ?? "";
        onMainThread(() =>
        {
            if (!dictObjectCollection.TryGetValue(id, out var target)) return;
            var kinds = Type.GetTypeArray(payload);
            target.GetType().GetMethods(Any).FirstOrDefault(method => method.Name == name
                && method.GetParameters().Select(parameter => parameter.ParameterType).SequenceEqual(kinds))
                ?.Invoke(target, BindingFlags.DoNotWrapExceptions, null, payload, null);
        });
    }

    // Runs the call now or, if the module uses another thread, in the next frame. Exceptions are logged and never reach the module.
    void onMainThread(System.Action action)
    {
        if (Environment.CurrentManagedThreadId != thread) queuedCalls.Enqueue(() => guarded(action));
        else guarded(action);
    }

    void guarded(System.Action action)
    {
        try
        {
            action();
        }
        catch (Exception fault)
        {
            app.Journal.Exception(fault);
        }
    }
}
