namespace Vorlane.Tests;

public sealed class OldKingTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/King": { "is": "bosses/king-old", "at": [40, 0] } }, "/Script": ["KillAllEnemyTask"]
        """);

    readonly HellSuppresserBoss king;

    public OldKingTests()
    {
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(30, 0);
        king = level.Game.App.Scenes.Find<HellSuppresserBoss>()!;
    }

    public void Dispose() => level.Dispose();

    IEnumerable<HellSuppresserPart> Standing => king.getWeaknessPoint().Cast<HellSuppresserPart>();
    string Arms => string.Join(' ', Standing.Select(static part => part.HSActionName).Order());
    string Busy => string.Join(' ', Standing.Where(static part => !part.IsInIdle).Select(static part => part.HSActionName).Order());

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        level.Game.Frames((int)(seconds * 60));
    }

    [Fact]
    public void OldKingFightsWithOneSideThenTheOtherThenBoth()
    {
        foreach (string arms in (string[])["Danmaku Drummer Laser", "Summon Stone BlackHole", "Danmaku Summon Drummer Laser Stone BlackHole"])
        {
            Assert.Equal(arms, Arms);
            foreach (var part in Standing.ToArray()) part.filterDamage(new(Team.playerSide, 1000));
        }
        level.Game.Frames(5 * 60 + 10);
        Assert.Empty(GamePlay.instance!.enemyManager.getEnemySet());
    }

    // The next orders wait until the last ones are carried out. Dead parts are left out.
    [Fact]
    public void OldKingOrdersRunInSequenceAndSkipDeadParts()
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
