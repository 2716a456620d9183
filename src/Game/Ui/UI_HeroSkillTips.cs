namespace Vorlane;

/// Short words about the hero's skills.
public sealed class UI_HeroSkillTips : SceneSingleton<UI_HeroSkillTips>
{
    public static UI_HeroSkillTips? Current => App.Current.Find<UI_HeroSkillTips>();

    [Authored] public SwordStreamUI? swordStreamUI;

    public void hideNoEnergyTips(string text) { }
}
