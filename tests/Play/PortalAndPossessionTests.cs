namespace Vorlane.Tests;

/// <summary>Tests portals, and villagers whom ink has possessed.</summary>
public sealed class PortalAndPossessionTests
{
    const string Ground = """ "/Terrain": { "/Road": { "Ground": [0,0, 80,0] } }, """;

    static EnemyManager Enemies => GamePlay.instance!.enemyManager;

    static void Kill(BaseActor enemy) => ((BaseEnemy)enemy).filterDamage(new(Team.playerSide, 9999));

    [Fact]
    public void PortalSpawnsNoMoreEnemiesThanItHasPlaces()
    {
        using var level = TestLevel.FromJson(Ground
            + """ "/Enemies": { "/Gate": { "is": "enemies/portal", "at": 40, "EnemyPortal": ["Dummy"], "/Places": [{ "at": [6, 0] }] } } """);
        var gate = (EnemyPortal)Enemies.getEnemySet()[0];
        void Beats(int count)
        {
            for (int i = 0; i < count; i++)
            {
                Enemies.onTurn();
                level.Game.Frames(200);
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
    public void PossessedVillagerIsFreedInTimeOrReplacedByItsDemon(bool isFreed)
    {
        using var level = TestLevel.FromJson(Ground + """
            "/Enemies": { "/Man": { "is": "enemies/villager", "at": 40, "DemonizeEnemy": { "spawnEnemy": "Beast" } },
                "/Beast": { "is": "enemies/dog", "at": 40, "off": true } }
            """);
        var man = Enemies.getEnemySet()[0];
        new EventHelper().fireEvent(CommonEvent.ID.OnStartDemonize);
        level.Game.Frames(120);
        if (isFreed) Kill(man);
        level.Game.Frames(600);
        Assert.False(man.hasInit);
        Assert.Equal(isFreed ? [] : [typeof(MeleeDog)], Enemies.getEnemySet().Select(enemy => enemy.GetType()));
    }

    [Fact]
    public void FlyerLeavingAPossessedVillagerRisesFirst()
    {
        using var level = TestLevel.FromJson(Ground + """
            "/Above": { "at": [40, 7] }, "/Enemies": {
                "/Man": { "is": "enemies/villager", "at": 40,
                    "DemonizeEnemy": { "spawnEnemy": "Wings", "FlyerStartPos": "Above", "DemonizeDuration": 0 } },
                "/Wings": { "is": "enemies/flyer-dark", "at": 60, "off": true } }
            """);
        new EventHelper().fireEvent(CommonEvent.ID.OnStartDemonize);
        for (int i = 0; i < 300 && Enemies.getEnemySet()[0] is not RangedFlyer; i++) level.Game.Frames(1);
        level.Game.Frames(40);
        Assert.Equal(new(40, 7), Enemies.getEnemySet()[0].Object.Position2D);
    }

    [Fact]
    public void LanternGhostLeftAloneExplodes()
    {
        using var level = TestLevel.FromJson(Ground + """
            "/Enemies": { "/Lantern": { "is": "enemies/lantern-ghost", "copies": [40, 44] }, "/Dog": { "is": "enemies/dog", "at": 50 } }
            """);
        Kill(Enemies.getEnemySet()[0]);
        level.Game.Frames(60);
        Assert.Equal(2, Enemies.getActorNum());
        Kill(Enemies.getEnemySet()[1]);
        level.Game.Frames(60);
        Assert.Equal(0, Enemies.getActorNum());
    }
}
