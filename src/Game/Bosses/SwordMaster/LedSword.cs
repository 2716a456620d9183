namespace Vorlane.SwordMaster;

/// A sword that an art leads before it is shot. Whoever takes it away meanwhile has it.
public sealed class LedSword
{
    public Sword? Sword { get; private set; }

    static SwordManager swords => GamePlay.instance!.swordManager;

    public void Hear()
    {
        swords.swordControllerChangedEvent += judgeRemoveSword;
        swords.actorRemoveEvent += onActorRemoved;
    }

    public void Unhear()
    {
        swords.swordControllerChangedEvent -= judgeRemoveSword;
        swords.actorRemoveEvent -= onActorRemoved;
    }

    public void Take(Sword? sword) => Sword = sword;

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
