namespace Vorlane;

/// One of the hero's skills. It lives from init to unInit, while it is the one in hand; the level root updates it.
public abstract class BaseHeroSkill : Component
{
    [field: Authored(Main = true)] public HeroSkillType skillType { get; }
    public bool hasInit { get; private set; }

    /// It charges or strikes, or swords are held.
    public abstract bool isAttacking { get; }

    /// Where the finger is in the world.
    public abstract Vector2 touchingPoint { get; }

    public virtual void init()
    {
        if (hasInit) throw new InitException($"{Object.Name} try to init twice,pos={Object.Position}");
        hasInit = true;
    }

    /// The settings of its level, before it is set up and whenever its level changes.
    public virtual void SetSkillData(DataAsset? config) { }

    public virtual void unInit()
    {
        ZLog.log("skill unInit:", GetType().Name);
        hasInit = false;
    }

    public virtual void update() { }
}
