/*
 * Checks pooled actors, action sequences, the delayed activation of an object and the callback
 * timer. The nested dog, factory and manager are minimal subclasses that close the pooling cycle:
 * the factory hands out a dog, the manager takes it in, and disposing it sends it back through
 * destroyActor to the factory. Everything but the timer tests depends on the game's clock, which
 * moves only when a test asks for frames, at 60 to the second. The timer tests pass in their time
 * steps themselves.
 */
namespace Vorlane.Tests;

public sealed class ActorTests : IDisposable
{
    readonly TestGame game = new(
        ("templates/dog", """{ "TestDog": { "kind": "Dog" } }"""),
        ("templates/factory", """{ "TestFactory": ["dog"], "/PoolRoot": {} }"""));

    public void Dispose() => game.Dispose();

    public enum Kind { Dog, Cat }

    sealed class TestDog : BaseActor
    {
        [Authored] public Kind kind;
        public int inits;
        public override void init() { base.init(); inits++; }
    }

    sealed class TestFactory : BaseActorFactory<TestDog, Kind>
    {
        /// <summary>
        /// The pool finds a template by this value. The only template is authored as Dog, so a
        /// request for Cat finds none and gets null.
        /// </summary>
        protected override Kind typeOf(TestDog template) => template.kind;
    }

    sealed class Manager(TestFactory factory) : BaseActorManager
    {
        public void add(BaseActor actor) => addActor(actor);
        public void clear() => removeAllActor();
        /// <summary>
        /// The kind can be fixed because the factory has no other template. Without this return the
        /// next getObject would have to spawn a new dog.
        /// </summary>
        protected override void destroyActor(BaseActor actor) => factory.returnObject(Kind.Dog, (TestDog)actor);
    }

    [Fact]
    public void DisposedActorIsRemovedOnceAndReused()
    {
        var factory = game.App.Content.Spawn("factory")!.Get<TestFactory>()!;
        var manager = new Manager(factory);
        manager.init();
        List<string> reported = [];
        manager.actorRemoveEvent += _ => reported.Add("removed");

        var dog = factory.getObject(Kind.Dog, null, new(3, 4, 0), isLocalPos: false)!;
        dog.onDisposeEvent += _ => reported.Add("disposed");
        manager.add(dog);
        // Adding the same actor again must not register it twice, or "removed" would be reported
        // twice below.
        manager.add(dog);
        Assert.Equal((1, new Vector3(3, 4, 0)), (dog.inits, dog.Object.Position));

        dog.dispose();
        dog.dispose();
        Assert.Equal(["disposed", "removed"], reported);
        Assert.False(dog.Object.Active);

        Assert.Same(dog, factory.getObject(Kind.Dog, null, default, false));
        // The previous line took the only returned dog, so the pool is empty and has to make
        // another.
        Assert.NotSame(dog, factory.getObject(Kind.Dog, null, default, false));
        Assert.Null(factory.getObject(Kind.Cat, null, default, false));
        manager.add(dog);
        // Clearing adds just one entry to the two that are already reported, and leaves the dog
        // uninitialised, which is why unInit throws.
        manager.clear();
        Assert.Equal((false, 0, 3), (dog.hasInit, manager.getActorNum(), reported.Count));
        Assert.Equal("dog try to uninit twice", Assert.Throws<InitException>(dog.unInit).Message);
    }

    [Fact]
    public void ActionSequenceRunsItsStepsInOrder()
    {
        List<string> done = [];
        var sequence = ActionSequence.create().then(() => done.Add("now")).then(Wait.Seconds(.5f)).then(() => done.Add("later"));
        sequence.onFinished += _ => done.Add("end");
        sequence.run();
        Assert.Equal(["now"], done);
        // Half a second is 30 frames, so the wait still runs after 29 and has ended after 31.
        game.Frames(29);
        Assert.Single(done);
        game.Frames(2);
        Assert.Equal(["now", "later", "end"], done);
        // A finished sequence goes back to its pool, and the next create hands out the same
        // object. Don't keep a reference to one after it has ended.
        Assert.Same(sequence, ActionSequence.create());
    }

    // The next sequence is started when the first one ends, or by one of its steps.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ActionSequenceMayStartAnother(bool inTheMiddle)
    {
        List<string> done = [];
        var first = ActionSequence.create();
        first.onFinished += _ => ActionSequence.create().then(() => done.Add("one")).then(Wait.Seconds(.5f)).then(() => done.Add("two")).run();
        // A null step is accepted and does nothing. In the middle case the first step stops its
        // own sequence, which fires onFinished and starts the second one, and "old" must then
        // never run. In both cases "one" is reported before run returns.
        first.then(inTheMiddle ? first.stop : null).then(inTheMiddle ? () => done.Add("old") : null).run();
        Assert.Equal(["one"], done);
        game.Frames(32);
        Assert.Equal(["one", "two"], done);
    }

    [Fact]
    public void ActionSequenceFinishesWhenItsSceneIsLeft()
    {
        int ends = 0;
        var sequence = ActionSequence.create().then(Wait.Seconds(9));
        sequence.onFinished += _ => ends++;
        sequence.run();
        // The wait has almost nine seconds left, so only the destruction of the object can end the
        // sequence.
        sequence.Object.Destroy();
        game.Frames(1);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void DelayActivatesItsObjectAfterItsTime()
    {
        var late = game.Add(new Delay());
        // The object is still inactive after 30 frames and active after 70, so its time lies
        // between 0.5 and about 1.17 seconds.
        game.Frames(30);
        Assert.False(late.Active);
        game.Frames(40);
        Assert.True(late.Active);
    }

    [Fact]
    public void TimerRunsItsCallbacksOneAfterTheOther()
    {
        List<string> done = [];
        var timer = new Utils.CallBackTimer().addCallBack(.1f, () => done.Add("a")).addCallBack(.2f, () => done.Add("b"));
        timer.active();
        timer.timeUpdate(.12f);
        // The total is now .24, but "b" counts its .2 only from the end of "a", so it isn't due
        // before about .3.
        timer.timeUpdate(.12f);
        Assert.Equal(["a"], done);
        timer.timeUpdate(.12f);
        Assert.Equal(["a", "b"], done);
    }

    [Fact]
    public void TimerMayRestartInItsOwnCallback()
    {
        int calls = 0;
        var timer = new Utils.CallBackTimer();
        // The callback arms the timer again while the timer is still handling it. Each step of .12
        // exceeds the interval of .1, so three steps give three calls.
        void begin() => timer.addCallBack(.1f, () => { calls++; begin(); }).active();
        begin();
        for (int i = 0; i < 3; i++) timer.timeUpdate(.12f);
        Assert.Equal(3, calls);
    }
}
