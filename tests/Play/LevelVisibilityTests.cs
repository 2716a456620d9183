namespace Vorlane.Tests;

/// <summary>Tests what is visible in levels: whatever players need is there, and nothing covers it.</summary>
public sealed class LevelVisibilityTests
{
    static GameSession Start(string level) => new(LaunchOptions.Parse("--level", level), new Platform());

    /// <summary>Starts a level in which the hero can't die, so that there is time to look.</summary>
    static GameSession StartSafely(string level)
    {
        var run = Start(level);
        GameManager.Instance.IsInvincible = true;
        return run;
    }

    static void Frames(GameSession run, int count)
    {
        for (; count > 0; count--) run.RunFrame();
    }

    static void Until(GameSession run, int mostSeconds, Func<bool> isSo)
    {
        for (int i = 0; i < mostSeconds * 60 && !isSo(); i++) run.RunFrame();
        Assert.True(isSo());
    }

    // The boss has nine parts, and his bar as many pieces.
    [Theory]
    [InlineData("Palm Left"), InlineData("Claw Right")]
    public void BossBarShrinksOnTheSideOfTheHitPart(string part)
    {
        using var run = StartSafely("King");
        Until(run, 30, () => GamePlay.instance?.isInPlayState() == true && Metronome.instance is { isPaused: false });
        var hit = run.App.Scenes.FindByName(part)!.Get<BaseEnemy>()!;
        hit.filterDamage(new DamageInfo(Team.playerSide, 100));
        Frames(run, 60);
        var pieces = run.App.Find<BossBar>()!.Object.GetAllInChildren<ProgressBar>().OrderBy(static piece => piece.progressBarWidth).ToArray();
        float middle = hit.Object.Parent!.Position2D.X;
        Assert.Equal(hit.Object.Position2D.X > middle, pieces[0].Object.Position2D.X > middle);
    }

    /// <summary>Returns the height of a world position on the screen: 0 is the bottom, 1 the top.</summary>
    static float HeightOf(Vector2 position) => CameraManager.instance!.mainCamera.WorldToViewport(new(position, 0)).Y;

    /// <summary>
    /// Returns the height on the screen of a point in a UI element. <paramref name="part"/> is 0 at the element's lower edge and 1 at its
    /// upper one.
    /// </summary>
    static float HeightOf(SceneObject element, float part)
    {
        var area = element.Get<Box>()!.Area;
        return CameraManager.instance!.uiCamera!.WorldToViewport(new(element.ToWorld(new(0, area.Y + area.Height * part)), 0)).Y;
    }

    [Theory]
    [InlineData("7_FianlBossMing:4")] // the tallest of all bosses
    [InlineData("2_NormalSword:2")]
    [InlineData("1_Guide:1")]         // a campfire
    public void GroundIsVisibleAboveTheSkillButtons(string level)
    {
        using var run = StartSafely(level);
        Frames(run, 1000);
        var skills = UIPanelManager.Instance.Get(UIPanelType.SelectSkill)!.Object.Child("Row")!;
        Assert.True(HeightOf(GamePlay.instance!.hero!.getFootPos()) > HeightOf(skills, 1));
    }

