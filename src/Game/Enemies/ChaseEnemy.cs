namespace Vorlane;

/// An enemy of one of two tempers: it lives by the beat, or sleeps through it until the hero comes near, and then does not let go.
public abstract class ChaseEnemy<T> : BeatEnemy<T> where T : ChaseEnemy<T>
{
    const EnemyEvent.ID onChaseBegin = (EnemyEvent.ID)3;
    const float _chaseRangeRadius = 20;

    [Authored] readonly bool _isChaseModel;
    [Authored] readonly MeleeDogDetector detector = null!;

    public bool isChaseModel => _isChaseModel;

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
            if (owner._isChaseModel) owner.StartRoutine(CoLookOut(owner));
        }

        /// Whoever has never left its circle does not enter it again.
        IEnumerator<Wait> CoLookOut(T owner)
        {
            while (true)
            {
                yield return Wait.Seconds(1);
                if (!IsStateReady) yield break;
                if (owner.getOneTarget() is { } target) owner.detector.detect(target.getFootPos());
            }
        }

        protected override void onOther(T owner, EnemyEvent innerMsg)
        {
            if (innerMsg.eventID == onChaseBegin) owner.fsm!.changeState(owner.chaseState());
        }
    }
}
