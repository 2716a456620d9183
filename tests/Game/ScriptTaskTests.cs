using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane.Tests;

public sealed class ScriptTaskTests : IDisposable
{
    readonly TestGame game = new();
    readonly TaskManager manager = new();
    readonly EventHelper ear = new();
    readonly List<string> course = [];

    public ScriptTaskTests() => ear.addListener(ID.onLevelFinish, message =>
    {
        course.Add($"end {message.eventData}");
        return false;
    });

    public void Dispose() => game.Dispose();

    /// <summary>Records when it runs and when it is released.</summary>
    sealed class Step(List<string> course, string name, bool endsAtOnce = false, bool isMaze = false) : BaseTask
    {
        public override bool isMazeTask() => isMaze;
        public override void unInit() => course.Add("-" + name);

        public override void doTask()
        {
            course.Add(name);
            if (endsAtOnce) taskFinished();
        }
    }

    Step Add(string name, bool endsAtOnce = false, bool isMaze = false)
    {
        var step = new Step(course, name, endsAtOnce, isMaze);
        game.Add(step);
        return step;
    }

    void Expect(string expected)
    {
        EventDispatcher.instance.dispatchCachedEvent();
        Assert.Equal(expected, string.Join(", ", course));
    }

    static string End(bool toTarget) => $"end {new LevelFinishParam(true, toTarget)}";

    [Fact]
    public void ScriptTaskEndsOnceAndOnlyWhileItRuns()
    {
        Step first = Add("first"), second = Add("second"), third = Add("third", endsAtOnce: true), last = Add("last");
        manager.setScript([first, second, third, last]);
        manager.beginDoTask(false);
        second.taskFinished();
        first.taskFinished();
        first.taskFinished();
        Expect("first, -first, second");
        second.taskFinished();
        Expect("first, -first, second, -second, third, -third, last");
        last.taskFinished();
        last.taskFinished();
        Expect("first, -first, second, -second, third, -third, last, -last, " + End(toTarget: false));
        Assert.Null(manager.getCurTask());
    }

    [Fact]
    public void InsertedScriptTaskRunsAtOnceAndTheInterruptedOneRestarts()
    {
        Step first = Add("first"), late = Add("late"), between = Add("between");
        manager.setScript([first]);
        manager.beginDoTask(false);
        manager.addNewTask(late, atTop: false);
        manager.addNewTask(between, atTop: true);
        first.taskFinished(); // ignored, since this task isn't running
        between.taskFinished();
        first.taskFinished();
        Expect("first, -first, between, -between, first, -first, late");
    }

    [Fact]
    public void ScriptTaskFinishedDuringAPauseContinuesAfterwards()
    {
        Step first = Add("first"), second = Add("second");
        manager.setScript([first, second]);
        manager.beginDoTask(false);
        manager.pauseTask();
        manager.resumeTask();
        manager.pauseTask();
        first.taskFinished();
        Expect("first");
        manager.resumeTask();
        Expect("first, -first, second");
    }

    [Fact]
    public void ExitTaskFinishedDuringAPauseEndsTheLevelAfterwards()
    {
        var exit = Add("exit", isMaze: true);
        manager.setScript([exit]);
        manager.beginDoTask(false);
        manager.pauseTask();
        exit.taskFinished();
        EventDispatcher.instance.dispatchCachedEvent(); // nobody gets this event while the game is paused
        course.Clear();
        manager.resumeTask();
        Expect(End(toTarget: true));
    }

