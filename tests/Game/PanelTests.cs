using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

public class PanelTests
{
    static UIPanelManager panels => UIPanelManager.Instance;

    /// The scene with the second manager.
    static readonly (string, string) second = ("scenes/Panels", File.ReadAllText(Path.Combine(ContentFolder.Locate(), "scenes/Panels.json")));

    [Fact]
    public void PanelsCoverEachOtherAndComeBack()
    {
        using var field = new Field("0,0, 60,0");
        panels.Push(ChapterEnd);
        field.Game.Frames(2); // it may still have to be read, and the next one not
        panels.Push(CommonTips);
        field.Game.Frames(2);
        var (inGame, page, question) = (panels.Get(InGame)!, panels.Get(ChapterEnd)!, panels.Get(CommonTips)!);
        Assert.Equal([question, page, inGame], panels.PanelStack);

        panels.Push(ChapterEnd); // pushed again it comes to the top
        Assert.Equal([page, question, inGame], panels.PanelStack);

        panels.BackTo(InGame);
        Assert.True(question is { IsShowing: false, InStack: false } && page is { IsShowing: false, InStack: false });
        Assert.Equal([inGame], panels.PanelStack);

        panels.BackTo(InGame); // at least one goes
        Assert.Empty(panels.PanelStack);
        Assert.Null(panels.Back());
    }

    [Fact]
    public void WhereACameraCoversTheScreenButtonsKeepAwayFromIt()
    {
        Assert.Equal(placeOfBack(new(0, 0, 1, 1)) - 60, placeOfBack(new(.03f, 0, .97f, 1)));

        static float placeOfBack(Rect safe)
        {
            using var field = new Field("0,0, 60,0");
            App.Current.Platform.SafeArea = safe;
            panels.Push(Setting);
            field.Game.Frames(3);
            return panels.Get(Setting)!.Object.GetInChildren<BackButton>()!.Get<Box>()!.Offset.X;
        }
    }

    [Fact]
    public void ToastsStayWithinWhatIsSeenOfTheScreen()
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
    public void ASceneHasOneManager()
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
    public void TheSecondManagerKeepsWhatLiesInTheSceneUntilItIsAskedFor()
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
        Assert.Null(another); // it is of another class, and shown all the same
        Assert.True(manager.IsOpen(CommonTips));
        Assert.Equal(0, game.TakeFaults());

