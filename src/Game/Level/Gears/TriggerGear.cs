namespace Vorlane;

/// A switch that opens when one of the player's swords hits it. Saves remember it by its number.
public sealed class TriggerGear : BaseGear
{
    const float BetweenRings = 1.2f;

    /// Seconds until it can be hit again; below 0 it stays open.
    [Authored] readonly float recoverSecond = -1;

    /// Shown while it waits to be hit, and when it opens.
    [Authored] VFXActor? openVFX, closeVFX;

    /// A ring of its sound, for a switch that is not the only one.
    [Authored] readonly SceneObject? ringing;

    /// In place of those that its mechanism has for all.
    [Authored] readonly Template<VFXActor>? triggerOpenVfxTemplate, triggerCloseVfxTemplate;

    readonly EventHelper eventHelper = new();
    bool haveInitVFX, isClosed;
    IReadOnlyList<TriggerGear> sharers = [];
    Collider? triggerCollider;

    public event Action<TriggerGear>? onTriggerOpen, onTriggerClose;

    /// Those that it feels; all of the player's where nobody says.
    public Func<BaseActor?, bool>? isRightSword;

    public override GearType gearType => GearType.trigger;
    public Template<VFXActor>? getOpenVfxTemplate() => triggerOpenVfxTemplate;
    public Template<VFXActor>? getCloseVfxTemplate() => triggerCloseVfxTemplate;

    /// Follows from where it stands when this is first asked for.
    public int ID => field != 0 ? field : field = PersistentId.Of(this);

    protected override void Wake()
    {
        triggerCollider = Get<Collider>();
        eventHelper.addListener(CommonEvent.ID.onPauseGame, onPauseGame);
    }

    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// Where content lets it feel what stays inside, too: a sword that nobody leads touches it in vain, and may be led again there.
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
        if (!isPaused) closeCollider(isClosed); // going on has opened it
        return false;
    }

    /// Its mechanism brings them; without one it keeps what it has. What it shares shines as long as one of the sharers waits.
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

    /// Nothing touches it any more, though it looks as before.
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
            closeVFX?.stop(); // it may have been hit a moment ago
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

    /// Sounds on until it can be hit again: others have to be hit meanwhile.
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
