namespace Vorlane.Tests;

public sealed class GeminiTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/Twins": { "is": "bosses/gemini", "at": [30, 0] } }
        """);

    readonly GeminiEnemy twins;
    readonly GeminiActor black, white;

    public GeminiTests()
    {
        GamePlay.instance!.metronome.pause();
        twins = level.Game.App.Scenes.Find<GeminiEnemy>()!;
        (black, white) = twins.Object.GetAllInChildren<GeminiActor>() is [var first, var second]
            ? (first, second) : throw new InvalidOperationException();
    }

    public void Dispose() => level.Dispose();

    void Seconds(float seconds) => level.Game.Frames((int)(seconds * 60));

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        Seconds(seconds);
    }

    static void Hit(GeminiActor actor, int damage) => actor.filterDamage(new(Team.playerSide, damage));
    static string Motion(GeminiActor actor) => actor.Object.GetInChildren<Figure>()!.Playing()!.Clip;

    [Fact]
    public void GeminiTwinsTakeTurnsAndAHitCancelsTheTurn()
    {
        Beat(.2f);
        Assert.Equal(("prepare", "idle"), (Motion(black), Motion(white)));
        Hit(white, 1);
        Assert.Equal(black, twins.CurrentEnemy);
        Beat(.2f);
        Assert.Equal("attack", Motion(black));
        Seconds(6);
        Assert.Equal(white, twins.CurrentEnemy);
        Beat(.2f);
        Hit(white, 1);
        Seconds(.6f);
        Assert.Equal((black, "idle", "idle"), (twins.CurrentEnemy, Motion(black), Motion(white)));
    }

    [Fact]
    public void DefeatedTwinRevivesWithTheHealthOfTheOther()
    {
        Hit(white, 60);
        int lent = white.health!.curHealth;
        Hit(black, 9999);
        Assert.Equal([white], twins.getWeaknessPoint());
        Seconds(2.9f);
        Assert.False(black.isAlive);
        Hit(white, 30); // too late to change the health that the twin returns with
        Seconds(1.2f);
        Assert.Equal((lent, 2), (black.health!.curHealth, twins.getWeaknessPoint().Count));
    }

    [Fact]
    public void GeminiTwinsDieOnlyTogether()
    {
        Hit(black, 9999);
        Seconds(2);
        Hit(white, 9999);
        Seconds(.1f);
        Assert.Empty(GamePlay.instance!.enemyManager.getEnemySet());
    }

    [Fact]
    public void TwinStoppedByAShieldReturnsToItsPlace()
    {
        float home = black.Object.Position2D.X;
        black.DoInterrupt(isInAttack: true);
        Seconds(3);
        Assert.InRange(black.Object.Position2D.X, home - 6, home + 6);
    }

    [Fact]
    public void GeminiTwinsStayWhereTheySpawnAgain()
    {
        Hit(black, 9999);
        Hit(white, 9999);
        Seconds(1);
        Assert.Same(twins, GamePlay.instance!.enemyManager.generateEnemy(EnemyType.Gemini, new(60, 0)));
        Beat(.2f);
        Beat(6);
        Assert.InRange(black.Object.Position2D.X, 60 - 11 - 6, 60 - 11 + 6);
    }
}
