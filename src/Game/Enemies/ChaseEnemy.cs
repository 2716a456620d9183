namespace Vorlane;

/// An enemy of one of two tempers: it lives by the beat, or sleeps through it until the hero comes near, and then does not let go.
public abstract class ChaseEnemy<T> : BeatEnemy<T> where T : ChaseEnemy<T>
{
    protected const EnemyEvent.ID onChaseBegin = EnemyEvent.ID.ofFamily;
    const float ChaseRangeRadius = 20;

    [Authored] readonly bool _isChaseModel;
    [Authored] readonly MeleeDogDetector detector = null!;

    readonly EventHelper eventHelper = new();

    /// Its temper may change while it lives. Whoever becomes a hunter looks round at once.
    public bool isChaseModel
    {
        get;
        set
        {
            field = value;
            if (value) seesTarget();
        }
    }

    protected override bool waitsItsTurn => false;
    protected override bool keepsBeat => !isChaseModel;

    /// In its circle. That begins a chase, if it rests.
    protected bool seesTarget() => getOneTarget() is { hasInit: true } target && detector.detect(target.getAimPos().AsVector2());

    /// Deaf to beats, a hunter hears the hero come to a stop.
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
        if (isChaseModel) tell(onChaseBegin);
    }

    protected abstract State chaseState();

    protected void beginChase(EnemyEvent message)
    {
        if (message.eventID == onChaseBegin) fsm!.changeState(chaseState());
    }

    /// Rest, in which one that chases looks out.
    protected abstract class RestState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("idle");
            owner.startLookAt();
            owner.StartRoutine(CoLookOut(owner));
        }

        /// Whoever has never left its circle does not enter it again.
        IEnumerator<Wait> CoLookOut(T owner)
        {
            while (true)
            {
                yield return Wait.Seconds(1);
                if (!IsStateReady) yield break;
                if (owner.isChaseModel) owner.seesTarget();
            }
        }

        protected override void onOther(T owner, CommonEvent outerMsg) => owner.seesTarget();

        protected override void onOther(T owner, EnemyEvent innerMsg) => owner.beginChase(innerMsg);
    }
}
