namespace Vorlane.Tests;

public sealed class PhysicsBodyTests
{
    static Body Ball(TestGame game, float x = 0, float y = 0, float gravity = 0)
    {
        var body = new Body { GravityScale = gravity };
        game.Add(body, new CircleCollider()).Position2D = new(x, y);
        return body;
    }

    /// <summary>
    /// Creates a sword of two hinged bodies: the blade with its trigger, and the solid head at its tip. Moving or destroying the blade's
    /// object affects the whole sword.
    /// </summary>
    static (Body Blade, Body Head) Sword(TestGame game, float y = 0, float gravity = 0)
    {
        var blade = new Body { GravityScale = gravity };
        var root = game.Add(blade, new CapsuleCollider { Size = new(.2f, 1.6f), IsTrigger = true });
        root.Position2D = new(0, y);
        var tip = new SceneObject("Head", root) { LocalPosition = new(0, -.8f, 0) };
        var head = tip.Add(new Body { GravityScale = gravity });
        tip.Add(new CircleCollider { Radius = .1f });
        tip.Add(new HingeJoint());
        return (blade, head);
    }

    static float Gap(Body blade, Body head) => Vector2.Distance(blade.Object.ToWorld(new(0, -.8f)), head.Object.Position2D);

    static void Ground(TestGame game)
    {
        var line = new EdgeCollider();
        line.SetPoints(new(-50, 0), new(0, 0), new(50, 0));
        game.Add(line);
    }

    [Fact]
    public void ForcesApplyForOneStepAndImpulsesAtOnce()
    {
        using var game = new TestGame();
        var body = Ball(game);
        body.Mass = 2;
        body.AddForce(new(60, 0));
        body.AddForce(new(60, 0));
        game.Frames(2);
        Assert.Equal(1, body.Velocity.X, 3);
        body.AddImpulse(new(0, 4));
        Assert.Equal(2, body.Velocity.Y, 3);
        body.AddAngularImpulse(1);
        Assert.True(body.AngularVelocity > 0);
    }

    [Fact]
    public void StrongDragNeverReversesVelocity()
    {
        using var game = new TestGame();
        var body = Ball(game);
        (body.Velocity, body.AngularVelocity, body.Drag, body.AngularDrag) = (new(30, 0), 720, 1000, 1000);
        for (float last = 30; last > 1e-3f; last = body.Velocity.X)
        {
            game.Frames(1);
            Assert.InRange(body.Velocity.X, 0, last * .5f);
            Assert.True(body.AngularVelocity >= 0);
        }
    }

    [Fact]
    public void BodyWithZeroMassActsAsAVeryLightOne()
    {
        using var game = new TestGame();
        var body = Ball(game);
        (body.Mass, body.Drag) = (0, 10);
        for (int i = 0; i < 120; i++)
        {
            body.AddForce(new(.01f, 0));
            game.Frames(1);
        }
        Assert.Equal(10, body.Velocity.X, .5f); // final speed: force / (mass * drag), with the smallest mass of 0.0001
    }

    [Fact]
    public void BodyRotationAccumulatesBeyondFullTurns()
    {
        using var game = new TestGame();
        var body = Ball(game);
        body.AngularVelocity = 360;
        game.Frames(600);
        Assert.Equal(3600, body.Object.Rotation, 1f);
        body.Object.Rotation = -1000;
        body.FreezeRotation = true;
        game.Frames(60);
        Assert.Equal(-1000, body.Object.Rotation, .01f);
    }

    [Fact]
    public void SwordJointHoldsWhileForcesAndMassesChange()
    {
        using var game = new TestGame();
        var (blade, head) = Sword(game);
        for (int i = 0; i < 600; i++)
        {
            blade.Mass = (i / 60 % 3) switch { 0 => 1, 1 => .002f, _ => 0 };
            var (sin, cos) = MathF.SinCos(i * .05f);
            head.AddForce(40 * new Vector2(cos, sin));
            game.Frames(1);
            Assert.InRange(Gap(blade, head), 0, .15f);
        }
    }

    [Theory, InlineData(20), InlineData(60), InlineData(110), InlineData(300)]
    public void FastSwordDoesNotTunnelThroughAThinLine(float speed)
    {
        using var game = new TestGame();
        Ground(game);
        var (blade, head) = Sword(game, 7.3f, gravity: 1);
        blade.Velocity = head.Velocity = new(speed * .3f, -speed);
        game.Frames(60);
        Assert.True(head.Object.Position2D.Y > -.1f);
    }

    [Theory, InlineData(1, .05f), InlineData(0, .25f)]
    public void HingedSwordBouncesAsOneBody(float massOfHead, float widestGap)
    {
        using var game = new TestGame();
        Ground(game);
        var (blade, head) = Sword(game, 3);
        blade.Velocity = head.Velocity = new(5, -40);
        (head.Bounce, head.Mass) = (.6f, massOfHead);
        for (int i = 0; i < 20; i++)
        {
            game.Frames(1);
            Assert.InRange(Gap(blade, head), 0, widestGap);
        }
        if (massOfHead == 1) Assert.Equal(24, blade.Velocity.Y, 2f);
    }

