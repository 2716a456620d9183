namespace Vorlane.Tests;

/// <summary>Tests mechanisms with ground that carries the hero, or gives way.</summary>
public sealed class GroundGearTests
{
    static void Send(float x) => new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(x, 0)));

    // Whoever runs over loose ground gets across. Each piece that was stepped on falls once, and with the last one the path is gone.
    [Theory]
    [InlineData(70, true)]
    [InlineData(30, false)] // the hero stops on loose ground and falls
    public void CrumblingGroundFallsOnceAfterItWasSteppedOn(float goal, bool lives)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [41,0, 80,0] } ],
            "/Gears": { "/Loose": { "is": "gears/crumbling", "at": [20.5, 0], "InstableGroundRoot": { "length": 20 } } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        var rocks = TestLevel.FindGear<InstableGroundRoot>().Object.GetAllInChildren<InstableGround>()
            .ConvertAll(static piece => piece.Object.Child("Rock")!);
        level.Hero.Object.Position2D = new(10, 0);
        level.Hero.setCanBeHurt(true);
        bool hasFallen = false;
        new EventHelper().addListener(CommonEvent.ID.onHeroDieReq, message => (hasFallen = message.eventData is HeroDeathType.Fall) && false);
        Send(goal);
        List<float> lowest = [.. rocks.Select(static rock => rock.Position2D.Y)];
        for (int frame = 0; frame < 400 && !hasFallen; frame++)
        {
            level.Game.Frames(1);
            for (int i = 0; i < rocks.Count; i++)
            {
                Assert.True(rocks[i].Position2D.Y <= lowest[i] + .08f, "a fallen rock has come back"); // it shakes a little before
                lowest[i] = Math.Min(lowest[i], rocks[i].Position2D.Y);
            }
        }
        Assert.Equal(lives, !hasFallen);
        if (lives) Assert.Equal((9, blocks - 1), (lowest.Count(static y => y == -20), terrain.getAllTerrainBlocks().Count));
    }

    // Mechanisms of the next level are visible while the hero approaches it.
    [Fact]
    public void MechanismsAreInPlaceBeforeTheirLevelBegins()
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

    // Switches that close again must be hit soon after each other.
    [Theory]
    [InlineData(100, true)]
    [InlineData(200, false)]
    public void BridgeRisesWhenAllItsSwitchesAreOpenAtOnce(int framesBetween, bool rises)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [45,0, 80,0] } ],
            "/Gears": { "/Bridge": {
              "is": "gears/bridge", "at": [20, 0], "/EndPos": { "at": [25, 0] },
              "BridgeRoot": { "bridgeTriggers": ["Switch", "Second"], "initActivate": true, "triggerOpenVfxTemplate": "gears/way-light",
                  "triggerVfxPos": "Light" }, "/Light": {},
              "/Switch": { "TriggerGear": { "recoverSecond": 3 } },
              "/Second": { "is": "gears/switch", "at": [-6, 0], "TriggerGear": { "recoverSecond": 3 } }
            } }
            """);
        var bridge = TestLevel.FindGear<BridgeRoot>();
        bridge.Object.Child("Switch")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Single(bridge.getWeaknessPoint()!);
        var light = Assert.Single(bridge.Object.Child("Light")!.Children);
        Assert.True(light.Active); // the second switch is still closed
        Assert.True(IsRinging());
        level.Game.Frames(framesBetween);
        Assert.Equal(rises, IsRinging());
        bridge.Object.Child("Second")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Equal((rises, !rises), (bridge.isCompleted, light.Active));
        if (!rises) return;
        Assert.False(IsRinging());
        level.Hero.Object.Position2D = new(10, 0);
        Send(60); // the hero may run at once
        level.Game.Frames(300);
        Assert.Equal(60, level.Hero.Object.Position2D.X, .01f);
        var pieces = bridge.Object.GetAllInChildren<BridgeElementAni>();
        Assert.Equal(11, pieces.Count); // 25 units in pieces of 2.4
        Assert.All(pieces, static piece => Assert.Equal(0, piece.Object.Child("Board")!.Position2D.Y, .01f));

        bool IsRinging() => bridge.Object.Child("Switch")!.Child("Ringing")!.Active;
    }

    // No path leads over the gap before the stone has risen.
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 50)]
    public void GuideStoneOpensAPathOnlyAfterItsSwitchIsHit(bool isOpen, float end)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [42,0, 80,0] } ],
            "/Gears": { "/Guide": { "is": "gears/guide", "/Switch": { "at": [16, 0] }, "/TerrainBlock": { "at": [31, 0] } } }
            """);
        level.Hero.Object.Position2D = new(10, 0);
        TestLevel.FindGear<MovementGuide>().activateGear();
        if (isOpen) TestLevel.FindGear<MovementGuide>().Object.GetInChildren<TriggerGear>()!.onGearTrigger();
        Send(50);
        level.Game.Frames(300);
        Assert.Equal(end, level.Hero.Object.Position2D.X, .01f);
        Assert.Equal(isOpen, level.Game.TakeErrors() == 0);
    }

    // Neither the player's swords nor free ones damage the posts. With the last post the floor falls, and whoever stands on it.
    [Fact]
    public void StiltFloorFallsWhenEnemySwordsBreakItsPosts()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 60,0] } ],
            "/Gears": { "/Stilts": { "is": "gears/stilts", "at": [30, 5] } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        level.Hero.Object.Position2D = new(30, 5);
        level.Hero.setCanBeHurt(true);
        var guest = GamePlay.instance.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(31, 5))!;
        foreach (var holder in (Sword.Holder[])[Sword.Holder.None, Sword.Holder.Hero, Sword.Holder.Monster])
            for (int post = -2; post <= 2; post += 4)
            {
                Assert.Equal(blocks, terrain.getAllTerrainBlocks().Count);
                var sword = GamePlay.instance.swordManager.generateSword(SwordType.lightSword, new(30 + post, 2), 0, Team.neutral)!;
                if (holder != Sword.Holder.None) sword.catchDirectly(ControlPower.high, holder);
                sword.setDamage(200, false);
                level.Game.Frames(10);
            }
        Assert.Equal(blocks - 1, terrain.getAllTerrainBlocks().Count);
        var touch = level.Hero.Object.GetInChildren<CollideAbility>()!;
        Assert.False(touch.canReceiveCollision); // the hero can't be hit while she falls among her enemies
        level.Game.Frames(90);
        Assert.True(touch.canReceiveCollision);
        Assert.Equal((0, 0), (MathF.Round(level.Hero.Object.Position2D.Y, 1), MathF.Round(guest.Object.Position2D.Y, 1)));
        Assert.Null(level.Game.App.Scenes.Find<UnderAttackBody>());
    }

    // From A only B is within reach: hits on B and C carry the hero over both, a hit on C alone does nothing.
    [Theory]
    [InlineData("C", "A")]
    [InlineData("B C", "C")]
    public void HeroLeapsToSteppingStonesWhoseSwitchesAreHit(string hits, string end)
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [ { "Ground": [0,0, 20,0] } ],
            "/Gears": { "/Stones": {
              "is": "gears/stepping-stones",
              "/A": { "is": "gears/stepping-stone", "at": [24, 0], "MovementGroundBody": { "canMoveToGroundArray": ["B"], "isGroundLock": false } },
              "/B": { "is": "gears/stepping-stone", "at": [36, 4], "MovementGroundBody": ["A", "C"] },
              "/C": { "is": "gears/stepping-stone", "at": [48, 0], "MovementGroundBody": ["B"] }
            } }
            """);
        var stones = TestLevel.FindGear<MovementGroundRoot>();
        level.Hero.Object.Position2D = new(10, 0);
        Send(24);
        level.Game.Frames(120);
        stones.activateGear();
        Assert.Equal(2, stones.getWeaknessPoint()!.Count);
        foreach (string name in hits.Split(' ')) stones.Object.Child(name)!.GetInChildren<TriggerGear>()!.onGearTrigger();
        level.Game.Frames(240);
        Assert.Equal(end, stones.getCurrentGround()!.Object.Name);
        Assert.Equal(stones.getCurrentGround()!.getGroundStandPos().X, level.Hero.Object.Position2D.X, .01f);
    }
}
