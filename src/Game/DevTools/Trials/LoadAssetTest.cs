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

    public override string StatusText =>
        $"{_PanelAddress}: {(loaded is null ? "not loaded" : loaded.isDone ? "loaded" : "loading")}, {allInstance.Count} copies";

    public override void Buttons(ImmediateGui tools)
    {
        if (tools.Button("load", 340)) OnLoadAssetAsync();
        if (tools.Button("copy what is loaded", 340)) OnInstantiate();
        if (tools.Button("load and copy", 340)) OnInstantiateAsync();
        if (tools.Button("remove the oldest copy", 340)) OnRemoveInstance();
        if (tools.Button("let go of what is loaded", 340)) OnRelease();
        if (tools.Button("take back the last \"load and copy\"", 340)) OnReleaseInstantiateHandle();
        if (tools.Button("load " + _ModelAddrss, 340)) LoadModel();
        if (tools.Button("release it", 340)) ReleaseModel();
        if (tools.Button("GC", 340)) UI_GMTools.ClearAndCollect();
    }

    static AssetLoadAsyncOperation load(string address) =>
        GameResourceManager.instance.LoadAsset(new(AssetReference.AssetType.asset, AssetReference.SourceType.resources, address))!;

    public void OnLoadAssetAsync() => loaded = load(_PanelAddress);

    public void OnInstantiate()
    {
        if (loaded?.resultObject is Prefab template) add(template);
    }

    public void OnInstantiateAsync() => whenLoaded(_PanelAddress, template => latest = add(template));

    static void whenLoaded(string address, Action<Prefab> use) => load(address).onComplete += done =>
    {
        if (done.resultObject is Prefab template) use(template);
    };

    SceneObject add(Prefab template)
    {
        var made = template.Spawn(_PanelParent, new(allInstance.Count * Apart, 0, 0));
        allInstance.Add(made);
        return made;
    }

    public void OnRemoveInstance()
    {
        if (allInstance.Count > 0) remove(allInstance[0]);
    }

    void remove(SceneObject made)
    {
        made.Destroy();
        allInstance.Remove(made);
    }

    public void OnRelease() => loaded = null;

    public void OnReleaseInstantiateHandle()
    {
        if (latest.Exists()) remove(latest);
    }

    public void LoadModel() => whenLoaded(_ModelAddrss, template => model = template.Spawn(Object));
    public void ReleaseModel() => model?.Destroy();
}
