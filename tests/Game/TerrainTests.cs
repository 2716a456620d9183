using System.Globalization;
using static Vorlane.TerrainsGraph;

namespace Vorlane.Tests;

public sealed class TerrainTests
{
    /// <summary>How far the hero can jump or fall, and how high above the ground a target may be that she is sent to.</summary>
    const float Jump = 17, Height = 10;

    // Ground as "x,y x,y | x,y x,y", and the path from one x to another: "w" is a walk and "j" a jump or drop, with its length.
    [Theory]
    [InlineData("0,0 40,0", 5, 35, "w30")]
    [InlineData("0,0 20,0 40,0", 5, 35, "w15 j0 w15")]                  // straight parts of one line need no jump
    [InlineData("0,0 20,0 | 23,0 40,0", 5, 35, "w15 j3 w12")]
    [InlineData("0,0 20,0 | 36.85,0 60,0", 5, 50, "w15 j16.9 w13.1")]
    [InlineData("0,0 20,0 | 37.1,0 60,0", 5, 50, "none")]
    [InlineData("0,0 20,0 | 20,-16.8 60,-16.8", 5, 50, "w15 j16.8 w30")] // straight down the wall
    [InlineData("0,17.4 20,17.4 | 0,0 60,0", 5, 50, "w15 j17.4 w30")]    // drops are measured from below the edge
    [InlineData("0,17.6 20,17.6 | 0,0 60,0", 5, 50, "none")]
    [InlineData("0,0 20,0 | 24,6 60,6 | 30,0 60,0", 5, 50, "w15 j7.2 w26")] // the target is the upper floor
    public void PathLeadsOverWalkableGroundAndPossibleJumps(string terrain, float from, float to, string expected)
    {
        using var game = new TestGame();
        foreach (string line in terrain.Split(" | ")) game.Add(new Ground { line = [.. line.Split(' ').Select(ReadPoint)] });
        List<TerrainBlock> blocks = [];
        game.App.Scenes.FindAll(blocks);
        var graph = new TerrainsGraph();
        graph.createGraphWithTerrains(blocks);
        var path = new GraphPathFind(graph).findShortestPath(Above(from), Above(to), Jump, Height);
        Assert.Equal(expected == "none" ? 1 : 0, game.TakeErrors());
        Assert.Equal(expected, path is null ? "none" : string.Join(' ', path.Select(Write)));
    }

    // A new sword only trembles in its place. That isn't the direction from which it came, and a stroke would push it on through the
    // boards.
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void NewSwordIsPulledUpwardsOutOfThinGround(float trembles)
    {
        using var level = TestLevel.FromJson(""" "/Terrain": { "/Boards": { "Ground": { "line": [0,0, 60,0], "depth": 1.5 } } } """);
        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.lightSword, new(10, -.2f), -90, Team.neutral)!;
        sword.fallFromSky(new(10, -.2f));
        sword.setSpeed(new(0, trembles));
        level.Game.Frames(60);
        while (!sword.tryToCatch(ControlPower.middle, .1f, out _, Sword.Holder.Hero, 1)) level.Game.Frames(1);
        for (int i = 0; i < 60; i++)
        {
            sword.drag(new(0, 3), new(0, 10));
            level.Game.Frames(1);
        }
        Assert.True(sword.Object.Position2D.Y > 2);
    }

    // A river shows its bank only where there is one: pieces of ground that join leave no gap, and boards above them are no bank.
    [Theory]
    [InlineData(-5, -5, 0)]
    [InlineData(3, 20, 50)]
    [InlineData(30, 30, 50)]
    [InlineData(60, 70, float.PositiveInfinity)]
    public void GapInTheGroundIsFoundBetweenItsBanks(float at, float from, float to)
    {
        using var game = new TestGame();
        foreach (var (left, right) in ((float, float)[])[(50, 70), (10, 20), (0, 10)]) game.Add(new Ground { line = [new(left, 0), new(right, 0)] });
        game.Add(new Ground { line = [new(25, 5), new(35, 5)], depth = 1 });
        Assert.Equal((from, to), Ground.GapAfter(at));
    }

    static Vector2 ReadPoint(string text) =>
        new(float.Parse(text.Split(',')[0], CultureInfo.InvariantCulture), float.Parse(text.Split(',')[1], CultureInfo.InvariantCulture));
    static Vector2 Above(float x) => new(x, Ground.HighestAt(x)!.Value + 1);

    static string Write(GraphPathFind.pathPoint part) =>
        (part.pathtype == pathType.space ? "j" : "w") + Math.Round(part.dist(), 1).ToString(CultureInfo.InvariantCulture);

    [Fact]
    public void CheckerReportsUnreachablePositionsAndTooLongStairs()
    {
        using var game = new TestGame(("scenes/Cliff", """
            { "/Cliff": {
                "LevelData": { "BGRootID": "Road" }, "/GearData": { "LevelGearData": {} }, "/EnemyData": { "LevelEnemyData": {} },
                "/TerrainBlockData": { "LevelTerrainBlockData": {},
                    "/Low": { "Ground": { "line": [0,0, 25,0, 27,1, 28,1, 30,2, 31,2], "look": { "stairs": 0.5 } } },
                    "/On": { "Ground": { "line": [31,2, 33,1, 34,1, 36,0, 40,0], "look": { "stairs": 0.5 } } },
                    "/High": { "Ground": [40,18, 80,18] } },
                "/TaskData": { "LevelTaskData": {}, "/First": { "HeroReachPosTask": {}, "at": 5 }, "/Second": { "HeroReachPosTask": {}, "at": 20 },
                    "/Third": { "HeroReachPosTask": {}, "at": 60 } }
            } }
            """));
        ContentChecker.CheckAll(game.App.Content);
        Assert.Equal(["scenes/Cliff.json(1): Cliff: a flight of stairs has 9 corners; at most 8 are allowed",
            "scenes/Cliff.json(1): Cliff: the hero finds no path from <20, 0> to <60, 18>"], game.App.Content.Problems.Lines);
        game.TakeErrors();
    }
}
