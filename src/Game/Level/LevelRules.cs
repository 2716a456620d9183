using System.Globalization;

namespace Vorlane;

/// <summary>
/// Checks scenes for mistakes in their levels: whether the hero finds a way through all of them, and whether the scene's record
/// and the map fit the scene.
/// </summary>
public sealed class LevelRules : ISceneRule
{
    /// <summary>
    /// Adds a problem for each level that the hero can't cross or leave, and for a record or a map that doesn't fit the scene.
    /// Scenes without levels have none.
    /// </summary>
    public void Check(ContentFile file, SceneObject scene, Problems problems)
    {
        var levels = scene.GetAllInChildren<LevelData>(withInactive: true);
        if (levels.Count == 0) return;
        var app = App.Current;
        string name = file.Key["scenes/".Length..];
        var record = app.Content.Tables<LevelSceneConfig>().FirstOrDefault(record => record.LevelSceneName == name);
        if (record is not null && record.LevelConfigs.Length != levels.Count)
            problems.Add(file.Name, 1,
                $"the scene has {levels.Count} levels, but its record in tables/LevelSceneConfig has {record.LevelConfigs.Length}");
        if (record is not null && !app.Content.Has("templates/map/" + name))
            problems.Add(file.Name, 1, $"the scene isn't on the map: there is no prefab 'map/{name}'");

        if (!HasEnd(levels, name)) problems.Add(file.Name, 1, "the scene can't be completed: its crossroads lead around in circles");

        Vector2? hero = null;
        for (int i = 0; i < levels.Count; i++)
            foreach (string error in CheckLevel(levels, i, ref hero)) problems.Add(file.Name, 1, $"{levels[i].Object.Name}: {error}");
    }

    // Follows all ways from level to level, from the first one on. Returns whether one of them leads out of the scene.
    static bool HasEnd(List<LevelData> levels, string scene)
    {
        List<int> reached = [0];
        for (int i = 0; i < reached.Count; i++)
        {
            var level = levels[reached[i]];
            bool forks = level.taskData.Object.GetAllInChildren<BaseTask>(withInactive: true) is [.., var last] && last.isMazeTask();
            int[] next = forks
                ? [.. level.gearData.Object.GetAllInChildren<MazeStone>(withInactive: true).SelectMany(stone => stone.LevelsBehind(scene))]
                : [reached[i] + 1];
            if (next.Length == 0 || next.Any(to => to < 0 || to >= levels.Count)) return true;
            reached.AddRange(next.Except(reached));
        }
        return false;
    }

    // Builds the ground of this level and the previous one, which is still there when the hero enters. The next level's ground isn't.
    static List<string> CheckLevel(List<LevelData> levels, int index, ref Vector2? hero)
    {
        List<string> errors = [];
        var ground = new SceneObject("Ground");
        App.Current.Scenes.Active.Add(ground);
        foreach (var level in levels.Skip(index - 1).Take(index > 0 ? 2 : 1)) BuildGround(level, ground);

        errors.AddRange(FaultsOfStairs(levels.Skip(index - 1).Take(index > 0 ? 2 : 1)));
        var graph = new TerrainsGraph();
        graph.createGraphWithTerrains(ground.GetAllInChildren<TerrainBlock>());
        if (graph.pointNum > TerrainsGraph.pointMaxNum - 2)
            errors.Add($"the path graph of this level and the previous one has {graph.pointNum} points; "
                + $"at most {TerrainsGraph.pointMaxNum - 2} are allowed");
        bool mayBeBridged = false; // a mechanism may have added ground
        foreach (var task in levels[index].taskData.Object.GetAllInChildren<BaseTask>(withInactive: true))
        {
            mayBeBridged |= task is GearTask;
            if (task is not WalkingTask walk)
            {
                if (task.isMazeTask()) hero = null; // the scene is loaded again, and she appears in the next level
                continue;
            }
            if (task is FirstEnterHeroPosTask entry) hero = entry.getHeroEnterPos();
            var next = walk.Destination.Position2D;
            mayBeBridged |= IsOnMechanism(levels[index], next);
            if (!mayBeBridged && !IsReached(graph, hero ?? next, next))
                errors.Add(string.Create(CultureInfo.InvariantCulture, $"the hero finds no path from {hero ?? next:0.#} to {next:0.#}"));
            (hero, mayBeBridged) = (next, task is RestTask);
        }
        ground.Destroy();
        return errors;
    }

    // Stairs with more corners than the shader can take would continue as a bare slope. They may run from one level into the next.
    static IEnumerable<string> FaultsOfStairs(IEnumerable<LevelData> levels) =>
        from piece in Landscape.Joined([.. levels
            .SelectMany(static level => level.terrainBlockData.Object.GetAllInChildren<Ground>(withInactive: true))
            .Select(static ground => new GroundPiece(ground.Line.Moved(ground.Object.Position2D), ground.look, ground.depth))])
        where piece.Look.stairs > 0
        let corners = piece.Line.Points.Max(corner => piece.Line.SlopeNear(corner.X).Length)
        where corners > GroundPainter.MaxClimbCorners
        select $"a flight of stairs has {corners} corners; at most {GroundPainter.MaxClimbCorners} are allowed";

    static void BuildGround(LevelData level, SceneObject parent)
    {
        foreach (var piece in level.terrainBlockData.Object.GetAllInChildren<Ground>(withInactive: true))
            BuildGround(piece, piece.line, piece.walk, parent);
        foreach (var loose in level.gearData.Object.GetAllInChildren<InstableGroundRoot>(withInactive: true))
            BuildGround(loose, [default, new(loose.length, 0)], true, parent);
        foreach (var stone in level.gearData.Object.GetAllInChildren<MovementGroundBody>(withInactive: true))
            if (stone.Object.GetInChildren<GroundGear>(withInactive: true) is { } top)
                BuildGround(top, [new(-top.width / 2, 0), new(top.width / 2, 0)], true, parent);
    }

    static void BuildGround(Component piece, Vector2[] line, bool walk, SceneObject parent)
    {
        var copy = new SceneObject(piece.Object.Name, parent) { Position2D = piece.Object.Position2D };
        copy.Add(new Ground { line = line, depth = 0, walk = walk });
    }

    // A destination without ground may lie on a platform: these move to their first position only when the level wakes.
    static bool IsOnMechanism(LevelData level, Vector2 position) =>
        level.gearData.Object.GetInChildren<BaseGearRoot>(withInactive: true) is not null
        && TerrainBlockManager.blockBelow(position + Vector2.UnitY, Hero.judgeHigh + 1, out _) is null;

    static bool IsReached(TerrainsGraph graph, Vector2 from, Vector2 to) =>
        new GraphPathFind(graph).findShortestPath(from + Vector2.UnitY, to + Vector2.UnitY, Hero._stepDist, Hero.judgeHigh + 1) is not null;
}
