namespace Vorlane;

/// Something that appears in a level for a while, and does its work when one of the player's swords strikes it.
public abstract class BaseProps : BaseActor
{
    const float GrowTime = .3f;

    /// Seconds for which it can still be struck while it shrinks.
    const float Grace = .15f;

    /// The part of its time for which it stays whole; in the rest it vanishes.
    const float Whole = .8f;

    public enum PropsType { None, HealthPotion, TaiJiDish }

    [field: Authored] public PropsType PPropsType { get; }

    HashSet<BaseActor>? weaknessPoints;
    bool hasTrigger;

    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoints ??= [this];

    public override void init()
    {
        base.init();
        (canBeAimingAt, hasTrigger) = (true, false);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_Born);
        Object.LocalScale = default;
        grow(1);
    }

    public override void unInit()
    {
        App.Current.Tweens.Kill(Object);
        StopRoutines();
        base.unInit();
    }

    void grow(float to)
    {
        App.Current.Tweens.Kill(Object);
        Object.ScaleTo(to, GrowTime);
    }

    /// From now on.
    protected void stay(float seconds)
    {
        StopRoutines();
        StartRoutine(staying(seconds));
    }

    IEnumerator<Wait> staying(float seconds)
    {
        yield return Wait.Seconds(seconds * Whole);
        grow(0);
        yield return Wait.Seconds(Grace);
        colliJudgeAbility!.canReceiveCollision = false;
        yield return Wait.Seconds(seconds * (1 - Whole) - Grace);
        dispose();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is not ISword { curTeam: Team.playerSide }) return;
        colliJudgeAbility!.canReceiveCollision = false;
        if (hasTrigger) return;
        hasTrigger = true;
        App.Current.Journal.Info(StringHelper.Format("<color=red>触发{0}道具</color>", PPropsType));
        TriggerProps();
    }

    public abstract void TriggerProps();
}
