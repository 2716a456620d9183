namespace Vorlane;

/// <summary>Loads the fonts of the interface when the game starts, and keeps them.</summary>
public sealed class AssetCacheManager : ApplicationSingleton<AssetCacheManager>
{
    [Authored(Main = true)] readonly Font[] _FontAddress = [];

    bool hasInit;

    /// <summary>Destroys this object if an earlier scene already has brought a manager: each hub scene contains one.</summary>
    protected override void Wake()
    {
        if (Valid && Instance != this) Object.Destroy();
    }

    /// <summary>Loads the fonts, one per frame. Does nothing when it is called again.</summary>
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
