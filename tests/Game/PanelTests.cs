using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

public class PanelTests
{
    static UIPanelManager panels => UIPanelManager.Instance;

    /// <summary>The scene with the second panel manager.</summary>
    static readonly (string, string) second = ("scenes/Panels", File.ReadAllText(Path.Combine(ContentFolder.Locate(), "scenes/Panels.json")));

    [Fact]
    public void PanelsStackAndReturnInOrder()
    {
        using var level = new TestLevel("0,0, 60,0");
        panels.Push(ChapterEnd);
        level.Game.Frames(2); // this panel may still have to load, and the next one not
        panels.Push(CommonTips);
        level.Game.Frames(2);
        var (inGame, page, question) = (panels.Get(InGame)!, panels.Get(ChapterEnd)!, panels.Get(CommonTips)!);
        Assert.Equal([question, page, inGame], panels.PanelStack);

        panels.Push(ChapterEnd); // a panel that is pushed again moves to the top
        Assert.Equal([page, question, inGame], panels.PanelStack);

        panels.BackTo(InGame);
        Assert.True(question is { IsShowing: false, InStack: false } && page is { IsShowing: false, InStack: false });
        Assert.Equal([inGame], panels.PanelStack);

        panels.BackTo(InGame); // at least one panel is closed
        Assert.Empty(panels.PanelStack);
        Assert.Null(panels.Back());
    }

    [Fact]
    public void BackButtonStaysInsideTheSafeArea()
    {
        Assert.Equal(placeOfBack(new(0, 0, 1, 1)) - 60, placeOfBack(new(.03f, 0, .97f, 1)));

        static float placeOfBack(Rect safe)
        {
            using var level = new TestLevel("0,0, 60,0");
            App.Current.Platform.SafeArea = safe;
            panels.Push(Setting);
            level.Game.Frames(3);
            return panels.Get(Setting)!.Object.GetInChildren<BackButton>()!.Get<Box>()!.Offset.X;
        }
    }

    [Fact]
    public void ToastsStayWithinTheSafeArea()
    {
        using var game = TestGame.WithRealContent(second);
        game.App.Platform.SafeArea = new(0, .1f, 1, .7f);
        game.App.Scenes.Load("Panels");
        game.Frames(4);
        var toasts = game.App.Find<ScreenSafeArea>()!.Get<Box>()!;
        var screen = toasts.Object.Parent!.Get<Box>()!;
        Assert.Equal(.7f * screen.Size.Y, toasts.Size.Y, .1f);
        Assert.Equal(screen.Area.Min.Y + .1f * screen.Size.Y, toasts.Object.LocalPosition.Y + toasts.Area.Min.Y, .1f);
    }

    [Fact]
    public void SceneKeepsOnlyOnePanelManager()
    {
        using var game = TestGame.WithRealContent(("scenes/Two", """{ "/A": { "is": "interface/panels" }, "/B": { "is": "interface/panels" } }"""));
        game.App.Scenes.Load("Two");
        game.Frames(5);
        List<UIPanelManager> left = [];
        game.App.Scenes.FindAll(left);
        Assert.Equal([panels], left);
        Assert.Equal("A", panels.Object.Name);
    }

    [Fact]
    public void NewPanelManagerKeepsScenePanelsHiddenUntilPushed()
    {
        using var game = TestGame.WithRealContent(second);
        game.App.Scenes.Load("Panels");
        game.Frames(4);
        var manager = (UIPanelManager_New)panels;
        Assert.Equal([manager.Get(CustomHelp)], manager.PanelStack);
        Assert.False(manager.Get(CommonTips)!.IsShowing);

        UI_Panel? another = manager.Get(CustomHelp);
        manager.StartRoutine(manager.CoPush<UI_SettingPanel>(CommonTips, panel => another = panel));
        game.Frames(2);
        Assert.Null(another); // the panel is of another class, but it is shown
        Assert.True(manager.IsOpen(CommonTips));
        Assert.Equal(0, game.TakeErrors());

        manager.Push(AboutPanel);
        manager.Close(ChapterEnd);
        Assert.True(game.TakeErrors() >= 2);
    }