    // The tallest of all bosses raises all his hands.
    [Fact]
    public void TelegraphsNeverCoverTheBossHandsOrTheBeatBar()
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", "7_FianlBossMing:4"), new Platform { Renderer = new RecordingRenderer() });
        GameManager.Instance.IsInvincible = true;
        Frames(run, 1000);
        var king = run.App.Scenes.Find<HellSuppresserBossNew>()!;
        float beat = HeightOf(run.App.Find<TimeSlider>()!.Object, 0);
        foreach (var hand in king.parts) hand.health!.setStatus(StatusBar.BarStatus.attack, seconds: 9);
        Frames(run, 1);
        foreach (var hand in king.parts)
        {
            var sign = hand.Object.GetInChildren<StatusBar>()!.Object.Position2D;
            Assert.True(HeightOf(sign) < beat, hand.Object.Name);
            if (hand.Object.Get<JointFollower>() is { } joint) Assert.False(king.Body.AreaOf(joint.Joint)!.Value.Contains(sign), hand.Object.Name);
        }
    }

    [Fact]
    public void LevelNameAppearsOnceWithItsText()
    {
        using var run = Start("1_Guide:2");
        int times = 0;
        bool wasSeen = false;
        for (int i = 0; i < 400; i++, run.RunFrame())
        {
            bool isSeen = run.App.Scenes.Find<MapNameUI>() is { Object.ActiveInHierarchy: true } name
                && name.Object.GetAllInChildren<Image>().Exists(static image => image.Tint.A > 0);
            if (isSeen) Assert.Equal("剑墓底", run.App.Scenes.Find<MapNameUI>()!.Object.GetInChildren<Text>()!.Words);
            if (isSeen && !wasSeen) times++;
            wasSeen = isSeen;
        }
        Assert.Equal((1, false), (times, wasSeen));
    }

    [Fact]
    public void SkillButtonsAreHiddenDuringABossEntrance()
    {
        using var run = StartSafely("3_HeavySword:7");
        Until(run, 10, static () => GamePlay.instance?.heroSkillManager is { HasInit: true });
        foreach (var skill in HeroSkillManager.Instance.HeroSkillDataDic.Values)
            skill.SkillItemInfos[0] = new() { IsUnlock = true, SwordSoulNum = 9 };
        new EventHelper().fireEvent(CommonEvent.ID.OnSwordSoulChanged, HeroSkillType.none);
        Until(run, 10, static () => GamePlay.instance!.taskManager.getCurTask() is DirectorTask);
        Frames(run, 60);
        Assert.Equal(0, Alpha());
        Until(run, 20, static () => Metronome.instance is { isPaused: false });
        Frames(run, 60);
        Assert.Equal(1, Alpha());

        static float Alpha() => UIPanelManager.Instance.Get(UIPanelType.SelectSkill)!.Get<CanvasGroup>()!.Alpha;
    }

    [Theory]
    [InlineData("4_TowerShuiMaze:0", 1)]
    [InlineData("4_TowerShuiMaze:2", 1)]
    [InlineData("2_NormalSword:0", 0)]
    public void OnlyTheWaterOfTheCurrentLevelIsShown(string level, int waters)
    {
        using var run = Start(level);
        Frames(run, 120);
        List<Water> all = [];
        run.App.Scenes.FindAll(all);
        var seen = all.FindAll(static water => water.Visibility > 0);
        Assert.Equal(waters, seen.Count);
        Assert.All(seen, static water => Assert.True(water.Object.IsPartOf(GamePlay.instance!.levelManager.CurrentLevelData!.Object)));
        Assert.True(run.App.Graphics.Values.Get("_UnscaleTime") > 0);
    }

    [Theory]
    [InlineData("a click into the picture", true), InlineData("a stroke", false), InlineData("a circle", false)]
    [InlineData("Space", true), InlineData("Return", true)]
    [InlineData("Escape Space", false)] // the menu is open
    [InlineData("Escape PadDown PadUp PadSouth PadSouth", true)] // a gamepad has just closed the menu
    public void DialogueContinuesOnAnyClickOrKey(string done, bool goesOn)
    {
        using var run = Start("3_GhostSuburb:1");
        Until(run, 20, () => run.App.Find<DialogueUI>() is { IsShowing: true });
        Frames(run, 10);
        string before = Words();
        if (done.StartsWith("a "))
        {
            float[] way = done switch { "a stroke" => [.3f, .6f], "a circle" => [.3f, .6f, .3f], _ => [.3f] };
            Touch(InputKind.Press, way[0]);
            foreach (float x in way) Touch(InputKind.Move, x);
            Touch(InputKind.Release, way[^1]);
        }
        else
        {
            foreach (string key in done.Split(' '))
            {
                Frames(run, 20); // time for the menu to open or close
                run.Input.Add(new(InputKind.KeyDown, Key: key));
            }
        }
        Frames(run, 10);
        Assert.Equal(goesOn, Words() != before);

        void Touch(InputKind kind, float x)
        {
            run.Input.Add(new(kind, new(x, .6f)));
            run.RunFrame();
        }

        string Words() => run.App.Find<DialogueUI>()!.Object.GetInChildren<Text>()!.Words;
    }

    [Fact]
    public void FightResumesAfterAShortBreakWhenThePlayerReturns()
    {
        using var run = StartSafely("1_Guide:3");
        Until(run, 10, static () => Metronome.instance is { isPaused: false });
        run.App.SetPaused(true);
        run.App.SetPaused(false);
        double then = Time.Now;
        Frames(run, 60);
        Assert.Equal(then, Time.Now);
        Frames(run, 60);
        Assert.InRange(Time.Now, then + .5, then + 1);
    }

    [Fact]
    public void LostFightHidesBarsAndTelegraphsAndARetryStopsItsMusic()
    {
        using var run = Start("1_Guide:3");
        uint marks = run.App.Layers.Mask("Marks");
        Until(run, 10, static () => CameraManager.instance is not null);
        Assert.NotEqual(0u, CameraManager.instance!.mainCamera.Mask & marks);
        Until(run, 90, () => run.App.Find<UIPanelManager>()?.IsOpen(UIPanelType.GameFailPanel) == true);
        Frames(run, 60);
        Assert.Equal(0u, CameraManager.instance.mainCamera.Mask & marks);
        Assert.Equal(0, run.App.Find<TimeSlider>()!.Get<CanvasGroup>()!.Alpha);
        Assert.Equal(SoundController.BGMusicEvents.Music_Defeat, SoundController.Instance.getCurMusic());
        UIPanelManager.Instance.Get(UIPanelType.GameFailPanel)!.Object.FindInChildren(static below => below.Name == "Again")!
            .Get<Button>()!.Clicked!();
        Assert.Equal(SoundController.BGMusicEvents.Music_none, SoundController.Instance.getCurMusic());
    }

    [Theory]
    [InlineData("4_GhostPalace:1"), InlineData("OldKing"), InlineData("Arts")]
    public void OffscreenAttacksAreAnnouncedAtTheScreenEdge(string level)
    {
        using var run = StartSafely(level);
        Frames(run, 600);
        var play = GamePlay.instance!;
        // Starts these attacks now, instead of after the first enemies.
        play.gearManager.addInactiveGear(play.levelManager.CurrentLevelData!.gearData.Object.GetAllInChildren<ScreenDanmakuGear>(withInactive: true));
        Until(run, 90, () => run.App.Find<WarningUIManager>()!.Object.GetInChildren<UI_DanmakuWarning>() is not null);
    }

    [Fact]
    public void LanternProjectilesStartInsideTheView()
    {
        using var run = StartSafely("3_GhostSuburb:5");
        Until(run, 10, static () => Metronome.instance is { isPaused: false });
        BaseActor[] flying = [];
        int thrown = 0;
        for (int i = 0; i < 3600; i++)
        {
            run.RunFrame();
            BaseActor[] now = [.. GamePlay.instance!.enemyWeaponManager.GetEnemyWeaponSet()
                .Where(static weapon => weapon is BaseWeapon { weaponType: WeaponType.OxHorseBullet })];
            foreach (var fire in now.Except(flying))
            {
                Assert.True(CameraManager.instance!.mainCamera.View.Contains(fire.Object.Position2D));
                thrown++;
            }
            flying = now;
        }
        Assert.True(thrown > 8);
    }

    // This holds for whichever raft the hero fights from. Only her leap may move enemies out of view.
    [Theory]
    [InlineData("2_NormalSword:1")]
    [InlineData("4_TowerShuiMaze:1")]
    public void EnemiesAtTheRaftsStayInView(string level)
    {
        using var run = StartSafely(level);
        var bot = new Bot(run.App, 1);
        int unseen = 0;
        float? first = null;
        bool hasLeapt = false;
        for (int i = 0; i < 3600; i++)
        {
            bot.Frame();
            run.RunFrame();
            if (GamePlay.instance is not { metronome.isPaused: false } game) continue;
            float place = game.hero!.Object.Position2D.X;
            hasLeapt |= place - (first ??= place) > 10;
            bool isSeen = game.enemyManager.getEnemySet().Where(static enemy => enemy.canBeAimingAt)
                .All(static enemy => CameraManager.instance!.mainCamera.View.Contains(enemy.Object.Position2D));
            unseen = isSeen ? 0 : unseen + 1;
            Assert.True(unseen < 120);
        }
        Assert.True(hasLeapt);
    }
}
