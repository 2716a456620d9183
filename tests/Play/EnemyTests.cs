using Vorlane;

namespace Vorlane.Tests;

/// <summary>Tests a soldier in a real level. The tests trigger the beats.</summary>
public sealed class EnemyTests : IDisposable
{
    readonly GameSession run = new(LaunchOptions.Parse("--level", "1_Guide:2"), new Platform());

    static GamePlay Game => GamePlay.instance!;

    public void Dispose() => run.Dispose();

    void Frames(int count)
    {
        for (int i = 0; i < count; i++) run.RunFrame();
    }

    /// <summary>Waits for the level, and spawns a soldier at this distance from the hero.</summary>
    MeleeWarrior Meet(float distance)
    {
        for (int i = 0; i < 600 && GamePlay.instance?.isInPlayState() != true; i++) Frames(1);
        Frames(200); // until the hero has walked in
        Game.metronome.pause();
        Game.enemyManager.removeAllEnemy();
        var warrior = (MeleeWarrior)Game.enemyManager.generateEnemy(
            EnemyType.meleeWarrior, Game.hero!.Object.Position2D + new Vector2(distance, .5f))!;
        Frames(60);
        return warrior;
    }

    static string Motion(MeleeWarrior warrior) => warrior.Object.GetInChildren<Figure>()!.Playing()!.Clip;

    /// <summary>Returns true while a telegraph is shown over the soldier's head.</summary>
    static bool IsMarked(MeleeWarrior warrior) => warrior.Object.GetInChildren<StatusBar>() is not null;

    void Beat(int frames)
    {
        Game.enemyManager.onTurn();
        Frames(frames);
    }

    [Fact]
    public void SoldierApproachesTelegraphsForABeatAndStrikes()
    {
        var warrior = Meet(8);
        int health = Game.hero!.curHealth;
        Beat(20);
        Assert.Equal("run", Motion(warrior));
        for (int i = 0; i < 3 && Motion(warrior) != "prepare"; i++)
        {
            Assert.False(IsMarked(warrior));
            Beat(150);
        }
        Assert.Equal(("prepare", true, health), (Motion(warrior), IsMarked(warrior), Game.hero.curHealth));
        Beat(60);
        Assert.True(Game.hero.curHealth < health);
    }

    sealed class Blow : IDamageProvider
    {
        public int Damage;
        public DamageInfo getDamage(float selfLife) => new(Team.playerSide, Damage) { OtherPos = new(1, 1) };
    }

    [Fact]
    public void SoldierIsInterruptedByAHitAndKilledByTheLastOne()
    {
        var warrior = Meet(2.5f);
        Beat(40);
        Assert.Equal("prepare", Motion(warrior));
        warrior.filterDamage(new Blow { Damage = 10 }.getDamage(0));
        Assert.Equal("interrupted", Motion(warrior));
        Frames(45);
        Assert.Equal(("idle", false), (Motion(warrior), IsMarked(warrior)));

        List<BaseActor> dead = [];
        Game.enemyManager.actorRemoveEvent += dead.Add;
        Assert.Equal(0, warrior.filterDamage(new(Team.enemySide, 50)));
        Assert.InRange(warrior.filterDamage(new(Team.playerSide, 9999)), 1, 140);
        Frames(40);
        Assert.Equal([warrior], dead);
        Assert.Same(warrior, Game.enemyManager.generateEnemy(EnemyType.meleeWarrior, default));
    }

    // The telegraph is black if a hit doesn't interrupt the attack.
    [Theory]
    [InlineData(EnemyType.meleeWarrior), InlineData(EnemyType.meleeDog), InlineData(EnemyType.Censer)]
    public void TelegraphColourShowsWhetherAHitInterruptsTheAttack(EnemyType type)
    {
        using var duel = new Duel(type, 2.5f);
        for (int i = 0; i < 4 && !duel.HasTelegraph; i++) duel.Beat(150);
        bool isBlack = duel.Enemy.Object.GetInChildren<StatusBar>()!.Object.Child("Drop")!.Child("Core")!.Active;
        duel.Hit(1, fromBehind: true);
        duel.Frames(45);
        Assert.Equal(type != EnemyType.meleeWarrior, isBlack);
        Assert.Equal(isBlack, duel.HasTelegraph);
    }

    [Fact]
    public void EnemyAttackingOffTheBeatIsMarkedUntilItStrikes()
    {
        using var duel = new Duel(EnemyType.MeleeDogVariant, 3);
        int health = duel.Hero.curHealth;
        bool wasMarked = false;
        for (int i = 0; i < 300 && duel.Hero.curHealth == health; i++)
        {
            wasMarked = duel.HasTelegraph || wasMarked;
            duel.Frames(1);
        }
        Assert.Equal((true, false, true), (wasMarked, duel.HasTelegraph, duel.Hero.curHealth < health));
    }