    [Fact]
    public void WaitingForAMissingPanelEnds()
    {
        using var level = new TestLevel("0,0, 60,0");
        bool wentOn = false;
        panels.StartRoutine(wait());
        level.Game.Frames(4);
        Assert.True(wentOn);
        Assert.Equal(1, level.Game.TakeErrors());

        IEnumerator<Wait> wait()
        {
            yield return panels.StartRoutine(panels.CoPush(UIPanelType.HallSceneMain));
            wentOn = true;
        }
    }

    [Fact]
    public void RetryButtonWorksOnceTheDeathAnimationHasPlayed()
    {
        using var level = new TestLevel("0,0, 60,0");
        var fallen = level.Hero;
        var again = Fall(level);
        Assert.False(again.IsInteractable);

        level.Game.Frames(100);
        Assert.True(again.IsInteractable && Time.Scale == 0);
        again.Clicked!.Invoke();
        level.Game.Frames(60);
        Assert.True(Time.Scale == 1 && level.Hero != fallen && level.Hero.Object.Exists());
    }

    [Fact]
    public void EasierDifficultyCanBeAcceptedOnlyAfterAMoment()
    {
        using var level = new TestLevel("0,0, 60,0");
        for (int i = 0; i < 2; i++) GameManager.Instance.AddDeathCount();
        var again = Fall(level);
        var offer = (UI_CommonTips)panels.Get(UIPanelType.CommonTips)!;
        while (!offer.IsShowing) level.Game.Frames(1);
        for (int tap = 0; tap < 9; tap++)
        {
            level.Game.App.Input.Add(new(InputKind.Press, new(.5f)));
            level.Game.App.Input.Add(new(InputKind.Release, new(.5f)));
            level.Game.Frames(10);
            Assert.False(offer.OneButton.IsInteractable);
        }
        level.Game.Frames(40);
        Assert.True(offer.OneButton.IsInteractable);

        // Players may tap where the button to retry was, out of habit.
        var difficulty = UserDataManager.Instance.GetUserInfo()!.gameDiffLevel;
        var position = CameraManager.instance!.uiCamera!.WorldToViewport(new(again.Object.Position2D, 0));
        level.Game.App.Input.Add(new(InputKind.Press, position));
        level.Game.App.Input.Add(new(InputKind.Release, position));
        level.Game.Frames(10);
        Assert.True(offer.IsShowing && UserDataManager.Instance.GetUserInfo()!.gameDiffLevel == difficulty);
    }

    [Fact]
    public void HardestDifficultyOffersNoRetry()
    {
        using var level = new TestLevel("0,0, 60,0");
        UserDataManager.Instance.GetUserInfo()!.gameDiffLevel = UserDataManager.DiffLevel.superHard;
        Assert.False(Fall(level).Object.Active);
    }

