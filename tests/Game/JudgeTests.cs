using Vorlane.JudgeBossSkill;

namespace Vorlane.Tests;

public sealed class JudgeTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/Judge": { "is": "bosses/judge", "at": [52, 0] } },
        "/Script": [{ "DirectorTask": ["Judge.ToAttackState"] }, "WaitNextMessageTask", "Standby"]
        """);

    readonly JudgeBossNew judge;
    readonly JudgePen pen;
    readonly InkBook book;
    readonly CommandTablet tablet;

    public JudgeTests()
    {
        Game.metronome.pause();
        judge = level.Game.App.Scenes.Find<JudgeBossNew>()!;
        (pen, book, tablet) = (Part<JudgePen>(), Part<InkBook>(), Part<CommandTablet>());
        level.Hero.Object.Position2D = new(28, 0);
        // Parts that still emerge from the ink can't be hit.
        Assert.Empty(judge.getWeaknessPoint());
        Seconds(2.5f);
    }

    public void Dispose() => level.Dispose();

    T Part<T>() where T : JudgePart => judge.Object.GetInChildren<T>(withInactive: true)!;
    static GamePlay Game => GamePlay.instance!;
    void Seconds(float seconds) => level.Game.Frames((int)(seconds * 60));

    void Beat(float seconds)
    {
        Game.enemyManager.onTurn();
        Seconds(seconds);
    }

    /// <summary>Makes a part of the boss prepare this skill. The attack starts on the next beat.</summary>
    void Order(JudgePart part, JudgeBossSkillName skill, int level = 0)
    {
        part.TrySelectSkill(new() { SkillType = skill, SkillLevel = level });
        part.Raise(BossEvent.OnAttack);
        Seconds(1.5f);
    }

    static void Kill(JudgePart part) => part.filterDamage(new(Team.playerSide, 9999));

    [Fact]
    public void JudgeFightsOnWithHisRemainingParts()
    {
        Kill(tablet);
        Seconds(3.1f);
        Assert.False(tablet.hasInit);
        for (int i = 0; i < 12; i++)
        {
            bool wasWaiting = pen.IsInIdle() && book.IsInIdle();
            Beat(3);
            Assert.True(!wasWaiting || !pen.IsInIdle() || !book.IsInIdle());
        }
        Kill(pen);
        Kill(book);
        Seconds(2.9f);
        Assert.IsType<WaitNextMessageTask>(Game.taskManager.getCurTask());
        Seconds(.3f);
        Assert.IsType<Standby>(Game.taskManager.getCurTask());
        Assert.True(judge.hasInit);
        Assert.Equal(0, level.Game.TakeErrors());
    }

    [Fact]
    public void JudgeHandWaitsForTheBeat()
    {
        string motion() => judge.Object.GetInChildren<Figure>()!.Playing()!.Clip;
        Beat(3);
        Assert.Equal("waiting", motion());
        Beat(1);
        Assert.Equal("sentence", motion());
        Seconds(2);
        Assert.Equal("judge", motion());
    }

    [Theory]
    [InlineData(false, false, 32)]
    [InlineData(true, false, 0)] // the hero has moved away when the seal comes down
    [InlineData(false, true, 0)]
    public void JudgeSentenceHurtsUnlessAWordBreaksOrTheHeroMovesAway(bool walksOff, bool breaksWord, int cost)
    {
        int health = level.Hero.curHealth;
        Order(pen, JudgeBossSkillName.JudgePen);
        pen.Raise(BossEvent.OnTurn);
        Seconds(7);
        var words = Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<JudgeWordNew>().Where(word => word.canBeAimingAt).ToArray();
        Assert.False(pen.canBeAimingAt);
        if (breaksWord) words[0].OnHurt(words[0].filterDamage(new(Team.playerSide, 9999)));
        for (int i = 0; i < 600 && judge.Object.GetInChildren<WordStampActor>() is null; i++) level.Game.Frames(1);
        if (walksOff) level.Hero.Object.Position2D += new Vector2(12, 0);
        Seconds(3);
        // The word is ready to be written again.
        Assert.Equal(0, words[0].Object.GetInChildren<Text>(withInactive: true)!.Values.GetVector("_FillPhase").X);
        Assert.Equal((true, true, cost), (pen.IsInIdle(), pen.canBeAimingAt, health - level.Hero.curHealth));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void JudgeBookFiresUnlessItsShieldBreaks(bool breaksShield, bool isHurt)
    {
        int health = level.Hero.curHealth;
        Order(book, JudgeBossSkillName.InkLaser);
        Assert.Equal((true, false), (book.PrepareShield.isOn, book.BookShield.isOn));
        if (breaksShield) book.PrepareShield.filterDamage(new(Team.playerSide, 9999));
        book.Raise(BossEvent.OnTurn);
        Seconds(3.3f);
        Assert.Equal((isHurt, true, true), (level.Hero.curHealth < health, book.IsInIdle(), book.BookShield.isOn));
    }

    [Fact]
    public void OnlyTheJudgesBookIsMarkedAsInterruptible()
    {
        Order(pen, JudgeBossSkillName.JudgePen);
        Order(book, JudgeBossSkillName.InkLaser);
        Order(tablet, JudgeBossSkillName.Danmaku);
        var marks = judge.Object.GetAllInChildren<StatusBar>();
        Assert.Equal(3, marks.Count);
        Assert.Equal(book.Object, Assert.Single(marks, static mark => mark.CanBeStopped).Object.Parent);
    }

    [Fact]
    public void JudgeTabletSummonsNobodyWithoutRoom()
    {
        Order(tablet, JudgeBossSkillName.Summon);
        tablet.Raise(BossEvent.OnTurn);
        Seconds(5); // the spark flies to a place behind the hero
        Assert.Equal(2, Game.enemyManager.getActorNum());
        Assert.False(tablet.TrySelectSkill(new() { SkillType = JudgeBossSkillName.Summon }));
        Assert.True(tablet.TrySelectSkill(new() { SkillType = JudgeBossSkillName.Danmaku }));
    }

    // The judge has 3000 health in all, of which his bar shows 1000.
    [Theory]
    [InlineData(new[] { 400 }, 1000, "judge")]
    [InlineData(new[] { 1200 }, 1000, "struck")]
    [InlineData(new[] { 1000, 1000, 600 }, 400, "struck")]
    [InlineData(new[] { 1000, 1000, 1000 }, 0, "end")]
    public void JudgeHealthBarRefillsFromHisRemainingHealth(int[] hits, int left, string motion)
    {
        Seconds(2);
        foreach (int hit in hits) judge.filterDamage(new(Team.playerSide, hit));
        Assert.Equal((left, motion), (judge.health!.curHealth, judge.Object.GetInChildren<Figure>()!.Playing()!.Clip));
    }
}
