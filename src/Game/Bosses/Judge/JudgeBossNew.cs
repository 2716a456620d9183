using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>
/// The judge of the dead, a boss. He stays behind his desk, while his pen, book and tablet fight for him. When they are idle, he
/// orders their next skills. He is defeated when all three are.
/// </summary>
public sealed class JudgeBossNew : JudgeBody, IMessenger
{
    /// <summary>The judge's parts that are left to fight, as flags.</summary>
    [Flags]
    public enum Stage { JudgePen = 1, InkBook = 2, CommandTablet = 4 }

    [Authored] readonly JudgePen _JudgePen = null!;
    [Authored] readonly InkBook _InkBook = null!;
    [Authored] readonly CommandTablet _CommandTablet = null!;

    // Attack patterns for each set of parts that are left: P is the pen, B the book, C the tablet.
    [Authored] readonly JudgeBossAttackMode[] _AttackMode_PBC = [], _AttackMode_PB = [], _AttackMode_PC = [], _AttackMode_BC = [],
        _AttackMode_P = [], _AttackMode_B = [], _AttackMode_C = [];

    [Authored] readonly SceneObject transmitVFX = null!;
    [Authored] readonly BossGraph graph = null!;

    readonly EventHelper eventHelper = new();
    readonly List<Vector3> aimPositions = [];
    readonly HashSet<BaseActor> weakPoints = [];
    JudgePart[] parts = [];
    Stage left = Stage.JudgePen | Stage.InkBook | Stage.CommandTablet;
    JudgeBossAttackMode curAttackMode = null!;
    int attackModeIndex;

