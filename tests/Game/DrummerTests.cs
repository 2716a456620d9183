/*
 * Plays duels against the drummer beat by beat, and checks its ring, its answer to swords, and
 * what a hit does to its preparation. The ring consists of AnnulusSectionNew pieces and the answer
 * to a sword is a DrummerWeapon; both are found by type in the enemy weapon manager that the whole
 * duel shares.
 */
namespace Vorlane.Tests;

public sealed class DrummerTests
{
    static AnnulusSectionNew[] Pieces() => [.. Duel.Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<AnnulusSectionNew>()];

    /// <summary>Shoots one of the player's swords at the drummer.</summary>
    static Sword Shoot(Duel duel)
    {
        var from = duel.Hero.Object.Position2D + new Vector2(1, 1.5f);
        var sword = Duel.Game.swordManager.generateSword(SwordType.lightSword, from, 0, Team.playerSide)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(duel.Enemy.Object.Position2D + new Vector2(0, 1.5f), 1, 0, null);
        return sword;
    }

    [Fact]
    public void DrummerRingHurtsTheHeroUnlessAPieceIsBrokenOut()
    {
        using var duel = new Duel(EnemyType.Drummer, 16);
        int health = duel.Hero.curHealth;
        duel.Beat(30);
        Assert.True(duel.HasTelegraph);
        duel.Beat(20);
        // The size of an undamaged ring is kept, to show later that pieces are missing.
        int whole = Pieces().Length;
        duel.Frames(200);
        Assert.True(duel.Hero.curHealth < health);
        Assert.Empty(Pieces()); // the ring has ended

        // The first ring has already hurt the hero, so her health is read again.
        health = duel.Hero.curHealth;
        duel.Beat(30);
        duel.Beat(30);
        duel.Beat(20);
        // Pieces on the hero's side of the drummer are removed. ToArray completes the choice
        // before the first piece is destroyed.
        foreach (var piece in Pieces().Where(piece => piece.Object.Position2D.X < duel.Enemy.Object.Position2D.X - 1).ToArray()) piece.DestroySelf();
        duel.Frames(2);
        // Some pieces must be left. Without a ring, the unchanged health would prove nothing about
        // the gap.
        Assert.InRange(Pieces().Length, 1, whole - 1);
        duel.Frames(200);
        Assert.Equal(health, duel.Hero.curHealth);
    }

    [Fact]
    public void DrummerCircleCountersOneSwordAndReturnsAfterTheNextRing()
    {
        using var duel = new Duel(EnemyType.Drummer, 16);
        // The two calls run in this order: the first sword is answered by one wave, the second by
        // none.
        Assert.Equal([1, 0], [Answers(), Answers()]);
        duel.Beat(10);
        duel.Beat(240);
        Assert.Equal(1, Answers());

        int Answers()
        {
            int waves = 0;
            Shoot(duel);
            for (int i = 0; i < 100; i++)
            {
                duel.Frames(1);
                // The highest count of all frames is kept, because a wave may be gone again before
                // the 100 frames are over.
                waves = Math.Max(waves, Duel.Game.enemyWeaponManager.GetEnemyWeaponSet().OfType<DrummerWeapon>().Count());
            }
            return waves;
        }
    }

    [Fact]
    public void DrummerLosesItsRingAndABeatWhenHitWhilePreparing()
    {
        using var duel = new Duel(EnemyType.Drummer, 16);
        duel.Beat(30);
        duel.Hit(5);
        Assert.Equal(("interrupted", false), (duel.Clip, duel.HasTelegraph));
        // This beat would have brought the ring, but the hit cancelled it. The beat after it
        // starts a new preparation.
        duel.Beat(30);
        Assert.Empty(Pieces());
        duel.Beat(30);
        Assert.True(duel.HasTelegraph);
    }
}
