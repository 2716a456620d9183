namespace Vorlane;

/// Numbers and words that belong to no single part of the game.
public sealed class CommonConfig : DataAsset
{
    public int InitTalismanSlot, InitEnergyNum, DefaultEnergyMaxNum, SoulDiskFullNum;
    public float LowHealthWarningPert;
    public string[] TaijiDescriptions = [];
    public string ItemDefaultTitle = "", SoulButtonTitle = "", SoulButtonDescriptions = "";
    public Picture? ItemDefaultSprite;
    public ChapterEndTips[] ChapterEndTips = [];

    /// After how many deaths in a row a lower difficulty is offered, and how often it may be offered once more.
    public int ContinuousDeathLimit = 10, PopupDiffLevelTipsLimit = 2;
}

public sealed class ChapterEndTips
{
    public ChapterType ChapterType;
    public string TipsContent = "", TipsSupplement = "";
}
