using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests that developers can go from any situation to any level, and that the level is playable.</summary>
public sealed class DeveloperLevelJumpTests : GameRunTestBase
{
    static readonly (string Scene, int Level)[] kinds =
        [("3_HeavySword", 1), ("2_NormalSword", 2), ("Yard", 2), ("Gemini", 0), ("LightWave", 0), (ScreenManager.Hall, 0)];

    static GamePlay? Game => GamePlay.instance;
    static bool Plays => Game?.isInPlayState() == true && Game.taskManager.getCurTask() is not null;

    void Play(string level)
    {
        Begin("--level", level);
        Until(static () => Plays);
        Frames(60);
    }

    void Fall()
    {
        Game!.hero!.doDie();
        Wait<Button>(UIPanelType.GameFailPanel, "Again");
    }

    /// <summary>Opens the developer panel, chooses a level there, and checks that it is playable.</summary>
    void Go(string scene, int level)
    {
        var tools = new UI_GMTools(run.App, new Overlay(run.App, new FrameMeter()), new LogWindowNew(run.App), new Inspector(run.App));
        var before = run.App.Scenes.Active;
        tools.Show();
        Frames(2);
        tools.OnLevelButton(scene, level);
        Until(() => run.App.Scenes.Active != before);
        Until(() => Game is null || Plays);
        Frames(150);
        Assert.Equal((scene, 1, false, false),
            (run.App.Scenes.Active.Name, Time.Scale, ScreenManager.Instance.LoadingPanel!.IsShowing,
            run.App.Find<ScreenFadeController>()?.IsCovering == true));
        if (Game is not null) Assert.Equal((true, level, true), (Plays, Game.levelManager.curLevelIdx, Game.hero!.curHealth > 0));
    }

    static readonly string[] moments = ["logo", "film", "title", "loading", "level", "menu", "fallen", "yard", "lesson", "ending", "names"];

    public static TheoryData<string> Moments => [.. moments];

    // Each moment is tried with another kind of level.
    [Theory, MemberData(nameof(Moments))]
    public void DeveloperPanelOpensAPlayableLevelFromAnyMoment(string moment)
    {
        var (scene, level) = kinds[Array.IndexOf(moments, moment) % kinds.Length];
        Reach(moment);
        Go(scene, level);
    }

    [Theory, MemberData(nameof(Moments)), Trait("Speed", "Slow")]
    public void DeveloperPanelOpensEveryKindOfLevelFromAnyMoment(string moment)
    {
        foreach (var (scene, level) in kinds)
        {
            Directory.Delete(data, true);
            Reach(moment);
            Go(scene, level);
        }
    }

    void Reach(string moment)
    {
        switch (moment)
        {
            case "logo": Begin(); Frames(40); break;
            case "film": Begin(); Until(static () => Top is UI_FullScreenVideo); break;
            case "title": Begin(); Wait<Button>(UIPanelType.BigCommonTips, "Two"); break;
            case "loading": Begin("--level", "2_NormalSword:2"); Frames(40); break;
            case "level": Play("2_NormalSword:2"); break;
            case "menu": Play("2_NormalSword:2"); Click(UIPanelType.InGame, "Pause"); break;
            case "fallen": Play("2_NormalSword:2"); Fall(); break;
            case "yard": Play("Yard:3"); break;
            case "lesson":
                Play("2_NormalSword:2");
                GameManager.Instance.JumpToGuideScene("LightUlti", HeroSkillType.lightSwordUltima);
                Until(static () => App.Current.Scenes.Active.Name == "LightUlti" && Plays);
                break;
            default:
                Play("4_Final:0");
                Game!.LoadSceneOnEnd(ScreenManager.Hall);
                Until(static () => Top is UI_FullScreenVideo);
                if (moment == "names") Until(static () => App.Current.Find<EndSceneLogic>() is not null, 30000);
                break;
        }
    }

    // All levels are opened one after the other.
    [Fact, Trait("Speed", "Slow")]
    public void EveryLevelInTheDeveloperPanelIsPlayable()
    {
        foreach (string scene in run.App.Content.Folder.Scenes.ToArray())
            for (int level = 0; level < LevelNames.InScene(scene).Length; level++) Go(scene, level);
    }

    // The hero's death changes nothing either: after a restart she is still in the test scene, and the last victory leads to the title.
    [Theory]
    [InlineData("Judge")]
    [InlineData("Monk")]
    [InlineData("Gears")]
    public void TestScenesDoNotChangeStoryProgress(string yard)
    {
        Play("2_NormalSword:2");
        string before = Progress();
        Go(yard, 0);
        Fall();
        var fallen = Game;
        Click(UIPanelType.GameFailPanel, "Again");
        Until(() => Game != fallen && Plays);
        Assert.Equal(yard, run.App.Scenes.Active.Name);
        Until(() =>
        {
            if (Plays) new EventHelper().fireEvent(ID.onLevelFinish, new LevelFinishParam(true, false));
            Assert.IsNotType<UI_FullScreenVideo>(Top);
            return run.App.Scenes.Active.Name == ScreenManager.Hall;
        });
        Assert.Equal(before, Progress());

        static string Progress()
        {
            var save = UserDataManager.Instance.GetUserInfo()!;
            return SaveJson.Write(save.SceneLevelDatas) + save.LatestRestLevel;
        }
    }

    [Fact]
    public void ReturningToTheCampfireFromATestSceneResumesTheStory()
    {
        Play("2_NormalSword:0"); // a level with a campfire
        Go("Yard", 0);
        Fall();
        Click(UIPanelType.GameFailPanel, "Back");
        Until(static () => App.Current.Scenes.Active.Name == "2_NormalSword" && Plays);
        Assert.False(GameManager.Instance.IsStartFromGamePlay);
    }
}
