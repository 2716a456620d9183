namespace Vorlane;

/// Reads the fonts of the interface when the game starts, one after the other, and keeps them.
public sealed class AssetCacheManager : ApplicationSingleton<AssetCacheManager>
{
    [Authored(Main = true)] readonly Font[] _FontAddress = [];

    bool hasInit;

    /// Every hub brings one along; the first stays.
    protected override void Wake()
    {
        if (Valid && Instance != this) Object.Destroy();
    }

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