    // One enemy stands in front of the hero, one behind her, and the third waits for its turn. Hounds don't wait: they find a gap.
    [Theory]
    [InlineData(EnemyType.meleeWarrior, 2), InlineData(EnemyType.Winejar, 2), InlineData(EnemyType.MeleeDogVariant, .9f)]
    public void AttackingEnemiesNeverShareOnePosition(EnemyType type, float apart)
    {
        using var duel = new Duel(type, 12);
        duel.Hero.setCanBeHurt(false);
        BaseEnemy[] all = [duel.Enemy, duel.Spawn(type, 13), duel.Spawn(type, 14)];
        for (int i = 0; i < 5; i++) duel.Beat(type == EnemyType.MeleeDogVariant ? 35 : 150);
        float[] positions = [.. all.Select(static one => one.Object.Position2D.X).Order()];
        Assert.True(positions[0] < duel.Hero.Object.Position2D.X);
        Assert.True(positions[1] - positions[0] > apart && positions[2] - positions[1] > apart, string.Join(' ', positions));
        if (type == EnemyType.MeleeDogVariant) return;
        duel.Enemy.filterDamage(new(Team.playerSide, 9999));
        for (int i = 0; i < 2; i++) duel.Beat(150);
        Assert.Equal(2, all.Count(one => one.hasInit && one.isInAttackRange(duel.Hero)));
    }

    // Enemies keep some distance from the hero, and yet all their attacks reach her.
    [Theory]
    [InlineData(EnemyType.meleeWarrior), InlineData(EnemyType.CastAxeShield), InlineData(EnemyType.Winejar), InlineData(EnemyType.Censer)]
    [InlineData(EnemyType.meleeDog), InlineData(EnemyType.MeleeDogVariant), InlineData(EnemyType.MeleeWarriorVariant)]
    public void ApproachingEnemyStopsWhereItJustReachesTheHero(EnemyType type)
    {
        foreach (float from in (float[])[12, 9, -10])
        {
            using var duel = new Duel(type, from);
            var claw = duel.Enemy.Object.Child("Claw")!;
            for (int i = 0; i < 900 && !claw.Active; i++)
            {
                if (i % 100 == 0) Duel.Game.enemyManager.onTurn();
                duel.Frames(1);
            }
            float apart = Math.Abs(duel.Enemy.Object.Position2D.X - duel.Hero.Object.Position2D.X);
            Assert.True(claw.Active);
            duel.Frames(10);
            Assert.True(apart > 3.4f && duel.Hero.curHealth < duel.Hero.MaxHealth, $"{apart} from {from}");
        }
    }

    // The island has room for one of them, so the other stays where it is.
    [Fact]
    public void EnemyWithoutRoomBesideTheHeroWaits()
    {
        using var level = new TestLevel("0,0, 5.5,0", "12,0, 40,0");
        var game = GamePlay.instance!;
        game.metronome.pause();
        game.hero!.Object.Position2D = new(1, 0);
        game.hero.setCanBeHurt(false);
        BaseEnemy[] both = [game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(16, 0))!,
            game.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(19, 0))!];
        for (int i = 0; i < 6; i++)
        {
            game.enemyManager.onTurn();
            level.Game.Frames(150);
        }
        Assert.InRange(both[0].Object.Position2D.X, 3, 5);
        Assert.InRange(both[1].Object.Position2D.X, 12, 20);
    }

    [Theory]
    [InlineData(EnemyType.thrower, true)]
    [InlineData(EnemyType.lurkerDemon, false)]
    public void DeadEnemyLeavesNoEffectsOrStateBehind(EnemyType type, bool isKilled)
    {
        using var duel = new Duel(type, 12);
        int shownOnHero = duel.Hero.Object.Children.Count(static child => child.Active);
        duel.Beat(30);
        Duel.Game.buffManager.AddBuff(duel.Enemy, "BurnBuff", 1, 9f, .4f);
        if (isKilled) duel.Hit(9999);
        else Duel.Game.enemyManager.removeAllEnemy();
        duel.Frames(300); // until the ink on the ground has disappeared
        Assert.Equal((shownOnHero, 0), (duel.Hero.Object.Children.Count(static child => child.Active), Duel.Game.vfxManager.getActorNum()));
        Assert.Same(duel.Enemy, duel.Spawn(type, 12));
        duel.Frames(30);
        Assert.Equal(("idle", true), (duel.Clip, duel.Enemy.health!.IsFullHealth()));
    }

    [Fact]
    public void LandingPointOfAThrownWeaponIsMarkedUntilItLands()
    {
        using var duel = new Duel(EnemyType.thrower, 20);
        var sign = AnnouncedBlow(duel);
        int inFlight = 0;
        for (int i = 0; i < 300 && (inFlight == 0 || Flies()); i++)
        {
            Assert.True(sign.Active);
            if (Flies() && inFlight++ == 0) Duel.Game.metronome.pause();
            duel.Frames(1);
        }
        Assert.InRange(inFlight, 50, 150);
        duel.Frames(60);
        Assert.False(sign.Active);

        static bool Flies() => Duel.Game.enemyWeaponManager.GetEnemyWeaponSet().Count > 0;
    }

    [Fact]
    public void LandingPointIsNotMarkedForADeadHero()
    {
        using var duel = new Duel(EnemyType.thrower, 20);
        var sign = AnnouncedBlow(duel);
        new EventHelper().fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Bullet);
        duel.Frames(60);
        Assert.False(sign.Active);
    }

    /// <summary>Runs the metronome until the next landing point is marked on the ground, and returns the mark.</summary>
    static SceneObject AnnouncedBlow(Duel duel)
    {
        var sign = App.Current.Find<BlowSign>()!.Object.Child("Thorns")!;
        Duel.Game.metronome.resume();
        for (int i = 0; i < 900 && !sign.Active; i++) duel.Frames(1);
        Assert.True(sign.Active);
        return sign;
    }
}
