namespace Vorlane.Tests;

/// <summary>
/// Tests the twins ox-head and horse-face: a part that one has lost returns with the health of the other's, and a part that both have lost
/// is gone.
/// </summary>
public sealed class OxHorseTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }],
        "/Enemies": { "/Ox": { "is": "bosses/ox-head", "at": [24, 0] }, "/Horse": { "is": "bosses/horse-face", "at": [56, 0] } },
        "/Script": [{ "LevelBoundaryTask": "fight" }, "KillAllEnemyTask"]
        """);

    readonly OxHorseBoss ox, horse;

    public OxHorseTests()
    {
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(40, 0);
        ox = level.Game.App.Scenes.FindByName("Ox")!.Get<OxHorseBoss>()!;
        horse = level.Game.App.Scenes.FindByName("Horse")!.Get<OxHorseBoss>()!;
        Seconds(2);
    }

    public void Dispose() => level.Dispose();

    void Seconds(float seconds) => level.Game.Frames((int)(seconds * 60));

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        Seconds(seconds);
    }

    static OxHorseSubEnemy Part(OxHorseBoss boss, string name) => boss.Body.Object.Child(name)!.Get<OxHorseSubEnemy>()!;
    static void Hit(OxHorseSubEnemy part, int damage = 10000) => part.filterDamage(new(Team.playerSide, damage));

    [Theory]
    [InlineData("Hand")]
    [InlineData("Lantern")]
    [InlineData("Belly")]
    public void LostTwinPartRevivesWithTheHealthOfTheOther(string name)
    {
        var (lost, kept) = (Part(ox, name), Part(horse, name));
        Hit(kept, 60);
        int strength = kept.health!.curHealth;
        Hit(lost);
        Hit(kept, 30); // too late to matter
        Seconds(4.8f);
        Assert.False(lost.isAlive);
        Assert.DoesNotContain(lost, ox.getWeaknessPoint());
        Seconds(.4f);
        Assert.Equal(strength, lost.health!.curHealth);
        Assert.True(strength < lost.health.maxHealth);
    }

    [Fact]
    public void TwinPartLostByBothStaysLostAndTheLastKillsBothTwins()
    {
        foreach (string name in (string[])["Hand", "Lantern", "Belly"])
        {
            Hit(Part(ox, name));
            Seconds(4);
            Hit(Part(horse, name));
            Seconds(6);
            Assert.False(Part(ox, name).isAlive || Part(horse, name).isAlive);
            Assert.Equal(name != "Belly", ox.hasInit && horse.hasInit);
        }
        Assert.Empty(GamePlay.instance!.enemyManager.getEnemySet());
    }

    // The hook is thrown past the hero, and has caught a stone when it comes back.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void StoneOnTheHookIsBrokenOrDraggedThroughTheHero(bool isBroken)
    {
        var hand = (OxHorseHook)Part(ox, "Hand");
        hand.Prepare(2);
        hand.DoThrow();
        Seconds(1.5f);
        var stone = GamePlay.instance!.enemyWeaponManager.GetEnemyWeaponSet().OfType<HookStoneWeapon>().Single();
        int health = level.Hero.curHealth;
        if (isBroken) stone.OnHurt(stone.filterDamage(new(Team.playerSide, 100)));
        else hand.DoPull();
        Seconds(.9f);
        Assert.Equal((isBroken, !isBroken, false), (ox.Body.Playing()!.Clip == "broken", level.Hero.curHealth < health, stone.hasInit));
    }

    [Fact]
    public void BreakingTheStoneThatStandsForTheHookStaggersTheOxHead()
    {
        using var yard = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Rock": { "is": "weapons/hook-stone", "at": [30, 1] },
            "/Enemies": { "/Ox": { "is": "bosses/ox-head", "at": [24, 0], "/Stone Hook": { "HookBehavirour": { "HookStoneWeapon": "Rock" } } } },
            "/Script": [{ "LevelBoundaryTask": "fight" }, "KillAllEnemyTask"]
            """);
        yard.Game.Frames(120);
        var rock = yard.Game.App.Scenes.FindByName("Rock")!.Get<HookStoneWeapon>()!;
        rock.OnHurt(rock.filterDamage(new(Team.playerSide, 100)));
        yard.Game.Frames(2);
        Assert.Equal("broken", yard.Game.App.Scenes.FindByName("Ox")!.Get<OxHorseBoss>()!.Body.Playing()!.Clip);
        Assert.True(rock.Object.IsDestroyed);
    }

    // Neither the ox-head's own lantern nor the part that holds the hook is in its way.
    [Fact]
    public void OxHeadDoesNotHitHisOwnPartsWithTheHook()
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", "Twins"), new Platform());
        OxHorseBoss? thrower = null;
        for (int i = 0; i < 1000 && thrower?.Object.GetInChildren<OxHorseHook>()!.IsPullCompleted != true; i++)
        {
            run.RunFrame();
            thrower = run.App.Scenes.FindByName("Ox")?.Get<OxHorseBoss>();
        }
        Assert.True(Part(thrower!, "Hand") is OxHorseHook { IsPullCompleted: true });
        Assert.All(thrower!.parts, static part => Assert.True(part.health!.IsFullHealth()));
    }

    // The twins prepare on one beat and throw on the next. A broken hook isn't pulled back later.
    [Fact]
    public void HookBrokenInFlightIsNotPulledBack()
    {
        var hook = ox.Object.Child("Flight")!.Child("Hook")!.Get<HookWeapon>()!;
        for (int beat = 0; beat < 12 && !hook.Object.Active; beat++) Beat(3);
        Assert.True(hook.Object.Active);
        hook.OnDeath!(hook);
        Assert.Equal("broken", ox.Body.Playing()!.Clip);
        for (int i = 0; i < 8; i++)
        {
            Seconds(1);
            Assert.False(hook.Object.Active);
        }
    }
}
