namespace Vorlane;

/// <summary>Settings and texts that belong to no single part of the game.</summary>
public sealed class CommonConfig : DataAsset
{
    /// <summary>
    /// InitEnergyNum: energy balls that the player has at the start of a fight. DefaultEnergyMaxNum: the most that he can have
    /// without bonuses. SoulDiskFullNum: damage to enemies after which the soul disk is full. InitTalismanSlot isn't used.
    /// </summary>
    public int InitTalismanSlot, InitEnergyNum, DefaultEnergyMaxNum, SoulDiskFullNum;

    /// <summary>Fraction of the hero's full health, from 0 to 1, below which the screen warns that her health is low.</summary>
    public float LowHealthWarningPert;

    /// <summary>Not used.</summary>
    public string[] TaijiDescriptions = [];

    /// <summary>
    /// ItemDefaultTitle: title of entries in the collection that are still locked. SoulButtonTitle, SoulButtonDescriptions: texts
    /// about sword souls in the panel of skills.
    /// </summary>
    public string ItemDefaultTitle = "", SoulButtonTitle = "", SoulButtonDescriptions = "";

    /// <summary>Image of entries in the collection that are still locked.</summary>
    public ImageAsset? ItemDefaultSprite;

    /// <summary>The texts that are shown at the end of each chapter.</summary>
    public ChapterEndTips[] ChapterEndTips = [];

    /// <summary>
    /// ContinuousDeathLimit: deaths in a row in one level after which a lower difficulty is offered. PopupDiffLevelTipsLimit: how
    /// many more such offers may follow the first one in the same save.
    /// </summary>
    public int ContinuousDeathLimit = 10, PopupDiffLevelTipsLimit = 2;
}

/// <summary>The texts that are shown at the end of one chapter.</summary>
public sealed class ChapterEndTips
{
    /// <summary>The chapter that has ended.</summary>
    public ChapterType ChapterType;

    /// <summary>TipsContent: the main text. TipsSupplement: the text below.</summary>
    public string TipsContent = "", TipsSupplement = "";
}
