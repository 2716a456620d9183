using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests talismans in a fight.</summary>
public sealed class TalismanTests : IDisposable
{
    readonly TestLevel testLevel = new("0,0, 80,0");
    readonly EventHelper bus = new();

    public TalismanTests() => testLevel.Hero.Object.Position2D = new(30, 0);
    public void Dispose() => testLevel.Dispose();

    static UserDataManager User => UserDataManager.Instance;
    static GamePlay Play => GamePlay.instance!;
    static TalismanManager Talismans => TalismanManager.Instance!;

    void Fire(ID what, object? data = null)
    {
        bus.fireEvent(what, data);
        testLevel.Game.Frames(2);
    }

    void Wear(TalismanType type, int level = 0)
    {
        User.UnlockTalisman(type);
        User.GetTalismanData(type)!.Level = level;
        User.UpdateEquipTalisman(type, 0);
        testLevel.Game.Frames(2);
    }

    void TakeOff(TalismanType type)
    {
        User.UpdateEquipTalisman(type, -1);
        testLevel.Game.Frames(2);
    }

    /// <summary>Triggers beats until an item appears, and returns it.</summary>
    BaseProps Await()
    {
        for (int beat = 0; beat < 200 && Play.propsManager.getActorNum() == 0; beat++) Fire(ID.onTurn);
        testLevel.Game.Frames(30);
        return (BaseProps)Assert.Single(Play.propsManager.getPropsSet());
    }

    /// <summary>Shoots a sword through this position.</summary>
    void Strike(Vector2 position)
    {
        var sword = Play.swordManager.generateSword(SwordType.lightSword, position - new Vector2(6, 0), 0, Team.playerSide)!;
        sword.catchDirectly(ControlPower.high, Sword.Holder.Hero);
        testLevel.Game.Frames(2);
        sword.shoot(position + new Vector2(10, 0), 1, 0, null);
        testLevel.Game.Frames(40);
    }

