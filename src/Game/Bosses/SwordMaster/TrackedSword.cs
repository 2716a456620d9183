namespace Vorlane.SwordMaster;

/// <summary>A sword that a boss's skill moves before it shoots it. If the sword is caught by somebody else or removed, the skill loses it.</summary>
public sealed class TrackedSword
{
    /// <summary>The sword, or null if there is none or if it was lost.</summary>
    public Sword? Sword { get; private set; }

    static SwordManager swords => GamePlay.instance!.swordManager;

    /// <summary>Subscribes to the events that tell when the sword is lost.</summary>
    public void Subscribe()
    {
        swords.swordControllerChangedEvent += judgeRemoveSword;
        swords.actorRemoveEvent += onActorRemoved;
    }

    /// <summary>Unsubscribes from the events that tell when the sword is lost.</summary>
    public void Unsubscribe()
    {
        swords.swordControllerChangedEvent -= judgeRemoveSword;
        swords.actorRemoveEvent -= onActorRemoved;
    }

    /// <summary>Sets the sword. Null: the skill has none any more.</summary>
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
