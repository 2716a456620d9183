using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests skill lessons: each has a scene of its own, from which the hero returns to where she was.</summary>
public sealed class LessonTests : GameRunTestBase
{
    const HeroSkillType Wave = HeroSkillType.lightSwordWave;

    static HeroSkillManager Skills => HeroSkillManager.Instance;
    static StreamGuideUI? Window => App.Current.Find<StreamGuideUI>();

    [Fact]
    public void SkillLessonCanBeStartedPlayedAndCompleted()
    {
        Begin("--level", "2_NormalSword:0");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        var slot = Skills.HeroSkillDataDic[Wave].SkillItemInfos[0];
        (slot.SwordSoulNum, slot.IsUnlock) = (1, true);
        Skills.HeroSkillDataDic[HeroSkillType.lightSwordStream].SkillItemInfos[0].SwordSoulNum = 1; // this skill has no lesson
        UserDataManager.Instance.GetUserInfo()!.IsUnlockSwordSoul = true;
        UserDataManager.Instance.RecordStoryMark("FirstGame"); // otherwise the hero leaves the campfire by herself
        Assert.True(Skills.IsHasGuideButtonActive());
        UIPanelManager.Instance.Push(GuideButton);
        var page = Wait<Button>(GuideButton, "Card");
        Assert.Equal([true, false, false, false], UIPanelManager.Instance.Get(GuideButton)!.Object.GetAllInChildren<Button>()
            .FindAll(button => button.Object.Name == "Card").Select(card => card.Interactable));
        page.Clicked!();

        Until(static () => App.Current.Scenes.Active.Name == "LightWave" && Window is { IsShowing: true, IsPlayEnd: false });
        Assert.Equal(Wave, Skills.CurSkillType);
        Click(InGame, "Pause");
        Click(InGame, "Settings");
        Wait<Button>(Setting, "CloseButton");
        Escape(); // closes the page in front
        Wait<Button>(InGame, "Settings");
        Escape(); // and then the menu
        Assert.Equal((false, 1), (Window!.IsPlayEnd, Time.Scale));
        Escape();
        Assert.True(Window!.IsPlayEnd && Time.Scale == 1);
        Until(static () => Skills.energyContainer!.IsBattleState);
        run.Input.Add(new(InputKind.Press, new(.5f, .35f)));
        Until(static () => Skills.curSkill!.isAttacking, 10);
        run.Input.Add(new(InputKind.Release, new(.5f, .35f)));
        Until(static () =>
        {
            if (GamePlay.instance?.isInPlayState() != true) return false;
            foreach (var enemy in GamePlay.instance.enemyManager.getEnemySet().ToArray()) enemy.dispose();
            return App.Current.Scenes.Active.Name == "2_NormalSword";
        });
        Assert.True(Skills.HeroSkillDataDic[Wave].IsGuideComplete);
        Assert.False(Skills.IsHasGuideButtonActive());
        for (int i = 0; i < 300; i++) run.RunFrame(); // the hero sits down behind the page that is still open
        Click(GuideButton, "Close");
        Wait<Button>(InGame, "Rest");
    }

    // Players can try the ultimate there as often as they like.
    [Theory, InlineData("LightUlti", HeroSkillType.lightSwordUltima), InlineData("HeavyUlti", HeroSkillType.heavySwordUltima)]
    public void UltimateStaysSelectedDuringItsLesson(string lesson, HeroSkillType skill)
    {
        Begin("--level", "2_NormalSword:0");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        var slot = Skills.HeroSkillDataDic[skill].SkillItemInfos[0];
        (slot.SwordSoulNum, slot.IsUnlock) = (1, true);
        UserDataManager.Instance.GetUserInfo()!.IsUnlockSwordSoul = true;
        GameManager.Instance.JumpToGuideScene(lesson, skill);
        Until(() => App.Current.Scenes.Active.Name == lesson && Window is { IsShowing: true, IsPlayEnd: false });
        Escape();
        for (int round = 0; round < 2; round++)
        {
            Until(static () => Skills.IsCanUseSkill(Skills.CurSkillType, 1) == SkillAvailableResult.Usable);
            run.Input.Add(new(InputKind.Press, new(.5f, .5f)));
            Until(static () => Skills.isAttacking(), 10);
            run.Input.Add(new(InputKind.Release, new(.5f, .5f)));
            Until(static () => !Skills.isAttacking());
            Assert.Equal(skill, Skills.CurSkillType);
        }
    }

    void Escape()
    {
        Until(static () => !ScreenFadeController.Instance.IsCovering);
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
        run.RunFrame();
    }
}
