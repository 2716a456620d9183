namespace Vorlane;

/// <summary>Loads prefabs by their keys, spawns copies and removes them again, step by step.</summary>
public sealed class LoadAssetTest : Trial
{
    [Authored] readonly string _PanelAddress = "", _ModelAddrss = "";
    [Authored] readonly SceneObject _PanelParent = null!;

    const float Apart = 3;

    // Oldest first.
    readonly List<SceneObject> allInstance = [];
    AssetLoadAsyncOperation? loaded;
    SceneObject? latest, model;

    /// <summary>Whether the prefab is loaded, and the number of its copies.</summary>
    public override string StatusText =>
        $"{_PanelAddress}: {(loaded is null ? "not loaded" : loaded.isDone ? "loaded" : "loading")}, {allInstance.Count} copies";

    /// <summary>Draws a button for each step.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("load", 340)) OnLoadAssetAsync();
        if (gui.Button("spawn a copy", 340)) OnInstantiate();
        if (gui.Button("load and spawn a copy", 340)) OnInstantiateAsync();
        if (gui.Button("remove the oldest copy", 340)) OnRemoveInstance();
        if (gui.Button("release the loaded prefab", 340)) OnRelease();
        if (gui.Button("remove the copy that was loaded last", 340)) OnReleaseInstantiateHandle();
        if (gui.Button("load " + _ModelAddrss, 340)) LoadModel();
        if (gui.Button("remove " + _ModelAddrss, 340)) ReleaseModel();
        if (gui.Button("GC", 340)) UI_GMTools.ClearAndCollect();
    }

    static AssetLoadAsyncOperation load(string address) =>
        GameResourceManager.instance.LoadAsset(new(AssetReference.AssetType.asset, AssetReference.SourceType.resources, address))!;

    /// <summary>Starts to load the prefab.</summary>
    public void OnLoadAssetAsync() => loaded = load(_PanelAddress);

    /// <summary>Creates a copy of the loaded prefab. Does nothing unless it is loaded.</summary>
    public void OnInstantiate()
    {
        if (loaded?.resultObject is Prefab prefab) add(prefab);
    }

    /// <summary>Loads the prefab and creates a copy when that is done.</summary>
    public void OnInstantiateAsync() => whenLoaded(_PanelAddress, prefab => latest = add(prefab));

    static void whenLoaded(string address, Action<Prefab> use) => load(address).onComplete += done =>
    {
        if (done.resultObject is Prefab prefab) use(prefab);
    };

    SceneObject add(Prefab prefab)
    {
        var created = prefab.Spawn(_PanelParent, new(allInstance.Count * Apart, 0, 0));
        allInstance.Add(created);
        return created;
    }

    /// <summary>Removes the oldest copy.</summary>
    public void OnRemoveInstance()
    {
        if (allInstance.Count > 0) remove(allInstance[0]);
    }

    void remove(SceneObject created)
    {
        created.Destroy();
        allInstance.Remove(created);
    }

    /// <summary>Forgets the loaded prefab. Its copies stay.</summary>
    public void OnRelease() => loaded = null;

    /// <summary>Removes the copy that OnInstantiateAsync has created last.</summary>
    public void OnReleaseInstantiateHandle()
    {
        if (latest.Exists()) remove(latest);
    }

    /// <summary>Loads another prefab, a model, and creates a copy when that is done.</summary>
    public void LoadModel() => whenLoaded(_ModelAddrss, prefab => model = prefab.Spawn(Object));

    /// <summary>Removes the copy that LoadModel has created last.</summary>
    public void ReleaseModel() => model?.Destroy();
}
