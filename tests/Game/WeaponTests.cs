namespace Vorlane.Tests;

/// <summary>Tests weapons that enemies throw, over flat ground.</summary>
public sealed class WeaponTests : IDisposable
{
    readonly TestLevel level = new(["0,0, 60,0"]);

    public void Dispose() => level.Dispose();

    static GamePlay Game => GamePlay.instance!;

    sealed class Thrown : BaseWeapon
    {
        public int Orphaned;

        public Thrown(WeaponData data, CollideAbility touch, PureMoveAbility move) =>
            (configData, colliJudgeAbility, moveAbility) = (data, touch, move);

        public override void OnOwnerDie() => Orphaned++;
    }

    Thrown Make(Vector2 at, WeaponData data, Team team = Team.enemySide, BaseActor? owner = null)
    {
        var (touch, move) = (new CollideAbility { type = ColliderType.enemyWeapon }, new PureMoveAbility());
        var weapon = new Thrown(data, touch, move);
        level.Game.Add(new CircleCollider { IsTrigger = true }, touch, move, weapon).Position2D = at;
        weapon.curTeam = team;
        Game.enemyWeaponManager.RegisterActor(weapon);
        weapon.owner = owner;
        return weapon;
    }

    [Theory]
    [InlineData(10, false, 0, 60)]  // at 10 units per second
    [InlineData(10, false, 2, 120)] // but not sooner than that
    [InlineData(.5f, true, 0, 30)]  // or in half a second
    public void ThrownWeaponLandsOnItsTargetInTime(float speed, bool isTime, float atLeast, int frames)
    {
        var data = new WeaponData { moveMethod = PureMoveAbility.moveMethod.parabola, maxMoveSpeed = speed, baseDuration = isTime,
            minimumTime = atLeast, g = -20, isIgnoreTerrain = true };
        var weapon = Make(new(10, 4), data);
        weapon.Fire(new(10, 4), new(20, 4), false);
        level.Game.Frames(frames / 2);
        Assert.True(weapon.Object.Position2D.Y > 4.5f);
        level.Game.Frames(frames - frames / 2);
        Assert.Equal(20, weapon.Object.Position2D.X, .1f);
        Assert.Equal(4, weapon.Object.Position2D.Y, .5f);
    }

    [Fact]
    public void WeaponsThatMeetDamageEachOtherAndTheWeakerIsDestroyed()
    {
        var strong = Make(new(20, 5), new() { maxHealth = 100, damage = 30 });
        var weak = Make(new(20.5f, 5), new() { maxHealth = 30, damage = 10 }, Team.playerSide);
        var ghost = Make(new(20, 5.5f), new() { isIgnoreBaseWeapon = true }, Team.neutral);
        int deaths = 0;
        weak.OnDeath += _ => deaths++;
        level.Game.Frames(4);
        Assert.Equal((90, 300, 1, false), (strong.CurrentHealth, ghost.CurrentHealth, deaths, weak.hasInit));
        Assert.Equal(2, Game.enemyWeaponManager.getActorNum());
    }

    [Fact]
    public void DeathOfAnEnemyNotifiesOnlyItsOwnWeapons()
    {
        var enemy = level.Game.App.Content.Spawn("enemies/dummy", position: new(30, 0, 0))!.Get<BaseEnemy>()!;
        Game.enemyManager.addInactiveEnemy(enemy);
        Thrown own = Make(new(10, 5), new(), owner: enemy), other = Make(new(14, 5), new());
        enemy.dispose();
        Assert.Equal((1, 0), (own.Orphaned, other.Orphaned));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void LightSwordsBounceOffSomeWeaponsAndBreakOnOthers(bool bounces, bool lives)
    {
        var weapon = Make(new(20, 5), new() { isBounce = bounces, maxHealth = 100 });
        var sword = Game.swordManager.generateSword(SwordType.lightSword, new(14, 5), 0, Team.neutral)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(new(20, 5), 1, 0, null);
        for (int i = 0; i < 120 && weapon.CurrentHealth == 100; i++) level.Game.Frames(1);
        level.Game.Frames(3);
        Assert.Equal((75, lives), (weapon.CurrentHealth, sword.hasInit));
    }
}
