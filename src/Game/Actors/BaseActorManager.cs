namespace Vorlane;

/// Keeps the live actors of one kind: sets them up, gives them the beat, takes them back when they end.
public abstract class BaseActorManager
{
    /// In the order they came, so that every run is the same.
    readonly List<BaseActor> activeActorSet = [];

    public bool HasInit { get; private set; }

    /// Raised for every actor that leaves, before it is destroyed or pooled.
    public event Action<BaseActor>? actorRemoveEvent;

    protected IReadOnlyList<BaseActor> activeActors => activeActorSet;
    public int getActorNum() => activeActorSet.Count;
    public bool hasActor(BaseActor actor) => activeActorSet.Contains(actor);

    public virtual void init()
    {
        activeActorSet.Clear();
        HasInit = true;
    }

    public virtual void unInit() => HasInit = false;

    protected void addActor(BaseActor actor)
    {
        if (hasActor(actor)) return;
        if (!actor.Object.Active) actor.Object.Active = true;
        actor.actorRemoveEvent += onActorRemove;
        activeActorSet.Add(actor);
        actor.init();
    }

    protected void addActor(IEnumerable<BaseActor>? actors)
    {
        foreach (var actor in actors ?? []) addActor(actor);
    }

    protected virtual void onActorRemove(BaseActor actor) => removeActor(actor);

    protected void removeActor(BaseActor actor)
    {
        if (hasActor(actor) && actor.hasInit) actor.unInit();
        activeActorSet.Remove(actor);
        letGo(actor);
        destroyActor(actor);
    }

    /// Their own onDisposeEvent stays silent, as nobody has beaten them; hearers of this manager's actorRemoveEvent still hear of each.
    protected void removeAllActor()
    {
        forEachActor(actor =>
        {
            if (actor.hasInit) actor.unInit();
            letGo(actor);
            destroyActor(actor);
        });
        activeActorSet.Clear();
    }

    /// As above, but the objects stay where they are.
    protected void UnInitAllActor()
    {
        forEachActor(layDown);
        activeActorSet.Clear();
    }

    /// Those of a place that is about to go, and they with it.
    public void UnInitActorsOf(SceneObject place) => forEachActor(actor =>
    {
        if (!actor.Object.IsPartOf(place)) return;
        layDown(actor);
        activeActorSet.Remove(actor);
    });

    void layDown(BaseActor actor)
    {
        if (actor.hasInit) actor.unInit();
        letGo(actor);
    }

    void letGo(BaseActor actor)
    {
        actor.actorRemoveEvent -= onActorRemove;
        actorRemoveEvent?.Invoke(actor);
    }

    /// Managers with a factory give the actor back to it instead.
    protected virtual void destroyActor(BaseActor actor) => actor.Object.Destroy();

    public virtual void onTurn() => forEachActor(static actor => actor.onTurn());

    /// Whoever comes or goes under way does not disturb the pass.
    protected void forEachActor(Action<BaseActor> action)
    {
        foreach (var actor in activeActorSet.ToArray())
            if (hasActor(actor)) action(actor);
    }

    /// The next level is being prepared.
    public virtual void PreSetNextLevel() { }
}
