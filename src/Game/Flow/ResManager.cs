namespace Vorlane;

/// <summary>Loads prefabs before they are needed, and keeps them until the player returns to the hub.</summary>
public sealed class ResManager : ApplicationSingleton<ResManager>
{
    readonly Dictionary<string, Prefab?> ObjectCacheMap = [];
    readonly HashSet<string> UnActiveCacheMap = [];

    /// <summary>Starts loading a prefab in the next frame, unless this was done before. url is its path in the content.</summary>
    public void PreLoadRes(string url)
    {
        if (!UnActiveCacheMap.Add(url)) return;
        App.Current.Scheduler.RunAfterFrames(1, () =>
        {
            ObjectCacheMap[url] = null; // set first, since others wait for the entry even if loading fails
            if (App.Current.Content.FindPrefab(url) is not null) ObjectCacheMap[url] = new Prefab(url);
            else App.Current.Journal.Error($"There is no prefab '{url}'.");
        });
    }

    /// <summary>
    /// Returns a preloaded prefab, or null if it doesn't exist. Throws if the prefab isn't loaded yet, or was never requested
    /// with <see cref="PreLoadRes"/>.
    /// </summary>
    public Prefab? GetLoadedObject(string url) => ObjectCacheMap[url];

    /// <summary>Waits until the prefab is loaded, or known to be missing. Waits forever if nobody preloads it.</summary>
    public IEnumerator<Wait> WaitPreloadComplete(string url)
    {
        yield return Wait.Until(() => ObjectCacheMap.ContainsKey(url));
    }

    /// <summary>Forgets all preloaded prefabs.</summary>
    public void UnLoadAllRes()
    {
        foreach (var prefab in ObjectCacheMap.Values)
            if (prefab is not null) App.Current.Journal.Info("ResManager unLoad : " + prefab.Key);
        ObjectCacheMap.Clear();
        UnActiveCacheMap.Clear();
    }
}
