namespace Vorlane;

/// Templates that are loaded before they are needed, and let go when the player returns to the hub.
public sealed class ResManager : ApplicationSingleton<ResManager>
{
    readonly Dictionary<string, Template?> ObjectCacheMap = [];
    readonly HashSet<string> UnActiveCacheMap = [];

    /// Once for each address, until everything is unloaded. What does not exist arrives as nothing.
    public void PreLoadRes(string url)
    {
        if (!UnActiveCacheMap.Add(url)) return;
        App.Current.Scheduler.RunAfterFrames(1, () =>
        {
            ObjectCacheMap[url] = null; // also when it throws: somebody waits
            if (App.Current.Content.Template(url) is not null) ObjectCacheMap[url] = new Template(url);
            else App.Current.Journal.Error($"There is no template '{url}'.");
        });
    }

    public Template? GetLoadedObject(string url) => ObjectCacheMap[url];

    public IEnumerator<Wait> WaitPreloadComplete(string url)
    {
        yield return Wait.Until(() => ObjectCacheMap.ContainsKey(url));
    }

    public void UnLoadAllRes()
    {
        foreach (var template in ObjectCacheMap.Values)
            if (template is not null) App.Current.Journal.Info("ResManager unLoad : " + template.Key);
        ObjectCacheMap.Clear();
        UnActiveCacheMap.Clear();
    }
}
