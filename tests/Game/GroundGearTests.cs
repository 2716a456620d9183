namespace Vorlane.Tests;

/// Mechanisms that carry her, or no longer do.
public sealed class GroundGearTests
{
    static void Send(float x) => new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(x, 0)));

    /// Whoever runs over crumbling ground gets across; what was stepped on falls once, and with the last piece the way is gone.
    [Theory]
    [InlineData(70, true)]
    [InlineData(30, false)] // whoever stays on it falls
    public void CrumblingGroundCarriesForAMoment(float goal, bool lives)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [41,0, 80,0] } ],
            "/Gears": { "/Loose": { "is": "gears/crumbling", "at": [20.5, 0], "InstableGroundRoot": { "length": 20 } } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        var rocks = Field.Gear<InstableGroundRoot>().Object.GetAllInChildren<InstableGround>().ConvertAll(static piece => piece.Object.Child("Rock")!);
        field.Hero.Object.Position2D = new(10, 0);
        field.Hero.setCanBeHurt(true);
        bool hasFallen = false;
        new EventHelper().addListener(CommonEvent.ID.onHeroDieReq, told => (hasFallen = told.eventData is HeroDeathType.Fall) && false);
        Send(goal);
        List<float> lowest = [.. rocks.Select(static rock => rock.Position2D.Y)];
        for (int frame = 0; frame < 400 && !hasFallen; frame++)
        {
            field.Game.Frames(1);
            for (int i = 0; i < rocks.Count; i++)
            {
                Assert.True(rocks[i].Position2D.Y <= lowest[i] + .08f, "a fallen rock has come back"); // it shakes a little before
                lowest[i] = Math.Min(lowest[i], rocks[i].Position2D.Y);
            }
        }
        Assert.Equal(lives, !hasFallen);
        if (lives) Assert.Equal((9, blocks - 1), (lowest.Count(static y => y == -20), terrain.getAllTerrainBlocks().Count));
    }

    /// They are in the picture while she comes nearer.
    [Fact]
    public void MechanismsStandInTheirPlaceBeforeTheirLevelBegins()
    {
        using var game = TestGame.WithRealContent(("templates/ahead", """
            {
              "/Loose": { "is": "gears/crumbling", "at": [20, 0] },
              "/Boat": { "is": "gears/platform", "/PathNodesRoot": [ { "at": [60, 1] }, { "at": [80, 0] } ] }
            }
            """));
        var ahead = game.App.Content.Spawn("ahead")!;
        Assert.NotEmpty(ahead.Child("Loose")!.GetAllInChildren<InstableGround>());
        Assert.Equal(new(60, 1), ahead.Child("Boat")!.GetInChildren<GroundGear>()!.Object.Position2D);
    }

    /// Switches that close again have to be hit soon after each other.
    [Theory]
    [InlineData(100, true)]
    [InlineData(200, false)]
    public void ABridgeRisesWhenAllItsSwitchesAreOpenAtOnce(int framesBetween, bool rises)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [45,0, 80,0] } ],
            "/Gears": { "/Bridge": {
              "is": "gears/bridge", "at": [20, 0], "/EndPos": { "at": [25, 0] },
              "BridgeRoot": { "bridgeTriggers": ["Switch", "Second"], "initActivate": true, "triggerOpenVfxTemplate": "gears/way-light",
                  "triggerVfxPos": "Light" }, "/Light": {},
              "/Switch": { "TriggerGear": { "recoverSecond": 3 } },
              "/Second": { "is": "gears/switch", "at": [-6, 0], "TriggerGear": { "recoverSecond": 3 } }
            } }
            """);
        var bridge = Field.Gear<BridgeRoot>();
        bridge.Object.Child("Switch")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Single(bridge.getWeaknessPoint()!);
        var light = Assert.Single(bridge.Object.Child("Light")!.Children);
        Assert.True(light.Active); // the other one still waits
        Assert.True(IsRinging());
        field.Game.Frames(framesBetween);
        Assert.Equal(rises, IsRinging());
        bridge.Object.Child("Second")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Equal((rises, !rises), (bridge.isCompleted, light.Active));
        if (!rises) return;
        Assert.False(IsRinging());
        field.Hero.Object.Position2D = new(10, 0);
        Send(60); // she may set off at once
        field.Game.Frames(300);
        Assert.Equal(60, field.Hero.Object.Position2D.X, .01f);
        var pieces = bridge.Object.GetAllInChildren<BridgeElementAni>();
        Assert.Equal(11, pieces.Count); // 25 units of 2.4 each
        Assert.All(pieces, static piece => Assert.Equal(0, piece.Object.Child("Board")!.Position2D.Y, .01f));

        bool IsRinging() => bridge.Object.Child("Switch")!.Child("Ringing")!.Active;
    }

    /// Nobody finds a way over the gap before its stone has risen.
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 50)]
    public void AGuideShowsAWay(bool isOpen, float end)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [42,0, 80,0] } ],
            "/Gears": { "/Guide": { "is": "gears/guide", "/Switch": { "at": [16, 0] }, "/TerrainBlock": { "at": [31, 0] } } }
            """);
        field.Hero.Object.Position2D = new(10, 0);
        Field.Gear<MovementGuide>().activateGear();
        if (isOpen) Field.Gear<MovementGuide>().Object.GetInChildren<TriggerGear>()!.onGearTrigger();
        Send(50);
        field.Game.Frames(300);
        Assert.Equal(end, field.Hero.Object.Position2D.X, .01f);
        Assert.Equal(isOpen, field.Game.TakeFaults() == 0);
    }

    /// Neither the player's swords harm the posts nor those that nobody has; with the last of them the floor goes, and whoever stands on it.
    [Fact]
    public void AFloorFallsWithItsPosts()
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 60,0] } ],
            "/Gears": { "/Stilts": { "is": "gears/stilts", "at": [30, 5] } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        field.Hero.Object.Position2D = new(30, 5);
        field.Hero.setCanBeHurt(true);
        var guest = GamePlay.instance.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(31, 5))!;
        foreach (var holder in (Sword.Holder[])[Sword.Holder.None, Sword.Holder.Hero, Sword.Holder.Monster])
            for (int post = -2; post <= 2; post += 4)
            {
                Assert.Equal(blocks, terrain.getAllTerrainBlocks().Count);
                var sword = GamePlay.instance.swordManager.generateSword(SwordType.lightSword, new(30 + post, 2), 0, Team.neutral)!;
                if (holder != Sword.Holder.None) sword.catchDirectly(ControlPower.high, holder);
                sword.setDamage(200, false);
                field.Game.Frames(10);
            }
        Assert.Equal(blocks - 1, terrain.getAllTerrainBlocks().Count);
        var touch = field.Hero.Object.GetInChildren<CollideAbility>()!;
        Assert.False(touch.canReceiveCollision); // she comes down between those who struck it
        field.Game.Frames(90);
        Assert.True(touch.canReceiveCollision);
        Assert.Equal((0, 0), (MathF.Round(field.Hero.Object.Position2D.Y, 1), MathF.Round(guest.Object.Position2D.Y, 1)));
        Assert.Null(field.Game.App.Scenes.Find<UnderAttackBody>());
    }

    /// From A only B can be reached: hits on B and C carry her over both, one on C alone does nothing.
    [Theory]
    [InlineData("C", "A")]
    [InlineData("B C", "C")]
    public void SheLeapsToTheStonesWhoseSwitchesAreHit(string hits, string end)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] } ],
            "/Gears": { "/Stones": {
              "is": "gears/stepping-stones",
              "/A": { "is": "gears/stepping-stone", "at": [24, 0], "MovementGroundBody": { "canMoveToGroundArray": ["B"], "isGroundLock": false } },
              "/B": { "is": "gears/stepping-stone", "at": [36, 4], "MovementGroundBody": ["A", "C"] },
              "/C": { "is": "gears/stepping-stone", "at": [48, 0], "MovementGroundBody": ["B"] }
            } }
            """);
        var stones = Field.Gear<MovementGroundRoot>();
        field.Hero.Object.Position2D = new(10, 0);
        Send(24);
        field.Game.Frames(120);
        stones.activateGear();
        Assert.Equal(2, stones.getWeaknessPoint()!.Count);
        foreach (string name in hits.Split(' ')) stones.Object.Child(name)!.GetInChildren<TriggerGear>()!.onGearTrigger();
        field.Game.Frames(240);
        Assert.Equal(end, stones.getCurrentGround()!.Object.Name);
        Assert.Equal(stones.getCurrentGround()!.getGroundStandPos().X, field.Hero.Object.Position2D.X, .01f);
    }
}
