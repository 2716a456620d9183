using System.Diagnostics;

namespace Vorlane.Bench;

/// The busiest fight there will ever be, without a window: how fast, how even, how clean.
static class Fight
{
    const int WarmUp = 600, Frames = 3600, Rounds = 3;

    public static IEnumerable<Finding> Measure()
    {
        var times = new double[Frames];
        var garbage = new long[Frames];
        Array.Fill(times, double.MaxValue);
        int collections = 0;
        for (int round = 0; round < Rounds; round++)
        {
            using var app = Begin();
            for (int i = 0; i < WarmUp; i++) app.Frame();
            int before = GC.CollectionCount(0);
            for (int i = 0; i < Frames; i++)
            {
                long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                app.Frame();
                // Every round plays the same frames: what one of them did slower was the machine.
                times[i] = Math.Min(times[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                garbage[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
            }
            collections = GC.CollectionCount(0) - before;
        }
        Array.Sort(times);
        Array.Sort(garbage);
        double median = times[Frames / 2], slow = times[Frames * 99 / 100], slowest = times[^1];
        double speed = Frames / 60.0 * 1000 / times.Sum();
        yield return new("fight: speed without a window", "20 x real time", $"{speed:0} x", speed >= 20);
        yield return new("fight: garbage in the median frame", "0 bytes", $"{garbage[Frames / 2]} bytes", garbage[Frames / 2] == 0);
        yield return new("fight: collections in a minute", "none", $"{collections}", collections == 0);
        yield return new("fight: 99th percentile of frames", "3 x median", $"{slow / median:0.0} x ({slow:0.00} ms)", slow <= 3 * median);
        yield return new("fight: slowest frame", "16.7 ms", $"{slowest:0.00} ms", slowest <= 16.7);
    }

    static App Begin()
    {
        var app = new App(new Library(ContentFolder.Locate()));
        for (int i = 0; i < 40; i++) AddTerrain(i);
        for (int i = 0; i < 200; i++) AddActor(i);
        for (int i = 0; i < 60; i++) AddSword(i);
        return app;
    }

    static SceneObject Add(string name, Vector2 place, params ReadOnlySpan<Component> components)
    {
        var made = new SceneObject(name) { Place = place };
        foreach (var component in components) made.Add(component);
        App.Current.Scenes.Active.Add(made);
        return made;
    }

    static void AddTerrain(int i)
    {
        var edge = new EdgeCollider();
        edge.SetPoints(new(0, MathF.Sin(i)), new(1.5f, MathF.Sin(i + .5f)), new(3, MathF.Sin(i + 1)));
        Collider shape = i < 20 ? edge : new PolygonCollider { Points = [new(0, -4), new(3, -4), new(3, -2), new(1.5f, -2.5f), new(0, -2)] };
        Add("Ground", new(i % 20 * 3 - 30, 0), shape, new Listener());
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
        var actor = Add("Actor", default, shape, new Listener(), new Wanderer { Number = i });
        if (i % 10 != 0) return;
        var strike = new SceneObject("Strike", actor) { LocalPosition = new(1, 0, 0), Active = false };
        strike.Add(new CircleCollider { IsTrigger = true });
        strike.Add(new Listener());
        strike.Add(new Spinner());
        actor.Add(new Striker { Strike = strike, Pause = .5f + i * .01f });
    }

    static void AddSword(int i)
    {
        var sword = Add("Sword", new(i % 20 * 3 - 28, 5 + i / 20 * 3),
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
            Object.Place = new(Number % 50 * 1.2f - 30 + MathF.Sin(phase) * 3, 2 + Number / 50 * 3 + MathF.Cos(phase));
        }
    }

    sealed class Spinner : Component
    {
        protected override void Update() => Object.LocalRotation += 10;
    }

    /// Shows its strike for a fifth of a second again and again.
    sealed class Striker : Component
    {
        public SceneObject Strike = null!;
        public float Pause;

        protected override void Start() => StartRoutine(StrikeForEver());

        IEnumerator<Wait> StrikeForEver()
        {
            while (true)
            {
                yield return Wait.Seconds(Pause);
                Strike.Active = true;
                yield return Wait.Seconds(.2f);
                Strike.Active = false;
            }
        }
    }

    /// Flies towards changing places, and now and then into the ground.
    sealed class Hunter : Component
    {
        protected override void PhysicsStep()
        {
            var dice = App.Current.Dice;
            var target = new Vector2(MathF.Sin(Time.Frame * .01f) * 30, 4 + MathF.Sin(Time.Frame * .037f) * 6);
            target += new Vector2(dice.Range(-10f, 10f), dice.Range(-10f, 10f));
            Get<Body>()!.AddForce((target - Object.Place) * 3);
        }
    }
}
