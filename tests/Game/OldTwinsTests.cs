namespace Vorlane.Tests;

public sealed class OldTwinsTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/Twins": { "is": "bosses/twins-old", "at": [40, 0] } },
        "/Script": [{ "LevelBoundaryTask": "fight" }, "KillAllEnemyTask"]
        """);

    readonly OxHeadHorseFace ox, horse;

    public OldTwinsTests()
    {
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(40, 0);
        (ox, horse) = (Face("Ox"), Face("Horse"));
    }

    public void Dispose() => level.Dispose();

    OxHeadHorseFace Face(string name) => level.Game.App.Scenes.FindByName(name)!.Get<OxHeadHorseFace>()!;
    void Seconds(float seconds) => level.Game.Frames((int)(seconds * 60));
    static void Hit(BaseEnemy part, int damage = 10000) => part.filterDamage(new(Team.playerSide, damage));

    [Fact]
    public void OldTwinsPartRevivesUntilBothHaveLostIt()
    {
        for (int kind = 0; kind < ox.parts.Length; kind++)
        {
            var (lost, kept) = (ox.parts[kind], horse.parts[kind]);
            Hit(kept, 60);
            Hit(lost);
            Seconds(5.8f);
            Assert.False(lost.isAlive);
            Seconds(.4f);
            Assert.Equal(kept.health!.curHealth, lost.health!.curHealth);
            Hit(kept);
            Hit(lost);
            Assert.False(lost.hasInit || kept.hasInit);
        }
        Seconds(.1f);
        Assert.Empty(GamePlay.instance!.enemyManager.getEnemySet());
    }

    // All parts of one kind act together, in the order that their data says.
    [Fact]
    public void OldTwinsThrowOnTheFourthBeatAndABrokenHookHurtsItsHand()
    {
        int beat = 0;
        var hook = ox.Object.Child("Flight")!.Child("Hook")!.Get<HookWeapon>()!;
        for (; beat < 8 && !hook.Object.Active; beat++)
        {
            GamePlay.instance!.enemyManager.onTurn();
            Seconds(2.5f);
        }
        Assert.Equal((4, true), (beat, horse.Object.Child("Flight")!.Child("Hook")!.Active));
        hook.OnDeath!(hook);
        Seconds(.1f);
        var hand = ox.parts[1];
        Assert.Equal((60, true, true), (hand.health!.maxHealth - hand.health.curHealth, hand.IsInIdle, hand.canBeAimingAt));
    }
}
