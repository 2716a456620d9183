namespace Vorlane.Engine;

/// Objects that come and go together.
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

/// The loaded scenes, and the objects that outlive them.
public sealed class Scenes
{
    /// How many frames loading takes: it never ends in the frame that asked for it.
    const int FramesToLoad = 2;

    readonly App app;
    readonly List<Scene> loaded = [];
    readonly Scene persistent = new("Kept");
    readonly List<object> destroyQueue = [];
    readonly Stack<List<Component>> spareLists = [];
    readonly Dictionary<Type, (Component? Component, int AsOf)> searchCache = [];
    int lastId, componentChanges;

    internal Scenes(App app)
    {
        this.app = app;
        loaded.Add(new Scene("Start"));
    }

    /// New objects without a parent belong here.
    public Scene Active => loaded[0];
    public ReadOnlyListView<Scene> Loaded => new(loaded);
    public Scene Persistent => persistent;

    public bool Has(string name) => app.Content.Has("scenes/" + name);

    /// In place of all loaded scenes.
    public LoadOperation Load(string name) => Begin(name, () =>
    {
        bool isAnother = Active.Name != name;
        if (isAnother) app.Content.Forget("scenes/" + Active.Name);
        UnloadAll();
        loaded.Clear();
        searchCache.Clear();
        app.Clock.ResumeAll();
        app.Stage.Pictures.SceneLeft(isAnother);
        app.Stage.Shaders.SceneLeft();
        app.Shared<Rigs>().WithKin.Clear();
    });

    public LoadOperation LoadAdditive(string name) => Begin(name, null);

    LoadOperation Begin(string name, Action? makeRoom)
    {
        var loading = new LoadOperation();
        app.Scheduler.RunAfterFrames(FramesToLoad, () => loading.Complete(TryOpen(name, makeRoom)));
        return loading;
    }

    /// Whoever waits for a scene goes on, also when it is broken.
    bool TryOpen(string name, Action? makeRoom)
    {
        if (!Has(name))
        {
            app.Journal.Error($"There is no scene '{name}'.");
            return false;
        }
        try
        {
            makeRoom?.Invoke();
            Open(name);
            return true;
        }
        catch (Exception fault)
        {
            app.Journal.Fault(fault);
            return false;
        }
    }

    void Open(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        if (app.Content.Spawn("scenes/" + name) is not { } root) return;
        scene.Add(root);
        app.Stage.Pictures.Expect("scenes/" + name);
        app.Stage.Shaders.Expect(root);
    }

    public void Unload(Scene scene)
    {
        if (loaded.Count > 1 && loaded.Remove(scene)) scene.Clear();
    }

    /// The object, which has no parent then, stays when scenes change.
    public void MakePersistent(SceneObject made) => persistent.Add(made);

    /// The first active one. Both answers are remembered: that there is none, until a component comes or is switched on.
    public T? Find<T>() where T : class
    {
        bool isKnown = searchCache.TryGetValue(typeof(T), out var known) && (known.Component?.IsRunning ?? known.AsOf == componentChanges);
        if (!isKnown) searchCache[typeof(T)] = known = (Search<T>() as Component, componentChanges);
        return known.Component as T;
    }

    T? Search<T>() where T : class
    {
        foreach (var scene in loaded)
            if (scene.Find<T>() is { } match) return match;
        return persistent.Find<T>();
    }

    public void FindAll<T>(List<T> results) where T : class
    {
        foreach (var scene in loaded) scene.FindAll(results);
        persistent.FindAll(results);
    }

    /// Inactive objects too.
    public SceneObject? FindByName(string name) => FindFirst(made => made.Name == name);
    public SceneObject? FindByTag(string tag) => FindFirst(made => made.Tag == tag && made.ActiveInHierarchy);

    SceneObject? FindFirst(Predicate<SceneObject> fits)
    {
        foreach (var scene in All)
            foreach (var root in scene.Objects)
                if (root.FindInChildren(fits) is { } match) return match;
        return null;
    }

    IEnumerable<Scene> All => loaded.Append(persistent);

    /// All there are, inactive ones too.
    public (int Objects, int Components) Count()
    {
        int objects = 0, components = 0;
        foreach (var scene in loaded) Count(new(scene.Objects), ref objects, ref components);
        Count(new(persistent.Objects), ref objects, ref components);
        return (objects, components);
    }

    static void Count(ReadOnlyListView<SceneObject> among, ref int objects, ref int components)
    {
        foreach (var made in among)
        {
            objects++;
            components += made.Components.Count;
            Count(made.Children, ref objects, ref components);
        }
    }

    // ---- for objects and components

    internal int NextId() => ++lastId;
    internal void NoteComponentChange() => componentChanges++;
    internal void DestroyAtEndOfFrame(object made) => destroyQueue.Add(made);

    /// What is destroyed while others are being removed goes in the same frame.
    internal void RemoveDestroyed()
    {
        for (int i = 0; i < destroyQueue.Count; i++)
        {
            if (destroyQueue[i] is SceneObject made) made.CompleteDestruction();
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
