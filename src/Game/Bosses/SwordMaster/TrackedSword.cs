namespace Vorlane.SwordMaster;

/// <summary>
/// Holds a sword while a skill of the sword master moves it. <see cref="Sword"/> becomes null when the sword is shot, knocked
/// away, caught by others or removed.
/// </summary>
public sealed class TrackedSword
{
    /// <summary>The sword that the skill moves. Null if there is none, or after it was shot, knocked away, caught by others or removed.</summary>
    public Sword? Sword { get; private set; }

    static SwordManager swords => GamePlay.instance!.swordManager;

    /// <summary>
    /// Subscribes to the events that tell when the sword is shot, knocked away, caught by others or removed. Without this,
    /// <see cref="Sword"/> never becomes null by itself.
    /// </summary>
    public void Subscribe()
    {
        swords.swordControllerChangedEvent += judgeRemoveSword;
        swords.actorRemoveEvent += onActorRemoved;
    }

    /// <summary>Undoes <see cref="Subscribe"/>: from now on, <see cref="Sword"/> keeps its value, whatever happens to the sword.</summary>
    public void Unsubscribe()
    {
        swords.swordControllerChangedEvent -= judgeRemoveSword;
        swords.actorRemoveEvent -= onActorRemoved;
    }

    /// <summary>Sets the sword that the skill moves from now on, or null for none. Does nothing to the previous sword.</summary>
    public void Set(Sword? sword) => Sword = sword;

    void onActorRemoved(BaseActor actor)
    {
        if (actor is Sword sword) judgeRemoveSword(sword);
    }

    void judgeRemoveSword(Sword sword)
    {
        if (sword != Sword) return;
        App.Current.Tweens.Kill(sword.Object);
        Sword = null;
    }
}
