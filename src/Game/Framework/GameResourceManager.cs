namespace Vorlane;

/// <summary>
/// Says what GameResourceManager loads: a prefab or a table by its key, or a scene by its name. assetFullName: the key or name.
/// sourceType: always SourceType.resources, since nothing can be loaded from other sources.
/// </summary>
public sealed record AssetReference(AssetReference.AssetType assetType, AssetReference.SourceType sourceType, string assetFullName)
{
    /// <summary>What is loaded: an asset (prefab or table), a scene that replaces the present one, or a scene that is added to it.</summary>
    public enum AssetType { asset, sceneSingle, sceneAdditive }

    /// <summary>Where the asset comes from. Only resources, the game's own content, can be loaded.</summary>
    public enum SourceType { none, assetbundle, resources }

    /// <summary>Returns the name with its type and source, for the log.</summary>
    public override string ToString() => $"{assetFullName}({assetType} in {sourceType})";
}

/// <summary>A load operation, which routines can wait for. Requests for an asset that is already loading share its operation.</summary>
public sealed class AssetLoadAsyncOperation(AssetReference assetReference) : IPending
{
    /// <summary>What is loaded.</summary>
    public AssetReference assetReference { get; } = assetReference;

    /// <summary>True once the operation has ended: the asset is loaded, or loading has failed.</summary>
    public bool isDone { get; private set; }

    /// <summary>True once the asset is loaded. False while it is loading, and after a failure.</summary>
    public bool isSucceed { get; private set; }

    /// <summary>The loaded prefab or table. Null for scenes, and if nothing was found.</summary>
    public object? resultObject { get; private set; }

    /// <summary>
    /// Raised when the operation has ended: the asset is loaded, or loading has failed. isSucceed tells which. If a scene doesn't
    /// exist, that happens before LoadAsset returns, so check isDone first.
    /// </summary>
    public event Action<AssetLoadAsyncOperation>? onComplete;

    bool IPending.IsPending => !isDone;

    /// <summary>Ends the operation with its result and raises onComplete.</summary>
    internal void end(bool succeeded, object? result = null)
    {
        (isDone, isSucceed, resultObject) = (true, succeeded, result);
        notifyComplete();
    }

    /// <summary>Raises onComplete, without changing the state of the operation.</summary>
    public void notifyComplete() => onComplete?.Invoke(this);

    /// <summary>Returns the state of the operation, for the log.</summary>
    public override string ToString() => $"Load {assetReference}, isDone: {isDone}, isSucceed: {isSucceed}";
}

/// <summary>Loads prefabs, tables and scenes by name. A prefab or table is loaded within a single frame, the one after the request.</summary>
public sealed class GameResourceManager : Component
{
    readonly List<AssetLoadAsyncOperation> allLoadingOperations = [];

    /// <summary>The only manager. Created at the first access, and kept when the scene changes.</summary>
    public static GameResourceManager instance => App.Current.Shared<Holder>().Get();

    /// <summary>True while an asset or a scene is loading.</summary>
    public bool isLoading => allLoadingOperations.Count > 0;

    /// <summary>Always false unless a caller sets it, because nothing has to be initialised.</summary>
    public bool isInitializing { get; set; }

    /// <summary>Does nothing, because nothing has to be initialised.</summary>
    public void init() { }

    /// <summary>
    /// Starts to load a prefab, a table or a scene, and returns the operation. If something with this name is already loading,
    /// returns that operation instead. Returns null if the asset's sourceType isn't resources.
    /// </summary>
    public AssetLoadAsyncOperation? LoadAsset(AssetReference asset)
    {
        if (allLoadingOperations.Find(other => other.assetReference.assetFullName == asset.assetFullName) is { } shared) return shared;
        if (asset.sourceType == AssetReference.SourceType.resources) return load(asset);
        if (asset.sourceType != AssetReference.SourceType.assetbundle) ZLog.error("illegal assetSrcType:" + asset.sourceType);
        return null;
    }

    AssetLoadAsyncOperation load(AssetReference asset)
    {
        var operation = new AssetLoadAsyncOperation(asset);
        allLoadingOperations.Add(operation);
        operation.onComplete += done => allLoadingOperations.Remove(done);
        if (asset.assetType == AssetReference.AssetType.asset) App.Current.Scheduler.RunAfterFrames(1, () => read(operation));
        else loadScene(operation);
        return operation;
    }

    static void read(AssetLoadAsyncOperation operation)
    {
        object? found = null;
        try
        {
            found = find(operation.assetReference.assetFullName);
        }
        finally
        {
            operation.end(found is not null, found);
        }
    }

    static object? find(string path)
    {
        var content = App.Current.Content;
        if (!content.Has(path)) return null;
        if (path.StartsWith("tables/", StringComparison.Ordinal)) return content.FindTable(path);
        return content.FindPrefab(path) is not null ? new Prefab(path) : null;
    }

    static void loadScene(AssetLoadAsyncOperation operation)
    {
        var (asset, scenes) = (operation.assetReference, App.Current.Scenes);
        if (!scenes.Has(asset.assetFullName))
        {
            operation.end(false);
            return;
        }
        var loading = asset.assetType == AssetReference.AssetType.sceneSingle
            ? scenes.Load(asset.assetFullName) : scenes.LoadAdditive(asset.assetFullName);
        loading.Completed += () => operation.end(loading.HasSucceeded);
    }

    /// <summary>Keeps the only manager.</summary>
    sealed class Holder
    {
        GameResourceManager? ins;

        /// <summary>Returns the manager, which is created if necessary.</summary>
        public GameResourceManager Get()
        {
            if (ins.Exists()) return ins;
            var home = new SceneObject(nameof(GameResourceManager));
            App.Current.Scenes.MakePersistent(home);
            return ins = home.Add<GameResourceManager>();
        }
    }
}
