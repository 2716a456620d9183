namespace Vorlane;

/// <summary>Shows which level of a skill the player has, at the bottom of the skill page.</summary>
public sealed class UISkillButtonNew : Component
{
    /// <summary>The skill whose level is shown.</summary>
    [field: Authored(Main = true)] public HeroSkillType HeroSkillType { get; init; }

    [Authored] readonly Image _Sign = null!;
    [Authored] readonly SceneObject _Levels = null!;
    [Authored] readonly KeyframePlayer _SelectedEffect = null!;

    int curLevel;

    /// <summary>Shows this level, with an effect if it is higher than before. 0 hides the skill, because the player doesn't have it.</summary>
    public void SetLevel(int level)
    {
        Object.Active = level > 0;
        for (int i = 0; i < _Levels.Children.Count; i++) _Levels.Children[i].Active = i < level;
        _Sign.Picture ??= ConfigManager.Instance.GetSkillConfig(HeroSkillType)?.Sign;
        if (level > curLevel) _SelectedEffect.Play();
        curLevel = level;
    }
}
