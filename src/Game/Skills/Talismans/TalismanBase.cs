namespace Vorlane;

/// <summary>
/// A type of talisman, which the player can equip for a permanent effect, with its texts and its values at each level. Players
/// see the talismans in the order of their file names.
/// </summary>
public abstract class TalismanBase : DataAsset
{
    public TalismanType TalismanType;

    /// <summary>The texts that players see.</summary>
    public string Name = "", Description = "";

    /// <summary>Text that gives the effect in numbers. {0}, {1} … are replaced by the Figures of the talisman's level.</summary>
    public string Figures = "";

    /// <summary>The values at each level, the lowest first.</summary>
    protected abstract TalismanLvConfig[] levels { get; }

    /// <summary>Returns the icon for a level, counted from 0. Null if there is none.</summary>
    public ImageAsset? GetSprite(int level) => levels.ElementAtOrDefault(level)?.Sprite;

    /// <summary>Returns the text that gives the effect in numbers, for a level counted from 0.</summary>
    public string DescribeFigures(int level) => StringHelper.Format(Figures, levels.ElementAtOrDefault(level)?.Figures ?? []);

    /// <summary>Returns the values of a level, counted from 0. Null if there is no such level or its values have another type.</summary>
    public T? GetExConfig<T>(int level) where T : TalismanLvConfig => levels.ElementAtOrDefault(level) as T;
}

/// <summary>Values of a talisman at one of its levels.</summary>
public abstract class TalismanLvConfig
{
    /// <summary>The icon at this level.</summary>
    public ImageAsset? Sprite;

    /// <summary>
    /// The talisman rises to its next level when the player has won this many game levels with it equipped, in total. 0 at the
    /// last level.
    /// </summary>
    public int UpgradeNeedLevelNum;

    /// <summary>Probability that the talisman takes effect at each opportunity, in percent.</summary>
    public virtual int Chance => 100;

    /// <summary>The numbers that replace {0}, {1} … in the text that players see.</summary>
    public abstract object[] Figures { get; }
}
