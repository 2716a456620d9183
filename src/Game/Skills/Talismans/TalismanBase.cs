namespace Vorlane;

/// A kind of talisman. The names of the files make the order in which they lie before the player.
public abstract class TalismanBase : DataAsset
{
    public TalismanType TalismanType;
    public string Name = "", Description = "";

    /// The first one is what the player finds.
    protected abstract TalismanLvConfig[] levels { get; }

    public TalismanLvConfig? GetLevel(int level) => levels.ElementAtOrDefault(level);
    public Picture? GetSprite(int level) => GetLevel(level)?.Sprite;
}

public abstract class TalismanLvConfig
{
    public Picture? Sprite;

    /// What the next level asks for. Nothing raises talismans yet.
    public int UpgradeNeedLevelNum;

    /// How often in a hundred times it acts.
    public virtual int Chance => 100;
}
