namespace Vorlane.Tests;

/// <summary>Tests the giant of bronze on flat ground, with a single attack pattern.</summary>
public sealed class LightSwordGuardianTests : IDisposable
{
    const string Both = """{ "left": { "sType": "attack" }, "right": { "sType": "attack" } }""",
        Left = """{ "left": { "sType": "attack" } }""", Right = """{ "right": { "sType": "attack" } }""";

    readonly TestLevel level = new(["0,0, 120,0"], Giant("both", Both), Giant("left", Left), Giant("right", Right),
        Giant("flying", Left.Replace("{ \"left", "{ \"move\": true, \"left")));

    static (string, string) Giant(string name, string node) => ($"templates/{name}", $$"""
        { "is": "bosses/bronze-giant", "LSGuardian": { "stageOneConfigs": [{ "attackNodes": [{{node}}] }], "dstTransforms": ["Place"] },
            "/Place": { "at": [9, 2] } }
        """);

    public void Dispose() => level.Dispose();

    LSGuardian Meet(string kind)
    {
        GamePlay.instance!.metronome.pause();
        var giant = level.Game.App.Content.Spawn(kind, position: new(60, 0, 0))!.Get<LSGuardian>()!;
        GamePlay.instance.enemyManager.addInactiveEnemy(giant);
        return giant;
    }

    // Frames from the second beat to the first sword, and to the end of the attack.
    [Theory]
    [InlineData("left", 42, 282, "IdleState")]
    [InlineData("flying", 42, 132, "MoveState")]
    [InlineData("both", 90, 330, "IdleState")]
    [InlineData("right", -1, 262, "IdleState")]
    public void BronzeGiantPreparesOnOneBeatAndAttacksOnTheNext(string kind, int firstSword, int end, string next)
    {
        var giant = Meet(kind);
        giant.onTurn();
        Assert.Equal("PrepareState", giant.fsm!.getStateName());
        giant.onTurn();
        int sword = -1, frame = 0, known = GamePlay.instance!.swordManager.getSwordsSet().Count;
        for (; giant.fsm.getStateName() == "AttackState"; frame++)
        {
            level.Game.Frames(1);
            if (sword < 0 && GamePlay.instance.swordManager.getSwordsSet().Count > known) sword = frame;
        }
        Assert.Equal(next, giant.fsm.getStateName());
        Assert.InRange(frame, end - 3, end + 3);
        Assert.InRange(sword, firstSword - 3, firstSword + 3);
    }

    [Fact]
    public void BronzeGiantsLastArmIsHurtOnlyByVirtualSwords()
    {
        var giant = Meet("both");
        Assert.True(UserDataManager.Instance.CheckTaskHasBeenRun(73397112)); // saves contain this ID, so it must not change
        var (right, left) = (Arm(giant, "Right"), Arm(giant, "Left"));
        left.filterDamage(new DamageInfo(Team.playerSide, left.health!.maxHealth * 3 / 4));
        int before = left.health.curHealth;
        right.filterDamage(new DamageInfo(Team.playerSide, 9999));
        Assert.Equal([left], giant.getWeaknessPoint());
        Assert.Equal((before + left.health.maxHealth / 2, false), (left.health.curHealth, left.getCanHurtByNormalSword()));
        level.Game.Frames(236);
        Assert.Equal((LSGuardian.Stage.one, "ChangeStageState"), (giant.stage, giant.fsm!.getStateName()));
        level.Game.Frames(8);
        Assert.Equal((LSGuardian.Stage.shootTwo, "PrepareState"), (giant.stage, giant.fsm.getStateName())); // the giant no longer waits for a beat

        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.lightSword,
            giant.Object.GetAllInChildren<CollideAbility>().Find(side => side.Object.Name == "Left Side")!.Object.Position2D, 0, Team.playerSide)!;
        level.Game.Frames(8);
        Assert.True(sword.hasInit); // the sword passes through the arm
        Assert.NotEqual(default, giant.Object.GetInChildren<Figure>()!.Gust);
        left.filterDamage(new DamageInfo(Team.playerSide, 9999));
        Assert.Equal("DeadState", giant.fsm.getStateName());
    }

    static LSGuardianArm Arm(LSGuardian giant, string name) => giant.Object.GetAllInChildren<LSGuardianArm>().Find(arm => arm.Object.Name == name)!;
}