    [Fact]
    public void BallBouncesAndTiltedBoxComesToRest()
    {
        using var game = new TestGame();
        Ground(game);
        var ball = Ball(game, 0, 3, gravity: 1);
        ball.Bounce = .5f;
        var box = new Body();
        var boxObject = game.Add(box, new BoxCollider { Size = new(2, 1) });
        (boxObject.Position2D, boxObject.Rotation) = (new(4, 2), 20);
        float top = 0;
        for (int i = 0; i < 300; i++)
        {
            game.Frames(1);
            if (ball.Velocity.Y > 0) top = Math.Max(top, ball.Object.Position2D.Y);
        }
        Assert.InRange(top, 1, 1.4f); // bounces back to a quarter of its fall
        Assert.Equal(.5f, ball.Object.Position2D.Y, .03f);
        Assert.Equal(.5f, boxObject.Position2D.Y, .03f);
        Assert.Equal(0, boxObject.Rotation, 1f);
    }

    [Fact]
    public void BallRollsSmoothlyOverJoinedBoxes()
    {
        using var game = new TestGame();
        for (int i = 0; i < 20; i++) game.Add(new BoxCollider { Size = new(2, 2) }).Position2D = new(i * 2, -1);
        var stone = Ball(game, 0, .5f, gravity: 1);
        stone.Velocity = new(8, 0);
        for (int i = 0; i < 240; i++)
        {
            game.Frames(1);
            Assert.True(stone.Object.Position2D.Y < .52f);
        }
        Assert.Equal(5.33f, stone.Velocity.X, .1f); // a solid ball that starts to roll keeps two thirds of its speed
    }

    [Fact]
    public void WallMovedByCodePushesABall()
    {
        using var game = new TestGame();
        var wall = game.Add(new BoxCollider { Size = new(1, 4) });
        wall.Position2D = new(-3, 0);
        var ball = Ball(game);
        for (int i = 0; i < 60; i++)
        {
            wall.Position2D += new Vector2(.25f, 0);
            game.Frames(1);
        }
        Assert.InRange(ball.Object.Position2D.X - wall.Position2D.X, .9f, 2);
    }

    [Fact]
    public void SpringJointFollowsItsTargetWithoutOvershooting()
    {
        using var game = new TestGame();
        var hand = game.Add();
        var ball = Ball(game);
        ball.Object.Add(new SpringJoint { To = hand });
        game.Frames(1);
        hand.Position2D = new(5, 0);
        for (int i = 0; i < 120; i++)
        {
            game.Frames(1);
            Assert.True(ball.Object.Position2D.X < 5.1f);
        }
        Assert.Equal(5, ball.Object.Position2D.X, .05f);
    }

    // A rod on a nail: a hinge lets it hang down, a fixed joint holds it level.
    [Theory, InlineData(false, -2), InlineData(true, 0)]
    public void HingeJointHoldsAPointAndFixedJointAlsoTheAngle(bool isFixed, float endsAt)
    {
        using var game = new TestGame();
        var nail = game.Add();
        var rod = new Body { AngularDrag = 3 };
        var created = game.Add(rod, new BoxCollider { Size = new(4, .2f) });
        created.Position2D = new(2, 0);
        if (isFixed) created.Add(new FixedJoint { To = nail, Anchor = new(-2, 0) });
        else created.Add(new HingeJoint { To = nail, Anchor = new(-2, 0) });
        game.Frames(600);
        Assert.Equal(endsAt, created.Position2D.Y, .1f);
        Assert.Equal(0, Vector2.Distance(created.ToWorld(new(-2, 0)), nail.Position2D), .05f);
    }

    [Fact]
    public void DisabledBodyIgnoresForcesUntilEnabled()
    {
        using var game = new TestGame();
        var body = Ball(game, gravity: 1);
        body.Enabled = false;
        body.AddForce(new(100, 100));
        game.Frames(30);
        Assert.Equal(default, body.Object.Position2D);
        body.Enabled = true;
        game.Frames(30);
        Assert.True(body.Object.Position2D.Y < -1);
    }

    [Fact]
    public void PrefabCanWriteCollidersInShortForm()
    {
        using var game = new TestGame(("templates/sword", """
            {
              "Body": 2, "CapsuleCollider": { "Size": [0.2, 1.6], "IsTrigger": true },
              "/Head": { "at": [0, -0.8], "Body": { "Mass": 0.3, "Drag": 2 }, "CircleCollider": 0.1, "HingeJoint": {} },
              "/Edge": { "EdgeCollider": [0,0, 3,0] }
            }
            """));
        var sword = game.App.Content.Spawn("sword")!;
        Assert.Empty(game.App.Content.Problems.Lines);
        var (blade, head) = (sword.Get<Body>()!, sword.Children[0].Get<Body>()!);
        Assert.Equal((2, .3f, 2), (blade.Mass, head.Mass, head.Drag));
        Assert.Equal(1.6f, sword.Get<Collider>()!.Bounds.Height, 3);
        Assert.Equal(3, sword.Children[1].Get<Collider>()!.Bounds.Width, 3);
        (blade.Velocity, head.GravityScale) = (new(10, 0), 0);
        game.Frames(60);
        Assert.InRange(Gap(blade, head), 0, .05f);
    }
}
