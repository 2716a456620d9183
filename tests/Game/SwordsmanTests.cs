namespace Vorlane.Tests;

/// <summary>Tests both versions of the swordsman who hides among copies of himself.</summary>
public sealed class SwordsmanTests
{
    const string Later = """ "is": "bosses/swordsman", "ErosionSwordsmanGraph": ["DivideSkill"] """;
    const string Older = """
        "is": "bosses/swordsman-old", "ErosionSwordsman": {
            "mainConfig": { "enemyType": "ErosionSwordsma", "maxHealth": 800 }, "DevideConfig": { "enemyType": "ErosionSwordsma", "maxHealth": 200 },
            "TargetPosTrans": ["A"], "DivideTransGroups": [{ "transforms": ["A", "B", "C", "D"] }],
            "SkillConfigDatas": [{
                "skillId": 102, "actionGroups": [{ "inPrepare": true, "duration": 600 }, { "duration": 4000 }],
                "specialEventGroups": [{ "specialEventType": "Devide", "InPrepare": true }, { "specialEventType": "DevideAttack" }]
            }]
        }
        """;

    static (TestLevel, SwordsmanBody) Meet(string swordsman)
    {
        var level = TestLevel.FromJson($$"""
            "/Terrain": [{ "Ground": [0,0, 90,0] }],
            "/Places": { "/A": { "at": [60, 0] }, "/B": { "at": [54, 0] }, "/C": { "at": [50, 6] }, "/D": { "at": [46, 0] } },
            "/Enemies": { "/Swordsman": { {{swordsman}}, "at": [60, 0] } }, "/Script": ["Standby"]
            """);
        GamePlay.instance!.metronome.pause();
        return (level, level.Game.App.Scenes.Find<SwordsmanBody>()!);
    }

    static void Beat(TestLevel level, float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        level.Game.Frames((int)(seconds * 60));
    }

    [Theory]
    [InlineData(Later, 0, 750)]
    [InlineData(Later, 770, 0)]
    [InlineData(Older, 0, 750)]
    [InlineData(Older, 770, 0)]
    public void HittingTheRealSwordsmanRemovesHisCopies(string swordsman, int woundedBy, int left)
    {
        var (level, him) = Meet(swordsman);
        using var _ = level;
        him.filterDamage(new(Team.playerSide, woundedBy));
        Beat(level, 1.5f);
        Assert.Equal((4, 200), (him.getWeaknessPoint().Count, him.health!.curHealth));
        var copy = him.getWeaknessPoint().OfType<SwordsmanBody>().First(static body => body.IsDivided);
        copy.filterDamage(new(Team.playerSide, 300));
        Assert.Equal((false, true, 200), (copy.hasInit, him.hasInit, him.health.curHealth));
        him.filterDamage(new(Team.playerSide, 50));
        level.Game.Frames(5);
        Assert.Equal(left > 0, him.hasInit);
        List<SwordsmanBody> bodies = [];
        level.Game.App.Scenes.FindAll(bodies);
        Assert.DoesNotContain(bodies, static body => body.hasInit && body.IsDivided);
        if (left > 0) Assert.Equal((left, 800), (him.health.curHealth, him.health.maxHealth));
    }

    [Theory]
    [InlineData(Later)]
    [InlineData(Older)]
    public void UndetectedSwordsmanAttacksWithAllRemainingCopies(string swordsman)
    {
        var (level, him) = Meet(swordsman);
        using var _ = level;
        var hero = GamePlay.instance!.hero!;
        int health = hero.curHealth;
        Beat(level, 1.5f);
        him.getWeaknessPoint().OfType<SwordsmanBody>().First(static body => body.IsDivided).filterDamage(new(Team.playerSide, 300));
        level.Game.Frames(1);
        Beat(level, 6);
        Assert.True(hero.curHealth < health);
        Assert.DoesNotContain(level.Game.Messages, static entry => entry.Severity != Severity.Info);
        Assert.Equal((800, 1), (him.health!.curHealth, him.getWeaknessPoint().Count));
    }

    [Fact]
    public void SwordsmanStaysWhereHeHidesAmongHisCopies()
    {
        var (level, him) = Meet(Older);
        using var _ = level;
        him.Object.Position2D = new(66, 0);
        Beat(level, 1.5f);
        Assert.Equal([46, 50, 54, 60], him.getWeaknessPoint().Select(static body => body.Object.Position2D.X).Order());
    }

    // The height is that of the leap in which the last hit meets him.
    [Theory]
    [InlineData(Later, 0)]
    [InlineData(Later, 8)]
    [InlineData(Older, 8)]
    public void KilledSwordsmanFallsToTheGroundWhileTheGameGoesOn(string swordsman, float height)
    {
        var (level, him) = Meet(swordsman);
        using var _ = level;
        him.Object.Position2D += new Vector2(0, height);
        him.filterDamage(new(Team.playerSide, 9999));
        var fallen = level.Game.App.Scenes.Find<Remains>()!.Object;
        var image = fallen.Get<Figure>()!;
        float Height() => image.JointTransform(image.Joint("head")).Place.Y;
        float before = Height();
        level.Game.Frames(96);
        Assert.InRange(Height(), 0, before - height - 1);
        level.Game.Frames(150);
        Assert.False(fallen.Exists());
    }
}
