using Vorlane.SwordMaster;
using Master = Vorlane.SwordMaster.SwordMaster;

namespace Vorlane.Tests;

/// <summary>Tests the sword master's skills one by one, on flat ground. The tests trigger the beats.</summary>
public sealed class SwordMasterSkillTests : IDisposable
{
    readonly TestLevel level = new(["0,0, 120,0"], ("templates/giant", Of("three", "heavySwordUltima")),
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

    public void Dispose() => level.Dispose();

    Master Call(string template)
    {
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(40, 0);
        var master = level.Game.App.Content.Spawn(template, position: new(56, 0, 0))!.Get<Master>()!;
        GamePlay.instance.enemyManager.addInactiveEnemy(master);
        level.Game.Frames(30);
        return master;
    }

    static string? Motion(Master master) => master.Object.GetInChildren<Animator>()!.State();

    [Theory]
    [InlineData("giant", false)]
    [InlineData("giant", true)] // hits his sword instead of him
    [InlineData("rays", false)]
    public void SwordMasterSkillIsInterruptedByEnoughDamage(string template, bool hitsSword)
    {
        var master = Call(template);
        Assert.Equal("gather", Motion(master));
        master.onTurn();
        level.Game.Frames(60);
        var art = master.Object.GetAllInChildren<BossSkill>().Single(one => one.isAttacking);
        IDamageHandler hit = hitsSword ? level.Game.App.Scenes.Find<BossHeavySwordUltimaItem>()! : master;
        hit.filterDamage(new(Team.playerSide, 100));
        level.Game.Frames(5);
        Assert.True(art.isAttacking);
        hit.filterDamage(new(Team.playerSide, 100));
        level.Game.Frames(20);
        Assert.Equal((false, "broken"), (art.isAttacking, Motion(master)));
        Assert.Null(level.Game.App.Scenes.Find<BossLightSwordUltimaItem>());
        level.Game.Frames(120);
        Assert.Equal("gather", Motion(master)); // he prepares his next attack
    }

    [Theory]
    [InlineData("first"), InlineData("shower"), InlineData("rays"), InlineData("boulder"), InlineData("pillar"), InlineData("giant")]
    public void SwordMasterSkillHurtsTheHeroUnlessInterrupted(string template)
    {
        var master = Call(template);
        level.Hero.setCanBeHurt(true);
        for (int beat = 0; beat < 2; beat++)
        {
            master.onTurn();
            level.Game.Frames(60);
        }
        level.Game.Frames(8 * 60);
        Assert.True(level.Hero.curHealth < level.Hero.MaxHealth);
    }

    // The boss is removed when the hero has died and the level starts again.
    [Fact]
    public void RemovedSwordMasterStopsHisAttack()
    {
        var master = Call("pair");
        master.onTurn();
        level.Game.Frames(4 * 60);
        master.onTurn();
        level.Game.Frames(30);
        Assert.Contains(master.Object.GetAllInChildren<BossSkill>(), static art => art.isAttacking);
        master.unInit();
        level.Game.Frames(8 * 60);
        Assert.DoesNotContain(level.Game.Messages, static message => message.Text.Contains("找不到技能"));
    }

    // If the skill never ended, the boss would wait for ever.
    [Fact]
    public void SwordMasterSkillWithAnInvalidLevelEndsAtOnce()
    {
        var master = Call("beyond");
        master.onTurn();
        level.Game.Frames(7 * 60);
        master.onTurn();
        level.Game.Frames(5);
        Assert.Equal("IdleState", master.fsm!.getStateName());
    }

    // The time to interrupt the first skill must not run on when the second has begun.
    [Fact]
    public void SwordMasterInterruptBarBelongsToTheCurrentSkill()
    {
        var master = Call("both");
        for (int beat = 0; beat < 4; beat++)
        {
            master.onTurn();
            level.Game.Frames(140);
        }
        Assert.True(master.Object.GetInChildren<BossLightSwordUltima>()!.isAttacking);
        Assert.True(master.Object.Child("Break bar")!.Active);
    }

    [Fact]
    public void SwordTakenFromTheSwordMasterIsNotFired()
    {
        var master = Call("first");
        master.onTurn();
        level.Game.Frames(30);
        master.onTurn();
        level.Game.Frames(30);
        var mother = GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>().Single(sword => sword.owner == master);
        mother.catchDirectly(ControlPower.high, Sword.Holder.Hero);
        level.Game.Frames(300);
        Assert.Equal(Sword.Holder.Hero, mother.CurHolder);
        Assert.DoesNotContain(GamePlay.instance.swordManager.getSwordsSet(), sword => sword != mother && sword.owner == master);
        Assert.Equal("idle", Motion(master));
    }

    [Fact]
    public void DefeatedSwordMasterStaysForTheStory()
    {
        var master = Call("first");
        int messages = 0;
        new EventHelper().addListener(CommonEvent.ID.onNextTask, _ => { messages++; return false; });
        master.filterDamage(new(Team.playerSide, 5000));
        level.Game.Frames(30);
        master.onTurn();
        level.Game.Frames(30);
        Assert.Equal((1, "beaten", true, null), (messages, Motion(master), master.hasInit, master.getWeaknessPoint()));
    }
}
