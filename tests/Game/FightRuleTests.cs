namespace Vorlane.Tests;

/// <summary>Tests what players learn to rely on in every fight, whatever the enemy.</summary>
public sealed class FightRuleTests
{
    const int BeatFrames = 240;

    static readonly (EnemyType Type, float Distance)[] families =
    [
        (EnemyType.meleeWarrior, 2.5f), (EnemyType.Winejar, 2.5f), (EnemyType.CastAxeShield, 2.5f), (EnemyType.meleeDog, 2.5f),
        (EnemyType.thrower, 12), (EnemyType.Drummer, 6), (EnemyType.RollingStone, 10), (EnemyType.lurker, 12), (EnemyType.lurkerDemon, 12),
            (EnemyType.realFlyer, 12),
    ];

    public static TheoryData<EnemyType, float, int> Hits()
    {
        TheoryData<EnemyType, float, int> rows = [];
        foreach (var (type, distance) in families)
            foreach (int wait in (ReadOnlySpan<int>)[-1, 60, BeatFrames - 10]) rows.Add(type, distance, wait);
        return rows;
    }

    // A telegraph over an enemy's head announces an attack on the next beat. If it is crossed out, the attack is cancelled.
    [Theory, MemberData(nameof(Hits))]
    public void TelegraphIsCrossedOutExactlyWhenTheAttackIsCancelled(EnemyType type, float distance, int hitAfter)
    {
        using var duel = new Duel(type, distance);
        var sign = duel.Enemy.Object.GetAllInChildren<Particles>(withInactive: true).Find(static one => one.Object.Name == "Interruption")!;
        for (int i = 0; i < 4 && !duel.HasTelegraph; i++) duel.Beat(60);
        Assert.True(duel.HasTelegraph);
        bool isCrossedOut = false;
        for (int i = 0; i < BeatFrames; i++)
        {
            if (i == hitAfter) duel.Hit(1);
            duel.Frames(1);
            isCrossedOut |= sign.IsPlaying;
        }
        int health = duel.Hero.curHealth;
        duel.Beat(BeatFrames);
        Assert.Equal(duel.Hero.curHealth == health, isCrossedOut);
        if (hitAfter < 0) Assert.False(isCrossedOut);
    }

    // Most enemies flash while a hit can still interrupt them, but not once they attack. Some flash at every hit, some at none.
    [Theory]
    [InlineData(EnemyType.meleeWarrior, 2.5f, true, false), InlineData(EnemyType.Winejar, 2.5f, true, false)]
    [InlineData(EnemyType.thrower, 12, true, false), InlineData(EnemyType.Drummer, 6, true, false), InlineData(EnemyType.lurker, 12, true, false)]
    [InlineData(EnemyType.meleeDog, 2.5f, true, true), InlineData(EnemyType.RollingStone, 10, true, true)]
    [InlineData(EnemyType.Tortoise, 2.5f, false, false)]
    public void HitFlashShowsWhetherAnEnemyCanStillBeInterrupted(EnemyType type, float distance, bool whileItWarns, bool whileItStrikes)
    {
        foreach (bool strikes in (ReadOnlySpan<bool>)[false, true])
        {
            using var duel = new Duel(type, distance);
            for (int i = 0; i < 4 && !duel.HasTelegraph; i++) duel.Beat(60);
            if (strikes) duel.Beat(10);
            duel.Hit(1);
            duel.Frames(1);
            Assert.Equal(strikes ? whileItStrikes : whileItWarns, duel.Enemy.Object.GetInChildren<Figure>()!.Fill.A > 0);
        }
    }

    // Warriors and jars take a while to stop. If they are hit too late they attack all the same, and their telegraph shows that.
    [Theory]
    [InlineData(EnemyType.meleeWarrior, .75f, true), InlineData(EnemyType.meleeWarrior, .4f, false)]
    [InlineData(EnemyType.Winejar, .85f, true), InlineData(EnemyType.Winejar, .4f, false)]
    public void TelegraphShowsWhenItIsTooLateToInterrupt(EnemyType type, float secondsLeft, bool canBeStopped)
    {
        using var duel = new Duel(type, 2.5f);
        duel.Beat(1);
        var beat = Duel.Game.metronome;
        beat.resume();
        while (beat.secondsLeft > secondsLeft) duel.Frames(1);
        Assert.Equal(canBeStopped, StatusBar.First()!.CanBeStopped);
        duel.Hit(1);
        duel.Frames(15);
        duel.Hit(1); // several swords may hit, the last one too late
        int health = duel.Hero.curHealth;
        duel.Frames(120);
        Assert.Equal(canBeStopped, duel.Hero.curHealth == health);
    }

