namespace Vorlane;

/// Makes a painted line walkable: a terrain block for each of its straight parts. Where its object has a block already, that is the one.
static class GroundBlocks
{
    /// Left between two surfaces that would share a point: those are not joined by the ways over the ground, but a small gap is walked over.
    const float Gap = .025f;

    /// How deep the body of a block reaches: nothing that flies gets deeper.
    const float DeepestBody = 12;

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
