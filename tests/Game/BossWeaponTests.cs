/*
 * Checks the weapons of stronger enemies on flat ground against a hero who never moves, so that
 * each has an exact cost in health. Most tests create a weapon near her aim point, fire it and
 * step the game through Cost. Others register spawned chains or rings themselves and watch the
 * weapon manager for explosions and leftover actors. A few look at the visible side: the stroke of
 * a ring, the jolt of a boulder and the colours of a weapon from the pool.
 */
namespace Vorlane.Tests;

/// <summary>Tests weapons of stronger enemies against a hero who stands still.</summary>
public sealed class BossWeaponTests : IDisposable
{
    readonly TestLevel level = new("0,0, 80,0");

    public void Dispose() => level.Dispose();

    static WeaponManager Arms => GamePlay.instance!.enemyWeaponManager;
    static Hero Hero => GamePlay.instance!.hero!;
    static Vector2 Aim => new(Hero.getAimPos().X, Hero.getAimPos().Y);

    /// <summary>
    /// The offset is measured from her aim point and not from her feet. The cast throws if the type
    /// creates a different class.
    /// </summary>
    T Make<T>(WeaponType type, Vector2 away) where T : BaseWeapon => (T)Arms.GenerateWeapon(type, Aim + away, 0, Team.enemySide)!;

    /// <summary>Returns how much health the hero loses within this many frames.</summary>
    int Cost(int frames)
    {
        // Adds up the damage of every weapon that is active in these frames, so only the tested
        // one may be around.
        int health = Hero.curHealth;
        level.Game.Frames(frames);
        return health - Hero.curHealth;
    }

    [Theory]
    [InlineData(WeaponType.JudgeDanmaku, 12), InlineData(WeaponType.OxHorseBullet, 12), InlineData(WeaponType.MonkSprint, 18),
        InlineData(WeaponType.Axe, 35)]
    [InlineData(WeaponType.Arrow, 45), InlineData(WeaponType.MonkHand, 12), InlineData(WeaponType.HugeStoneWeapon, 36)]
    public void EnemyProjectileHitsTheHeroOnceAndDisappears(WeaponType type, int damage)
    {
        var weapon = Make<BaseWeapon>(type, new(10, 4));
        weapon.Fire(Aim, 12);
        // The four seconds go well beyond the first hit, so a projectile that hit again would cost
        // more than the expected damage.
        Assert.Equal(damage, Cost(240));
        Assert.Equal(0, Arms.getActorNum());
    }

    [Fact]
    public void ChainDamagesTheHeroRepeatedly()
    {
        var chain = level.Game.App.Content.Spawn("weapons/chain")!.Get<ChainWeaponNew>()!;
        Arms.RegisterActor(chain);
        chain.SetActive(true);
        chain.UpdateLinePosition(0, Aim + new Vector2(10, 3));
        // With opposite offsets the chain passes through her aim point at its middle.
        chain.UpdateLinePosition(1, Aim - new Vector2(10, 3));
        Assert.Equal(30, Cost(110)); // the chain hits every half second
        chain.SetActive(false);
        Assert.Equal(0, Cost(60));
    }

    [Fact]
    public void TwoHookStonesThatMeetExplodeOnce()
    {
        int blasts = 0;
        Make<HookStoneWeapon>(WeaponType.HookActivateWeapon, new(20, 3));
        Make<HookStoneWeapon>(WeaponType.HookActivateWeapon, new(21, 3));
        for (int i = 0; i < 5; i++)
        {
            level.Game.Frames(1);
            // An explosion may last for less than the five frames, so the highest number in a
            // single frame counts.
            blasts = Math.Max(blasts, Arms.GetEnemyWeaponSet().OfType<ExplodeBullet>().Count());
        }
        Assert.Equal((1, 0), (blasts, Arms.getActorNum()));
    }