    [Fact]
    public void CritTalismanDoublesDamageAtItsStatedRateOnlyWhenEquipped()
    {
        User.UnlockTalisman(TalismanType.Crit);
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(0, Talismans.GetCritMutiplier()));
        Wear(TalismanType.Crit);
        int hits = Enumerable.Range(0, 2000).Count(_ => DamageInfo.FromSword(Team.playerSide, 27) is { IsCrit: true, damage: 54 });
        Assert.InRange(hits, 140, 260);
    }

    [Fact]
    public void GourdTalismanRaisesMaxHealthWhileEquipped()
    {
        int usual = testLevel.Hero.MaxHealth;
        Wear(TalismanType.Gourd, level: 1);
        Assert.Equal((usual + 75, usual + 75), (testLevel.Hero.MaxHealth, testLevel.Hero.curHealth));
        TakeOff(TalismanType.Gourd);
        Assert.Equal(usual, testLevel.Hero.MaxHealth);
    }

    [Fact]
    public void LevelledUpGourdRaisesMaxHealthWithoutHealing()
    {
        int usual = testLevel.Hero.MaxHealth;
        Wear(TalismanType.Gourd);
        testLevel.Hero.ReinitHealth(30);
        User.GetTalismanData(TalismanType.Gourd)!.WonLevelNum = 9; // the next one is the tenth
        GameManager.Instance.SetCurJumpLevel(new(ChapterType.Chapter02, "Field", 0));
        GameManager.Instance.IsStartFromGamePlay = false;
        User.OnLevelFinish(false);
        Assert.Equal((usual + 75, 30), (testLevel.Hero.MaxHealth, testLevel.Hero.curHealth));
    }

    [Fact]
    public void HitPotionHealsTheHero()
    {
        Wear(TalismanType.CureMedicine);
        testLevel.Hero.ReinitHealth(30);
        var potion = Await();
        potion.Object.Position2D = new(45, 6);
        for (int beat = 0; beat < 30; beat++) Fire(ID.onTurn);
        Assert.Equal(1, Play.propsManager.getActorNum()); // there is never a second one
        Strike(potion.Object.Position2D);
        Assert.Equal((70, 0), (testLevel.Hero.curHealth, Play.propsManager.getActorNum()));

        var left = Await();
        testLevel.Game.Frames(15 * 60);
        Assert.False(left.hasInit); // an item that nobody opens disappears
    }

    [Fact]
    public void InactiveHeroIsHealedWithoutAnError()
    {
        ZLog.settings.isLogOn = true;
        testLevel.Hero.ReinitHealth(30);
        testLevel.Hero.Object.Active = false;
        Fire(ID.onHeroRecovery, new RecoveryParam(true, 0, 50));
        Assert.Equal((80, 0), (testLevel.Hero.curHealth, testLevel.Game.TakeErrors()));
    }

    [Fact]
    public void HitBaguaDiskFiresItsSwordsAtEnemies()
    {
        Wear(TalismanType.BaGua);
        var enemy = Play.enemyManager.generateEnemy(EnemyType.Dummy, new(55, 0))!;
        var life = enemy.Object.GetInChildren<StatusHealth>()!;
        testLevel.Game.Frames(2);
        life.reInitHp(1000, 1000);
        var disk = Await();
        Assert.Equal(testLevel.Hero.getFootPos() + new Vector2(5, 5), disk.Object.Position2D); // the level has no place of its own for it
        disk.Object.Position2D = new(42, 8);
        Strike(disk.Object.Position2D);
        testLevel.Game.Frames(150);
        Assert.InRange(life.curHealth, 700, 900); // four swords, some of which may miss
        Assert.Equal(0, Play.propsManager.getActorNum());
    }

    [Fact]
    public void FireBulletExplodesAndBurnsEnemies()
    {
        Wear(TalismanType.Fire, level: 2);
        var life = Play.enemyManager.generateEnemy(EnemyType.Dummy, new(50, 0))!.Object.GetInChildren<StatusHealth>()!;
        testLevel.Game.Frames(2);
        life.reInitHp(1000, 1000);
        Play.enemyWeaponManager.GenerateExplodeBullet(new(50, 1), 0, Team.playerSide);
        testLevel.Game.Frames(20);
        int after = life.curHealth;
        Assert.InRange(after, 930, 955);
        testLevel.Game.Frames(5 * 60);
        Assert.InRange(after - life.curHealth, 28, 36); // eight burns of four
        life.reInitHp(62, 1000);
        Play.enemyWeaponManager.GenerateExplodeBullet(new(50, 1), 0, Team.playerSide);
        testLevel.Game.Frames(5 * 60);
        Assert.Equal(0, Play.enemyManager.getActorNum()); // burning can kill
    }

    [Fact]
    public void RevivalTalismanWorksOncePerRest()
    {
        Assert.False(Talismans.TryRecover());
        Wear(TalismanType.Qingsui);
        Assert.Equal((true, false, .3f), (Talismans.TryRecover(), Talismans.TryRecover(), Talismans.GetRecoverPercentage()));
        Fire(ID.OnRestEvent, true);
        Assert.True(Talismans.TryRecover());
    }

    [Fact]
    public void LevelPropsSpawnByWeight()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 80,0] }], "/Gifts": { "LevelPropsGenerator": [{ "PropsType": "None", "Weight": 3 },
                { "PropsType": "HealthPotion", "Weight": 1, "SpawnPoints": [20, 5] }] }
            """);
        int beats = 0;
        for (; beats < 100 && Play.propsManager.getActorNum() == 0; beats++)
        {
            new EventHelper().fireEvent(ID.onTurn);
            level.Game.Frames(2);
        }
        Assert.InRange(beats, 1, 40);
        Assert.Equal(new Vector2(20, 5), Play.propsManager.getPropsSet()[0].Object.Position2D);
    }
}
