namespace Vorlane.Tests;

public sealed class PhysicsQueryTests
{
    static readonly Vector2 right = Vector2.UnitX, down = -Vector2.UnitY;

    static T At<T>(TestGame game, float x, T collider, string layer = "Default") where T : Collider
    {
        var created = game.Add(collider);
        (created.Position2D, created.Layer) = (new(x, 0), game.App.Layers.GetOrAdd(layer));
        return collider;
    }

    [Fact]
    public void RaycastSeesChangesMadeInTheSameFrame()
    {
        using var game = new TestGame();
        var island = game.Add();
        island.Position2D = new(50, 0);
        var bridge = new SceneObject("Bridge", island) { LocalScale = new(4, 1) };
        var edge = bridge.Add(new EdgeCollider());
        bool Below(float x) => game.App.Physics.RayCast(new(x, 3), down, 5, ColliderFilter.All) is not null;

        Assert.False(Below(1.9f));
        island.Position2D = default;
        Assert.True(Below(1.9f) && Below(2) && !Below(2.1f));
        edge.Enabled = false;
        Assert.False(Below(0));
        edge.Enabled = true;
        island.Active = false;
        Assert.False(Below(0));
        island.Active = true;
        edge.SetPoints(new(0, 0), new(1, 0));
        Assert.True(Below(3.9f) && !Below(-1));
        island.Destroy();
        Assert.False(Below(3.9f));
        At(game, 0, new BoxCollider());
        Assert.True(Below(0));
    }

    [Fact]
    public void RaycastReturnsNearestHitsFirstAndSkipsItsCaster()
    {
        using var game = new TestGame();
        var physics = game.App.Physics;
        uint mask = game.App.Layers.Mask("Common", "Sword");
        var caster = At(game, 0, new CircleCollider(), "Sword").Object;
        new SceneObject("Head", caster) { Layer = game.App.Layers.GetOrAdd("Sword") }.Add(new CircleCollider());
        var far = At(game, 10, new CapsuleCollider { Size = new(1, 3) }, "Common");
        var around = At(game, 0, new CircleCollider { Radius = 2, IsTrigger = true }, "Common");
        var near = At(game, 5, new BoxCollider(), "Common");
        At(game, 4, new CircleCollider(), "Elsewhere");

        var filter = new ColliderFilter(mask) { Except = caster };
        var hits = new RayHit[2];
        Assert.Equal(2, physics.RayCast(default, right, 20, filter, hits));
        Assert.Equal((around, 0, near), (hits[0].Collider, hits[0].Distance, hits[1].Collider));

        Assert.Equal(2, physics.RayCast(default, right, 20, filter with { SolidOnly = true }, hits));
        Assert.Equal((near, far), (hits[0].Collider, hits[1].Collider));
        Assert.Equal((4.5f, 9.5f), (hits[0].Distance, hits[1].Distance));

        // A ray without a direction still hits what surrounds its start.
        Assert.Equal(around, physics.RayCast(default, default, 1, filter)!.Value.Collider);
        Assert.Null(physics.LineCast(new(2.5f, 0), new(4.4f, 0), filter));
    }

    [Fact]
    public void OverlapFindsCollidersAtAPointAndInsideACollider()
    {
        using var game = new TestGame();
        var physics = game.App.Physics;
        Collider near = At(game, 5, new BoxCollider()), ball = At(game, 4.2f, new CircleCollider()), far = At(game, 10, new CapsuleCollider());
        var found = new Collider[5];
        Assert.Equal(1, physics.Overlap(near, ColliderFilter.All, found));
        Assert.Equal(ball, found[0]);
        Assert.Equal(1, physics.OverlapPoint(new(10, .9f), ColliderFilter.All, found));
        Assert.Equal(far, found[0]);
        near.Enabled = false;
        Assert.Equal(1, physics.Overlap(near, ColliderFilter.All, found)); // a disabled collider can still be used for a query
    }
}
