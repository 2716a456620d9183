namespace Vorlane;

/// <summary>
/// Base class for the hero's skills. Only the selected skill is active: the player's drawing controls it, and it is updated every
/// frame.
/// </summary>
public abstract class BaseHeroSkill : Component
{
    [field: Authored(Main = true)] public HeroSkillType skillType { get; }
    /// <summary>True while the skill is selected.</summary>
    public bool hasInit { get; private set; }

    /// <summary>True while the skill is being charged, attacks or holds swords.</summary>
    public abstract bool isAttacking { get; }

    /// <summary>Position of the player's finger in the world. After it was lifted, the last one.</summary>
    public abstract Vector2 touchingPoint { get; }

    /// <summary>Called when the skill is selected. The override lets the player control it. Throws an exception if it is selected already.</summary>
    public virtual void init()
    {
        if (hasInit) throw new InitException($"{Object.Name} try to init twice,pos={Object.Position}");
        hasInit = true;
    }

    /// <summary>Applies the settings of the skill's current level. Called before init, and again whenever the level changes.</summary>
    public virtual void SetSkillData(DataAsset? config) { }

    /// <summary>Called when another skill is selected. The override cancels what the player has begun.</summary>
    public virtual void unInit()
    {
        ZLog.log("skill unInit:", GetType().Name);
        hasInit = false;
    }

    /// <summary>Called every frame while the skill is selected.</summary>
    public virtual void update() { }
}
