namespace Vorlane;

/// <summary>Loads the fonts of the interface when the game starts, and keeps them.</summary>
public sealed class AssetCacheManager : ApplicationSingleton<AssetCacheManager>
{
    [Authored(Main = true)] readonly Font[] _FontAddress = [];

    bool hasInit;

    /// <summary>Destroys this object if the game already has such a manager. The hub's scene brings another one each time it is loaded.</summary>
    protected override void Wake()
    {
        if (Valid && Instance != this) Object.Destroy();
    }

    /// <summary>Loads the fonts, one per frame. Only the first call does this; later ones do nothing.</summary>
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