    // A dying enemy close to the hero would hide her, whatever the direction of the hit.
    [Theory, InlineData(4, true, 1), InlineData(-4, false, -1), InlineData(14, true, -1)]
    public void DyingEnemyIsNeverFlungOverTheHero(float distance, bool fromBehind, int way)
    {
        using var duel = new Duel(EnemyType.meleeDog, distance);
        duel.Hit(9999, fromBehind);
        for (int i = 0; i < 60 && App.Current.Find<Flung>() is null; i++) duel.Frames(1);
        Assert.Equal(way, MathF.Sign(App.Current.Find<Flung>()!.Object.Right.X));
    }

    // Lasting gashes show what a boss has lost: the first one at the first hit, two more at each third of the health.
    [Theory, InlineData(3, 1), InlineData(100, 1), InlineData(290, 2), InlineData(1000, 25)]
    public void BossKeepsGashesForItsFirstHitAndEachThirdOfItsHealth(int max, int hit)
    {
        List<int> lost = [];
        for (int health = max; health > 0; health -= hit)
            if (BaseEnemy.crossesThird(health, Math.Max(health - hit, 0), max)) lost.Add(max - health);
        Assert.Equal(3, lost.Count);
        Assert.Equal(0, lost[0]);
        for (int i = 1; i < 3; i++) Assert.InRange(max * i / 3 - lost[i], 0, hit);
    }

    // The hero comes near at random times of the beat, wherever the enemy is then.
    [Theory, InlineData(EnemyType.meleeDog), InlineData(EnemyType.Tortoise), InlineData(EnemyType.Censer), InlineData(EnemyType.CastAxeShield)]
    public void EnemyNeverAttacksWithoutATelegraph(EnemyType type)
    {
        using var duel = new Duel(type, 9);
        var random = new RandomSource(5);
        int blows = 0;
        for (int beat = 0; beat < 16; beat++)
        {
            int comes = random.Range(0, BeatFrames - 20);
            duel.Frames(comes);
            duel.Hero.Object.Position2D = duel.Enemy.Object.Position2D - new Vector2(random.Chance(.5f) ? 2.5f : 9, 0);
            duel.Frames(BeatFrames - comes);
            var (isMarked, health) = (duel.HasTelegraph, duel.Hero.curHealth);
            duel.Beat(70);
            if (duel.Hero.curHealth == health) continue;
            Assert.True(isMarked, $"beat {beat}");
            blows++;
            duel.Hero.ReinitHealth(duel.Hero.MaxHealth);
        }
        Assert.InRange(blows, 3, 16);
    }

    [Theory, InlineData(EnemyType.Censer), InlineData(EnemyType.EnemyPortal), InlineData(EnemyType.meleeWarrior)]
    public void HealingAndDeathLeaveTheDefencesOfAnEnemyUnchanged(EnemyType type)
    {
        using var duel = new Duel(type, 12);
        var (body, ward) = (duel.Enemy.Get<CollideAbility>()!, App.Current.Content.Spawn("gears/ward")!.Get<Shield>()!);
        duel.Enemy.takeDefenseShield(ward);
        var before = (body.canReceiveCollision, ward.isOn);
        duel.Enemy.restoreHealth(duel.Enemy.health!.curHealth);
        Assert.Equal(before, (body.canReceiveCollision, ward.isOn));
        ward.filterDamage(new(Team.playerSide, 9999));
        duel.Hit(9999);
        Assert.False(ward.isOn);
    }

    // Enemies and hero are dark figures, which would merge into one if they stood in each other's way.
    [Theory, InlineData(false), InlineData(true)]
    public void RunningActorLeapsOverOthersInItsWay(bool isHero)
    {
        using var duel = new Duel(EnemyType.meleeWarrior, 2.6f);
        var other = isHero ? null : duel.Spawn(EnemyType.meleeWarrior, 12);
        if (isHero)
        {
            duel.Hero.Object.Position2D = new(28, 0);
            new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(60, 0)));
        }
        else Duel.Game.enemyManager.onTurn();
        var body = (other?.Object ?? duel.Hero.Object).GetInChildren<Figure>()!.Object;
        float start = body.Position2D.X, lowest = float.MaxValue;
        for (int i = 0; i < 240; i++)
        {
            duel.Frames(1);
            if (Math.Abs(body.Position2D.X - duel.Enemy.Object.Position2D.X) < .5f) lowest = Math.Min(lowest, body.Position2D.Y);
        }
        // The runner has passed the other.
        Assert.True((start - duel.Enemy.Object.Position2D.X) * (body.Position2D.X - duel.Enemy.Object.Position2D.X) < 0);
        Assert.InRange(lowest, 2.5f, 9);
    }
}
