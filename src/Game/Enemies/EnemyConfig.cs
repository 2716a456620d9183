namespace Vorlane;

/// <summary>
/// A creature's page in the story book. The first victory over the creature unlocks the first part of the page,
/// UnlockDetailKillNum victories unlock the rest. Some pages count something else: see IsNpc.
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

    /// <summary>
    /// The number of victories over the creature after which the whole page can be read. Some pages count something else than
    /// victories: see IsNpc.
    /// </summary>
    public int UnlockDetailKillNum;

    /// <summary>
    /// What the page counts instead of kills, if one of these is true. IsNpc: meetings with the character. IsSoulDisk: uses of
    /// the soul disk. IsSoul: despite its name, the endings that the player has reached.
    /// </summary>
    public bool IsNpc, IsSoulDisk, IsSoul;
}
