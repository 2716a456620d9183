namespace Vorlane.Tests;

public sealed class HeavySwordUltimaTests : IDisposable
{
    readonly SkillFight fight = new(HeroSkillType.heavySwordUltima);

    public void Dispose() => fight.Dispose();

    static T? Find<T>() where T : class => App.Current.Scenes.Find<T>();

    [Fact]
    public void HeavyUltimateSwordFliesTheDrawnPathInTheSameTime()
    {
        fight.Press(new(46, 8));
        List<Vector2> drawn = [], flown = [];
        for (int i = 0; i < 90; i++)
        {
            float turn = i * .07f;
            fight.Move(new(52 + 7 * MathF.Sin(turn), 8 + 5 * MathF.Cos(turn)));
            drawn.Add(Find<HeavySwordUltimaSign>()!.Object.GetInChildren<Body>()!.Object.Position2D);
        }
        fight.Lift(new(52, 8));
        while (Find<HeavySwordUltimaItem>() is not { moveDir: not { X: 0, Y: 0 } }) fight.Frames(1);
        for (; Find<HeavySwordUltimaItem>() is { moveDir: not { X: 0, Y: 0 } } sword; fight.Frames(1)) flown.Add(sword.Object.Position2D);
        Assert.InRange(flown.Count, drawn.Count - 3, drawn.Count + 3);
        for (int i = 5; i < 85; i++) Assert.True(Vector2.Distance(drawn[i], flown[i]) < 1.2f, $"{i}: {drawn[i]} {flown[i]}");
        fight.Frames(60);
        Assert.Equal((null, null, false), (Find<HeavySwordUltimaSign>(), Find<HeavySwordUltimaItem>(), SkillFight.Skills.isAttacking()));
    }

    // The finger may stay where it is: when the time is over, the sword starts by itself.
    [Fact]
    public void HeavyUltimateStartsByItselfAndSpendsAllEnergy()
    {
        var health = fight.Dummy(50);
        fight.Press(new(50, 2));
        for (int i = 0; i < 400 && SkillFight.Skills.getCurEnergyNum() > 0; i++) fight.Frames(1);
        Assert.Equal((0, 0), (SkillFight.Skills.getCurEnergyNum(), SkillFight.Skills.CurrentAccumulateDamage));
        fight.Frames(60);
        int damage = ((HeavySwordUltimaConfig)App.Current.Content.FindTable("tables/HeavySwordUltimaConfig/great-3")!).damage;
        float blow = (int)(2.5f * damage) * UserDataManager.Instance.GetHeroPowerScale();
        Assert.Equal(0, (health.maxHealth - health.curHealth) % (int)blow);
        Assert.True(health.curHealth < health.maxHealth);
    }

    // It makes no difference whether the finger rests on the boss or sways.
    [Fact]
    public void HeavyUltimateHurtsBossesWithOneOrManyPartsAlike()
    {
        int held = LostBy(parts: 1, sways: false), crossed = LostBy(parts: 1, sways: true), inParts = LostBy(parts: 3, sways: true);
        Assert.True(held > 0);
        Assert.InRange(crossed, held * .8f, held * 1.2f);
        Assert.InRange(inParts, held * .8f, held * 1.2f);
    }

    static int LostBy(int parts, bool sways)
    {
        using var fight = new SkillFight(HeroSkillType.heavySwordUltima);
        var boss = SkillFight.Play.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(52, 0))!;
        for (int i = 1; i < parts; i++)
            SkillFight.Play.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(52 + 2 * i, 0))!.Object.SetParent(boss.Object);
        var lives = boss.Object.GetAllInChildren<StatusHealth>();
        foreach (var life in lives) life.reInitHp(5000, 5000);
        fight.Press(new(52, 2));
        for (int i = 0; i < 100; i++) fight.Move(new(52 + (sways ? 9 * MathF.Sin(i * .12f) : 0), 2));
        fight.Lift(new(52, 2));
        fight.Frames(240);
        return lives.Sum(static life => life.maxHealth - life.curHealth);
    }
}