        manager.Push(AboutPanel);
        manager.Close(ChapterEnd);
        Assert.True(game.TakeFaults() >= 2);
    }

    [Fact]
    public void WhoWaitsForAPanelThatCannotBeHadIsLetGo()
    {
        using var field = new Field("0,0, 60,0");
        bool wentOn = false;
        panels.StartRoutine(wait());
        field.Game.Frames(4);
        Assert.True(wentOn);
        Assert.Equal(1, field.Game.TakeFaults());

        IEnumerator<Wait> wait()
        {
            yield return panels.StartRoutine(panels.CoPush(UIPanelType.HallSceneMain));
            wentOn = true;
        }
    }

    [Fact]
    public void TheFallenMayTryAgainOnceDeathHasPlayed()
    {
        using var field = new Field("0,0, 60,0");
        var fallen = field.Hero;
        var again = Fall(field);
        Assert.False(again.IsInteractable);

        field.Game.Frames(100);
        Assert.True(again.IsInteractable && Time.Scale == 0);
        again.Clicked!.Invoke();
        field.Game.Frames(60);
        Assert.True(Time.Scale == 1 && field.Hero != fallen && field.Hero.Object.Exists());
    }

    [Fact]
    public void AnEasierStepIsOfferedToWhoReadsIt()
    {
        using var field = new Field("0,0, 60,0");
        for (int i = 0; i < 2; i++) GameManager.Instance.AddDeathCount();
        var again = Fall(field);
        var offer = (UI_CommonTips)panels.Get(UIPanelType.CommonTips)!;
        while (!offer.IsShowing) field.Game.Frames(1);
        for (int tap = 0; tap < 9; tap++)
        {
            field.Game.App.Input.Add(new(InputKind.Press, new(.5f)));
            field.Game.App.Input.Add(new(InputKind.Release, new(.5f)));
            field.Game.Frames(10);
            Assert.False(offer.OneButton.IsInteractable);
        }
        field.Game.Frames(40);
        Assert.True(offer.OneButton.IsInteractable);

        // Out of habit somebody taps where trying again lies.
        var difficulty = UserDataManager.Instance.GetUserInfo()!.gameDiffLevel;
        var place = CameraManager.instance!.uiCamera!.WorldToViewport(new(again.Object.Position2D, 0));
        field.Game.App.Input.Add(new(InputKind.Press, place));
        field.Game.App.Input.Add(new(InputKind.Release, place));
        field.Game.Frames(10);
        Assert.True(offer.IsShowing && UserDataManager.Instance.GetUserInfo()!.gameDiffLevel == difficulty);
    }

    [Fact]
    public void TheHardestDifficultyLeadsBackToTheFire()
    {
        using var field = new Field("0,0, 60,0");
        UserDataManager.Instance.GetUserInfo()!.gameDiffLevel = UserDataManager.DiffLevel.superHard;
        Assert.False(Fall(field).Object.Active);
    }

    /// The button that tries again.
    static Button Fall(Field field)
    {
        new EventHelper().fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Fall);
        field.Game.Frames(70);
        return panels.Get(GameFailPanel)!.Object.FindInChildren(below => below.Name == "Again")!.Get<Button>()!;
    }

    [Fact]
    public void SkillsAreOfferedOnceThereIsAChoice()
    {
        using var field = new Field("0,0, 60,0");
        field.Game.Frames(10);
        var panel = panels.Get(SelectSkill)!;
        var manager = HeroSkillManager.Instance;
        Assert.False(panel.CanvasGroup.Blocks);

        UserDataManager.Instance.SwordSoul = 9;
        foreach (var type in (HeroSkillType[])[HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream])
        {
            manager.SetSkillItemUnlock(type, 0, true);
            manager.SkillAddSwordSoul(type, 0);
        }
        field.Game.Frames(10);
        Assert.True(panel.CanvasGroup is { Blocks: true, Alpha: 1 });
        panels.CleanAllPanelRes(); // lets go of what is closed
        Assert.Equal(panel, panels.Get(SelectSkill));

        var heavy = panel.Object.GetAllInChildren<UISkillButton>().Single(button => button.Object.Name == "HSButton");
        heavy.Object.GetInChildren<Control>()!.Pressed!.Invoke();
        Assert.Equal(HeroSkillType.heavySwordStream, manager.CurSkillType);

        var swords = GamePlay.instance!.swordManager;
        swords.generateYuJian();
        swords.YuJianSword!.Object.Position2D = new(30, 12);
        swords.YuJianSword.Activate = true;
        field.Game.Frames(200); // until the camera is there
        foreach (var kind in (InputKind[])[InputKind.Press, InputKind.Release])
        {
            field.Game.App.Input.Add(new(kind, new(.8f)));
            field.Game.Frames(30);
            Assert.False(panel.CanvasGroup.Blocks, "the next press may be meant for what lies there");
        }
        field.Game.Frames(60);
        Assert.True(panel.CanvasGroup.Blocks);

        var behind = CameraManager.instance!.mainCamera!.ViewportToWorld(CameraManager.instance.uiCamera!.WorldToViewport(heavy.Object.Position));
        GamePlay.instance.enemyManager.generateEnemy(EnemyType.zibao, new(behind.X, behind.Y));
        field.Game.Frames(20);
        Assert.False(panel.CanvasGroup.Blocks, "nobody could press at the enemy there");
    }

    [Fact]
    public void TheMenuStopsTheGame()
    {
        using var field = new Field("0,0, 60,0");
        field.Game.Frames(5);
        var pause = panels.Get(InGame)!.Object.GetAllInChildren<Button>().Single(button => button.Object.Name == "Pause");
        pause.Clicked!.Invoke();
        Assert.Equal(0, Time.Scale);
        pause.Clicked.Invoke();
        Assert.Equal(1, Time.Scale);
    }

    /// Fingers reach play meanwhile, and who opens the menu again has a whole veil.
    [Fact]
    public void TheVeilOfTheMenuClearsOverPlay()
    {
        using var field = new Field("0,0, 60,0");
        field.Game.Frames(60); // until the scene is uncovered
        var page = panels.Get(InGame)!.Object;
        var pause = page.GetAllInChildren<Button>().Single(button => button.Object.Name == "Pause");
        pause.Clicked!.Invoke();
        pause.Clicked.Invoke();
        field.Game.Frames(2);
        field.Game.App.Input.Add(new(InputKind.Press, new(.5f)));
        field.Game.Frames(2);
        Assert.False(field.Game.App.Input.Touching[0].BeganOverInterface);
        pause.Clicked.Invoke();
        field.Game.Frames(40);
        Assert.Equal(1, page.Child("Mask")!.Get<CanvasGroup>()!.Opacity);
    }

    [Fact]
    public void TheNextSceneRunsEvenIfTheLastOneWasStoppedAtItsEnd()
    {
        using var field = new Field("0,0, 60,0");
        field.Game.Frames(5);
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.ReloadScene);
        var hero = field.Hero;
        while (!ScreenManager.Instance.IsChanging) field.Game.Frames(1);
        panels.Get(InGame)!.Object.GetAllInChildren<Button>().Single(button => button.Object.Name == "Pause").Clicked!();
        field.Game.Frames(120);
        Assert.True(Time.Scale == 1 && field.Hero != hero);
    }

    /// Not with a stroke that the fight has begun.
    [Theory, InlineData(0, 114, 134), InlineData(10, 114, 134), InlineData(40, 50, 70)]
    public void ATapTurnsTheCardOfWhatWasGained(int tap, int least, int most)
    {
        using var field = new Field("0,0, 60,0");
        var bus = new EventHelper();
        bool isOver = false;
        bus.addListener(CommonEvent.ID.onShowCollectionsDone, _ => isOver = true);
        CollectionDataJudge.Instance.gainTypeInfo(EnemyType.SwordHeroBoss); // his whole page opens at once
        bus.fireEvent(CommonEvent.ID.onShowCollectionsGain, CollectionDataJudge.Instance.getAndClearGainCollections());
        int frames = 0;
        for (; !isOver && frames < 400; frames++)
        {
            if (frames == tap) App.Current.Input.Add(new(InputKind.Press, new(.5f, .5f)));
            field.Game.Frames(1);
        }
        Assert.InRange(frames, least, most);
    }
}
