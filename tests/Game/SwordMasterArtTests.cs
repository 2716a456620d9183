using Vorlane.SwordMaster;
using Master = Vorlane.SwordMaster.SwordMaster;

namespace Vorlane.Tests;

/// His arts one by one, on bare ground. The test gives the beats.
public sealed class SwordMasterArtTests : IDisposable
{
    readonly Field field = new(["0,0, 120,0"], ("templates/giant", Of("three", "heavySwordUltima")),
        ("templates/rays", Of("two", "lightSwordUltima")), ("templates/first", Of("one", "lightSword")),
        ("templates/shower", Of("one", "lightSwordWave")), ("templates/boulder", Of("one", "heavySword")),
            ("templates/pillar", Of("two", "heavySwordWave")),
        ("templates/pair", """
            { "is": "first", "SwordMaster": { "stageOnePatterns": [ { "attackNodes": [ { "skills": [ { "name": "lightSword" },
                { "name": "heavySword" } ] } ] } ] } }
            """),
        ("templates/beyond", $$"""
            { "is": "bosses/sword-master", "SwordMaster": { "stageOnePatterns": [ { "attackNodes": [ { "skills": [ {{Beyond}} ] } ] } ] } }
            """),
        ("templates/both", """
            { "is": "giant", "SwordMaster": { "stageThreePatterns": [ { "attackNodes": [ { "skills": [ { "name": "heavySwordUltima" } ] },
                { "skills": [ { "name": "lightSwordUltima" } ] } ] } ] } }
            """));

    static string Beyond => string.Join(", ", Enum.GetNames<SkillName>().Select(static art => $$"""{ "name": "{{art}}", "level": 9 }"""));

    static string Of(string stage, string art) => $$"""
        { "is": "bosses/sword-master", "SwordMaster": { "stage": "{{stage}}",
          "stageOnePatterns": [ { "attackNodes": [ { "skills": [ { "name": "{{art}}" } ] } ] } ],
          "stageTwoPatterns": [ { "attackNodes": [ { "skills": [ { "name": "{{art}}" } ] } ] } ],
          "stageThreePatterns": [ { "attackNodes": [ { "skills": [ { "name": "{{art}}" } ] } ] } ] } }
        """;

    public void Dispose() => field.Dispose();

    Master Call(string template)
    {
        GamePlay.instance!.metronome.pause();
        field.Hero.Object.Position2D = new(40, 0);
        var master = field.Game.App.Content.Spawn(template, at: new(56, 0, 0))!.Get<Master>()!;
        GamePlay.instance.enemyManager.addInactiveEnemy(master);
        field.Game.Frames(30);
        return master;
    }

    static string? Motion(Master master) => master.Object.GetInChildren<Animator>()!.State();

    [Theory]
    [InlineData("giant", false)]
    [InlineData("giant", true)] // the sword, not him
    [InlineData("rays", false)]
    public void EnoughDamageInTimeBreaksAnArt(string template, bool hitsSword)
    {
        var master = Call(template);
        Assert.Equal("gather", Motion(master));
        master.onTurn();
        field.Game.Frames(60);
        var art = master.Object.GetAllInChildren<BossSkill>().Single(one => one.isAttacking);
        IDamageHandler hit = hitsSword ? field.Game.App.Scenes.Find<BossHeavySwordUltimaItem>()! : master;
        hit.filterDamage(new(Team.playerSide, 100));
        field.Game.Frames(5);
        Assert.True(art.isAttacking);
        hit.filterDamage(new(Team.playerSide, 100));
        field.Game.Frames(20);
        Assert.Equal((false, "broken"), (art.isAttacking, Motion(master)));
        Assert.Null(field.Game.App.Scenes.Find<BossLightSwordUltimaItem>());
        field.Game.Frames(120);
        Assert.Equal("gather", Motion(master)); // he goes on
    }

    [Theory]
    [InlineData("first"), InlineData("shower"), InlineData("rays"), InlineData("boulder"), InlineData("pillar"), InlineData("giant")]
    public void WhoeverLetsHimFinishIsStruck(string template)
    {
        var master = Call(template);
        field.Hero.setCanBeHurt(true);
        for (int beat = 0; beat < 2; beat++)
        {
            master.onTurn();
            field.Game.Frames(60);
        }
        field.Game.Frames(8 * 60);
        Assert.True(field.Hero.curHealth < field.Hero.MaxHealth);
    }

    /// She has fallen, and the level begins anew.
    [Fact]
    public void WhoeverIsTakenAwayWhileHeStrikesDoesNoMore()
    {
        var master = Call("pair");
        master.onTurn();
        field.Game.Frames(4 * 60);
        master.onTurn();
        field.Game.Frames(30);
        Assert.Contains(master.Object.GetAllInChildren<BossSkill>(), static art => art.isAttacking);
        master.unInit();
        field.Game.Frames(8 * 60);
        Assert.DoesNotContain(field.Game.Messages, static message => message.Text.Contains("找不到技能"));
    }

    /// He would wait for its end for ever.
    [Fact]
    public void AnArtWhoseLevelIsTooHighIsOverAtOnce()
    {
        var master = Call("beyond");
        master.onTurn();
        field.Game.Frames(7 * 60);
        master.onTurn();
        field.Game.Frames(5);
        Assert.Equal("IdleState", master.fsm!.getStateName());
    }

    /// The time to break the first one would go on when the second has begun.
    [Fact]
    public void TheBarIsThatOfTheArtUnderWay()
    {
        var master = Call("both");
        for (int beat = 0; beat < 4; beat++)
        {
            master.onTurn();
            field.Game.Frames(140);
        }
        Assert.True(master.Object.GetInChildren<BossLightSwordUltima>()!.isAttacking);
        Assert.True(master.Object.Child("Break bar")!.Active);
    }

    [Fact]
    public void ASwordThatIsTakenFromHimIsShotAtNobody()
    {
        var master = Call("first");
        master.onTurn();
        field.Game.Frames(30);
        master.onTurn();
        field.Game.Frames(30);
        var mother = GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>().Single(sword => sword.owner == master);
        mother.catchDirectly(ControlPower.high, Sword.Holder.Hero);
        field.Game.Frames(300);
        Assert.Equal(Sword.Holder.Hero, mother.CurHolder);
        Assert.DoesNotContain(GamePlay.instance.swordManager.getSwordsSet(), sword => sword != mother && sword.owner == master);
        Assert.Equal("idle", Motion(master));
    }

    [Fact]
    public void BeatenHeStaysForTheStory()
    {
        var master = Call("first");
        int messages = 0;
        new EventHelper().addListener(CommonEvent.ID.onNextTask, _ => { messages++; return false; });
        master.filterDamage(new(Team.playerSide, 5000));
        field.Game.Frames(30);
        master.onTurn();
        field.Game.Frames(30);
        Assert.Equal((1, "beaten", true, null), (messages, Motion(master), master.hasInit, master.getWeaknessPoint()));
    }
}