    // Each chain carries a stone, and where two of them meet there is one explosion. A single chain that is hit returns.
    [Theory]
    [InlineData(2, 1), InlineData(1, 0)]
    public void SentChainsExplodeWhereTheyMeetOrReturnWhenHit(int chains, int blasts)
    {
        int seen = 0;
        ChainWeapon[] all = [.. Enumerable.Range(0, chains).Select(i => level.Game.App.Content.Spawn("weapons/sent-chain")!.Get<ChainWeapon>()!)];
        foreach (var (i, chain) in all.Index())
        {
            // The chains start 12 and 28 units to the right of her and both aim at 20. Each stone
            // thus travels 8 units, one from each side, and they meet at the target.
            chain.Object.Position2D = Aim + new Vector2(12 + 16 * i, 6);
            // The chain has to be known to the manager before its routine starts, as its stone is
            // looked for there.
            Arms.RegisterActor(chain);
            chain.StartRoutine(chain.ShootHook(Aim + new Vector2(20, 6)));
        }
        level.Game.Frames(20);
        // On its way out the chain can't be hit yet. One without the ability to collide counts the
        // same.
        Assert.False(all[0].Get<CollideAbility>()?.canReceiveCollision ?? false);
        for (int i = 0; i < 40; i++)
        {
            level.Game.Frames(1);
            seen = Math.Max(seen, Arms.GetEnemyWeaponSet().OfType<ExplodeBullet>().Count());
        }
        Assert.Equal(blasts, seen);
        Assert.Equal(Aim + new Vector2(20, 6), all[0].StonePosition);
        // The rest is about a chain that met no other and is still out.
        if (chains > 1) return;
        all[0].CurrentHealth = 0;
        // OnHurt reacts to the health that is left, so the health has to be 0 before the call.
        all[0].OnHurt(60);
        level.Game.Frames(60);
        // The stone is back at the chain's own position, and the chain itself stays in use.
        Assert.Equal((true, all[0].Object.Position2D), (all[0].hasInit, all[0].StonePosition));
    }

    // A piece that is hit disappears, while the others stay until the ring ends.
    [Fact]
    public void OldRingLosesOnlyThePieceThatIsHit()
    {
        var ring = level.Game.App.Content.Spawn("weapons/old-ring")!.Get<AnnulusWeapon>()!;
        ring.Object.Position2D = Aim + new Vector2(40, 0);
        // The pieces are created here and enter the manager as weapons of their own, where the
        // next line finds them.
        ring.init();
        var pieces = Arms.GetEnemyWeaponSet().OfType<AnnulusSection>().ToArray();
        Assert.Equal(14, pieces.Length);
        Assert.True(pieces[3].Object.Position2D.X > ring.Object.Position2D.X);
        // A real hit first passes through filterDamage and then calls OnHurt, so the test does
        // both.
        pieces[3].filterDamage(new(Team.playerSide, 1));
        pieces[3].OnHurt(1);
        // The piece that was hit stays initialised and only stops colliding. It is still counted
        // as an actor until the ring ends.
        Assert.Equal((true, false, true),
            (pieces[3].hasInit, pieces[3].Get<CollideAbility>()!.canReceiveCollision, pieces[4].Get<CollideAbility>()!.canReceiveCollision));
        ring.Fire(default, default, false);
        float before = pieces[0].FirstPoint.Y;
        level.Game.Frames(10);
        // One unit in 10 frames is 6 units a second. The tolerance allows for about one frame more
        // or less, which is .1.
        Assert.Equal(1, pieces[0].FirstPoint.Y - before, .11f);
        level.Game.Frames(240);
        // The piece without collision must be cleared away with the others.
        Assert.Equal(0, Arms.getActorNum());
    }

    // The ring is tested without its pieces, which are separate weapons.
    [Fact]
    public void RedRingDamagesItsCentreWhileItWidens()
    {
        var ring = Make<AnnulusWeaponNew>(WeaponType.HSAnnulusWeapon, new(0, 0));
        // She stands in the centre and pays once in half a second, while the ring isn't used up by
        // the hit.
        Assert.Equal(11, Cost(30));
        Assert.True(ring.hasInit);
    }

