namespace Vorlane.Tests;

public sealed class OldKingTests : IDisposable
{
    readonly Field field = Field.Of("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/King": { "is": "bosses/king-old", "at": [40, 0] } }, "/Script": ["KillAllEnemyTask"]
        """);

    readonly HellSuppresserBoss king;

    public OldKingTests()
    {
        GamePlay.instance!.metronome.pause();
        field.Hero.Object.Position2D = new(30, 0);
        king = field.Game.App.Scenes.Find<HellSuppresserBoss>()!;
    }

    public void Dispose() => field.Dispose();

    IEnumerable<HellSuppresserPart> Standing => king.getWeaknessPoint().Cast<HellSuppresserPart>();
    string Arms => string.Join(' ', Standing.Select(static part => part.HSActionName).Order());
    string Busy => string.Join(' ', Standing.Where(static part => !part.IsInIdle).Select(static part => part.HSActionName).Order());

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        field.Game.Frames((int)(seconds * 60));
    }

    [Fact]
    public void OneSideFightsAfterTheOtherAndThenBoth()
    {
        foreach (string arms in (string[])["Danmaku Drummer Laser", "Summon Stone BlackHole", "Danmaku Summon Drummer Laser Stone BlackHole"])
        {
            Assert.Equal(arms, Arms);
            foreach (var part in Standing.ToArray()) part.filterDamage(new(Team.playerSide, 1000));
        }
        field.Game.Frames(5 * 60 + 10);
        Assert.Empty(GamePlay.instance!.enemyManager.getEnemySet());
    }

    /// The next orders wait until the last ones are carried out; who has fallen is passed over.
    [Fact]
    public void OrdersGoOutInTheirSequence()
    {
        Beat(1.5f);
        Assert.Equal("Danmaku", Busy);
        Beat(2);
        Assert.Equal("", Busy);
        Beat(1.5f);
        Assert.Equal("Laser", Busy);
        Standing.First(static part => part.HSActionName == HSActionName.Laser).filterDamage(new(Team.playerSide, 1000));
        Beat(1.5f);
        Assert.Equal("Danmaku Drummer", Busy);
    }
}
