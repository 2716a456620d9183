namespace Vorlane;

/// <summary>Numbers and texts that belong to no single part of the game.</summary>
public sealed class CommonConfig : DataAsset
{
    /// <summary>
    /// InitEnergyNum: energy balls at the start of a fight. DefaultEnergyMaxNum: their maximum number without bonuses. SoulDiskFullNum:
    /// damage that fills the soul disk. InitTalismanSlot isn't used.
    /// </summary>
    public int InitTalismanSlot, InitEnergyNum, DefaultEnergyMaxNum, SoulDiskFullNum;

    /// <summary>The share of her full health, 0 to 1, below which the hero is warned of low health.</summary>
    public float LowHealthWarningPert;
    public string[] TaijiDescriptions = [];
    public string ItemDefaultTitle = "", SoulButtonTitle = "", SoulButtonDescriptions = "";
    public ImageAsset? ItemDefaultSprite;
    public ChapterEndTips[] ChapterEndTips = [];

    /// <summary>
    /// ContinuousDeathLimit: deaths in a row in one level after which a lower difficulty is offered. PopupDiffLevelTipsLimit: how often
    /// that offer may be repeated.
    /// </summary>
    public int ContinuousDeathLimit = 10, PopupDiffLevelTipsLimit = 2;
}

/// <summary>The texts that are shown at the end of a chapter.</summary>
public sealed class ChapterEndTips
{
    public ChapterType ChapterType;
    public string TipsContent = "", TipsSupplement = "";
}
