namespace Vorlane.Tests;

public sealed class OldJudgeTests
{
    /// He has no other skill than this one.
    static (Field, JudgeBoss) Meet(string skill)
    {
        var field = Field.Of($$"""
            "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Places": { "/A": { "at": [50, 4] }, "/B": { "at": [40, 8] }, "/C": { "at": [60, 8] } },
            "/Enemies": { "/Judge": { "is": "bosses/judge-old", "at": [45, 2],
                "JudgeBoss": { "TargetPosTrans": ["A", "B", "C"], "SkillConfigDatas": [{{skill}}] } } },
            "/Script": ["Standby"]
            """);
        GamePlay.instance!.metronome.pause();
        return (field, field.Game.App.Scenes.Find<JudgeBoss>()!);
    }

    static void Beat(Field field, float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        field.Game.Frames((int)(seconds * 60));
    }

    [Fact]
    public void HeVisitsHisPlacesInTurnAndABreakCostsHimOne()
    {
        var (field, judge) = Meet("""{ "skillId": 1, "actionGroups": [{ "inPrepare": true, "duration": 500, "followType": "place" }] }""");
        using var _ = field;
        Beat(field, .25f);
        Assert.InRange(judge.Object.Position2D.X, 46, 49);
        field.Game.Frames(30);
        Assert.Equal(new(50, 4), judge.Object.Position2D);
        Beat(field, .5f);
        Beat(field, .5f);
        Beat(field, .25f);
        judge.OnShieldBroken();
        field.Game.Frames(60);
        Assert.InRange(judge.Object.Position2D.X, 41, 49); // halfway to the second
        Beat(field, .5f);
        Beat(field, 1);
        Assert.Equal(new(50, 4), judge.Object.Position2D);
    }

    /// Between his words a small bar stands for all of him.
    [Theory]
    [InlineData(50, 1550, false)]
    [InlineData(500, 1480, true)]
    public void OnlyABlowThatEmptiesTheSmallBarBreaksHisWords(int damage, int left, bool breaks)
    {
        var (field, judge) = Meet("""
            { "skillId": 100, "actionGroups": [{ "inPrepare": true, "duration": 2000, "animationName": "Write" }],
                "specialEventGroups": [{ "specialEventType": "SetTempHp", "InPrepare": true }] }
            """);
        using var _ = field;
        Beat(field, .5f);
        Assert.Equal(120, judge.health!.curHealth);
        judge.filterDamage(new(Team.playerSide, damage));
        Assert.Equal((left, breaks ? "Broken" : "Write"), (judge.health.curHealth, judge.Object.GetInChildren<Figure>()!.Playing()!.Clip));
    }
}
