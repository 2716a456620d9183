namespace Vorlane;

/// <summary>
/// Base class for the managers of live actors of one kind. Initializes actors, passes the beat on to them, and removes them when they
/// end.
/// </summary>
public abstract class BaseActorManager
{
    // In order of creation, so that updates are deterministic.
    readonly List<BaseActor> activeActorSet = [];

    /// <summary>True from init to unInit.</summary>
    public bool HasInit { get; private set; }

    /// <summary>Raised for each actor that leaves this manager. The actor is out of play then, but its object still exists.</summary>
    public event Action<BaseActor>? actorRemoveEvent;

    /// <summary>
    /// All live actors, in the order in which they were added. This isn't a copy: the list changes when actors are added or
    /// removed.
    /// </summary>
    protected IReadOnlyList<BaseActor> activeActors => activeActorSet;

    /// <summary>Returns the number of live actors.</summary>
    public int getActorNum() => activeActorSet.Count;

    /// <summary>Returns true if this manager has the actor among its live ones.</summary>
    public bool hasActor(BaseActor actor) => activeActorSet.Contains(actor);

    /// <summary>Starts the manager with an empty list of actors.</summary>
    public virtual void init()
    {
        activeActorSet.Clear();
        HasInit = true;
    }

    /// <summary>Only marks the manager as ended. Its actors stay in play.</summary>
    public virtual void unInit() => HasInit = false;

    /// <summary>Activates and initializes an actor and adds it to the live ones. Does nothing if it was added already.</summary>
    protected void addActor(BaseActor actor)
    {
        if (hasActor(actor)) return;
        if (!actor.Object.Active) actor.Object.Active = true;
        actor.actorRemoveEvent += onActorRemove;
        activeActorSet.Add(actor);
        actor.init();
    }

    /// <summary>Activates, initializes and adds these actors. Null counts as none.</summary>
    protected void addActor(IEnumerable<BaseActor>? actors)
    {
        foreach (var actor in actors ?? []) addActor(actor);
    }

    /// <summary>Called when an actor has ended itself by dispose. Removes it; an override must do that, too.</summary>
    protected virtual void onActorRemove(BaseActor actor) => removeActor(actor);

    /// <summary>Takes an actor out of play and off the list, and destroys it or returns it to the pool.</summary>
    protected void removeActor(BaseActor actor)
    {
        if (hasActor(actor) && actor.hasInit) actor.unInit();
        activeActorSet.Remove(actor);
        unsubscribeFrom(actor);
        destroyActor(actor);
    }

    /// <summary>
    /// Takes all actors out of play and destroys their objects or returns them to the pool. Raises this manager's
    /// actorRemoveEvent for each, but not their own onDisposeEvent, because nobody has defeated them.
    /// </summary>
    protected void removeAllActor()
    {
        forEachActor(actor =>
        {
            if (actor.hasInit) actor.unInit();
            unsubscribeFrom(actor);
            destroyActor(actor);
        });
        activeActorSet.Clear();
    }

    /// <summary>Takes all actors out of play and off the list, but neither destroys their objects nor returns them to the pool.</summary>
    protected void UnInitAllActor()
    {
        forEachActor(takeOutOfPlay);
        activeActorSet.Clear();
    }

    /// <summary>Takes all actors below this object out of play, because the object is about to be removed together with them.</summary>
    public void UnInitActorsOf(SceneObject parent) => forEachActor(actor =>
    {
        if (!actor.Object.IsPartOf(parent)) return;
        takeOutOfPlay(actor);
        activeActorSet.Remove(actor);
    });

    void takeOutOfPlay(BaseActor actor)
    {
        if (actor.hasInit) actor.unInit();
        unsubscribeFrom(actor);
    }

    void unsubscribeFrom(BaseActor actor)
    {
        actor.actorRemoveEvent -= onActorRemove;
        actorRemoveEvent?.Invoke(actor);
    }

    /// <summary>Destroys the object of a removed actor. Managers with a factory return it to the pool instead.</summary>
    protected virtual void destroyActor(BaseActor actor) => actor.Object.Destroy();

    /// <summary>
    /// Calls onTurn of all live actors. Called on each beat, the moment at which all enemies act, but only for the managers of
    /// enemies, swords and mechanisms.
    /// </summary>
    public virtual void onTurn() => forEachActor(static actor => actor.onTurn());

    /// <summary>
    /// Calls the action for each live actor. The action may add and remove actors: added ones are left out, removed ones are skipped.
    /// </summary>
    protected void forEachActor(Action<BaseActor> action)
    {
        foreach (var actor in activeActorSet.ToArray())
            if (hasActor(actor)) action(actor);
    }

    /// <summary>Called while the next level is being prepared. Does nothing unless overridden.</summary>
    public virtual void PreSetNextLevel() { }
}
