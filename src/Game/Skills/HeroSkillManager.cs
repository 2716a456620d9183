namespace Vorlane;

/// The hero's skills and which of them is in hand.
public sealed class HeroSkillManager : SceneSingleton<HeroSkillManager>
{
    public bool HasInit { get; private set; }
    public BaseHeroSkill? curSkill { get; private set; }

    public void init() => HasInit = true;
    public void unInit() => HasInit = false;
    public bool isAttacking() => curSkill?.isAttacking == true;
    public void SetSkillGuideFinish() { }
}
