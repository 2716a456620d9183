namespace Vorlane;

/// What all kinds of talisman are described by.
public abstract class TalismanBase : DataAsset 
{
    public TalismanType TalismanType;
    public string Name = "";

    public virtual Picture? GetSprite(int level) => null;
}