    // The pieces that swords have left of a ring do damage up to their ends. So the brush may run thin there, but not dry.
    [Fact]
    public void OldRingIsVisibleAlongItsWholeLength()
    {
        var line = level.Game.App.Content.Spawn("weapons/old-ring-piece")!.GetInChildren<Line>()!;
        var (pixels, width, _) = Png.Read(Path.Combine(ContentFolder.Locate(), "pictures", line.Strip!.Key + ".png"));
        // Pixels are stored row by row, so those whose index leaves the remainder x form column x.
        // With a width of 4, column 1 has the indices 1, 5 and 9. The top eight bits are the
        // opacity, and each column needs at least one pixel above 128 of 255.
        for (int x = 0; x < width; x++) Assert.Contains(pixels.Where((_, i) => i % width == x), static pixel => pixel >> 24 > 128);
    }

    [Fact]
    public void HitBoulderIsJoltedAndRollsOn()
    {
        var boulder = Make<WeaponRollingStone>(WeaponType.RollingStone, new(30, 3));
        boulder.Fire(default, default, false);
        // The boulder starts above the ground and needs this time to land and reach a steady
        // speed, which is compared after the hit.
        level.Game.Frames(90);
        float speed = boulder.Get<Body>()!.Velocity.X;
        boulder.OnHurt(5);
        level.Game.Frames(4);
        // Only the figure is moved aside by the jolt. It has to return to exactly 0, or repeated
        // hits would push the picture away from its body.
        Assert.NotEqual(0, boulder.Object.GetInChildren<Figure>()!.Object.LocalPosition.X);
        level.Game.Frames(20);
        Assert.Equal(speed, boulder.Get<Body>()!.Velocity.X, .01f);
        Assert.Equal(0, boulder.Object.GetInChildren<Figure>()!.Object.LocalPosition.X);
    }

    // Weapons are pooled, and a hit may destroy one while it still flashes.
    [Fact]
    public void ReusedWeaponHasItsOwnColoursAgain()
    {
        var axe = Make<BaseWeapon>(WeaponType.Axe, new(20, 4));
        var figure = axe.Get<Figure>()!;
        figure.FlashWhite();
        level.Game.Frames(1);
        Assert.NotEqual(Color.Clear, figure.Fill);
        // The axe goes back to the pool in the middle of its flash, so the flash can't end by
        // itself.
        axe.DestroySelf();
        level.Game.Frames(10);
        // Getting the same object proves that the pool was used. Without this check a new axe
        // would pass the colour test.
        Assert.Same(axe, Make<BaseWeapon>(WeaponType.Axe, new(20, 4)));
        Assert.Equal(Color.Clear, figure.Fill);
    }

    // While the hero rides a sword, the claw flies after her.
    [Theory]
    [InlineData(false, 0), InlineData(true, 14)]
    public void ClawAttacksFromTheGroundOrFollowsARidingHero(bool isRiding, float away)
    {
        // Set before the claw is created and fired, since it decides between the two ways of
        // attack. The offset is 0 for the strike from the ground and 14 for the pursuit.
        GamePlay.instance!.swordManager.IsYuJianSword = isRiding;
        var claw = Make<LurkerDemonizeWeapon>(WeaponType.TrackWeapon, new(away, 0));
        claw.Fire(claw.Object.Position2D, Aim, true);
        // No damage in the first 15 frames gives the player time to react. The 30 afterwards are
        // those of a single strike.
        Assert.Equal(0, Cost(15));
        Assert.Equal(30, Cost(300));
        // The claw ends its own life after the attack, and nobody else has to remove it.
        Assert.False(claw.hasInit);
    }

    [Fact]
    public void SeekingSwordTurnsFasterUntilItHitsTheHero()
    {
        var sword = Make<SwordBullet>(WeaponType.SwordBullet, new(16, 8));
        // The sword starts up and to the right of her and isn't turned towards her, so only
        // steering can bring it to the target.
        sword.Object.Rotation = 90;
        sword.SetTarget(Hero.Object);
        sword.Fire(default, default, false);
        // Six seconds are enough only if the turn gets tight enough, and the exact 20 rules out a
        // second hit.
        Assert.Equal(20, Cost(360));
    }
}
