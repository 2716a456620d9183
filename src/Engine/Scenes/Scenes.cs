namespace Vorlane.Engine;

/// <summary>A group of objects that are loaded and unloaded together, such as a level.</summary>
public sealed class Scene(string name)
{
    /// <summary>The objects without a parent, as a list that may be changed.</summary>
    internal readonly List<SceneObject> Objects = [];

    public string Name { get; } = name;

    /// <summary>The objects without a parent. All others are their descendants.</summary>
    public ReadOnlyListView<SceneObject> Roots => new(Objects);

    /// <summary>
    /// Moves an object to the top of this scene, out of its parent and its former scene. It becomes active, unless its own
    /// <see cref="SceneObject.Active"/> is false.
    /// </summary>
    public void Add(SceneObject root)
    {
        if (root.Parent is not null) root.SetParent(null);
        root.Scene?.Objects.Remove(root);
        AddRoot(root);
        root.UpdateActivity();
    }

    /// <summary>Adds an object to the list of those without a parent. Unlike Add, doesn't update whether it is active.</summary>
    internal void AddRoot(SceneObject root)
    {
        root.Scene = this;
        Objects.Add(root);
    }

    /// <summary>Returns the first component of type T on an active object of this scene, or null.</summary>
    internal T? Find<T>() where T : class
    {
        foreach (var root in Objects)
            if (root.GetInChildren<T>() is { } match) return match;
        return null;
    }

    /// <summary>Adds all components of type T on active objects of this scene to the list.</summary>
    internal void FindAll<T>(List<T> results) where T : class
    {
        foreach (var root in Objects) root.GetAllInChildren(results);
    }

    /// <summary>Destroys all objects of the scene at once.</summary>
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

    /// <summary>The main scene, which <see cref="Load"/> has opened. Prefabs that are spawned without a parent are added here.</summary>
    public Scene Active => loaded[0];

    /// <summary>The active scene and those that LoadAdditive has added. Persistent isn't among them.</summary>
    public ReadOnlyListView<Scene> Loaded => new(loaded);

    /// <summary>Holds the objects that survive a change of scene.</summary>
    public Scene Persistent => persistent;

    /// <summary>Returns true if there is a scene of this name in content, loaded or not.</summary>
    public bool Has(string name) => app.Content.Has("scenes/" + name);

    /// <summary>
    /// Replaces all loaded scenes by this one, a few frames later. Persistent objects stay, and all pauses end. If there is no
    /// such scene, everything stays as it is, and the operation fails.
    /// </summary>
    public LoadOperation Load(string name) => Begin(name, () =>
    {
        bool isOtherScene = Active.Name != name;
        if (isOtherScene) app.Content.Unload("scenes/" + Active.Name);
        UnloadAll();
        loaded.Clear();
        searchCache.Clear();
        app.Clock.ResumeAll();
        app.Graphics.Atlas.OnSceneLeft(isOtherScene);
        app.Graphics.ShaderWarmup.OnSceneLeft();
        app.Shared<RigLibrary>().FigureCounts.Clear();
    });

    /// <summary>Loads a scene in addition to the present ones, a few frames later. If there is no such scene, the operation fails.</summary>
    public LoadOperation LoadAdditive(string name) => Begin(name, null);

    LoadOperation Begin(string name, Action? beforeOpening)
    {
        var operation = new LoadOperation();
        app.Scheduler.RunAfterFrames(FramesToLoad, () => operation.Complete(TryOpen(name, beforeOpening)));
        return operation;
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

    /// <summary>Unloads a scene and destroys its objects at once. Does nothing if it is the only scene.</summary>
    public void Unload(Scene scene)
    {
        if (loaded.Count > 1 && loaded.Remove(scene)) scene.Clear();
    }

    /// <summary>Moves the object out of its parent and its scene, so that it survives when the scene changes.</summary>
    public void MakePersistent(SceneObject sceneObject) => persistent.Add(sceneObject);

    /// <summary>
    /// Returns the first component of type T on an active object of any scene, or null if there is none now. Repeated calls are
    /// cheap.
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

    /// <summary>Adds all components of type T on active objects of all scenes to the list.</summary>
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

    /// <summary>Returns a new number, which identifies an object and orders components by their creation.</summary>
    internal int NextId() => ++lastId;

    /// <summary>
    /// Makes <see cref="Find"/> search again for types of which it found no component before. Called whenever a component may
    /// have started to run.
    /// </summary>
    internal void InvalidateSearches() => componentChanges++;

    /// <summary>Destroys an object or component at the end of the frame.</summary>
    internal void DestroyAtEndOfFrame(object destroyed) => destroyQueue.Add(destroyed);

    /// <summary>Destroys the objects and components that DestroyAtEndOfFrame has collected.</summary>
    internal void RemoveDestroyed()
    {
        // The queue may grow in this loop: what is destroyed by an OnDestroyed is removed in the same frame.
        for (int i = 0; i < destroyQueue.Count; i++)
        {
            if (destroyQueue[i] is SceneObject sceneObject) sceneObject.CompleteDestruction();
            else if (destroyQueue[i] is Component component) component.Object.Remove(component);
        }
        destroyQueue.Clear();
    }

    /// <summary>Destroys all objects except for persistent ones, and stops the routines that have no component.</summary>
    internal void UnloadAll()
    {
        foreach (var scene in loaded) scene.Clear();
        app.Routines.StopUnowned();
    }

    /// <summary>Destroys all objects, persistent ones included. Called when the app ends.</summary>
    internal void Shutdown()
    {
        UnloadAll();
        persistent.Clear();
    }

    /// <summary>Returns an empty list for short use. Hand it back with ReturnList.</summary>
    internal List<Component> RentList() => spareLists.TryPop(out var list) ? list : [];

    /// <summary>Empties a list that RentList has returned, and keeps it for later calls.</summary>
    internal void ReturnList(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
