namespace Vorlane;

/// <summary>Base class of enemies with two modes: they act on the beat, or they ignore it and chase the hero as soon as she comes near.</summary>
public abstract class ChaseEnemy<T> : BeatEnemy<T> where T : ChaseEnemy<T>
{
    /// <summary>The event that tells an enemy at rest to start the chase. Derived classes must use higher numbers for events of their own.</summary>
    protected const EnemyEvent.ID onChaseBegin = EnemyEvent.ID.firstCustom;
    const float ChaseRangeRadius = 20;

    [Authored] readonly bool _isChaseModel;
    [Authored] readonly MeleeDogDetector detector = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>
    /// True if the enemy chases the hero when she comes near, instead of acting on the beat. Can be changed at any time: an enemy
    /// that is set to chase looks for the hero at once. init resets it to the value in content.
    /// </summary>
    public bool isChaseModel
    {
        get;
        set
        {
            field = value;
            if (value) detectTarget();
        }
    }

    /// <summary>Always false: these enemies squeeze into gaps between others instead of queuing.</summary>
    protected override bool queues => false;

    /// <summary>True unless the enemy is set to chase the hero.</summary>
    protected override bool actsOnBeat => !isChaseModel;

    /// <summary>
    /// Returns true if the target is within 20 world units. Side effect: in that case, an enemy that rests and is set to chase
    /// starts to run.
    /// </summary>
    protected bool detectTarget() => getOneTarget() is { hasInit: true } target && detector.detect(target.getAimPos().AsVector2());

    /// <summary>
    /// Called when the hero has stopped moving. Passes that on to the state of an enemy that is set to chase. Always returns
    /// false, so that others are notified too.
    /// </summary>
    public bool onHeroPosRefreshHandler(CommonEvent eventObj)
    {
        if (isChaseModel) fsm?.onMessage(eventObj);
        return false;
    }

    /// <summary>Puts the enemy into play. An enemy that is set to chase then starts to look for the hero.</summary>
    public override void init()
    {
        detector.setRadius(ChaseRangeRadius);
        detector.heroEncounterEvent += heroEncounterEvent;
        isChaseModel = _isChaseModel;
        base.init();
        eventHelper.addListener(CommonEvent.ID.onHeroMoveEnd, onHeroPosRefreshHandler);
    }

    /// <summary>Takes the enemy out of play and stops looking for the hero.</summary>
    public override void unInit()
    {
        base.unInit();
        eventHelper.removeAllListener();
        detector.heroEncounterEvent -= heroEncounterEvent;
    }

    void heroEncounterEvent()
    {
        if (isChaseModel) sendEvent(onChaseBegin);
    }

    /// <summary>Creates the state in which the enemy runs to its target.</summary>
    protected abstract State createChaseState();

    /// <summary>Starts the chase if this event is onChaseBegin, otherwise does nothing.</summary>
    protected void beginChase(EnemyEvent message)
    {
        if (message.eventID == onChaseBegin) fsm!.changeState(createChaseState());
    }

    /// <summary>Base class for the state of rest. If isChaseModel is true, the enemy looks for the hero meanwhile.</summary>
    protected abstract class RestState : State
    {
        /// <summary>Plays the idle motion. An enemy that is set to chase then looks for the hero once a second.</summary>
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("idle");
            owner.startLookAt();
            owner.StartRoutine(CoLookOut(owner));
        }

        // Looks once a second, because the detector doesn't report a hero who never left its range.
        IEnumerator<Wait> CoLookOut(T owner)
        {
            while (true)
            {
                yield return Wait.Seconds(1);
                if (!IsStateReady) yield break;
                if (owner.isChaseModel) owner.detectTarget();
            }
        }

        /// <summary>Called when the hero has stopped moving, and for no other event. Starts the chase if she is near.</summary>
        protected override void onOther(T owner, CommonEvent outerMsg) => owner.detectTarget();

        /// <summary>Starts the chase if the event is onChaseBegin, which reports that the hero is near.</summary>
        protected override void onOther(T owner, EnemyEvent innerMsg) => owner.beginChase(innerMsg);
    }
}
