namespace Vorlane;

/// <summary>
/// Base class for the hero's skills. Only the selected skill is active: the player's drawing controls it, and it is updated every
/// frame.
/// </summary>
public abstract class BaseHeroSkill : Component
{
    /// <summary>Which of the hero's skills this is.</summary>
    [field: Authored(Main = true)] public HeroSkillType skillType { get; }

    /// <summary>True while the skill is selected.</summary>
    public bool hasInit { get; private set; }

    /// <summary>True while the skill is being charged, attacks or holds swords.</summary>
    public abstract bool isAttacking { get; }

    /// <summary>Position of the player's finger in the world. After the finger was lifted, its last position.</summary>
    public abstract Vector2 touchingPoint { get; }

    /// <summary>
    /// Called when the skill is selected. An override calls the base first, which throws if the skill is selected already, and
    /// then lets the player control the skill.
    /// </summary>
    public virtual void init()
    {
        if (hasInit) throw new InitException($"{Object.Name} try to init twice,pos={Object.Position}");
        hasInit = true;
    }

    /// <summary>
    /// Called before init, and again when the level of the selected skill has changed. The override applies config, the settings
    /// of the current level.
    /// </summary>
    public virtual void SetSkillData(DataAsset? config) { }

    /// <summary>
    /// Called when another skill is selected, or the hero is taken out of play. An override cancels what the player has begun,
    /// and also calls the base.
    /// </summary>
    public virtual void unInit()
    {
        ZLog.log("skill unInit:", GetType().Name);
        hasInit = false;
    }

    /// <summary>Called every frame while the skill is selected.</summary>
    public virtual void update() { }
}
