namespace Vorlane;

/// An enemy's page in the book of enemies.
public sealed class EnemyConfig : DataAsset
{
    public EnemyType EnemyType;
    public string Name = "";
    public Picture? DescriptionSprite;

    /// So many have to fall before the details are shown.
    public int UnlockDetailKillNum;
    public bool IsSoulDisk;
}
