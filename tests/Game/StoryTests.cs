using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// A step that notes when its turn comes, and takes half a second: whoever reports twice cuts it short.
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
    public void EachStepOfTheStoryTakesItsTimeAndReportsOnce(string who, string steps)
    {
        var parts = steps.Split(", ").Select(step => step.Split(' ')).ToArray();
        string script = string.Join(", ", parts.Select(part => $$"""{ "DirectorTask": ["Who.{{part[0]}}", "Tally.count"] }"""));
        using var field = Field.Of($$"""
            {{Ground}} "/Cast": { "/Who": { "is": "story/{{who}}", "at": 20 }, "/Tally": { "Tally": {} } },
            "/Script": [ { "DirectorTask": ["Tally.count"] }, {{script}}, "Standby" ]
            """);
        field.Game.Frames(60 * 16);
        var turns = The<Tally>().Turns;
        Assert.Equal(parts.Length + 1, turns.Count);
        for (int i = 0; i < parts.Length; i++)
            Assert.Equal(double.Parse(parts[i][1], System.Globalization.CultureInfo.InvariantCulture), turns[i + 1] - turns[i] - Tally.Time, .12);
    }

    [Fact]
    public void WhoeverBreaksTheSealFreesTheSpiritAndTheScriptGoesOn()
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Cast": { "/Wine": { "is": "story/wine-spirit", "at": 20 } },
            "/Script": [ { "DirectorTask": ["Wine.shieldAppear"] }, { "name": "Sealed", "WaitNextMessageTask": {} },
                { "name": "Free", "WaitNextMessageTask": {} } ]
            """);
        field.Game.Frames(30);
        var sleeper = The<NPCWineTarget>();
        sleeper.filterDamage(new DamageInfo(Team.playerSide, 50));
        field.Game.Frames(30);
        Assert.True(sleeper.hasInit);
        var seal = The<NPCWine>().Object.Child("Seal")!.Child("Dome")!.Get<Shield>()!;
        seal.filterDamage(new DamageInfo(Team.playerSide, 1000));
        field.Game.Frames(30);
        Assert.False(sleeper.hasInit);
        Assert.Equal("Free", GamePlay.instance!.taskManager.getCurTask()!.Object.Name);
        Assert.True(The<NPCWine>().Object.Child("Body")!.ActiveInHierarchy);
    }

    [Fact]
    public void WhoTriesAgainIsNotToldWhatHasBeenReadUnlessSomebodyElseHasAPartInIt()
    {
        using var field = Field.Of($$"""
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
        HallSceneMain.GoTo(GameManager.Instance.CurJumpLevel);
        Assert.Equal("One. Two. Three.", Read());

        string Read()
        {
            List<string> read = [];
            field.Game.Frames(60);
            for (int i = 0; i < 60 * 20 && GamePlay.instance?.taskManager?.getCurTask()?.Object.Name != "End"; i++)
            {
                field.Game.Frames(1);
                if (App.Current.Find<DialogueUI>() is not { IsShowing: true } words) continue;
                read.Add(words.Object.GetInChildren<Text>()!.Words);
                Message(ID.onDiaUIClick);
                field.Game.Frames(2);
            }
            return string.Join(' ', read);
        }
    }

    [Fact]
    public void SheSitsDownToListenAlsoWhenSheHasJustCome()
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Cast": { "/Girl": { "is": "story/zither-girl", "at": 68 } },
            "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, { "HeroReachPosTask": {}, "at": 60 },
                { "LevelBoundaryTask": { "leveltype": "plot" } }, { "DirectorTask": ["Girl.appear", "Girl.playQin"] }, "Standby" ]
            """);
        field.Game.Frames(60 * 9);
        Assert.Equal("rest", field.Hero.Object.GetInChildren<Animator>()!.State());
    }

    [Fact]
    public void ALookAroundWithinAStoryGivesNobodyTheStrokeBack()
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Far": { "at": [60, 5] },
            "/Script": [ { "LevelBoundaryTask": { "leveltype": "plot" } }, { "MoveCameraTask": ["Far"] }, { "name": "End", "Standby": {} } ]
            """);
        field.Game.Frames(60 * 8);
        Assert.Equal(("End", false), (GamePlay.instance!.taskManager.getCurTask()!.Object.Name, GamePlay.instance.inputManager.isEnabled));
    }

    [Fact]
    public void TheMusicOfAFightBeginsWhileSheRunsTowardsIt()
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Script": [ { "FirstEnterHeroPosTask": {}, "at": 30 }, { "HeroReachPosTask": {}, "at": 70 },
                { "LevelBoundaryTask": "fight" }, "Standby" ]
            """);
        for (int i = 0; i < 900 && SoundController.Instance.getCurMusic() == SoundController.BGMusicEvents.Music_none; i++) field.Game.Frames(1);
        Assert.InRange(field.Hero.Object.Position2D.X, 50, 60);
    }

    [Fact]
    public void AGuardiansSoulShowsItselfAtHisCallAndThenStaysWithHer()
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Cast": { "/Soul": { "is": "story/guardian-soul", "at": [40, 4], "/DefensePos": { "at": [5, 0] } } },
            "/Script": [ { "ControlMetronomeTask": { "metronomeType": "none", "waitType": "waitTime", "waitTime": 1 } },
                { "DirectorTask": ["Soul.moveToHero"] }, "Standby" ]
            """);
        var soul = The<DieSoulAni>().Object;
        Message(ID.onHLSGStorySoulAppear);
        Assert.Equal((45, true), (soul.Position2D.X, soul.Child("Tail")!.Active));
        field.Game.Frames(60 * 6);
        Message(ID.onHLSGStorySoulAppear);
        field.Hero.Object.Position2D += new Vector2(10, 0);
        Assert.True(Vector2.Distance(soul.Position2D, field.Hero.ballFollowPos.Position2D) < .01f);
        Assert.False(soul.Child("Tail")!.Active);
    }

    [Fact]
    public void ThreeTokensOpenTheGateThatNoSwordOpens()
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Gears": { "/Gate": { "is": "story/forest-gate", "at": 40 } },
            "/Script": [ { "DirectorTask": ["Gate.flyGateObj1Ani", "Gate.activeGateObj1", "Gate.activeGateGear"] }, "Standby" ]
            """);
        var gate = The<FieldRoot>();
        The<FieldCore>().filterDamage(new DamageInfo(Team.playerSide, 5000));
        field.Game.Frames(60 * 5);
        Assert.Equal((false, true), (gate.isCompleted, gate.Object.Child("First flies")!.Active));
        field.Game.Frames(60 * 5);
        Assert.Equal((true, false), (gate.isCompleted, gate.Object.Child("First flies")!.Active));
        Assert.True(gate.Object.Child("First lit")!.Active);
    }

    // Each picture for a second, a gap of 0.2, the whole opens and closes in 1.2, the sheet between two in 0.7. Noted every half second.
    [Theory]
    [InlineData("""{ "ForestCutScript": [{ "cutRoot": "A", "cutTime": 1 }] }""", "AAAAAAAA--")]
    [InlineData("""{ "ForestCutScript": [{ "cutRoot": "A", "cutTime": 1 }, { "cutTime": 1 }, { "cutRoot": "B", "cutTime": 1 }] }""",
        "AAAAAAA-----BBBBBB--")]
    [InlineData("""
        { "ForestCutScript": { "useSecondEnding": true, "cutInfo": [{ "cutRoot": "A", "cutTime": 1 }, { "cutRoot": "A", "cutTime": 1 }],
            "cutInfo2": [{ "cutRoot": "B", "cutTime": 1 }] } }
        """, "BBBBBBBB--")]
    public void StillPicturesFollowEachOtherBehindTheirMasks(string cuts, string course)
    {
        using var field = Field.Of($$"""
            {{Ground}} "/Cuts": { "is": "story/cuts", {{cuts.Trim()[1..^1]}}, "/Pictures": { "/A": { "off": true }, "/B": { "off": true } } },
            "/Script": [ "Standby" ]
            """);
        var all = field.Game.App.Scenes.FindByName("Pictures")!;
        all.Parent!.Active = true;
        field.Game.Frames(2);
        var menu = UIPanelManager.Instance.Get(UIPanelType.InGame)!;
        Assert.False(menu.IsShowing);
        var seen = "";
        for (int i = 0; i < course.Length; i++, field.Game.Frames(30)) seen += all.Child("A")!.Active ? "A" : all.Child("B")!.Active ? "B" : "-";
        Assert.Equal((course, true), (seen, menu.IsShowing));
    }
}
