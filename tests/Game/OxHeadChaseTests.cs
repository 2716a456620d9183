using DiffLevel = Vorlane.UserDataManager.DiffLevel;

namespace Vorlane.Tests;

/// <summary>Tests the ox-head who chases the hero: his distance, his speed, his hook, and the end of the chase.</summary>
public sealed class OxHeadChaseTests
{
    const string Chase = """{ "DirectorTask": ["Ox.tempEnter", "Ox.runPursue"] }""";

    static SceneObject Ox => App.Current.Find<BossNiu>()!.Object;

    /// <summary>Starts a chase with the hero at x = 40 and the ox-head at this distance behind her.</summary>
    static TestLevel Behind(float distance, string steps = Chase, DiffLevel difficulty = DiffLevel.hard, int streamLevel = 1)
    {
        var level = TestLevel.FromJson($$"""
            "/Terrain": [{ "Ground": [-60,0, 90,0] }],
            "/Cast": { "/Ox": { "is": "story/ox-head", "at": [{{FormattableString.Invariant($"{40 - distance}")}}, 0] } },
            "/Script": ["WaitNextMessageTask", {{steps}}, "WaitNextMessageTask"]
            """);
        level.Hero.Object.Position2D = new(40, 0);
        UserDataManager.Instance.GetUserInfo()!.gameDiffLevel = difficulty;
        for (int soul = 0; soul < streamLevel * 3; soul++) UserDataManager.Instance.AddSwordSoul();
        if (streamLevel > 1) HeroSkillManager.Instance.SkillAddSwordSoul(HeroSkillType.heavySwordStream, streamLevel - 1);
        new EventHelper().fireEventImmediately(CommonEvent.ID.onNextTask);
        level.Game.Frames(30); // until the script has started it
        return level;
    }

    [Theory]
    [InlineData(30, DiffLevel.easy, 1, 9 * .8f)]
    [InlineData(30, DiffLevel.hard, 1, 9 * .9f)]
    [InlineData(30, DiffLevel.easy, 3, 9 * 1.02f)]
    [InlineData(30, DiffLevel.normal, 0, 9 * .73f)]
    [InlineData(13.5f, DiffLevel.hard, 1, 0)]
    [InlineData(6, DiffLevel.hard, 1, -9 * .9f)]
    public void OxHeadKeepsTheHeroWithinReachOfHisHook(float distance, DiffLevel difficulty, int streamLevel, float speed)
    {
        using var level = Behind(distance, Chase, difficulty, streamLevel);
        float before = Ox.Position2D.X;
        level.Game.Frames(30);
        Assert.Equal(speed / 2, Ox.Position2D.X - before, .2f);
    }

    [Fact]
    public void OxHeadHookHurtsAHeroWhoWaits()
    {
        using var level = Behind(14, """{ "LevelBoundaryTask": "parkour" }, """ + Chase);
        int health = level.Hero.curHealth;
        level.Game.Frames(150);
        Assert.True(level.Hero.curHealth < health);
    }

    [Fact]
    public void OxHeadSinksAfterTheChaseAndRemovesOtherEnemies()
    {
        using var level = Behind(14,
            $$"""{{Chase}}, { "GenerateEnemyTask": { "enemyType": "Dummy", "generatePosArray": [60] } }, { "DirectorTask": ["Ox.runPursueDone"] }""");
        level.Game.Frames(60);
        Assert.InRange(Ox.Position2D.Y, -21, -18);
        Assert.Empty(GamePlay.instance!.enemyManager.getEnemySet());
    }

    [Fact]
    public void BossActionItemsStartAndEndAtTheirTimes()
    {
        using var game = new TestGame();
        var log = new List<string>();
        void Note(string what) => log.Add($"{what} {game.App.Clock.Now:0.0}");
        BossActionItem Item(string name, float from, float to) =>
            new() { timeSpan = new(from, to), startAction = () => Note("begin " + name), endAction = () => Note("end " + name) };
        var actions = ActionSequence.create();
        Assert.Equal(4, BossActionItem.apply([Item("a", 0, 1), Item("b", 3, 4)], actions));
        actions.run();
        game.Frames(300);
        Assert.Equal(["begin a 0.0", "end a 1.0", "begin b 3.0", "end b 4.0"], log);
    }
}
