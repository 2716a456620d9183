namespace Vorlane;

/// <summary>A switch that the player's swords hit to operate a mechanism.</summary>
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

    /// <summary>
    /// onTriggerOpen: raised when the switch has been hit. onTriggerClose: raised when a switch with a recovery time can be hit
    /// again.
    /// </summary>
    public event Action<TriggerGear>? onTriggerOpen, onTriggerClose;

    /// <summary>Decides which swords of the player trigger the switch: returns true for those that do. If null, all do.</summary>
    public Func<BaseActor?, bool>? acceptsSword;

    /// <summary>Always trigger: the switch reacts to the player's swords.</summary>
    public override GearType gearType => GearType.trigger;

    /// <summary>Returns the prefab of the effect that this switch shows while it can be hit. Null if it shows the effect of its mechanism.</summary>
    public Prefab<VFXActor>? getOpenVfxTemplate() => triggerOpenVfxTemplate;

    /// <summary>Returns the prefab of the effect that this switch shows when it is hit. Null if it shows the effect of its mechanism.</summary>
    public Prefab<VFXActor>? getCloseVfxTemplate() => triggerCloseVfxTemplate;

    /// <summary>
    /// Identifies the switch in saves. Computed from its name, position, level and scene: if one of them changes, old saves don't
    /// know the switch any more.
    /// </summary>
    public int ID => field != 0 ? field : field = PersistentId.Calculate(this);

    /// <summary>Subscribes to pauses of the game, during which the switch doesn't react.</summary>
    protected override void Wake()
    {
        triggerCollider = Get<Collider>();
        eventHelper.addListener(CommonEvent.ID.onPauseGame, onPauseGame);
    }

    /// <summary>Stops listening to pauses of the game.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// <summary>Puts the switch into play. It can be hit only after setEnable(true).</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        // A sword has no effect on the switch while no stroke leads it, but a stroke may catch it there. Stay events notice that, if
        // content has enabled them.
        colliJudgeAbility?.onGameCollisionStay += onGameCollisionEnter;
    }

    /// <summary>Takes the switch out of play.</summary>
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
    /// Sets the effects of the switch. open: shown while it can be hit. close: played when it is hit. Null keeps the present
    /// effect. sharers: all switches that show these same effects, or empty if only this one does.
    /// </summary>
    public void setEffects(VFXActor? open, VFXActor? close, IReadOnlyList<TriggerGear> sharers)
    {
        this.sharers = sharers;
        openVFX = open ?? openVFX;
        closeVFX = close ?? closeVFX;
    }

    /// <summary>
    /// Lets the player hit the switch (true) or not, and shows the matching effect. Stops the timer after which a switch that was
    /// hit can be hit again.
    /// </summary>
    public override void setEnable(bool enable)
    {
        bool goesOff = isEnable && !enable;
        base.setEnable(enable);
        closeCollider(!enable);
        StopRoutines();
        show(enable, goesOff);
        canBeAimingAt = enable;
    }

    /// <summary>
    /// Disables the collider of the switch, so that swords can't hit it (true), or enables it again. The switch looks the same as
    /// before.
    /// </summary>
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

    /// <summary>
    /// Triggers the switch, unless acceptsSword rejects the sword that has hit it. A switch with a recovery time can be hit again
    /// later.
    /// </summary>
    public override void onGearTrigger()
    {
        if (acceptsSword?.Invoke(otherCollideAbility?.owner) == false) return;
        base.onGearTrigger();
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall);
        if (recoverSecond >= 0) StartRoutine(recover());
        onTriggerOpen?.Invoke(this);
    }

    /// <summary>
    /// Repeats the sound and the visible waves of the switch until the next call of setEnable. Called when the player has hit
    /// this switch, but still has to hit others of the same mechanism.
    /// </summary>
    public void startRinging()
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
