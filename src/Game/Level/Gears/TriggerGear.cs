namespace Vorlane;

/// <summary>A switch that opens when a sword of the player hits it.</summary>
public sealed class TriggerGear : BaseGear
{
    const float BetweenRings = 1.2f;

    /// <summary>Seconds until the switch can be hit again. If negative, it stays open.</summary>
    [Authored] readonly float recoverSecond = -1;

    /// <summary>Effects that are shown while the switch can be hit (openVFX) and when it has been hit (closeVFX).</summary>
    [Authored] VFXActor? openVFX, closeVFX;

    /// <summary>Visible sound waves, repeated while other switches still have to be hit.</summary>
    [Authored] readonly SceneObject? ringing;

    /// <summary>Prefabs that replace the effects of the mechanism for this switch.</summary>
    [Authored] readonly Prefab<VFXActor>? triggerOpenVfxTemplate, triggerCloseVfxTemplate;

    readonly EventHelper eventHelper = new();
    bool haveInitVFX, isClosed;
    IReadOnlyList<TriggerGear> sharers = [];
    Collider? triggerCollider;

    /// <summary>Raised when the switch has been hit, and when it can be hit again.</summary>
    public event Action<TriggerGear>? onTriggerOpen, onTriggerClose;

    /// <summary>Decides which of the player's swords trigger the switch. If null, all of them do.</summary>
    public Func<BaseActor?, bool>? isRightSword;

    public override GearType gearType => GearType.trigger;
    public Prefab<VFXActor>? getOpenVfxTemplate() => triggerOpenVfxTemplate;
    public Prefab<VFXActor>? getCloseVfxTemplate() => triggerCloseVfxTemplate;

    /// <summary>Identifies the switch in saves. Follows from its name, position and level at the first access.</summary>
    public int ID => field != 0 ? field : field = PersistentId.Of(this);

    protected override void Wake()
    {
        triggerCollider = Get<Collider>();
        eventHelper.addListener(CommonEvent.ID.onPauseGame, onPauseGame);
    }

    protected override void OnDestroyed() => eventHelper.removeAllListener();

    // A sword has no effect on the switch while no stroke leads it, but a stroke may catch it there. Stay events notice that, if
    // content has enabled them.
    public override void init()
    {
        if (hasInit) return;
        base.init();
        colliJudgeAbility?.onGameCollisionStay += onGameCollisionEnter;
    }

    public override void unInit()
    {
        colliJudgeAbility?.onGameCollisionStay -= onGameCollisionEnter;
        base.unInit();
    }

    bool onPauseGame(CommonEvent eventObj)
    {
        bool isPaused = eventObj.eventData is true;
        if (colliJudgeAbility is not null) colliJudgeAbility.canReceiveCollision = !isPaused;
        if (!isPaused) closeCollider(isClosed); // setting canReceiveCollision has enabled the collider
        return false;
    }

    /// <summary>
    /// Sets the effects that the mechanism provides. Null keeps the present effect. An effect that several switches share stays
    /// visible while any of them can be hit.
    /// </summary>
    public void takeVFX(VFXActor? open, VFXActor? close, IReadOnlyList<TriggerGear> sharers)
    {
        this.sharers = sharers;
        openVFX = open ?? openVFX;
        closeVFX = close ?? closeVFX;
    }

    public override void setEnable(bool enable)
    {
        bool goesOff = isEnable && !enable;
        base.setEnable(enable);
        closeCollider(!enable);
        StopRoutines();
        show(enable, goesOff);
        canBeAimingAt = enable;
    }

    /// <summary>Disables or enables contacts without changing how the switch looks.</summary>
    public void closeCollider(bool close = true)
    {
        isClosed = close;
        if (triggerCollider is not null) triggerCollider.Enabled = !close;
    }

    void show(bool enable, bool goesOff)
    {
        if (!haveInitVFX && openVFX is not null && closeVFX is not null)
        {
            openVFX.init();
            closeVFX.init();
            haveInitVFX = true;
        }
        ringing?.Active = false;
        openVFX?.Object.Active = enable || sharers.Any(static other => other.isEnable);
        if (goesOff)
        {
            closeVFX?.stop(); // it may still be playing from the last hit
            closeVFX?.playOnce(0, null, false);
        }
        else if (enable && openVFX is not null)
        {
            openVFX.playLoop(0, null, false);
            eventHelper.fireEventImmediately(CommonEvent.ID.OnShowDarkMark, new DarkMarkParam("_OffsetA", openVFX.Object.Position2D, false));
        }
    }

    public override void onGearTrigger()
    {
        if (isRightSword?.Invoke(otherCollideAbility?.owner) == false) return;
        base.onGearTrigger();
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall);
        if (recoverSecond >= 0) StartRoutine(recover());
        onTriggerOpen?.Invoke(this);
    }

    /// <summary>
    /// Repeats the sound of the switch until it can be hit again, to tell the player that other switches have to be hit meanwhile.
    /// </summary>
    public void ringOn()
    {
        if (ringing is not null) StartRoutine(CoRing(ringing));
    }

    static IEnumerator<Wait> CoRing(SceneObject ringing)
    {
        while (true)
        {
            ringing.Restart();
            yield return Wait.Seconds(BetweenRings);
            SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall_Ring);
        }
    }

    IEnumerator<Wait> recover()
    {
        yield return Wait.Seconds(recoverSecond);
        setEnable(true);
        onTriggerClose?.Invoke(this);
    }
}
