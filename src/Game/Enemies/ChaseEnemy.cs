namespace Vorlane;

/// <summary>Base class of enemies with two modes: they act on the beat, or ignore it until the hero comes near and then chase her.</summary>
public abstract class ChaseEnemy<T> : BeatEnemy<T> where T : ChaseEnemy<T>
{
    /// <summary>Tells an enemy at rest to start the chase.</summary>
    protected const EnemyEvent.ID onChaseBegin = EnemyEvent.ID.ofFamily;
    const float ChaseRangeRadius = 20;

    [Authored] readonly bool _isChaseModel;
    [Authored] readonly MeleeDogDetector detector = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>
    /// True if the enemy chases the hero instead of acting on the beat. May change at any time. An enemy that starts to chase looks for
    /// the hero at once.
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

    protected override bool queues => false;
    protected override bool actsOnBeat => !isChaseModel;

    /// <summary>Returns true if the target is within the detection range. An enemy at rest that chases then starts to run.</summary>
    protected bool detectTarget() => getOneTarget() is { hasInit: true } target && detector.detect(target.getAimPos().AsVector2());

    /// <summary>Called when the hero has stopped moving. Passes that on to the state of an enemy that chases, because it gets no beats.</summary>
    public bool onHeroPosRefreshHandler(CommonEvent eventObj)
    {
        if (isChaseModel) fsm?.onMessage(eventObj);
        return false;
    }

    public override void init()
    {
        detector.setRadius(ChaseRangeRadius);
        detector.heroEncounterEvent += heroEncounterEvent;
        isChaseModel = _isChaseModel;
        base.init();
        eventHelper.addListener(CommonEvent.ID.onHeroMoveEnd, onHeroPosRefreshHandler);
    }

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
    protected abstract State chaseState();

    /// <summary>Starts the chase if the event asks for it.</summary>
    protected void beginChase(EnemyEvent message)
    {
        if (message.eventID == onChaseBegin) fsm!.changeState(chaseState());
    }

    /// <summary>Base class for the rest of both modes. An enemy that chases looks for the hero meanwhile.</summary>
    protected abstract class RestState : State
    {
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

        protected override void onOther(T owner, CommonEvent outerMsg) => owner.detectTarget();

        protected override void onOther(T owner, EnemyEvent innerMsg) => owner.beginChase(innerMsg);
    }
}
