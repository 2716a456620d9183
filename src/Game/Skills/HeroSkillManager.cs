namespace Vorlane;

/// The hero's skills and which of them is in hand.
public sealed class HeroSkillManager : SceneSingleton<HeroSkillManager>
{
    /// A skill as saved: the souls in each of its slots.
    public sealed class HeroSkillData
    {
        public HeroSkillType SkillType;
        public SkillItemInfo[] SkillItemInfos = [];
        public bool IsGuideComplete;
    }

    public sealed class SkillItemInfo
    {
        public int SwordSoulNum;
        public bool IsUnlock;
    }

    public bool HasInit { get; private set; }
    public BaseHeroSkill? curSkill { get; private set; }

    public void init() => HasInit = true;
    public void unInit() => HasInit = false;
    public bool isAttacking() => curSkill?.isAttacking == true;
    public void SetSkillGuideFinish() { }

    public int GetSkillLatestLevel(HeroSkillType skillType) => 0;
    public void SkillAddSwordSoul(int num, HeroSkillType skillType, int level) { }
    public void ReturnAllSwordSoul(HeroSkillType skillType) { }

    /// Once only: 1 means that something is new to the player.
    public static void SetFirstUnlockFlag(string flagName)
    {
        if (App.Current.Preferences.GetInt(flagName) == 0) App.Current.Preferences.Set(flagName, 1);
    }
}
