using static Vorlane.HeroAni;

namespace Vorlane.Tests;

public sealed class FlyerTests
{
    static IEnumerable<Sword> Volley() => Duel.Game.swordManager.getSwordsSet().Cast<Sword>().Where(sword => sword.CurHolder == Sword.Holder.Monster);

    [Fact]
    public void FlyerTelegraphsForABeatFiresAVolleyAndGlidesOn()
    {
        using var duel = new Duel(EnemyType.realFlyer, 14);
        int health = duel.Hero.curHealth;
        duel.Beat(30);
        Assert.Equal(("2.ready", true), (duel.Clip, duel.HasTelegraph));
        duel.Beat(60);
        Assert.Equal(3, Volley().Count());
        var position = duel.Enemy.Object.Position2D;
        duel.Frames(140);
        Assert.True(duel.Hero.curHealth < health);
        Assert.NotEqual(position, duel.Enemy.Object.Position2D);
        Assert.True(duel.HasTelegraph); // a single flyer doesn't rest between volleys
    }

    // This includes a reused flyer that faced the other way before.
    [Fact]
    public void FlyerGlidesForwardFirstAlsoWhenReused()
    {
        using var duel = new Duel(EnemyType.realFlyer, -14);
        duel.Hit(9999);
        duel.Frames(60);
        Assert.Same(duel.Enemy, duel.Spawn(EnemyType.realFlyer, 14));
        duel.Beat(30);
        duel.Beat(200);
        Assert.Equal(duel.Hero.Object.Position2D + new Vector2(14 - 3, 3), duel.Enemy.Object.Position2D);
    }

    [Fact]
    public void FlyerLosesItsVolleyWhenHitWhilePreparing()
    {
        using var duel = new Duel(EnemyType.realFlyer, 14);
        duel.Beat(30);
        duel.Hit(5);
        Assert.Equal(("4.hit_front", false), (duel.Clip, duel.HasTelegraph));
        duel.Beat(60);
        Assert.Empty(Volley());
    }

    [Theory]
    [InlineData(EnemyType.realFlyer, SwordType.lightSword, true)]
    [InlineData(EnemyType.virtualFlyer, SwordType.lightSword, false)]
    [InlineData(EnemyType.virtualFlyer, SwordType.virtualSword, true)]
    public void VirtualFlyerIsHurtOnlyByVirtualSwords(EnemyType type, SwordType with, bool hurts)
    {
        using var duel = new Duel(type, 14);
        var sword = Duel.Game.swordManager.generateSword(with, duel.Hero.Object.Position2D + new Vector2(1, 1.6f), 0, Team.playerSide)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(duel.Enemy.Object.Position2D + new Vector2(0, 1.6f), 1, 0, null);
        float ripple = 0;
        for (int i = 0; i < 80; i++)
        {
            duel.Frames(1);
            ripple = Math.Max(ripple, duel.Enemy.Object.GetInChildren<Figure>()!.NoisePower);
        }
        Assert.Equal((hurts, !hurts), (!duel.Enemy.health!.IsFullHealth(), ripple > .9f));
    }

    [Theory]
    [InlineData(EnemyType.realFlyer, SwordType.virtualSword, ControlEndType.shootForward, false)]
    [InlineData(EnemyType.virtualFlyer, SwordType.lightSword, ControlEndType.shootForward, false)]
    [InlineData(EnemyType.virtualFlyer, SwordType.virtualSword, ControlEndType.shootForward, true)]
    [InlineData(EnemyType.demonizeFlyer, SwordType.lightSword, ControlEndType.shootForward, true)]
    [InlineData(EnemyType.demonizeFlyer, SwordType.lightSword, ControlEndType.giveup, false)]
    public void SomeFlyersDodgeTheFirstSwordsAimedAtThem(EnemyType type, SwordType with, ControlEndType end, bool flees)
    {
        using var duel = new Duel(type, 14);
        var stream = (SwordStream)Duel.Game.heroSkillManager!.curSkill!;
        Assert.Equal((flees, false), (Flees(), Flees()));

        bool Flees()
        {
            var position = duel.Enemy.Object.Position2D;
            stream.ActorAimedSword[duel.Enemy] = [Duel.Game.swordManager.generateSword(with, new(20, 3), 0, Team.playerSide)!];
            new EventHelper().fireEventImmediately(CommonEvent.ID.onHeroStreamEnd, new ControlEndParam(end, default));
            duel.Frames(20);
            return Vector2.Distance(position, duel.Enemy.Object.Position2D) > 1;
        }
    }
}
