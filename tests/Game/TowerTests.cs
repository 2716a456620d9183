namespace Vorlane.Tests;

/// <summary>Tests the mechanisms of the tower: a gate that sinks, a door, and enemies that wait to be woken.</summary>
public sealed class TowerTests
{
    static TestLevel With(string cast, string steps) => TestLevel.FromJson($$"""
        "/Terrain": [{ "Ground": [0,0, 60,0] }], {{cast}}, "/Script": [{{steps}}, "WaitNextMessageTask"]
        """);

    static SceneObject Find(string name) => App.Current.Scenes.FindByName(name)!;

    // Each round of the fight lowers the gate from its present height, however often it was opened and closed before.
    [Theory]
    [InlineData("", 11, 9)]
    [InlineData("""{ "DirectorTask": ["Choice.openChoose", "Choice.closeChoose"] },""", 11, 1000)]
    public void TowerGateSinksWithEachRound(string before, float gateFrom, float switchFrom)
    {
        const string round = """
            { "DirectorTask": ["Choice.roundPassChangePos"] },
            { "ControlMetronomeTask": { "metronomeType": "none", "waitType": "waitTime", "waitTime": 1.2 } }
            """;
        using var level = With("""
            "/Cast": {
              "/Choice": { "TowerChooseDirector": { "OpenGateObj": "Hung", "OpenGear": "Ring" } },
              "/Hung": { "at": [30, 11], "TweenAnimation": { "fade": 0.5 } }, "/Ring": { "is": "gears/switch", "at": [30, 9] }
            }
            """, before + string.Join(", ", round, round, round));
        SceneObject gate = Find("Hung"), ring = Find("Choice").Parent!.Child("Ring")!;
        level.Game.Frames(300);
        Assert.Equal((gateFrom - 9, switchFrom - 9), (MathF.Round(gate.Position2D.Y, 2), MathF.Round(ring.Position2D.Y, 2)));
    }

    // The script goes on when light comes out of the door, and through the exit that it has named.
    [Fact]
    public void TowerDoorLeadsThroughTheExitOpenedByTheScript()
    {
        using var level = With("""
            "/Gears": { "/Gate": {
              "is": "gears/tower-door", "at": [30, 0],
              "MazeStone": { "allTriggerInfo": [{ "DstSceneName": "Field", "trigger": "Lock" },
                  { "DstSceneName": "Field", "DstLevelName": "second", "trigger": "Other" }], "autoOpen": false },
              "/Other": { "TriggerGear": {} },
              "TowerGateDirector": { "gateGear": "Other", "gateMaze": "Gate", "heroJumpPos": "Sill", "vfx": [] }
            } }
            """, """{ "DirectorTask": ["Gate.openGate"] }, { "DirectorTask": ["Gate.openGear"] }""");
        level.Game.Frames(120);
        Assert.True(Find("Gate").Child("Light")!.Active);
        Assert.Equal(1, GameManager.Instance.NextJumpLevel.LevelIndex);
    }

    // The enemies appear at a command, and the fight includes them.
    [Fact]
    public void WaitingEnemiesAreActivatedByTheScript()
    {
        using var level = With("""
            "/Enemies": { "/Clay": { "is": "enemies/dummy", "at": [30, 0], "off": true } }, "/Cast": { "/Ranks": { "GuideSummonDirector": ["Clay"] } }
            """, """{ "DirectorTask": ["Ranks.activeEnemys"] }, "KillAllEnemyTask" """);
        level.Game.Frames(120);
        Assert.Single(GamePlay.instance!.enemyManager.getEnemySet());
        Assert.IsType<KillAllEnemyTask>(GamePlay.instance.taskManager.getCurTask());
    }
}
