namespace Vorlane;

/// <summary>Loads the fonts of the interface when the game starts, and keeps them.</summary>
public sealed class AssetCacheManager : ApplicationSingleton<AssetCacheManager>
{
    [Authored(Main = true)] readonly Font[] _FontAddress = [];

    bool hasInit;

    // Each hub scene contains a manager. Only the first one is kept.
    protected override void Wake()
    {
        if (Valid && Instance != this) Object.Destroy();
    }

    /// <summary>Loads one font per frame. Does nothing when it is called again.</summary>
    public IEnumerator<Wait> PreStart()
    {
        if (hasInit) yield break;
        hasInit = true;
        foreach (var font in _FontAddress)
        {
            yield return Wait.Frame;
            font.Load();
        }
    }
}
