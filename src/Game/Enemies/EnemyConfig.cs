namespace Vorlane;

/// A creature's page in the book of stories: what the player learns when he has met it, and the rest when he has beaten enough of its kind.
public sealed class EnemyConfig : DataAsset
{
    public EnemyType EnemyType;

    /// How it is drawn, in which look and motion, and how large. What has no figure has a picture.
    public FigureFile? Figure;
    public string Look = "", Motion = "idle";
    public Picture? DescriptionSprite;

    /// What it holds before itself and is no part of its figure, and how far away.
    public Picture? Shield;
    public float ShieldAt;

    /// Small, in the list. Drawn from its figure by the program itself: ./play book.
    public Picture? ButtonSprite;
    public float Size = 1;

    /// Stands for the name until the first one was met.
    public string LockDescription = "";
    public string Name = "", Description = "", DetailDescription = "";
    public int UnlockDetailKillNum;

    /// Not killed, but met; used; or seen to its end.
    public bool IsNpc, IsSoulDisk, IsSoul;
}
