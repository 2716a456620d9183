namespace Vorlane;

/// <summary>Base class for items that appear in a level for a while and take effect when a sword of the player hits them.</summary>
public abstract class BaseProps : BaseActor
{
    const float GrowTime = .3f;

    /// <summary>Seconds for which a shrinking item can still be hit.</summary>
    const float Grace = .15f;

    /// <summary>Fraction of its time for which an item keeps its size. Then it shrinks and vanishes.</summary>
    const float FullSizeFraction = .8f;

    /// <summary>The types of items: a potion that heals the hero, and a disk that sends out swords (TaiJiDish).</summary>
    public enum PropsType { None, HealthPotion, TaiJiDish }

    /// <summary>The type of this item.</summary>
    [field: Authored] public PropsType PPropsType { get; }

    HashSet<BaseActor>? weaknessPoints;
    bool hasTrigger;

    /// <summary>Returns the item itself, so that swords can be aimed at it.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoints ??= [this];

    /// <summary>Shows the item growing, and lets swords hit it.</summary>
    public override void init()
    {
        base.init();
        (canBeAimingAt, hasTrigger) = (true, false);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_Born);
        Object.LocalScale = default;
        grow(1);
    }

    /// <summary>Stops the item's animation and its time limit.</summary>
    public override void unInit()
    {
        App.Current.Tweens.Kill(Object);
        StopRoutines();
        base.unInit();
    }

    void grow(float scale)
    {
        App.Current.Tweens.Kill(Object);
        Object.ScaleTo(scale, GrowTime);
    }

    /// <summary>
    /// Lets the item vanish this many seconds from now, whatever was set before. When a fifth of that time is left, the item
    /// shrinks and can't be hit any more.
    /// </summary>
    protected void vanishAfter(float seconds)
    {
        StopRoutines();
        StartRoutine(staying(seconds));
    }

    IEnumerator<Wait> staying(float seconds)
    {
        yield return Wait.Seconds(seconds * FullSizeFraction);
        grow(0);
        yield return Wait.Seconds(Grace);
        colliJudgeAbility!.canReceiveCollision = false;
        yield return Wait.Seconds(seconds * (1 - FullSizeFraction) - Grace);
        dispose();
    }

    /// <summary>Triggers the item when a sword of the player hits it for the first time.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is not ISword { curTeam: Team.playerSide }) return;
        colliJudgeAbility!.canReceiveCollision = false;
        if (hasTrigger) return;
        hasTrigger = true;
        App.Current.Journal.Info(StringHelper.Format("<color=red>触发{0}道具</color>", PPropsType));
        TriggerProps();
    }

    /// <summary>
    /// Called when a sword of the player has hit the item for the first time. The override lets the item take effect, and removes
    /// it with dispose.
    /// </summary>
    public abstract void TriggerProps();
}
