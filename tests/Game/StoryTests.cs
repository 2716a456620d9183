using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>
/// A step of a script that records when it starts, and takes half a second. If the step before it reports its end twice, this one is cut
/// short.
/// </summary>
public sealed class Tally : Component
{
    public const float Time = .5f;

    public List<double> Turns { get; } = [];

    public void count(DirectorTask task)
    {
        Turns.Add(App.Current.Clock.Now);
        StartRoutine(goOn(task));
    }

    static IEnumerator<Wait> goOn(DirectorTask task)
    {
        yield return Wait.Seconds(Time);
        task.onSubTaskComplete();
    }
}

public sealed class StoryTests
{
    const string Ground = """ "/Terrain": [ { "Ground": [0,0, 90,0] } ], """;

    static T The<T>() where T : Component => App.Current.Find<T>()!;

    static void Message(ID id, object? data = null) => new EventHelper().fireEventImmediately(id, data);

    [Theory]
    [InlineData("monk", "appear 1, speak 0, attack 1.18, turnSide 1, disAppear 1.3")]
    [InlineData("earth-god",
        "appear 1, releaseScarecrows 1.5, activePlotObject 0, activeScare 0, saveHum 1.95, takeBackScarecrows 1, turnSide 1, disAppear 1")]
    [InlineData("zither-girl", "appear 0, playQin 3, stopQin 2, disAppear 1.3")]
    [InlineData("lost-child", "appear 1, stopCry 0, disAppear 1")]
    [InlineData("wine-spirit", "shieldAppear 0, appear 1, disAppear 0.3")]
    [InlineData("wine-gourd", "appear 0, getAniAndDisappear 6")]
    [InlineData("wine-gourd", "appear 0, getAniMeanwhile 0")]
    [InlineData("forest-gate", "flyAllGateObjs 7.6")]
    [InlineData("sword-master", "appear 1, disAppear 0.3")]
    [InlineData("soul", "appear 1, speak 0, disAppear 1")]
    [InlineData("token", "hide 0, getObj 5")]
    [InlineData("guardian-soul", "moveToHero 3.7")]
    [InlineData("ox-head", "tempEnter 0, appear 2.6, xunluo 0, runAppear 0, endAppear 2.2, endDisAppear 0, runDisappear 0")]
    [InlineData("horse-face", "tempEnter 0, appear 0, xunluo 0, disAppear 4.5")]
    [InlineData("soul-disk", "soulGrab 0")]
    public void EachStoryStepTakesItsTimeAndReportsOnce(string who, string steps)
    {
        var parts = steps.Split(", ").Select(step => step.Split(' ')).ToArray();
        string script = string.Join(", ", parts.Select(part => $$"""{ "DirectorTask": ["Who.{{part[0]}}", "Tally.count"] }"""));
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Cast": { "/Who": { "is": "story/{{who}}", "at": 20 }, "/Tally": { "Tally": {} } },
            "/Script": [ { "DirectorTask": ["Tally.count"] }, {{script}}, "Standby" ]
            """);
        level.Game.Frames(60 * 16);
        var turns = The<Tally>().Turns;
        Assert.Equal(parts.Length + 1, turns.Count);
        for (int i = 0; i < parts.Length; i++)
            Assert.Equal(double.Parse(parts[i][1], System.Globalization.CultureInfo.InvariantCulture), turns[i + 1] - turns[i] - Tally.Time, .12);
    }

    [Fact]
    public void BreakingTheSealFreesTheWineSpiritAndContinuesTheScript()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Cast": { "/Wine": { "is": "story/wine-spirit", "at": 20 } },
            "/Script": [ { "DirectorTask": ["Wine.shieldAppear"] }, { "name": "Sealed", "WaitNextMessageTask": {} },
                { "name": "Free", "WaitNextMessageTask": {} } ]
            """);
        level.Game.Frames(30);
        var sleeper = The<NPCWineTarget>();
        sleeper.filterDamage(new DamageInfo(Team.playerSide, 50));
        level.Game.Frames(30);
        Assert.True(sleeper.hasInit);
        var seal = The<NPCWine>().Object.Child("Seal")!.Child("Dome")!.Get<Shield>()!;
        seal.filterDamage(new DamageInfo(Team.playerSide, 1000));
        level.Game.Frames(30);
        Assert.False(sleeper.hasInit);
        Assert.Equal("Free", GamePlay.instance!.taskManager.getCurTask()!.Object.Name);
        Assert.True(The<NPCWine>().Object.Child("Body")!.ActiveInHierarchy);
    }

    [Fact]
    public void ReadDialogueIsSkippedOnARetryUnlessOthersActInIt()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Cast": { "/Monk": { "is": "story/monk", "at": 20 } },
            "/Script": [
              { "is": "scripts/words", "/Say": { "Dialogue": ["One.", "Two."] } },
              { "is": "scripts/words", "/Say": { "Dialogue": ["Three."], "DirectorTask": ["Monk.speak", "Say.startDialogue"] } },
              { "name": "End", "Standby": {} }
            ]
            """);
        Assert.Equal("One. Two. Three.", Read());
        Message(ID.onExitGame, ExitGameReason.ReloadScene);
        Assert.Equal("Three.", Read());
        HallSceneMain.PlayLevel(GameManager.Instance.CurJumpLevel);
        Assert.Equal("One. Two. Three.", Read());

        string Read()
        {
            List<string> read = [];
            level.Game.Frames(60);
            for (int i = 0; i < 60 * 20 && GamePlay.instance?.taskManager?.getCurTask()?.Object.Name != "End"; i++)
            {
                level.Game.Frames(1);
                if (App.Current.Find<DialogueUI>() is not { IsShowing: true } words) continue;
                read.Add(words.Object.GetInChildren<Text>()!.Words);
                Message(ID.onDiaUIClick);
                level.Game.Frames(2);
            }
            return string.Join(' ', read);
        }
    }

    [Fact]
    public void HeroSitsDownToListenEvenRightAfterArriving()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Cast": { "/Girl": { "is": "story/zither-girl", "at": 68 } },
            "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, { "HeroReachPosTask": {}, "at": 60 },
                { "LevelBoundaryTask": { "leveltype": "plot" } }, { "DirectorTask": ["Girl.appear", "Girl.playQin"] }, "Standby" ]
            """);
        level.Game.Frames(60 * 9);
        Assert.Equal("rest", level.Hero.Object.GetInChildren<Animator>()!.State());
    }

    [Fact]
    public void CameraMoveDuringAStoryDoesNotReenableInput()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Far": { "at": [60, 5] },
            "/Script": [ { "LevelBoundaryTask": { "leveltype": "plot" } }, { "MoveCameraTask": ["Far"] }, { "name": "End", "Standby": {} } ]
            """);
        level.Game.Frames(60 * 8);
        Assert.Equal(("End", false), (GamePlay.instance!.taskManager.getCurTask()!.Object.Name, GamePlay.instance.inputManager.isEnabled));
    }

    [Fact]
    public void FightMusicStartsWhileTheHeroRunsTowardsTheFight()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, { "HeroReachPosTask": {}, "at": 70 },
                { "LevelBoundaryTask": "fight" }, "Standby" ]
            """);
        for (int i = 0; i < 900 && SoundController.Instance.getCurMusic() == SoundController.BGMusicEvents.Music_none; i++) level.Game.Frames(1);
        Assert.InRange(level.Hero.Object.Position2D.X, 50, 60);
    }

    [Fact]
    public void GuardianSoulAppearsWhenCalledAndThenFollowsTheHero()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Cast": { "/Soul": { "is": "story/guardian-soul", "at": [40, 4], "/DefensePos": { "at": [5, 0] } } },
            "/Script": [ { "ControlMetronomeTask": { "metronomeType": "none", "waitType": "waitTime", "waitTime": 1 } },
                { "DirectorTask": ["Soul.moveToHero"] }, "Standby" ]
            """);
        var soul = The<DieSoulAni>().Object;
        Message(ID.onHLSGStorySoulAppear);
        Assert.Equal((45, true), (soul.Position2D.X, soul.Child("Tail")!.Active));
        level.Game.Frames(60 * 6);
        Message(ID.onHLSGStorySoulAppear);
        level.Hero.Object.Position2D += new Vector2(10, 0);
        Assert.True(Vector2.Distance(soul.Position2D, level.Hero.ballFollowPos.Position2D) < .01f);
        Assert.False(soul.Child("Tail")!.Active);
    }

    [Fact]
    public void ForestGateOpensWithThreeTokensAndNotBySwords()
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Gears": { "/Gate": { "is": "story/forest-gate", "at": 40 } },
            "/Script": [ { "DirectorTask": ["Gate.flyGateObj1Ani", "Gate.activeGateObj1", "Gate.activeGateGear"] }, "Standby" ]
            """);
        var gate = The<FieldRoot>();
        The<FieldCore>().filterDamage(new DamageInfo(Team.playerSide, 5000));
        level.Game.Frames(60 * 5);
        Assert.Equal((false, true), (gate.isCompleted, gate.Object.Child("First flies")!.Active));
        level.Game.Frames(60 * 5);
        Assert.Equal((true, false), (gate.isCompleted, gate.Object.Child("First flies")!.Active));
        Assert.True(gate.Object.Child("First lit")!.Active);
    }

    // Each image is shown for a second, with a gap of 0.2 s. The masks open and close in 1.2 s, the sheet between two images in 0.7 s.
    // Noted every half second.
    [Theory]
    [InlineData("""{ "ForestCutScript": [{ "cutRoot": "A", "cutTime": 1 }] }""", "AAAAAAAA--")]
    [InlineData("""{ "ForestCutScript": [{ "cutRoot": "A", "cutTime": 1 }, { "cutTime": 1 }, { "cutRoot": "B", "cutTime": 1 }] }""",
        "AAAAAAA-----BBBBBB--")]
    [InlineData("""
        { "ForestCutScript": { "useSecondEnding": true, "cutInfo": [{ "cutRoot": "A", "cutTime": 1 }, { "cutRoot": "A", "cutTime": 1 }],
            "cutInfo2": [{ "cutRoot": "B", "cutTime": 1 }] } }
        """, "BBBBBBBB--")]
    public void StoryImagesAppearInOrderBehindTheirMasks(string cuts, string course)
    {
        using var level = TestLevel.FromJson($$"""
            {{Ground}} "/Cuts": { "is": "story/cuts", {{cuts.Trim()[1..^1]}}, "/Pictures": { "/A": { "off": true }, "/B": { "off": true } } },
            "/Script": [ "Standby" ]
            """);
        var all = level.Game.App.Scenes.FindByName("Pictures")!;
        all.Parent!.Active = true;
        level.Game.Frames(2);
        var menu = UIPanelManager.Instance.Get(UIPanelType.InGame)!;
        Assert.False(menu.IsShowing);
        var seen = "";
        for (int i = 0; i < course.Length; i++, level.Game.Frames(30)) seen += all.Child("A")!.Active ? "A" : all.Child("B")!.Active ? "B" : "-";
        Assert.Equal((course, true), (seen, menu.IsShowing));
    }
}
