namespace Vorlane;

/// An enemy of one of two tempers: it lives by the beat, or sleeps through it until the hero comes near, and then does not let go.
public abstract class ChaseEnemy<T> : BeatEnemy<T> where T : ChaseEnemy<T>
{
    const EnemyEvent.ID onChaseBegin = (EnemyEvent.ID)3;
    const float _chaseRangeRadius = 20;

    [Authored] bool _isChaseModel;
    [Authored] readonly MeleeDogDetector detector = null!;

    /// Whoever becomes a hunter looks round at once.
    public bool isChaseModel
    {
        get => _isChaseModel;
        set
        {
            _isChaseModel = value;
            if (value) seesTarget();
        }
    }

    protected override bool waitsItsTurn => false;
    protected override bool canBeLed => false;

    /// In its circle. That begins a chase, if it rests.
    protected bool seesTarget() => getOneTarget() is { hasInit: true } target && detector.detect(target.getAimPos().AsVector2());

    /// Deaf to beats while it hunts, it still acts on what is handed to it.
    public bool onHeroPosRefreshHandler(CommonEvent eventObj)
    {
        if (_isChaseModel) fsm?.onMessage(eventObj);
        return false;
    }

    public override void init()
    {
        detector.setRadius(_chaseRangeRadius);
        detector.heroEncounterEvent += heroEncounterEvent;
        base.init();
    }

    public override void unInit()
    {
        base.unInit();
        detector.heroEncounterEvent -= heroEncounterEvent;
    }

    public override void onTurn()
    {
        if (!_isChaseModel) base.onTurn();
    }

    void heroEncounterEvent()
    {
        if (_isChaseModel) tell(onChaseBegin);
    }

    protected abstract State chaseState();

    /// Rest, in which one that chases looks out.
    protected abstract class RestState : State
    {
        public override void enter(T owner, object? param)
        {
            base.enter(owner, param);
            owner._animation!.Play("idle");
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
                if (owner._isChaseModel) owner.seesTarget();
            }
        }

        protected override void onOther(T owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID == onChaseBegin) owner.fsm!.changeState(owner.chaseState());
        }
    }
}
