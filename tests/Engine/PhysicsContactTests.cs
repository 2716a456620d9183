namespace Vorlane.Tests;

public sealed class PhysicsContactTests
{
    /// <summary>Counts contact events. The action <see cref="Hit"/> may respond to them like a component of the game.</summary>
    sealed class ContactRecorder : Component, IContactListener
    {
        public Action<Collider>? Hit;
        public int Enters, Stays, Exits;

        public (int Enters, int Stays, int Exits) Heard => (Enters, Stays, Exits);

        public void ContactEnter(Collider own, Collider other)
        {
            Enters++;
            Hit?.Invoke(other);
        }

        public void ContactStay(Collider own, Collider other) => Stays++;
        public void ContactExit(Collider own, Collider other) => Exits++;
    }

    static ContactRecorder Ball(TestGame game, float x = 0, bool isTrigger = false, Collider? shape = null)
    {
        var ears = new ContactRecorder();
        shape ??= new CircleCollider();
        shape.IsTrigger = isTrigger;
        game.Add(shape, ears).Position2D = new(x, 0);
        return ears;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void CollidersMovedByCodeReportEnterStayAndExitToBothSides(bool isTrigger)
    {
        using var game = new TestGame();
        ContactRecorder hero = Ball(game), blade = Ball(game, 5, isTrigger);
        game.Frames(3);
        Assert.Equal((0, 0, 0), hero.Heard);
        blade.Object.Position2D = new(.5f, 0);
        game.Frames(4);
        blade.Object.Position2D = new(5, 0);
        game.Frames(2);
        Assert.Equal((1, 3, 1), hero.Heard);
        Assert.Equal((1, 3, 1), blade.Heard);
    }

    [Fact]
    public void ColliderEnabledInsideAnotherReportsEnterAtTheNextStep()
    {
        using var game = new TestGame();
        ContactRecorder hero = Ball(game), claw = Ball(game, isTrigger: true);
        var collider = claw.Get<Collider>()!;
        collider.Enabled = false;
        game.Frames(2);
        Assert.Equal((0, 0, 0), hero.Heard);
        collider.Enabled = true;
        game.Frames(1);
        Assert.Equal((1, 0, 0), hero.Heard);

        collider.Enabled = false; // off and on again between two steps makes a new contact
        collider.Enabled = true;
        game.Frames(1);
        Assert.Equal((2, 0, 1), hero.Heard);
        Assert.Equal((2, 0, 0), claw.Heard); // the collider that was enabled again gets no exit of its old contact
    }

    public static TheoryData<string, Action<Collider>> WaysToGo => new()
    {
        { "collider", ground => ground.Enabled = false },
        { "object", ground => ground.Object.Active = false },
        { "parent", ground => ground.Object.Parent!.Active = false },
        { "destroyed", ground => ground.Object.Destroy() },
        { "component destroyed", ground => ground.Destroy() },
    };

    [Theory, MemberData(nameof(WaysToGo))]
    public void RemovedColliderSendsExitToTheOtherSide(string way, Action<Collider> go)
    {
        using var game = new TestGame();
        ContactRecorder sword = Ball(game), ground = Ball(game, isTrigger: true);
        ground.Object.SetParent(game.Add());
        game.Frames(1);
        go(ground.Get<Collider>()!);
        game.Frames(3);
        Assert.True(sword.Heard == (1, 0, 1), way);
        Assert.True(ground.Heard == (1, 0, 0), way);
    }

    [Fact]
    public void SwordDisabledByItsFirstHitHitsNothingElse()
    {
        using var game = new TestGame();
        var sword = Ball(game, isTrigger: true, shape: new BoxCollider { Size = new(10, .2f) });
        sword.Hit = _ => sword.Get<Collider>()!.Enabled = false;
        var enemies = new[] { Ball(game, 2), Ball(game, -2), Ball(game, 0) };
        game.Frames(3);
        Assert.Equal((1, 0, 0), sword.Heard);
        Assert.Equal([(1, 0, 1), (0, 0, 0), (0, 0, 0)], enemies.Select(enemy => enemy.Heard));
    }

    [Fact]
    public void ContactInterruptedByADisabledColliderStillReportsExit()
    {
        using var game = new TestGame();
        ContactRecorder sword = Ball(game, isTrigger: true), shield = Ball(game, 9), ground = Ball(game);
        game.Frames(1);
        shield.Object.Position2D = default;
        shield.Hit = _ => sword.Get<Collider>()!.Enabled = false;
        game.Frames(3);
        Assert.Equal((2, 2, 1), ground.Heard); // the shield enters and stays, the sword exits
    }

    [Fact]
    public void ContactListenerMayMoveCreateAndDestroyObjects()
    {
        using var game = new TestGame();
        ContactRecorder bomb = Ball(game, isTrigger: true), target = Ball(game);
        List<ContactRecorder> sparks = [];
        bomb.Hit = other =>
        {
            for (int i = 0; i < 50; i++) sparks.Add(Ball(game, 3, isTrigger: true));
            other.Object.Position2D = new(3, 0);
            bomb.Object.Destroy();
        };
        game.Frames(2);
        Assert.All(sparks, spark => Assert.Equal(50, spark.Enters)); // the other sparks and the target
        Assert.Equal((51, 0, 1), target.Heard);
    }

    [Fact]
    public void ExceptionInAContactListenerDoesNotStopOthers()
    {
        using var game = new TestGame();
        ContactRecorder faulty = Ball(game), other = Ball(game);
        faulty.Hit = _ => throw new InvalidOperationException("on purpose");
        game.Frames(2);
        Assert.Equal(1, game.TakeErrors());
        Assert.Equal((1, 1, 0), other.Heard);
        Assert.Equal((1, 1, 0), faulty.Heard);
    }

    [Fact]
    public void LayerTableDecidesWhichLayersCollide()
    {
        using var game = new TestGame(("tables/LayerTable",
            """{ "LayerTable": { "Meets": { "Default": ["Default"], "Sword": ["Enemy"], "Enemy": [], "Clash": ["Clash"] } } }"""));
        string[] layers = ["Default", "Default", "Sword", "Sword", "Enemy", "Clash", "Clash", "Unlisted"];
        var balls = layers.Select(layer =>
        {
            var ball = Ball(game);
            ball.Object.Layer = game.App.Layers.GetOrAdd(layer);
            return ball;
        }).ToArray();
        game.Frames(1);
        Assert.Equal([2, 2, 2, 2, 3, 2, 2, 7], balls.Select(ball => ball.Enters));
    }

    [Fact]
    public void GrowingColliderReportsEnterWhenItReachesAnother()
    {
        using var game = new TestGame();
        var level = new CircleCollider { Radius = 0 };
        Ball(game, 0, true, level);
        var sword = Ball(game, 3, shape: new BoxCollider { Size = new(1, .2f) });
        while (sword.Enters == 0 && level.Radius < 4)
        {
            level.Radius += .25f;
            game.Frames(1);
        }
        Assert.Equal(2.5f, level.Radius);
    }

    /// <summary>Shapes with a point inside and one just outside, to be tested on an object that is scaled, rotated and mirrored.</summary>
    public static TheoryData<string, Collider, Vector2, Vector2> Shapes => new()
    {
        { "circle", new CircleCollider { Radius = 1, Offset = new(2, 0) }, new(2.9f, 0), new(2.8f, .8f) },
        { "capsule", new CapsuleCollider { Size = new(1, 4) }, new(0, 1.9f), new(.4f, 1.9f) },
        { "box", new BoxCollider { Size = new(4, 1), Offset = new(1, 1) }, new(2.9f, 1.4f), new(-1.1f, 1) },
        { "edge", Edge(new(0, 0), new(2, 0), new(4, 2)), new(3, 1), new(3, 1.2f) },
        { "bay", new PolygonCollider { Points = [new(0, 0), new(6, 0), new(6, 4), new(4, 4), new(4, 1), new(2, 1), new(2, 4), new(0, 4)] }, new(5, 3),
            new(3, 3) },
    };

    static EdgeCollider Edge(params ReadOnlySpan<Vector2> points)
    {
        var edge = new EdgeCollider();
        edge.SetPoints(points);
        return edge;
    }

    [Theory, MemberData(nameof(Shapes))]
    public void ColliderFollowsTheTransformOfItsObject(string name, Collider shape, Vector2 inside, Vector2 outside)
    {
        using var game = new TestGame();
        var created = game.Add(shape);
        var found = new Collider[1];
        foreach (var scale in new Vector2[] { new(1, 1), new(-1, 1), new(2, 2), new(-3, 3) })
        {
            (created.Position2D, created.Rotation, created.LocalScale) = (new(10, -5), 30, scale);
            bool Holds(Vector2 point) => game.App.Physics.OverlapCircle(created.ToWorld(point), .01f, ColliderFilter.All, found) == 1;
            Assert.True(Holds(inside), $"{name} {scale}");
            Assert.False(Holds(outside), $"{name} {scale}");
        }
        shape.Enabled = false;
        created.Position2D += new Vector2(100, 0);
        Assert.True(shape.Bounds.Inflate(.02f).Contains(created.ToWorld(inside))); // the bounds also follow while the collider is disabled
    }
}
