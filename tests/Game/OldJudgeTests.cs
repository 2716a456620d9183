namespace Vorlane.Tests;

public sealed class OldJudgeTests
{
    /// <summary>Starts a fight against the old judge, who has only this skill.</summary>
    static (TestLevel, JudgeBoss) Meet(string skill)
    {
        var level = TestLevel.FromJson($$"""
            "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Places": { "/A": { "at": [50, 4] }, "/B": { "at": [40, 8] }, "/C": { "at": [60, 8] } },
            "/Enemies": { "/Judge": { "is": "bosses/judge-old", "at": [45, 2],
                "JudgeBoss": { "TargetPosTrans": ["A", "B", "C"], "SkillConfigDatas": [{{skill}}] } } },
            "/Script": ["Standby"]
            """);
        GamePlay.instance!.metronome.pause();
        return (level, level.Game.App.Scenes.Find<JudgeBoss>()!);
    }

    static void Beat(TestLevel level, float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        level.Game.Frames((int)(seconds * 60));
    }

    [Fact]
    public void OldJudgeVisitsHisPlacesInTurnAndABreakCostsHimOne()
    {
        var (level, judge) = Meet("""{ "skillId": 1, "actionGroups": [{ "inPrepare": true, "duration": 500, "followType": "place" }] }""");
        using var _ = level;
        Beat(level, .25f);
        Assert.InRange(judge.Object.Position2D.X, 46, 49);
        level.Game.Frames(30);
        Assert.Equal(new(50, 4), judge.Object.Position2D);
        Beat(level, .5f);
        Beat(level, .5f);
        Beat(level, .25f);
        judge.OnShieldBroken();
        level.Game.Frames(60);
        Assert.InRange(judge.Object.Position2D.X, 41, 49); // halfway to his second place
        Beat(level, .5f);
        Beat(level, 1);
        Assert.Equal(new(50, 4), judge.Object.Position2D);
    }

    // During this skill a small temporary bar stands for all of his health.
    [Theory]
    [InlineData(50, 1550, false)]
    [InlineData(500, 1480, true)]
    public void OldJudgesSkillBreaksOnlyWhenItsTemporaryHealthIsGone(int damage, int left, bool breaks)
    {
        var (level, judge) = Meet("""
            { "skillId": 100, "actionGroups": [{ "inPrepare": true, "duration": 2000, "animationName": "Write" }],
                "specialEventGroups": [{ "specialEventType": "SetTempHp", "InPrepare": true }] }
            """);
        using var _ = level;
        Beat(level, .5f);
        Assert.Equal(120, judge.health!.curHealth);
        judge.filterDamage(new(Team.playerSide, damage));
        Assert.Equal((left, breaks ? "Broken" : "Write"), (judge.health.curHealth, judge.Object.GetInChildren<Figure>()!.Playing()!.Clip));
    }
}
