namespace Vorlane.Bench;

/// <summary>
/// Measures a fight busier than any in the game: 300 colliders, 60 swords of two joined bodies each, and 40 figures. The first run
/// only simulates; the second also prepares each frame for the graphics card.
/// </summary>
static class Fight
{
    public static IEnumerable<Result> Measure()
    {
        var unseen = MinuteOfGameplay.Of(() => Begin(new NullRenderer()));
        yield return new("speed without drawing", "at least 20 x real time", $"{unseen.Speed:0} x", unseen.Speed >= 20);
        yield return new("99th percentile of frame times", "at most 3 x the median",
            $"{unseen.Percentile99 / unseen.Median:0.0} x ({unseen.Percentile99:0.00} ms)", unseen.Percentile99 <= 3 * unseen.Median);
        var drawn = MinuteOfGameplay.Of(() => Begin(new NullRenderer(1920, 1080) { IsHeadless = false }));
        foreach (var (course, how) in new[] { (unseen, "without drawing"), (drawn, "with drawing") })
        {
            yield return new($"allocations of the median frame, {how}", "0 bytes", $"{course.AllocatedBytes} bytes", course.AllocatedBytes == 0);
            yield return new($"garbage collections in a minute, {how}", "0", $"{course.Collections}", course.Collections == 0);
            yield return new($"longest frame, {how}", "at most 16.7 ms", $"{course.Slowest:0.00} ms", course.Slowest <= 16.7);
        }
    }

    static App Begin(IRenderer renderer)
    {
        var app = new App(new ContentLibrary(ContentFolder.Locate()), new Platform { Renderer = renderer });
        app.Journal.Written += static entry => Console.Error.WriteLine(entry.Text);
        Bench.Add("Camera", new(0, 8), new Camera());
        for (int i = 0; i < 40; i++) AddTerrain(i);
        for (int i = 0; i < 200; i++) AddActor(i);
        for (int i = 0; i < 60; i++) AddSword(i);
        for (int i = 0; i < 20; i++) AddSplashes(i);
        return app;
    }

    static void AddTerrain(int i)
    {
        var edge = new EdgeCollider();
        edge.SetPoints(new(0, MathF.Sin(i)), new(1.5f, MathF.Sin(i + .5f)), new(3, MathF.Sin(i + 1)));
        Collider shape = i < 20 ? edge : new PolygonCollider { Points = [new(0, -4), new(3, -4), new(3, -2), new(1.5f, -2.5f), new(0, -2)] };
        Bench.Add("Ground", new(i % 20 * 3 - 30, 0), shape, new Listener());
    }

    static void AddActor(int i)
    {
        Collider shape = (i % 3) switch
        {
            0 => new CircleCollider(),
            1 => new BoxCollider { Size = new(1, 1.5f) },
            _ => new CapsuleCollider { Size = new(.8f, 2) },
        };
        shape.IsTrigger = true;
        var actor = Bench.Add("Actor", default, shape, new Listener(), new Wanderer { Number = i });
        if (i % 5 == 0) AddFigure(actor, i);
        if (i % 10 == 0) AddAttack(actor, i);
    }

    static void AddFigure(SceneObject actor, int i)
    {
        actor.Add(new Figure { File = new("hero") });
        var animator = actor.Add(new Animator { Plan = new("hero") });
        if (i % 2 == 0) animator.SetTrigger("run");
        actor.ScaleTo(.9f, 1).Loop(backAndForth: true);
    }

    // Adds an emitter of a hundred drops a second, each of which lives for one second.
    static void AddSplashes(int i)
    {
        var drops = new Particles { Pictures = [new("effects/drop-1")], Rate = 100, Loops = true, Auto = true };
        (drops.Speed, drops.Gravity, drops.Stretch) = (new(2, 12), 20, .02f);
        Bench.Add("Splashes", new(i * 3 - 28, 8), drops);
    }

    static void AddAttack(SceneObject actor, int i)
    {
        var attack = new SceneObject("Attack", actor) { LocalPosition = new(1, 0, 0), Active = false };
        attack.Add(new CircleCollider { IsTrigger = true });
        attack.Add(new Listener());
        attack.Add(new Spinner());
        actor.Add(new Attacker { Attack = attack, Pause = .5f + i * .01f });
    }

    static void AddSword(int i)
    {
        var sword = Bench.Add("Sword", new(i % 20 * 3 - 28, 5 + i / 20 * 3),
            new Body { Drag = 1, AngularDrag = 2 }, new CapsuleCollider { Size = new(.2f, 1.6f), IsTrigger = true }, new Listener());
        var head = new SceneObject("Head", sword) { LocalPosition = new(0, -.8f, 0) };
        head.Add(new Body { Drag = 1, AngularDrag = 2 });
        head.Add(new CircleCollider { Radius = .1f });
        head.Add(new HingeJoint());
        head.Add(new Hunter());
    }

    sealed class Listener : Component, IContactListener;

    sealed class Wanderer : Component
    {
        public int Number;

        protected override void Update()
        {
            float phase = Time.Frame * .02f + Number;
            Object.Position2D = new(Number % 50 * 1.2f - 30 + MathF.Sin(phase) * 3, 2 + Number / 50 * 3 + MathF.Cos(phase));
        }
    }

    sealed class Spinner : Component
    {
        protected override void Update() => Object.LocalRotation += 10;
    }

    // Switches its attack on for a fifth of a second, again and again.
    sealed class Attacker : Component
    {
        public SceneObject Attack = null!;
        public float Pause;

        protected override void Start() => StartRoutine(AttackForever());

        IEnumerator<Wait> AttackForever()
        {
            while (true)
            {
                yield return Wait.Seconds(Pause);
                Attack.Active = true;
                yield return Wait.Seconds(.2f);
                Attack.Active = false;
            }
        }
    }

    // Flies towards a moving target, and now and then into the ground.
    sealed class Hunter : Component
    {
        protected override void PhysicsStep()
        {
            var random = App.Current.Random;
            var target = new Vector2(MathF.Sin(Time.Frame * .01f) * 30, 4 + MathF.Sin(Time.Frame * .037f) * 6);
            target += new Vector2(random.Range(-10f, 10f), random.Range(-10f, 10f));
            Get<Body>()!.AddForce((target - Object.Position2D) * 3);
        }
    }
}
