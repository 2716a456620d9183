namespace Vorlane;

/// Shows at which level the player has a skill.
public sealed class UISkillButtonNew : Component
{
    [field: Authored(Main = true)] public HeroSkillType HeroSkillType { get; init; }
    [Authored] readonly Image _Sign = null!;
    [Authored] readonly SceneObject _Levels = null!;
    [Authored] readonly KeyframePlayer _SelectedEffect = null!;

    int curLevel;

    /// 0 stands for a skill that the player does not have.
    public void SetLevel(int level)
    {
        Object.Active = level > 0;
        for (int i = 0; i < _Levels.Children.Count; i++) _Levels.Children[i].Active = i < level;
        _Sign.Picture ??= ConfigManager.Instance.GetSkillConfig(HeroSkillType)?.Sign;
        if (level > curLevel) _SelectedEffect.Play();
        curLevel = level;
    }
}
