/*
 * Measures what enemy weapons cost a hero who never moves. Make puts a weapon at an offset from
 * her aim point, the test fires it, and Cost steps the game and returns the lost health. Because
 * she stands still, the damage is an exact number, and a weapon that hits twice or not at all
 * shows at once. The number of actors in the weapon manager tells whether a weapon has gone after
 * its hit.
 */
namespace Vorlane.Tests;

/// What stronger enemies fight with, against a hero who stands still.
public sealed class ArmsTests : IDisposable
{
    readonly Field field = new("0,0, 80,0");

    public void Dispose() => field.Dispose();

    static WeaponManager Arms => GamePlay.instance!.enemyWeaponManager;
    static Hero Hero => GamePlay.instance!.hero!;
    static Vector2 Aim => new(Hero.getAimPos().X, Hero.getAimPos().Y);

    /// <summary>
    /// The cast throws if the type creates another class than the test expects. The weapon is on
    /// the enemy side, since it has to hurt the hero.
    /// </summary>
    T Make<T>(WeaponType type, Vector2 away) where T : BaseWeapon => (T)Arms.GenerateWeapon(type, Aim + away, 0, Team.enemySide)!;

    /// The health it costs her within some frames.
    int Cost(int frames)
    {
        // Everything that hits her in these frames is added up, so a test must not leave other
        // weapons in flight.
        int health = Hero.curHealth;
        field.Game.Frames(frames);
        return health - Hero.curHealth;
    }

    [Theory]
    [InlineData(WeaponType.JudgeDanmaku, 12), InlineData(WeaponType.OxHorseBullet, 12), InlineData(WeaponType.MonkSprint, 18), InlineData(WeaponType.Axe, 35)]
    [InlineData(WeaponType.Arrow, 45), InlineData(WeaponType.MonkHand, 18), InlineData(WeaponType.HugeStoneWeapon, 45)]
    public void WhatFliesAtHerHitsHerOnceAndIsGone(WeaponType type, int damage)
    {
        var weapon = Make<BaseWeapon>(type, new(10, 4));
        weapon.Fire(Aim, 12);
        // Four seconds leave time for a second hit, which would double the damage.
        Assert.Equal(damage, Cost(240));
        Assert.Equal(0, Arms.getActorNum());
    }

    [Fact]
    public void AChainHurtsAgainAndAgain()
    {
        var chain = field.Game.App.Content.Spawn("weapons/chain")!.Get<ChainWeaponNew>()!;
        Arms.RegisterActor(chain);
        chain.SetActive(true);
        chain.UpdateLinePosition(0, Aim + new Vector2(10, 3));
        // The ends lie at opposite offsets, so the middle of the chain runs exactly through her
        // aim point.
        chain.UpdateLinePosition(1, Aim - new Vector2(10, 3));
        Assert.Equal(30, Cost(110)); // every half second
        chain.SetActive(false);
        // A chain that is switched off must stop hurting her, although it still lies across her.
        Assert.Equal(0, Cost(60));
    }

    [Fact]
    public void TwoStonesOnHooksThatMeetMakeOneBlast()
    {
        int blasts = 0;
        Make<HookStoneWeapon>(WeaponType.HookActivateWeapon, new(20, 3));
        Make<HookStoneWeapon>(WeaponType.HookActivateWeapon, new(21, 3));
        for (int i = 0; i < 5; i++)
        {
            field.Game.Frames(1);
            // The blast may be gone by the last frame, so the highest number seen in any frame is
            // kept.
            blasts = Math.Max(blasts, Arms.GetEnemyWeaponSet().OfType<ExplodeBullet>().Count());
        }
        // After five frames both stones and their blast have left the manager.
        Assert.Equal((1, 0), (blasts, Arms.getActorNum()));
    }

    /// Where she rides a sword it flies after her.
    [Theory]
    [InlineData(false, 0), InlineData(true, 14)]
    public void AClawStrikesFromTheGroundOrFliesAfterHer(bool isRiding, float away)
    {
        // This must be set before the claw is fired, because it decides how the claw attacks.
        GamePlay.instance!.swordManager.IsYuJianSword = isRiding;
        var claw = Make<LurkerDemonizeWeapon>(WeaponType.TrackWeapon, new(away, 0));
        claw.Fire(claw.Object.Place, Aim, true);
        // For the first quarter of a second she takes no damage. Then one strike costs 30, and
        // five seconds show that no second one follows.
        Assert.Equal(0, Cost(15));
        Assert.Equal(30, Cost(300));
        Assert.False(claw.hasInit);
    }

    [Fact]
    public void ASwordThatSeeksHerTurnsEverFaster()
    {
        var sword = Make<SwordBullet>(WeaponType.SwordBullet, new(16, 8));
        // She is to the lower left of the sword, so it has to turn before it can hit. If its turn
        // didn't tighten, it could circle her for the whole six seconds.
        sword.Object.Rotation = 90;
        sword.SetTarget(Hero.Object);
        sword.Fire(default, default, false);
        Assert.Equal(20, Cost(360));
    }
}
