namespace Vorlane;

/// <summary>Creates the terrain blocks by which actors can walk on a Ground, and swords can hit it.</summary>
static class GroundBlocks
{
    // Surfaces end this far before a common corner. Path-finding doesn't connect surfaces that share a point, but it does across a
    // small gap.
    const float Gap = .025f;

    // Bodies of blocks are at most this deep, because no projectile gets deeper into the ground.
    const float DeepestBody = 12;

    /// <summary>
    /// Creates a terrain block for each straight part of the ground. If the ground's object already has a terrain block, fits
    /// that one to the ground instead.
    /// </summary>
    public static void Make(Ground ground)
    {
        if (ground.Get<TerrainBlock>() is { } own) Shape(own, ground.line[0], ground.line[^1], ground.depth);
        else
            for (int i = 1; i < ground.line.Length; i++) Make(ground, i);
    }

    static void Make(Ground ground, int part)
    {
        var home = new SceneObject($"{ground.Object.Name} {part}");
        var block = home.Add(new TerrainBlock { canWalk = ground.walk, canGenerateSword = ground.swords, MatType = ground.look.material });
        Shape(block, ground.line[part - 1], ground.line[part], ground.walk || ground.swords ? ground.depth : 0);
        ground.Object.Add(home);
    }

    /// <summary>
    /// Sets the surface of a block, from left to right, relative to its object. If depth is above 0, also adds a solid body that
    /// reaches so far down, but at most 12 units.
    /// </summary>
    public static void Shape(TerrainBlock block, Vector2 left, Vector2 right, float depth)
    {
        var home = block.Object;
        home.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.VTB);
        var inwards = Vector2.Normalize(right - left) * Gap;
        (home.Get<EdgeCollider>() ?? home.Add(new EdgeCollider { IsTrigger = true })).SetPoints(left + inwards, right - inwards);
        if (depth > 0) GiveBody(block, left, right, new(0, Math.Min(depth, DeepestBody)));
    }

    static void GiveBody(TerrainBlock block, Vector2 left, Vector2 right, Vector2 depth)
    {
        var home = new SceneObject("Body");
        home.Add(new PolygonCollider { IsTrigger = true, Points = [left, left - depth, right - depth, right] });
        block.body = home.Add(new CollideAbility { type = ColliderType.terrain });
        block.Object.Add(home);
    }
}
