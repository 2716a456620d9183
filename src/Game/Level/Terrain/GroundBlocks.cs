namespace Vorlane;

/// Makes a painted line walkable: a terrain block for each of its straight parts.
static class GroundBlocks
{
    /// Blocks that share a point are not joined by the ways over the ground; those that lie so far apart are walked over.
    const float Gap = .025f;

    /// What lies deeper is reached by nothing that flies.
    const float DeepestBody = 12;

    public static void Make(Ground ground)
    {
        if (ground.Get<TerrainBlock>() is { } own) Shape(own, ground.line[0], ground.line[^1], ground.depth);
        else
            for (int i = 1; i < ground.line.Length; i++) Make(ground, i);
    }

    static void Make(Ground ground, int part)
    {
        Vector2 left = ground.line[part - 1], right = ground.line[part], inwards = Vector2.Normalize(right - left) * Gap;
        var home = new SceneObject($"{ground.Object.Name} {part}");
        var block = home.Add(new TerrainBlock { canWalk = ground.walk, canGenerateSword = ground.swords });
        Shape(block, left + inwards, right - inwards, ground.depth);
        ground.Object.Add(home);
    }

    static void Shape(TerrainBlock block, Vector2 left, Vector2 right, float depth)
    {
        var home = block.Object;
        home.Layer = App.Current.Layers.Of("VirtualTerrainBlock");
        var surface = home.Get<EdgeCollider>() ?? home.Add(new EdgeCollider { IsTrigger = true });
        surface.SetPoints(left, right);
        if (depth <= 0) return;
        var down = new Vector2(0, Math.Min(depth, DeepestBody));
        var body = new SceneObject("Body") { Layer = App.Current.Layers.Of("TerrainBlock") };
        body.Add(new PolygonCollider { IsTrigger = true, Points = [left, left - down, right - down, right] });
        home.Add(body);
    }
}
