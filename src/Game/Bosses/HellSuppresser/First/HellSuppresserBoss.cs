namespace Vorlane;

/// <summary>Orders that the older version of the light king gives to his arms, group after group.</summary>
public sealed class HSDecisionSequence : DataAsset
{
    /// <summary>The groups of orders. The next one is given when all arms are idle; after the last one, the first follows.</summary>
    public HSActionGroup[] HSActionGroups = [];

    /// <summary>Orders that are given on the same beat.</summary>
    public sealed class HSActionGroup
    {
        /// <summary>The orders, one for each arm that shall attack.</summary>
        public HSAction[] HSActions = [];
    }

    /// <summary>An order for one arm: which attack, and at which level.</summary>
    public sealed class HSAction
    {
        /// <summary>The attack, which also says which arm is meant.</summary>
        public HSActionName HSActionName;

        /// <summary>Level of the attack, from 0.</summary>
        public int ActionLevel;
    }
}

/// <summary>
/// Older version of the light king, a boss, shown only in the Old… scenes. He fights with the arms of one side, then with those
/// of the other, and at last with all of them.
/// </summary>
public sealed class HellSuppresserBoss : BossOfParts
{
    /// <summary>Stages of the fight: the arms on the right fight, then those on the left, then all (Middle).</summary>
    public enum BossState { Right, Left, Middle }

    const float DyingTime = 5, UnfoldTime = .3f;
    const int RightTrack = 1, LeftTrack = 2, FoldingTrack = 3; // animation tracks of his figure

    [Authored] readonly HellSuppresserPart[] _RightEnemys = [], _LeftEnemys = [];
    [Authored] readonly HSDecisionSequence _RightHSDecisionSequence = null!, _LeftHSDecisionSequence = null!, _MiddleHSDecisionSequence = null!;

    HellSuppresserPart[] allParts = [];
    BossState bossState;
    int currenActionIndex;

    public override BaseEnemy[] parts => allParts;

    /// <summary>The king's animated figure, which his arms share.</summary>
    public Figure Body => animation!;

    HellSuppresserPart[] fighting => bossState switch { BossState.Right => _RightEnemys, BossState.Left => _LeftEnemys, _ => allParts };

    HSDecisionSequence sequence => bossState switch
    {
        BossState.Right => _RightHSDecisionSequence,
        BossState.Left => _LeftHSDecisionSequence,
        _ => _MiddleHSDecisionSequence,
    };

    /// <summary>Puts the king into play. The arms on the right fight first.</summary>
    public override void init()
    {
        base.init();
        allParts = [.. _RightEnemys, .. _LeftEnemys];
        foreach (var part in allParts) part.standBy(this);
        TurnToRight();
    }

    /// <summary>Takes the king and all his arms out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        foreach (var part in allParts) part.cleanUp();
        base.unInit();
    }

    /// <summary>Starts the first stage: the arms on the right fight.</summary>
    public void TurnToRight()
    {
        move("rightArms", RightTrack);
        turnTo(BossState.Right);
    }

    /// <summary>Starts the second stage: the arms on the left fight.</summary>
    public void TurnToLeft()
    {
        move("leftArms", LeftTrack);
        turnTo(BossState.Left);
    }

    /// <summary>Starts the last stage: the arms of both sides return, stronger than before.</summary>
    public void TurnToMiddle()
    {
        move("rightArms", RightTrack);
        move("leftArms", LeftTrack);
        turnTo(BossState.Middle);
    }

    /// <summary>Plays the motion that folds a defeated arm behind the king's back. arm: name of the arm in his figure.</summary>
    public void FoldArm(string arm) => move(arm + "Folds", FoldingTrack);

    // Plays a motion that moves arms out from behind the king or back, then lets them follow his idle motion again.
    void move(string arms, int track)
    {
        var motion = Body.Play(arms, loops: false, track);
        motion.MixTime = 0;
        motion.Completed += () => Body.StopTrack(track, UnfoldTime);
    }

    void turnTo(BossState state)
    {
        (bossState, currenActionIndex) = (state, 0);
        foreach (var part in fighting) part.appear(isAgain: state == BossState.Middle);
    }

    /// <summary>
    /// Called on each beat, the moment at which all enemies act. Lets the fighting arms act, and gives them their next orders
    /// when all are idle.
    /// </summary>
    public override void onTurn()
    {
        base.onTurn();
        foreach (var part in fighting) part.onTurn();
        if (!Array.Exists(fighting, static part => part.isFighting)
            || Array.Exists(fighting, static part => part is { isFighting: true, IsInIdle: false })) return;
        var groups = sequence.HSActionGroups;
        foreach (var action in groups[currenActionIndex++ % groups.Length].HSActions)
            if (Array.Find(fighting, part => part.HSActionName == action.HSActionName) is { isFighting: true } part)
                part.OnAttack(action.ActionLevel);
    }

    /// <summary>
    /// Called by an arm that is defeated. After the last arm of a stage, the next stage begins; after the last stage, the king
    /// dies.
    /// </summary>
    public void OnPartDeath()
    {
        Body.Object.Shake(Vector2.One, .2f);
        if (Array.Exists(fighting, static part => part.isFighting)) return;
        if (bossState == BossState.Middle) DoDeath();
        else if (bossState == BossState.Right) TurnToLeft();
        else TurnToMiddle();
    }

    /// <summary>Plays the king's death, then removes him.</summary>
    public void DoDeath() => StartRoutine(CoDeath());

    IEnumerator<Wait> CoDeath()
    {
        Body.Play("die", loops: false);
        App.Current.Tweens.Number(Body, 0, 1, DyingTime, melted => Body.Values.Set("_Dissolve", melted)).Ease(Ease.Linear);
        yield return Body.Object.Shake(new(2, 2), DyingTime);
        dispose();
    }
}
