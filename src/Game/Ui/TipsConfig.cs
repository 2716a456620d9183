namespace Vorlane;

/// <summary>Texts that the player may read after a defeat. Levels refer to them by ID.</summary>
public sealed class TipsConfig : DataAsset
{
    /// <summary>Name of this set of texts, by which levels refer to it.</summary>
    public string ID = "";

    /// <summary>The texts. One of them is chosen at random.</summary>
    public string[] TipsContents = [];
}
