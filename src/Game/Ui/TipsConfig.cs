namespace Vorlane;

/// <summary>Texts that the player may read after a defeat. Levels refer to them by ID.</summary>
public sealed class TipsConfig : DataAsset
{
    public string ID = "";
    public string[] TipsContents = [];
}
