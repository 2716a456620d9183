using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests whole scripts of levels, from the hero's entrance to the end.</summary>
public sealed class LevelScriptTests : IDisposable
{
    const string Ground = """
        "/Terrain": {
          "/Road": { "Ground": [-40,0, 60,0] },
          "/Shore": { "Ground": [80,0, 100,0] },
          "/Far": { "Ground": [130,0, 160,0] }
        },
        """;

    readonly TestGame game = TestGame.WithRealContent(
        ("tables/LevelSceneConfig/Field",
            """{ "LevelSceneConfig": { "ChapterType": "Chapter02", "LevelSceneName": "Field", "LevelConfigs": [{}, {}] } }"""),
        ("scenes/Field", $$"""
            { "is": "_scene", "/LevelDataRoot": {
              "/Journey": {
                "is": "_level", {{Ground}}
                "/Enemies": [ { "is": "enemies/warrior", "at": 40 } ],
                "/Gears": {
                  "/Bridge": { "is": "gears/bridge", "at": [60, 0], "/EndPos": { "at": [20, 0] }, "/Switch": { "at": [-6, 0] } },
                  "/Ferry": { "is": "gears/platform", "/PathNodesRoot": [ { "at": [105, 0] }, { "at": [112, 4] }, { "at": [124, 0] } ] }
                },
                "/Script": [
                  { "name": "Walk in", "FirstEnterHeroPosTask": {}, "at": 6 },
                  { "name": "Once", "CheckSkipTask": "Once end" },
                  { "name": "Message", "WaitNextMessageTask": "ready" },
                  { "name": "Once end", "CheckSkipTask": { "IsEnd": true } },
                  "scripts/fight",
                  { "name": "For heroes",
                      "CheckStoryMarkTask": { "MarkIDs": ["hero"], "CheckStoryMarkEnd": "For heroes end", "NeedRemovedTasks": "For others" } },
                  { "name": "Never", "Standby": {} },
                  { "name": "For heroes end", "CheckStoryMarkTask": { "IsEnd": true } },
                  { "name": "For others", "CheckStoryMarkTask": { "CheckStoryMarkEnd": "For others end" } },
                  { "name": "Rest", "is": "scripts/_rest", "RestTask": { "roadGearRoot": "Bridge" }, "at": 50 },
                  { "name": "For others end", "CheckStoryMarkTask": { "IsEnd": true } },
                  { "name": "Board", "HeroReachPosTask": {}, "at": [105, 0.5] },
                  { "name": "Sail", "WaitGearTask": "Ferry" },
                  { "name": "Land", "HeroReachPosTask": {}, "at": 140 }
                ]
              },
              "/Next": { "is": "_level", "/Terrain": [ { "Ground": [160.1,0, 200,0] } ] }
            } }
            """));

    /// <summary>Height of the camera's view when each task ended, by the task's name.</summary>
    readonly Dictionary<string, float> heights = [];

    public void Dispose() => game.Dispose();

    /// <summary>Hits whatever it touches, like a sword that the player has thrown.</summary>
    sealed class Blade : BaseActor, ISword
    {
        public SwordType type => SwordType.lightSword;
        public Vector2 moveDir => Vector2.UnitX;
        public bool canHurtObject(int instanceID, object? extraData) => true;
        public DamageInfo getDamage(float selfLife) => new(curTeam, 1);
        public void afterHurtObject(int instanceID) { }
        public void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me) { }
        public void CatchByGravityField() { }
        public void GenerateFire() { }
        public void ExplodeFire() { }
        public void DisponseFire() { }
    }

    void Hit(string trigger)
    {
        var at = game.App.Scenes.FindByName(trigger)!.Child("Switch") ?? game.App.Scenes.FindByName(trigger)!.Child("MoveTrigger")!;
        var ability = new CollideAbility { type = ColliderType.sword };
        var blade = new Blade { curTeam = Team.playerSide };
        var created = game.Add(new CircleCollider { IsTrigger = true }, ability, blade);
        created.Position2D = at.Position2D + new Vector2(0, 1.5f);
        ability.init(blade);
        game.Frames(3);
        created.Destroy();
    }

    /// <summary>Plays as a player would. Returns the tasks at which the script has waited.</summary>
    List<string> Play()
    {
        HallSceneMain.StartAt("Field", 0);
        List<string> course = [];
        game.Frames(10);
        for (int frame = 0; frame < 60 * 90 && GameManager.Instance.CurJumpLevel.LevelIndex == 0; frame++)
        {
            game.Frames(1);
            if (GamePlay.instance?.taskManager?.getCurTask() is not { } task) continue;
            heights[task.Object.Name] = CameraManager.instance!.mainCamera.View.Height;
            if (course.LastOrDefault() == task.Object.Name) continue;
            course.Add(task.Object.Name);
            if (task.Object.Name == "Message") new EventHelper().fireEvent(ID.onNextTask, "ready");
            if (task.Object.Name == "Last") GamePlay.instance.levelManager.getLevelEnemy()![0].dispose();
            if (task.Object.Name == "Rest") Hit("Bridge");
            while (task.Object.Name == "Sail" && GamePlay.instance?.taskManager?.getCurTask() == task)
            {
                Hit("Ferry");
                for (int i = 0; i < 120 && GamePlay.instance!.taskManager.getCurTask() == task; i++)
                {
                    heights["Sail"] = Math.Max(heights["Sail"], CameraManager.instance!.mainCamera.View.Height);
                    game.Frames(1);
                }
            }
        }
        return course;
    }

    [Fact]
    public void LevelScriptRunsFromTheEntranceToTheEnd()
    {
        Assert.Equal(["Walk in", "Message", "Last", "Close", "Rest", "Board", "Sail", "Land"], Play());
        Assert.Equal(1, GameManager.Instance.CurJumpLevel.LevelIndex);
        Assert.Equal(["Walk in", "Last", "Close", "Rest", "Board", "Sail", "Land"], Play()); // the message is left out the second time
    }

    [Fact]
    public void CameraIsCloseWhileTheHeroWalksAndWidensForTargets()
    {
        Play();
        Assert.Equal(23, heights["Walk in"], .1f);
        Assert.Equal(32, heights["Sail"], .1f);
    }
}