    /// <summary>Lets the hero fall, and returns the button to retry.</summary>
    static Button Fall(TestLevel level)
    {
        new EventHelper().fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Fall);
        level.Game.Frames(70);
        return panels.Get(GameFailPanel)!.Object.FindInChildren(below => below.Name == "Again")!.Get<Button>()!;
    }

    [Fact]
    public void SkillButtonsAppearOnceThereIsAChoiceAndYieldToGameplay()
    {
        using var level = new TestLevel("0,0, 60,0");
        level.Game.Frames(10);
        var panel = panels.Get(SelectSkill)!;
        var manager = HeroSkillManager.Instance;
        Assert.False(panel.CanvasGroup.Blocks);

        UserDataManager.Instance.SwordSoul = 9;
        foreach (var type in (HeroSkillType[])[HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream])
        {
            manager.SetSkillItemUnlock(type, 0, true);
            manager.SkillAddSwordSoul(type, 0);
        }
        level.Game.Frames(10);
        Assert.True(panel.CanvasGroup is { Blocks: true, Alpha: 1 });
        panels.CleanAllPanelRes(); // releases panels that are closed
        Assert.Equal(panel, panels.Get(SelectSkill));

        var heavy = panel.Object.GetAllInChildren<UISkillButton>().Single(button => button.Object.Name == "HSButton");
        heavy.Object.GetInChildren<Control>()!.Pressed!.Invoke();
        Assert.Equal(HeroSkillType.heavySwordStream, manager.CurSkillType);

        var swords = GamePlay.instance!.swordManager;
        swords.generateYuJian();
        swords.YuJianSword!.Object.Position2D = new(30, 12);
        swords.YuJianSword.Activate = true;
        level.Game.Frames(200); // until the camera is there
        foreach (var kind in (InputKind[])[InputKind.Press, InputKind.Release])
        {
            level.Game.App.Input.Add(new(kind, new(.8f)));
            level.Game.Frames(30);
            Assert.False(panel.CanvasGroup.Blocks, "the skill buttons block touches that may belong to a stroke");
        }
        level.Game.Frames(60);
        Assert.True(panel.CanvasGroup.Blocks);

        var behind = CameraManager.instance!.mainCamera!.ViewportToWorld(CameraManager.instance.uiCamera!.WorldToViewport(heavy.Object.Position));
        GamePlay.instance.enemyManager.generateEnemy(EnemyType.zibao, new(behind.X, behind.Y));
        level.Game.Frames(20);
        Assert.False(panel.CanvasGroup.Blocks, "the skill buttons block touches at the enemy behind them");
    }

    [Fact]
    public void PauseMenuStopsTheGame()
    {
        using var level = new TestLevel("0,0, 60,0");
        level.Game.Frames(5);
        var pause = panels.Get(InGame)!.Object.GetAllInChildren<Button>().Single(button => button.Object.Name == "Pause");
        pause.Clicked!.Invoke();
        Assert.Equal(0, Time.Scale);
        pause.Clicked.Invoke();
        Assert.Equal(1, Time.Scale);
    }

    // Touches reach gameplay while the veil fades, and a menu that is opened again has its whole veil.
    [Fact]
    public void ClosingPauseMenuVeilLetsTouchesThrough()
    {
        using var level = new TestLevel("0,0, 60,0");
        level.Game.Frames(60); // until the screen has faded in
        var panel = panels.Get(InGame)!.Object;
        var pause = panel.GetAllInChildren<Button>().Single(button => button.Object.Name == "Pause");
        pause.Clicked!.Invoke();
        pause.Clicked.Invoke();
        level.Game.Frames(2);
        level.Game.App.Input.Add(new(InputKind.Press, new(.5f)));
        level.Game.Frames(2);
        Assert.False(level.Game.App.Input.Touching[0].BeganOverInterface);
        pause.Clicked.Invoke();
        level.Game.Frames(40);
        Assert.Equal(1, panel.Child("Mask")!.Get<CanvasGroup>()!.Opacity);
    }

    [Fact]
    public void NextSceneRunsThoughTheLastWasPausedAtItsEnd()
    {
        using var level = new TestLevel("0,0, 60,0");
        level.Game.Frames(5);
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.ReloadScene);
        var hero = level.Hero;
        while (!ScreenManager.Instance.IsChanging) level.Game.Frames(1);
        panels.Get(InGame)!.Object.GetAllInChildren<Button>().Single(button => button.Object.Name == "Pause").Clicked!();
        level.Game.Frames(120);
        Assert.True(Time.Scale == 1 && level.Hero != hero);
    }

    // An early tap doesn't count, since it may belong to a stroke that began in the fight.
    [Theory, InlineData(0, 114, 134), InlineData(10, 114, 134), InlineData(40, 50, 70)]
    public void TapClosesTheCardOfANewCollectible(int tap, int min, int max)
    {
        using var level = new TestLevel("0,0, 60,0");
        var bus = new EventHelper();
        bool isOver = false;
        bus.addListener(CommonEvent.ID.onShowCollectionsDone, _ => isOver = true);
        CollectionDataJudge.Instance.gainTypeInfo(EnemyType.SwordHeroBoss); // his whole page is unlocked at once
        bus.fireEvent(CommonEvent.ID.onShowCollectionsGain, CollectionDataJudge.Instance.getAndClearGainCollections());
        int frames = 0;
        for (; !isOver && frames < 400; frames++)
        {
            if (frames == tap) App.Current.Input.Add(new(InputKind.Press, new(.5f, .5f)));
            level.Game.Frames(1);
        }
        Assert.InRange(frames, min, max);
    }
}
