namespace Vorlane;

/// <summary>
/// A creature's page in the story book. Its first part is unlocked when the player has defeated one of these creatures, or has
/// met the character; the rest after UnlockDetailKillNum kills or meetings.
/// </summary>
public sealed class EnemyConfig : DataAsset
{
    /// <summary>The creature that the page describes.</summary>
    public EnemyType EnemyType;

    /// <summary>The creature's figure, drawn on the page. If null, DescriptionSprite is shown instead.</summary>
    public FigureFile? Figure;

    /// <summary>Look: the variant of the figure. Motion: the motion in whose pose it is drawn.</summary>
    public string Look = "", Motion = "idle";

    /// <summary>The image on the page of a creature that has no figure.</summary>
    public ImageAsset? DescriptionSprite;

    /// <summary>The image of a shield that isn't part of the figure. Null if there is none.</summary>
    public ImageAsset? Shield;

    /// <summary>How far the shield is in front of the figure, in world units.</summary>
    public float ShieldAt;

    /// <summary>The small image in the list of creatures. The command "./play book" draws it from the figure.</summary>
    public ImageAsset? ButtonSprite;

    /// <summary>Scale of the figure on the page.</summary>
    public float Size = 1;

    /// <summary>Shown instead of all other texts while the page is locked.</summary>
    public string LockDescription = "";

    /// <summary>Texts of the page. DetailDescription is the part that is unlocked last.</summary>
    public string Name = "", Description = "", DetailDescription = "";

    /// <summary>The number of kills, meetings or uses after which the whole page can be read.</summary>
    public int UnlockDetailKillNum;

    /// <summary>
    /// If one of these is true, the page counts something else than kills. IsNpc: meetings with the character. IsSoulDisk: uses
    /// of the soul disk. IsSoul: endings reached.
    /// </summary>
    public bool IsNpc, IsSoulDisk, IsSoul;
}
