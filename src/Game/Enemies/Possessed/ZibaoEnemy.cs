using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>A harmless creature that bursts when it is defeated, or when only its own kind is left in the level.</summary>
public sealed class ZibaoEnemy : BaseEnemy
{
    // Idle motions, given in turn to creatures that are side by side.
    static readonly string[] Manners = ["idle", "dive", "gape"];

    readonly EventHelper eventHelper = new();

    /// <summary>Puts the creature into play. Its motion and size vary, so that several creatures don't look alike.</summary>
    public override void init()
    {
        base.init();
        Vary(animation!, Manners[Object.SiblingIndex % Manners.Length]);
        eventHelper.addListener(CommonEvent.ID.onEnemyDie, OnOtherEnemyDie);
    }

    // Gives neighbours different motions, sizes and rhythms, so that several don't look alike.
    static void Vary(Figure body, string manner)
    {
        var random = App.Current.CosmeticRandom;
        body.Object.LocalScale = new(random.Range(.8f, 1.15f));
        var breath = body.Play(manner);
        (breath.Time, breath.Speed) = (random.Range(0, breath.Length), random.Range(.8f, 1.25f));
    }

    /// <summary>Takes the creature out of play.</summary>
    public override void unInit()
    {
        eventHelper.removeAllListener();
        base.unInit();
    }

    bool OnOtherEnemyDie(CommonEvent eventObj)
    {
        if (game.levelManager.getLevelEnemy()?.TrueForAll(static enemy => enemy is ZibaoEnemy) != false) StartRoutine(DoDie());
        return false;
    }

    /// <summary>Lets the creature burst if it has no health left. Other hits show nothing.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! <= 0) StartRoutine(DoDie());
    }

    IEnumerator<Wait> DoDie()
    {
        eventHelper.removeAllListener(); // so that the creature bursts only once
        playDeathEffect(VFXType.EnemyDeath3);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_M_Die);
        yield return Wait.Frame;
        dispose();
    }
}