    [Fact]
    public void ExitTaskEndsTheLevelOnce()
    {
        Step exit = Add("exit", isMaze: true), never = Add("never");
        manager.setScript([exit, never]);
        manager.beginDoTask(false);
        exit.taskFinished();
        exit.taskFinished();
        Expect("exit, " + End(toTarget: true));
        Assert.Same(exit, manager.getCurTask());
    }

    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("Switch_TriggerGear_12.50_-3.00_0.00_Level 2_3_HeavySword", 1157151567)]
    public void PersistentIdHashesStayTheSame(string text, int number) => Assert.Equal(number, PersistentId.Hash(text));

    [Fact]
    public void CheckerReportsInvalidLevelScripts()
    {
        using var faulty = TestGame.WithRealContent(("scenes/Shed", """
            { "/Level": { "is": "_level", "/Script": [
              { "name": "Begin", "CheckSkipTask": {} },
              { "name": "Late", "CheckSkipTask": "Early" },
              { "name": "Early", "CheckSkipTask": { "IsEnd": true } },
              { "name": "Out", "DirectorTask": { "JumpLevelAfterFinish": true } },
              { "name": "A", "/Soul": { "CollectionsTask": "swordSoul" } },
              { "name": "B", "/Soul": { "CollectionsTask": "swordSoul" } }
            ] } }
            """));
        ContentChecker.CheckAll(faulty.App.Content);
        faulty.TakeErrors();
        Assert.Equal([
            "scenes/Shed.json(1): Level: Begin: the optional part of the script that begins here has no end",
            "scenes/Shed.json(1): Level: Out: the level ends here, but the script has more steps",
            "scenes/Shed.json(1): Level: saves can't tell Shed/Level/Script/B/Soul from Shed/Level/Script/A/Soul: "
                + "both have the same name and position",
        ], faulty.App.Content.Problems.Lines.Where(line => line.StartsWith("scenes/")));
    }

    [Fact]
    public void HeroRunsInFromTheLeftWhileTheCameraWaits()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ], "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, "Standby" ]
            """);
        level.Game.Frames(40);
        for (int frame = 0; frame < 40; frame++)
        {
            float before = level.Hero.Object.Position2D.X;
            level.Game.Frames(1);
            Assert.Equal(.25f, level.Hero.Object.Position2D.X - before, .01f);
            Assert.Equal(30, CameraManager.instance!.mainCamera.View.Center.X, .01f);
        }
    }

    [Fact]
    public void HeroMoveTaskResumesAfterTheHeroWasStopped()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ],
            "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, { "HeroReachPosTask": {}, "at": 70 }, { "name": "End", "Standby": {} } ]
            """);
        level.Game.Frames(160);
        Assert.InRange(level.Hero.Object.Position2D.X, 35, 65);
        level.Hero.doStop();
        level.Game.Frames(300);
        Assert.Equal((70, "End"), (level.Hero.Object.Position2D.X, GamePlay.instance!.taskManager.getCurTask()!.Object.Name));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CollectibleMarksStayInTheCornerUntilTheNextRest(bool opensBook)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 90,0] } ], "/Gears": { "/Bridge": { "is": "gears/bridge", "at": [90, 0], "/EndPos": { "at": [20, 0] } } },
            "/Script": [
              { "FirstEnterHeroPosTask": {}, "at": 30 },
              { "CollectionsTask": { "colltype": "talisman", "TalismanType": "Crit" } },
              { "name": "Story", "CollectionsTask": { "colltype": "regionStory", "storyId": "1_TowerTuCentre" } },
              { "LevelBoundaryTask": { "leveltype": "plot", "enterLevel": false } },
              { "is": "scripts/_rest", "RestTask": { "roadGearRoot": "Bridge" }, "at": 50 }
            ]
            """);
        List<CollectionMarkItem> marks = [];
        for (int i = 0; i < 60 * 10 && marks.Count < 2; i++) look();
        level.Game.Frames(90);
        var corner = ((UI_InGamePanel)UIPanelManager.Instance.Get(UIPanelType.InGame)!).CollectionCacheMarkParent;
        Assert.Equal(2, corner.Children.Count);
        Assert.True(marks[0].Object.Position2D.Y > marks[1].Object.Position2D.Y);
        for (int i = 0; i < 60 * 20 && corner.Children.Count > 0; i++) look();
        level.Game.Frames(70);
        var panel = corner.GetInParents<UI_InGamePanel>()!.Object;
        panel.Active = !opensBook; // while the marks fade away
        panel.Active = true;
        for (int i = 0; i < 60 * 5 && marks.Count > 0; i++) look();
        Assert.IsType<RestTask>(GamePlay.instance!.taskManager.getCurTask());
        Assert.Empty(marks);

        void look()
        {
            level.Game.Frames(1);
            marks = UIPanelManager.Instance.Object.GetAllInChildren<CollectionMarkItem>();
        }
    }

    [Theory]
    [InlineData("WaitNextMessageTask", 1)]
    [InlineData("Standby", 0)]
    public void ScriptTaskThatWaitsTooLongIsReported(string step, int calls)
    {
        using var level = TestLevel.FromJson($$"""
            "/Terrain": [ { "Ground": [0,0, 90,0] } ], "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, "{{step}}" ]
            """);
        ZLog.settings.isLogOn = true;
        level.Game.Frames(60 * 64);
        Assert.Equal(calls, level.Game.Messages.Count(entry => entry.Text.EndsWith($"{step} has blocked the script for 60 seconds")));
    }

    [Fact]
    public void EveryFightHasMusicAndAClosingPiece()
    {
        foreach (var chapter in Enum.GetValues<ChapterType>())
            foreach (var fight in Enum.GetValues<LevelBoundaryTask.FightBGMType>())
                Assert.NotEqual(BGMusicEvents.Music_none, LevelMusic.Fight(fight, chapter));
        Assert.Distinct(Enum.GetValues<LevelBoundaryTask.FightBGMType>().Where(static fight => fight > LevelBoundaryTask.FightBGMType.yujian)
            .Select(static boss => LevelMusic.Fight(boss, ChapterType.None)));
        Assert.Equal(BGMusicEvents.Music_C3_battle02, LevelMusic.Fight(LevelBoundaryTask.FightBGMType.level2, ChapterType.Chapter03));
        Assert.Equal(BGMusicEvents.Music_C3_battle02_win, LevelMusic.Closing(BGMusicEvents.Music_C3_battle02));
        Assert.Equal(BGMusicEvents.Music_C4_Final_boss_win, LevelMusic.Closing(BGMusicEvents.Music_C4_Final_boss_third));
        // Only the story knows when that fight is over, so it has no closing piece.
        Assert.Equal(BGMusicEvents.Music_none, LevelMusic.Closing(BGMusicEvents.Music_C3_boss02_second));
    }
}
