namespace Vorlane.Tests;

/// Skills that content describes: as a timeline, or step by step.
public sealed class WrittenSkillTests
{
    [Fact]
    public void ATimelineTellsWhatIsDueInItsPhase()
    {
        using var game = new TestGame();
        var skill = (SkillBase)game.Make(new SkillBase()).Components[0];
        skill.Init(new()
        {
            skillId = 7,
            actionGroups = [
                new() { actionId = 3, startTime = 1490, duration = 500, effectName = "ink", effectStartTime = 100 },
                new() { actionId = 4, startTime = 190, inPrepare = true },
            ],
            bulletGroups = [new() { delay = 790, InPrepare = true, enemyWeaponType = WeaponType.Arrow }],
        });
        List<string> told = [];
        int frame = 0;
        skill.onDoAction += action => told.Add($"{frame} action {action.actionId}");
        skill.onEffectPlay += (action, id) => told.Add($"{frame} effect {action} of {id}");
        skill.onBulletFire += weapon => told.Add($"{frame} {weapon}");
        skill.OnPrepareEnd += () => { told.Add($"{frame} prepared"); skill.Fire(); };
        skill.onSkillOver += () => told.Add($"{frame} over");

        skill.Prepare();
        Frames(30);
        skill.BreakSkill();
        Frames(100);
        Assert.Equal(["12 action 4"], told);

        told.Clear();
        frame = 0;
        skill.Prepare();
        Frames(200);
        Assert.Equal(["12 action 4", "48 Arrow", "48 prepared", "137 action 3", "143 effect 3 of 7", "167 over"], told);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++, game.Frames(1)) frame++;
        }
    }

    [Fact]
    public void StepsHandOnWhatTheyFind()
    {
        using var field = new Field(["0,0, 80,0"], ("templates/scribe", """
            {
              "is": "enemies/dummy",
              "SkillComponent": [ {
                "skillId": "ambush",
                "attackPipelineDatas": [
                  { "delayTime": 0.5, "fixedTime": 1, "actions": [
                    { "delayTime": 0.2, "actionData": { "Action_FindTarget": { "actionSignal": "her" } } },
                    { "delayTime": 0.3, "signals_GetInput": ["her"], "actionData": { "Action_GetPosition": { "actionSignal": "there" } } },
                    { "enable": false, "actionData": { "Action_Summon": { "summonEnemyType": "thrower" } } },
                    { "signals_GetInput": ["there"], "actionData": { "Action_Summon": { "summonEnemyType": "meleeDog" } } } ] },
                  { "actions": [ { "signals_GetInput": ["there"], "actionData": { "Action_Move": { "isFlash": true } } }, { "actionData": { "Action_FireEvent": { "eventId": "OnSkillAttackEnd" } } } ] }
                ]
              } ]
            }
            """));
        GamePlay.instance!.metronome.pause();
        field.Hero.Object.Place = new(20, 0);
        var scribe = field.Game.App.Content.Spawn("scribe", at: new(40, 0, 0))!.Get<BaseEnemy>()!;
        GamePlay.instance.enemyManager.addInactiveEnemy(scribe);
        var skills = scribe.Get<SkillComponent>()!;
        List<string> ended = [];
        skills.OnSkillAttackEnd += ended.Add;
        skills.SelectCurrentSkill("ambush");
        skills.Attack();
        field.Game.Frames(58);
        Assert.Equal(1, GamePlay.instance.enemyManager.getActorNum());
        field.Game.Frames(6);
        var dog = Assert.Single(GamePlay.instance.enemyManager.getEnemySet(), enemy => enemy != scribe);
        Assert.Equal((EnemyType.meleeDog, 40), (((BaseEnemy)dog).getType(), scribe.Object.Place.X));
        field.Game.Frames(32);
        Assert.Equal((20, 1), (scribe.Object.Place.X, ended.Count));
    }
}
