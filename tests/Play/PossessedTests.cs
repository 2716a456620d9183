namespace Vorlane.Tests;

/// Gates, and those whom ink has got hold of.
public sealed class PossessedTests
{
    const string Ground = """ "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, """;

    static EnemyManager Enemies => GamePlay.instance!.enemyManager;

    static void Kill(BaseActor enemy) => ((BaseEnemy)enemy).filterDamage(new(Team.playerSide, 9999));

    [Fact]
    public void AGateLetsOutNoMoreThanItHasPlacesFor()
    {
        using var field = Field.Of(Ground
            + """ "/Enemies": { "/Gate": { "is": "enemies/portal", "at": 40, "EnemyPortal": ["Dummy"], "/Places": [{ "at": [6, 0] }] } } """);
        var gate = (EnemyPortal)Enemies.getEnemySet()[0];
        void Beats(int count)
        {
            for (int i = 0; i < count; i++)
            {
                Enemies.onTurn();
                field.Game.Frames(200);
            }
        }
        Assert.False(gate.canBeAimingAt);
        Beats(8);
        Assert.Equal(3, Enemies.getActorNum());
        Enemies.getEnemySet()[1].dispose();
        Assert.Equal(2, Enemies.getActorNum());
        Beats(2);
        Assert.Equal(3, Enemies.getActorNum());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void SomebodyPossessedIsFreedInTimeOrReplaced(bool isFreed)
    {
        using var field = Field.Of(Ground + """
            "/Enemies": { "/Man": { "is": "enemies/villager", "at": 40, "DemonizeEnemy": { "spawnEnemy": "Beast" } },
                "/Beast": { "is": "enemies/dog", "at": 40, "off": true } }
            """);
        var man = Enemies.getEnemySet()[0];
        new EventHelper().fireEvent(CommonEvent.ID.OnStartDemonize);
        field.Game.Frames(120);
        if (isFreed) Kill(man);
        field.Game.Frames(600);
        Assert.False(man.hasInit);
        Assert.Equal(isFreed ? [] : [typeof(MeleeDog)], Enemies.getEnemySet().Select(enemy => enemy.GetType()));
    }

    [Fact]
    public void WhoFliesOutOfSomebodyRisesFirst()
    {
        using var field = Field.Of(Ground + """
            "/Above": { "at": [40, 7] }, "/Enemies": {
                "/Man": { "is": "enemies/villager", "at": 40,
                    "DemonizeEnemy": { "spawnEnemy": "Wings", "FlyerStartPos": "Above", "DemonizeDuration": 0 } },
                "/Wings": { "is": "enemies/flyer-dark", "at": 60, "off": true } }
            """);
        new EventHelper().fireEvent(CommonEvent.ID.OnStartDemonize);
        for (int i = 0; i < 300 && Enemies.getEnemySet()[0] is not RangedFlyer; i++) field.Game.Frames(1);
        field.Game.Frames(40);
        Assert.Equal(new(40, 7), Enemies.getEnemySet()[0].Object.Position2D);
    }

    [Fact]
    public void LanternsLeftAloneBurst()
    {
        using var field = Field.Of(Ground + """
            "/Enemies": { "/Lantern": { "is": "enemies/lantern-ghost", "copies": [40, 44] }, "/Dog": { "is": "enemies/dog", "at": 50 } }
            """);
        Kill(Enemies.getEnemySet()[0]);
        field.Game.Frames(60);
        Assert.Equal(2, Enemies.getActorNum());
        Kill(Enemies.getEnemySet()[1]);
        field.Game.Frames(60);
        Assert.Equal(0, Enemies.getActorNum());
    }
}
