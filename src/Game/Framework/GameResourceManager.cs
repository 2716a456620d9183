namespace Vorlane;

/// <summary>Says what to load: a prefab or a table by its key, or a scene by its name.</summary>
public sealed record AssetReference(AssetReference.AssetType assetType, AssetReference.SourceType sourceType, string assetFullName)
{
    public enum AssetType { asset, sceneSingle, sceneAdditive }
    public enum SourceType { none, assetbundle, resources }

    public override string ToString() => $"{assetFullName}({assetType} in {sourceType})";
}

/// <summary>A load operation. Requests for an asset that is already loading share its operation.</summary>
public sealed class AssetLoadAsyncOperation(AssetReference assetReference) : IPending
{
    public AssetReference assetReference { get; } = assetReference;
    public bool isDone { get; private set; }
    public bool isSucceed { get; private set; }

    /// <summary>The loaded prefab or table. Null for scenes.</summary>
    public object? resultObject { get; private set; }
    public event Action<AssetLoadAsyncOperation>? onComplete;

    bool IPending.IsPending => !isDone;

    internal void end(bool succeeded, object? result = null)
    {
        (isDone, isSucceed, resultObject) = (true, succeeded, result);
        notifyComplete();
    }

    public void notifyComplete() => onComplete?.Invoke(this);

    public override string ToString() => $"Load {assetReference}, isDone: {isDone}, isSucceed: {isSucceed}";
}

/// <summary>Loads content and scenes while the game continues.</summary>
public sealed class GameResourceManager : Component
{
    readonly List<AssetLoadAsyncOperation> allLoadingOperations = [];

    public static GameResourceManager instance => App.Current.Shared<Holder>().Get();

    public bool isLoading => allLoadingOperations.Count > 0;

    /// <summary>Nothing has to be initialised, so this is false unless a caller sets it.</summary>
    public bool isInitializing { get; set; }
    /// <summary>Does nothing, because nothing has to be initialised.</summary>
    public void init() { }

    /// <summary>Starts to load an asset, or returns the operation that is loading it already. Null if the game doesn't have such a source.</summary>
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
        if (path.StartsWith("tables/", StringComparison.Ordinal)) return content.Table(path);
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

    sealed class Holder
    {
        GameResourceManager? ins;

        public GameResourceManager Get()
        {
            if (ins.Exists()) return ins;
            var home = new SceneObject(nameof(GameResourceManager));
            App.Current.Scenes.MakePersistent(home);
            return ins = home.Add<GameResourceManager>();
        }
    }
}
