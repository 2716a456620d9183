namespace Vorlane.Engine;

/// <summary>Objects that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> Objects = [];

    public string Name { get; } = name;
    public ReadOnlyListView<SceneObject> Roots => new(Objects);

    public void Add(SceneObject root)
    {
        if (root.Parent is not null) root.SetParent(null);
        root.Scene?.Objects.Remove(root);
        AddRoot(root);
        root.UpdateActivity();
    }

    internal void AddRoot(SceneObject root)
    {
        root.Scene = this;
        Objects.Add(root);
    }

    internal T? Find<T>() where T : class
    {
        foreach (var root in Objects)
            if (root.GetInChildren<T>() is { } match) return match;
        return null;
    }

    internal void FindAll<T>(List<T> results) where T : class
    {
        foreach (var root in Objects) root.GetAllInChildren(results);
    }

    internal void Clear()
    {
        while (Objects.Count > 0) Objects[^1].CompleteDestruction();
    }
}

/// <summary>The loaded scenes, and the objects that survive a change of scene.</summary>
public sealed class Scenes
{
    // Loading always takes this many frames, so that it takes equally long on every device.
    const int FramesToLoad = 2;

    readonly App app;
    readonly List<Scene> loaded = [];
    readonly Scene persistent = new("Kept");
    readonly List<object> destroyQueue = [];
    readonly Stack<List<Component>> spareLists = [];
    readonly Dictionary<Type, (Component? Component, int Version)> searchCache = [];
    int lastId, componentChanges;

    internal Scenes(App app)
    {
        this.app = app;
        loaded.Add(new Scene("Start"));
    }

    /// <summary>The main scene: the one that Load has opened.</summary>
    public Scene Active => loaded[0];
    public ReadOnlyListView<Scene> Loaded => new(loaded);
    public Scene Persistent => persistent;

    public bool Has(string name) => app.Content.Has("scenes/" + name);

    /// <summary>Replaces all loaded scenes, a few frames later. If there is no such scene, the present ones stay.</summary>
    public LoadOperation Load(string name) => Begin(name, () =>
    {
        bool isOtherScene = Active.Name != name;
        if (isOtherScene) app.Content.Unload("scenes/" + Active.Name);
        UnloadAll();
        loaded.Clear();
        searchCache.Clear();
        app.Clock.ResumeAll();
        app.Graphics.Atlas.SceneLeft(isOtherScene);
        app.Graphics.ShaderWarmup.SceneLeft();
        app.Shared<RigLibrary>().WithKin.Clear();
    });

    /// <summary>Loads a scene in addition to the present ones, a few frames later.</summary>
    public LoadOperation LoadAdditive(string name) => Begin(name, null);

    LoadOperation Begin(string name, Action? beforeOpening)
    {
        var loading = new LoadOperation();
        app.Scheduler.RunAfterFrames(FramesToLoad, () => loading.Complete(TryOpen(name, beforeOpening)));
        return loading;
    }

    // Logs errors instead of throwing: the load operation must complete in any case.
    bool TryOpen(string name, Action? beforeOpening)
    {
        if (!Has(name))
        {
            app.Journal.Error($"There is no scene '{name}'.");
            return false;
        }
        try
        {
            beforeOpening?.Invoke();
            Open(name);
            return true;
        }
        catch (Exception fault)
        {
            app.Journal.Exception(fault);
            return false;
        }
    }

    void Open(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        if (app.Content.Spawn("scenes/" + name) is not { } root) return;
        scene.Add(root);
        app.Graphics.Atlas.PrefetchScene("scenes/" + name);
        app.Graphics.ShaderWarmup.Add(root);
    }

    /// <summary>Unloads a scene, unless it is the only one.</summary>
    public void Unload(Scene scene)
    {
        if (loaded.Count > 1 && loaded.Remove(scene)) scene.Clear();
    }

    /// <summary>Keeps the object when the scene changes. Removes it from its parent.</summary>
    public void MakePersistent(SceneObject sceneObject) => persistent.Add(sceneObject);

    /// <summary>
    /// Returns the first matching component on an active object, or null. Keeps the result while that component runs, so
    /// repeated calls are cheap.
    /// </summary>
    public T? Find<T>() where T : class
    {
        bool isCached = searchCache.TryGetValue(typeof(T), out var cached) && (cached.Component?.IsRunning ?? cached.Version == componentChanges);
        if (!isCached) searchCache[typeof(T)] = cached = (Search<T>() as Component, componentChanges);
        return cached.Component as T;
    }

    T? Search<T>() where T : class
    {
        foreach (var scene in loaded)
            if (scene.Find<T>() is { } match) return match;
        return persistent.Find<T>();
    }

    /// <summary>Adds all matching components on active objects to the list.</summary>
    public void FindAll<T>(List<T> results) where T : class
    {
        foreach (var scene in loaded) scene.FindAll(results);
        persistent.FindAll(results);
    }

    /// <summary>Returns the first object of this name, active or not, or null.</summary>
    public SceneObject? FindByName(string name) => FindFirst(sceneObject => sceneObject.Name == name);

    /// <summary>Returns the first active object with this tag, or null.</summary>
    public SceneObject? FindByTag(string tag) => FindFirst(sceneObject => sceneObject.Tag == tag && sceneObject.ActiveInHierarchy);

    SceneObject? FindFirst(Predicate<SceneObject> predicate)
    {
        foreach (var scene in All)
            foreach (var root in scene.Objects)
                if (root.FindInChildren(predicate) is { } match) return match;
        return null;
    }

    IEnumerable<Scene> All => loaded.Append(persistent);

    /// <summary>Returns the number of all objects and components, active or not.</summary>
    public (int Objects, int Components) Count()
    {
        int objects = 0, components = 0;
        foreach (var scene in loaded) Count(new(scene.Objects), ref objects, ref components);
        Count(new(persistent.Objects), ref objects, ref components);
        return (objects, components);
    }

    static void Count(ReadOnlyListView<SceneObject> siblings, ref int objects, ref int components)
    {
        foreach (var sceneObject in siblings)
        {
            objects++;
            components += sceneObject.Components.Count;
            Count(sceneObject.Children, ref objects, ref components);
        }
    }

    // ---- used by objects and components

    internal int NextId() => ++lastId;
    internal void NoteComponentChange() => componentChanges++;
    internal void DestroyAtEndOfFrame(object sceneObject) => destroyQueue.Add(sceneObject);

    // The queue may grow in this loop: what is destroyed by an OnDestroyed is removed in the same frame.
    internal void RemoveDestroyed()
    {
        for (int i = 0; i < destroyQueue.Count; i++)
        {
            if (destroyQueue[i] is SceneObject sceneObject) sceneObject.CompleteDestruction();
            else if (destroyQueue[i] is Component component) component.Object.Remove(component);
        }
        destroyQueue.Clear();
    }

    internal void UnloadAll()
    {
        foreach (var scene in loaded) scene.Clear();
        app.Routines.StopUnowned();
    }

    internal void Shutdown()
    {
        UnloadAll();
        persistent.Clear();
    }

    internal List<Component> RentList() => spareLists.TryPop(out var list) ? list : [];

    internal void ReturnList(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
