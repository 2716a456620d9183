namespace Vorlane.SwordMaster;

/// <summary>
/// Holds a sword while a boss's skill moves it, before it is shot. When others catch the sword or it is removed,
/// <see cref="Sword"/> becomes null.
/// </summary>
public sealed class TrackedSword
{
    /// <summary>The sword, or null if there is none or if it was lost.</summary>
    public Sword? Sword { get; private set; }

    static SwordManager swords => GamePlay.instance!.swordManager;

    /// <summary>Starts to notice when others catch the sword or it is removed.</summary>
    public void Subscribe()
    {
        swords.swordControllerChangedEvent += judgeRemoveSword;
        swords.actorRemoveEvent += onActorRemoved;
    }

    /// <summary>From now on no longer notices when others catch the sword or it is removed.</summary>
    public void Unsubscribe()
    {
        swords.swordControllerChangedEvent -= judgeRemoveSword;
        swords.actorRemoveEvent -= onActorRemoved;
    }

    /// <summary>Sets the sword that the skill moves from now on, or null for none. The one before isn't changed.</summary>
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
