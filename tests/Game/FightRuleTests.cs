namespace Vorlane.Tests;

/// What players are taught to trust in every fight, whoever stands before them.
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

    /// The mark over a head says that a blow comes with the next beat; crossed out, that it doesn't.
    [Theory, MemberData(nameof(Hits))]
    public void TheSignsOverAHeadAreTrue(EnemyType type, float distance, int hitAfter)
    {
        using var duel = new Duel(type, distance);
        var sign = duel.Enemy.Object.GetAllInChildren<Particles>(withInactive: true).Find(static one => one.Object.Name == "Interruption")!;
        for (int i = 0; i < 4 && !duel.IsMarked; i++) duel.Beat(60);
        Assert.True(duel.IsMarked);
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

    /// Most flash while they can still be stopped, and no more once they strike. Some show every hit, some none.
    [Theory]
    [InlineData(EnemyType.meleeWarrior, 2.5f, true, false), InlineData(EnemyType.Winejar, 2.5f, true, false)]
    [InlineData(EnemyType.thrower, 12, true, false), InlineData(EnemyType.Drummer, 6, true, false), InlineData(EnemyType.lurker, 12, true, false)]
    [InlineData(EnemyType.meleeDog, 2.5f, true, true), InlineData(EnemyType.RollingStone, 10, true, true)]
    [InlineData(EnemyType.Tortoise, 2.5f, false, false)]
    public void AFlashTellsWhatAHitDoes(EnemyType type, float distance, bool whileItWarns, bool whileItStrikes)
    {
        foreach (bool strikes in (ReadOnlySpan<bool>)[false, true])
        {
            using var duel = new Duel(type, distance);
            for (int i = 0; i < 4 && !duel.IsMarked; i++) duel.Beat(60);
            if (strikes) duel.Beat(10);
            duel.Hit(1);
            duel.Frames(1);
            Assert.Equal(strikes ? whileItStrikes : whileItWarns, duel.Enemy.Object.GetInChildren<Figure>()!.Fill.A > 0);
        }
    }

    /// Warriors and jars take a while to reel: hit too late, they strike all the same, and their sign says so.
    [Theory]
    [InlineData(EnemyType.meleeWarrior, .75f, true), InlineData(EnemyType.meleeWarrior, .4f, false)]
    [InlineData(EnemyType.Winejar, .85f, true), InlineData(EnemyType.Winejar, .4f, false)]
    public void TheSignTellsWhenItIsTooLate(EnemyType type, float secondsLeft, bool canBeStopped)
    {
        using var duel = new Duel(type, 2.5f);
        duel.Beat(1);
        var beat = Duel.Game.metronome;
        beat.resume();
        while (beat.secondsLeft > secondsLeft) duel.Frames(1);
        Assert.Equal(canBeStopped, StatusBar.First()!.CanBeStopped);
        duel.Hit(1);
        duel.Frames(15);
        duel.Hit(1); // swords come in numbers, and the last one may be too late
        int health = duel.Hero.curHealth;
        duel.Frames(120);
        Assert.Equal(canBeStopped, duel.Hero.curHealth == health);
    }

    /// Beside her whoever falls would hide her, wherever the blow went.
    [Theory, InlineData(4, true, 1), InlineData(-4, false, -1), InlineData(14, true, -1)]
    public void NobodyIsFlungOverHer(float distance, bool fromBehind, int way)
    {
        using var duel = new Duel(EnemyType.meleeDog, distance);
        duel.Hit(9999, fromBehind);
        for (int i = 0; i < 60 && App.Current.Find<Flung>() is null; i++) duel.Frames(1);
        Assert.Equal(way, MathF.Sign(App.Current.Find<Flung>()!.Object.Right.X));
    }

    /// What a giant has lost is seen on him: however much he can bear, the gashes that stay tell the first blow and each third.
    [Theory, InlineData(3, 1), InlineData(100, 1), InlineData(290, 2), InlineData(1000, 25)]
    public void ThreeBlowsLeaveAGashForGood(int most, int blow)
    {
        List<int> lost = [];
        for (int health = most; health > 0; health -= blow)
            if (BaseEnemy.takesThird(health, Math.Max(health - blow, 0), most)) lost.Add(most - health);
        Assert.Equal(3, lost.Count);
        Assert.Equal(0, lost[0]);
        for (int i = 1; i < 3; i++) Assert.InRange(most * i / 3 - lost[i], 0, blow);
    }

    /// Whenever she comes near, and wherever they are just then.
    [Theory, InlineData(EnemyType.meleeDog), InlineData(EnemyType.Tortoise), InlineData(EnemyType.Censer), InlineData(EnemyType.CastAxeShield)]
    public void NoBlowComesWithoutAMark(EnemyType type)
    {
        using var duel = new Duel(type, 9);
        var dice = new RandomSource(5);
        int blows = 0;
        for (int beat = 0; beat < 16; beat++)
        {
            int comes = dice.Range(0, BeatFrames - 20);
            duel.Frames(comes);
            duel.Hero.Object.Position2D = duel.Enemy.Object.Position2D - new Vector2(dice.Chance(.5f) ? 2.5f : 9, 0);
            duel.Frames(BeatFrames - comes);
            var (isMarked, health) = (duel.IsMarked, duel.Hero.curHealth);
            duel.Beat(70);
            if (duel.Hero.curHealth == health) continue;
            Assert.True(isMarked, $"beat {beat}");
            blows++;
            duel.Hero.ReinitHealth(duel.Hero.MaxHealth);
        }
        Assert.InRange(blows, 3, 16);
    }

    [Theory, InlineData(EnemyType.Censer), InlineData(EnemyType.EnemyPortal), InlineData(EnemyType.meleeWarrior)]
    public void NeitherHealingNorDeathChangesWhatCoversSomebody(EnemyType type)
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

    /// Two dark figures would melt into one.
    [Theory, InlineData(false), InlineData(true)]
    public void WhoeverPassesOthersLeapsOverTheirHeads(bool isHero)
    {
        using var duel = new Duel(EnemyType.meleeWarrior, 2.6f);
        var other = isHero ? null : duel.Join(EnemyType.meleeWarrior, 12);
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
        Assert.True((start - duel.Enemy.Object.Position2D.X) * (body.Position2D.X - duel.Enemy.Object.Position2D.X) < 0); // it is on the other side
        Assert.InRange(lowest, 2.5f, 9);
    }
}
