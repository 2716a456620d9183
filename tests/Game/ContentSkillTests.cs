using Skill;

namespace Vorlane.Tests;

/// <summary>Tests skills that content defines: as a timeline, or step by step.</summary>
public sealed class ContentSkillTests
{
    [Fact]
    public void SkillTimelineRaisesItsEventsInEachPhase()
    {
        using var game = new TestGame();
        var skill = (SkillBase)game.Add(new SkillBase()).Components[0];
        skill.Init(new()
        {
            skillId = 7,
            actionGroups = [
                new() { actionId = 3, startTime = 1490, duration = 500, effectName = "ink", effectStartTime = 100 },
                new() { actionId = 4, startTime = 190, inPrepare = true },
            ],
            bulletGroups = [new() { delay = 790, InPrepare = true, enemyWeaponType = WeaponType.Arrow }],
        });
        List<string> reported = [];
        int frame = 0;
        skill.AddActionDelegate(action => reported.Add($"{frame} action {action.actionId}"));
        skill.AddSkillEffectFireDelegate((action, id) => reported.Add($"{frame} effect {action} of {id}"));
        skill.AddSkillBulletFireDelegate(weapon => reported.Add($"{frame} {weapon}"));
        skill.AddPrepareEndDelegate(() => { reported.Add($"{frame} prepared"); skill.Fire(); });
        skill.AddSkillOverDelegate(() => reported.Add($"{frame} over"));

        skill.Prepare();
        Frames(30);
        skill.BreakSkill();
        Frames(100);
        Assert.Equal(["12 action 4"], reported);

        reported.Clear();
        frame = 0;
        skill.Prepare();
        Frames(200);
        Assert.Equal(["12 action 4", "48 Arrow", "48 prepared", "137 action 3", "143 effect 3 of 7", "167 over"], reported);

        reported.Clear();
        frame = 0;
        skill.SetSkillDuration(2.99f);
        skill.SetSkillDuration(1); // the duration never gets shorter
        skill.Fire();
        Frames(200);
        Assert.Equal("180 over", reported[^1]);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++, game.Frames(1)) frame++;
        }
    }

    // Two enemies share their skills, but not the results that one of them has found.
    [Fact]
    public void SkillActionsRunOnTimeAndPassOnTheirResults()
    {
        using var level = new TestLevel(["0,0, 80,0"],
            ("templates/scribe", """{ "is": "enemies/dummy", "SkillComponent": "scribe", "/Ward": "gears/ward" }"""),
            ("tables/SkillCollection/scribe", """
            { "SkillCollection": { "skillDataDic": {
              "ambush": {
                "initActions": [ { "enable": false, "delayTime": 9, "actionData": { "Action_SetGraphValue": { "valueName": "knows" } } } ],
                "attackPipelineDatas": [
                  { "Pipeline_FixedTime": { "delayTime": 0.5, "fixedTime": 1, "actions": [
                    { "delayTime": 0.2, "actionData": { "Action_FindTarget": { "actionSignal": "her" } } },
                    { "delayTime": 0.3, "signals_GetInput": ["her"],
                        "actionData": { "Action_GetPosition": { "getPositionType": "RootPosition", "actionSignal": "there" } } },
                    { "enable": false, "actionData": { "Action_Summon": { "summonEnemyType": "thrower" } } },
                    { "actionData": { "Action_FireWeapon": { "WeaponType": "Arrow" } } },
                    { "signals_GetInput": ["there"], "actionData": { "Action_Summon": { "summonEnemyType": "meleeDog" } } } ] } },
                  { "Pipeline_FixedTime": { "enable": false, "fixedTime": 9 } },
                  { "Pipeline_FixedTime": { "actions": [
                    { "signals_GetInput": ["there"], "actionData": { "Action_Move": { "isFlash": true } } },
                    { "actionData": { "Action_FireEvent": { "eventId": "OnSkillAttackEnd" } } } ] } } ]
              },
              "ward": {
                "preparePipelineDatas": [ { "Pipeline_FixedTime": { "actions": [
                  { "actionData": { "Action_FindTarget": { "findTargetType": "SpecifyPath", "specifyPath": "Ward", "actionSignal": "ward" } } },
                  { "signals_GetInput": ["ward"], "actionData": { "Action_TurnOnOffShield": {} } },
                  { "delayTime": 1, "signals_GetInput": ["ward"], "actionData": { "Action_TurnOnOffShield": { "value": false } } } ] } } ]
              }
            } } }
            """));
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(20, 0);
        BaseEnemy make(float x) => level.Game.App.Content.Spawn("scribe", position: new(x, 0, 0))!.Get<BaseEnemy>()!;
        BaseEnemy scribe = make(40), other = make(50);
        GamePlay.instance.enemyManager.addInactiveEnemy([scribe, other]);
        level.Game.Frames(1);
        Assert.True(scribe.Get<GraphValues>()!.Get("knows"));

        var skills = scribe.Get<SkillComponent>()!;
        List<string> ended = [];
        skills.OnSkillAttackEnd += ended.Add;
        skills.SelectCurrentSkill("ambush");
        skills.Prepare();
        skills.Attack();
        level.Game.Frames(58);
        Assert.Equal(2, GamePlay.instance.enemyManager.getActorNum());
        level.Game.Frames(6);
        var dog = Assert.Single(GamePlay.instance.enemyManager.getEnemySet(), enemy => enemy != scribe && enemy != other);
        Assert.Equal((EnemyType.meleeDog, 20, 40), (((BaseEnemy)dog).getType(), dog.Object.Position2D.X, scribe.Object.Position2D.X));
        level.Game.Frames(32);
        Assert.Equal((20, 50, 1), (scribe.Object.Position2D.X, other.Object.Position2D.X, ended.Count));

        var (ward, its) = (other.Object.Child("Ward")!.Get<Shield>()!, other.Get<SkillComponent>()!);
        its.SelectCurrentSkill("ward");
        its.Prepare();
        Assert.True(ward.isOn);
        its.BrokenSkill();
        level.Game.Frames(62);
        Assert.False(ward.isOn); // an action that has begun isn't interrupted
    }

    // A reused enemy runs its first actions again, and those that were still pending are dropped.
    [Fact]
    public void ReusedEnemyForgetsItsSkillState()
    {
        using var level = new TestLevel(["0,0, 80,0"], ("templates/scribe", """{ "is": "enemies/player", "SkillComponent": "scribe" }"""),
            ("tables/SkillCollection/scribe", """
            { "SkillCollection": { "skillDataDic": { "flight": {
              "initActions": [ { "actionData": { "Action_SetGraphValue": { "valueName": "knows" } } } ],
              "attackPipelineDatas": [ { "Pipeline_FixedTime": { "actions": [ { "delayTime": 2,
                  "actionData": { "Action_Move": { "isFlash": true } } } ] } } ]
            } } } }
            """));
        GamePlay.instance!.metronome.pause();
        var scribe = level.Game.App.Content.Spawn("scribe")!.Get<BaseEnemy>()!;
        for (int life = 0; life < 2; life++)
        {
            scribe.Object.Position2D = new(40, 5);
            GamePlay.instance.enemyManager.addInactiveEnemy([scribe]);
            level.Game.Frames(100);
            Assert.Equal((true, new Vector2(40, 5)), (scribe.Get<GraphValues>()!.Get("knows"), scribe.Object.Position2D));
            var skills = scribe.Get<SkillComponent>()!;
            skills.SelectCurrentSkill("flight");
            skills.Prepare();
            skills.Attack();
            level.Game.Frames(60);
            scribe.dispose();
        }
    }

    [Fact]
    public void CheckerReportsUnknownSkillsSignalsAndHandlers()
    {
        using var game = TestGame.WithRealContent(
            ("templates/scribe", """{ "is": "enemies/player", "SkilledEnemy": { "turns": [{ "skillId": "courtain" }] } }"""),
            ("tables/SkillCollection/scribe", """
            { "SkillCollection": { "skillDataDic": { "flight": { "initActions": [ { "signals_GetInput": ["ther"],
                "actionData": { "Action_Move": {} } }, { "actionData": { "Action_FireWeapon": {} } } ] } } } }
            """));
        var scribe = game.App.Content.Spawn("scribe")!.Get<SkilledEnemy>()!;
        var skills = (SkillCollection)game.App.Content.FindTable("tables/SkillCollection/scribe")!;
        Assert.Equal(["scribe doesn't have the skill 'courtain'", "flight: Action_FireWeapon has no handler, so it would do nothing",
            "flight: no action has the actionSignal 'ther'"], scribe.FindErrors().Concat(skills.FindErrors()));
    }

    // The players of the night market call an extra, strike with their sleeves, and let down a curtain unless they are hit.
    [Fact]
    public void SkilledEnemyUsesItsSkillsUnlessInterrupted()
    {
        using var level = new TestLevel("0,0, 80,0");
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(20, 0);
        var enemies = GamePlay.instance.enemyManager;
        var player = enemies.generateEnemy(EnemyType.Player, new(34, 8))!;
        Beat();
        var extra = (BaseEnemy)Assert.Single(enemies.getEnemySet(), enemy => enemy != player);
        Assert.Equal((EnemyType.meleeWarriorGhost, true), (extra.getType(), extra.Object.Position2D.Y < 1));
        extra.dispose();

        int health = level.Hero.curHealth;
        Beat();
        Beat();
        Assert.True(level.Hero.curHealth < health);
        Assert.InRange(Vector2.Distance(new(34, 8), player.Object.Position2D), 0, .1f);

        var curtain = player.Object.Child("Curtain")!.Get<Shield>()!;
        Beat();
        player.filterDamage(new(Team.playerSide, 5));
        Beat();
        Assert.False(curtain.isOn);
        Assert.Equal(1, enemies.getActorNum()); // the extra is called only once

        void Beat()
        {
            player.onTurn();
            level.Game.Frames(150);
        }
    }
}
