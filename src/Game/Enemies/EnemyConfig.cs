namespace Vorlane;

/// <summary>
/// A creature's entry in the story book. The player sees the first part after meeting it, the rest after defeating enough of its kind.
/// </summary>
public sealed class EnemyConfig : DataAsset
{
    public EnemyType EnemyType;

    /// <summary>The figure that is drawn, with its look, motion and scale. Creatures without a figure have DescriptionSprite instead.</summary>
    public FigureFile? Figure;
    public string Look = "", Motion = "idle";
    public ImageAsset? DescriptionSprite;

    /// <summary>A shield that isn't part of the figure, and its distance in front of it, in world units.</summary>
    public ImageAsset? Shield;
    public float ShieldAt;

    /// <summary>The small image in the list. It is drawn from the figure by ./play book.</summary>
    public ImageAsset? ButtonSprite;

    /// <summary>Scale of the figure in the entry.</summary>
    public float Size = 1;

    /// <summary>Shown instead of the name until the player has met the creature.</summary>
    public string LockDescription = "";
    public string Name = "", Description = "", DetailDescription = "";

    /// <summary>Number of kills that reveals the whole entry.</summary>
    public int UnlockDetailKillNum;

    /// <summary>Marks entries that count something else than kills: meetings with a character, uses of the soul disk, or endings reached.</summary>
    public bool IsNpc, IsSoulDisk, IsSoul;
}