    /// <summary>Puts the judge into play, without his parts. <see cref="ToAttackState"/> starts the fight.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
        parts = [_JudgePen, _InkBook, _CommandTablet];
        foreach (var part in parts) part.OnDeath = OnSubActorDeath;
        UpdateRandomAttackMode();
        DoIdle();
    }

    /// <summary>Takes the judge and his parts out of play.</summary>
    public override void unInit()
    {
        foreach (var part in parts)
            if (part.hasInit) part.unInit();
        base.unInit();
    }

    // ---- choosing skills

    /// <summary>Sets which parts are left, and chooses an attack pattern for them.</summary>
    public void ChangeStage(Stage stage)
    {
        left = stage;
        UpdateRandomAttackMode();
    }

    /// <summary>Starts a random attack pattern for the parts that are left.</summary>
    public void UpdateRandomAttackMode()
    {
        curAttackMode = App.Current.Random.Pick(left switch
        {
            Stage.JudgePen | Stage.InkBook => _AttackMode_PB,
            Stage.JudgePen | Stage.CommandTablet => _AttackMode_PC,
            Stage.InkBook | Stage.CommandTablet => _AttackMode_BC,
            Stage.JudgePen => _AttackMode_P,
            Stage.InkBook => _AttackMode_B,
            Stage.CommandTablet => _AttackMode_C,
            _ => _AttackMode_PBC,
        });
        attackModeIndex = 0;
    }

    /// <summary>Returns the next group of skills. After the last group of an attack pattern, returns the first group of a random new one.</summary>
    public SkillActionGroup GetSkillActionGroup()
    {
        if (attackModeIndex >= curAttackMode.SkillActionGroups.Length) UpdateRandomAttackMode();
        return curAttackMode.SkillActionGroups[attackModeIndex++];
    }

    /// <summary>
    /// Called on each beat, the moment at which all enemies act. Lets the judge's parts act, and orders their next skills when
    /// all of them are idle.
    /// </summary>
    public override void onTurn()
    {
        base.onTurn();
        bool isAnyLeft = false, areAllIdle = true;
        foreach (var part in parts)
        {
            if (!part.isAlive) continue;
            part.Raise(BossEvent.OnTurn);
            isAnyLeft = true;
            areAllIdle &= part.IsInIdle();
        }
        if (!isAnyLeft) return;
        if (areAllIdle)
        {
            foreach (var action in GetSkillActionGroup().SkillActions) order(action);
            show("order", "waiting");
        }
        else if (animation!.Playing()?.Clip is "order" or "waiting") show("sentence", "judge");
    }

    // Ignores orders to parts that are gone.
    void order(JudgeBossSkill.SkillAction action)
    {
        JudgePart part = action.SkillType switch
        {
            JudgeBossSkillName.JudgePen => _JudgePen,
            JudgeBossSkillName.InkLaser => _InkBook,
            _ => _CommandTablet,
        };
        if (part.isAlive && part.TrySelectSkill(action)) part.Raise(BossEvent.OnAttack);
    }

    // ---- losing parts

    /// <summary>True once pen, book and tablet are defeated.</summary>
    public override bool isDefeated => Array.TrueForAll(parts, static part => part.isDefeated);

    void OnSubActorDeath(BaseActor deadPart)
    {
        ChangeStage(left & ~(deadPart == _InkBook ? Stage.InkBook : deadPart == _JudgePen ? Stage.JudgePen : Stage.CommandTablet));
        if (!Array.Exists(parts, static part => part.hasInit)) StartRoutine(CoDeath());
    }

    // Ends the fight and continues the script. The judge himself stays in the scene.
    IEnumerator<Wait> CoDeath()
    {
        yield return Wait.Frame;
        graph.Raise(BossEvent.OnDeath);
        CollectionDataJudge.Instance.killEnemy(this);
        eventHelper.fireEvent(CommonEvent.ID.onNextTask);
    }

    /// <summary>Makes the judge stagger, because a single hit has emptied his health bar. The bar is refilled afterwards.</summary>
    protected override void onHealthBarEmptied() => graph.Raise(BossEvent.OnBroken);

    /// <summary>
    /// Called when the judge has no health left himself. He stops reacting, and a last sentence of his appears in the air, only
    /// for show. Any parts that are left fight on.
    /// </summary>
    protected override void onOutOfHealth() => graph.Raise(BossEvent.OnDeath);

    // ---- what can be hit

    /// <summary>Returns the parts that can be hit now. The set is reused: the next call changes it.</summary>
    public override HashSet<BaseActor> getWeaknessPoint()
    {
        weakPoints.Clear();
        foreach (var part in parts)
            if (part is { isAlive: true, canBeAimingAt: true }) weakPoints.UnionWith(part.getWeaknessPoint()!);
        return weakPoints;
    }

    /// <summary>Returns the points to aim at, one for each part that can be hit now. The list is reused: the next call changes it.</summary>
    public override List<Vector3> getMultipleAimPos()
    {
        aimPositions.Clear();
        foreach (var part in parts)
            if (part is { isAlive: true, canBeAimingAt: true }) aimPositions.Add(part.getAimPos());
        return aimPositions;
    }

    // ---- appearance

    /// <summary>Plays the idle motion.</summary>
    public void DoIdle() => animation!.Play("idle");

    /// <summary>Starts the fight: the judge wakes up, and his three parts appear.</summary>
    public void DoAttack()
    {
        show("wake", "judge");
        foreach (var part in (ReadOnlySpan<JudgePart>)[_InkBook, _JudgePen, _CommandTablet]) part.init();
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_PanGuan_Appear);
    }

    /// <summary>Plays the motion with which the judge staggers from a hit.</summary>
    public void DoBroken() => show("struck", "judge");

    /// <summary>Only plays the judge's last motion. He stays in the scene.</summary>
    public void DoDie() => show("end", "ended");

    void show(string motion, string nextMotion)
    {
        animation!.Play(motion);
        animation.Queue(nextMotion);
    }

    // ---- script steps

    /// <summary>Script step: starts the fight. Completes at once.</summary>
    public void ToAttackState(DirectorTask task)
    {
        DoAttack();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: shows the portal that takes the hero away. Completes at once.</summary>
    public void lightTransmitVFX(DirectorTask task)
    {
        transmitVFX.Active = true;
        task.onSubTaskComplete();
    }

    /// <summary>Script step: takes the hero away through the portal. Completes at once.</summary>
    public void transmitHero(DirectorTask task)
    {
        game.hero!.transmitHero();
        task.onSubTaskComplete();
    }
}
