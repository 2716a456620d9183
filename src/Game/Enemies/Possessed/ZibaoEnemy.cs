using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// Bursts when it is struck down, or when it is left alone with its kind. That harms nobody.
public sealed class ZibaoEnemy : BaseEnemy
{
    static readonly string[] Manners = ["idle", "dive", "gape"];

    readonly EventHelper eventHelper = new();

    public override void init()
    {
        base.init();
        Vary(animation!, Manners[Object.SiblingIndex % Manners.Length]);
        eventHelper.addListener(CommonEvent.ID.onEnemyDie, OnOtherEnemyDie);
    }

    /// Several fly side by side: each has another manner than its neighbours and a size of its own, and sways when it likes.
    static void Vary(Figure body, string manner)
    {
        var dice = App.Current.CosmeticRandom;
        body.Object.LocalScale = new(dice.Range(.8f, 1.15f));
        var breath = body.Play(manner);
        (breath.Time, breath.Speed) = (dice.Range(0, breath.Length), dice.Range(.8f, 1.25f));
    }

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

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth! <= 0) StartRoutine(DoDie());
    }

    IEnumerator<Wait> DoDie()
    {
        eventHelper.removeAllListener(); // once is enough
        burst(VFXType.EnemyDeath3);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_MoHua_Die);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_M_Die);
        yield return Wait.Frame;
        dispose();
    }
}
