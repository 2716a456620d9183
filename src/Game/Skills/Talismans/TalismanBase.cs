namespace Vorlane;

/// A kind of talisman. The names of the files make the order in which they lie before the player.
public abstract class TalismanBase : DataAsset
{
    public TalismanType TalismanType;
    public string Name = "", Description = "";

    /// What it does in numbers; {0} is the first that its level gives.
    public string Figures = "";

    /// The first one is what the player finds.
    protected abstract TalismanLvConfig[] levels { get; }

    public Picture? GetSprite(int level) => levels.ElementAtOrDefault(level)?.Sprite;

    public string DescribeFigures(int level) => StringHelper.Format(Figures, levels.ElementAtOrDefault(level)?.Figures ?? []);

    /// Its values at a level, if they are of that kind.
    public T? GetExConfig<T>(int level) where T : TalismanLvConfig => levels.ElementAtOrDefault(level) as T;
}

public abstract class TalismanLvConfig
{
    public Picture? Sprite;

    /// How many levels of the game have to be won with it, from the first on, until it rises from this one of its own; 0 for the last.
    public int UpgradeNeedLevelNum;

    /// How often in a hundred times it acts.
    public virtual int Chance => 100;

    /// For the player.
    public abstract object[] Figures { get; }
}
