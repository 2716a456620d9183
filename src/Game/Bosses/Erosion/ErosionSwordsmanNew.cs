using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// The corrupted swordsman of the story, a boss: he charges behind a shield, leaps about and throws a javelin, and divides into
/// copies.
/// </summary>
public sealed class ErosionSwordsmanNew : SwordsmanBody
{
    const float PrepareTime = 1, StrikeDelay = .5f, ChargeTime = 1, BackTime = .2f, LeapTime = .8f, ThrowTime = .6f, DivideTime = .47f,
        AttackGap = .8f, BrokenTime = 1;

    // Children of the first object mark where he leaps before he throws; children of the second mark where he and his copies stand. After
    // each skill he returns to the second object's first child.
    [Authored] readonly SceneObject _MovePointParent = null!, _DevidePointParent = null!;
    [Authored] readonly BossGraph graph = null!;

    Vector2[] movePoints = [], devidePoints = [];

    /// <summary>Puts the swordsman or a copy into play. Only the original starts his state machine.</summary>
    public override void init()
    {
        base.init();
        if (IsDivided) return;
        movePoints = positionsOf(_MovePointParent);
        devidePoints = positionsOf(_DevidePointParent);
        graph.Enabled = true;
    }

    /// <summary>Stops the state machine, removes all copies and takes the swordsman out of play.</summary>
    public override void unInit()
    {
        graph.Enabled = false;
        base.unInit();
    }

    static Vector2[] positionsOf(SceneObject marks) => [.. marks.Children.Where(static mark => mark.Active).Select(static mark => mark.Position2D)];

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the swordsman prepare or attack.</summary>
    public override void onTurn()
    {
        base.onTurn();
        graph.Raise(BossEvent.OnTurn);
    }

    /// <summary>Shows the hit, which may interrupt or kill the swordsman. A copy vanishes if it has no health left.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (IsDivided)
        {
            if (!isAlive) vanish();
            return;
        }
        bool isLeft = isAmongCopies ? takeRealDamage(realDamage) : isAlive;
        graph.Raise(isLeft ? BossEvent.OnBroken : BossEvent.OnDeath);
    }

    // ---- called by the graph

    /// <summary>Ends the telegraph and plays the idle motion.</summary>
    public void DoIdle() => act("idle");

    // Ends the telegraph and plays a motion.
    void act(string motion)
    {
        myHealth!.setStatus(BarStatus.idle);
        play(motion);
    }

    Tween moveTo(Vector2 position, float seconds) => Object.MoveTo(position, seconds).Ease(Ease.Linear);

    /// <summary>Routine that raises the swordsman's shield and prepares the charge, with a telegraph.</summary>
    public IEnumerator<Wait> SprintSkillPrepare()
    {
        telegraphWithSound("prepare");
        _Shield.turnOn(-1);
        yield return Wait.Seconds(PrepareTime);
        graph.Raise(BossEvent.OnPrepareEnd);
    }

    // Starts a telegraph with its sound.
    void telegraphWithSound(string motion)
    {
        telegraph(motion);
        App.Current.Sound.Post("Play_Monster_Raise", Object);
    }

    // Starts a telegraph without a sound.
    void telegraph(string motion)
    {
        myHealth!.setStatus(BarStatus.attack, canBeStopped: true);
        play(motion);
    }

    /// <summary>Routine that lets the swordsman charge at the hero, return to his fixed position and lower his shield. Then he is idle.</summary>
    public IEnumerator<Wait> SprintSkillAttack()
    {
        act("attack");
        yield return Wait.Seconds(StrikeDelay);
        yield return StartRoutine(CoCharge());
        yield return moveTo(devidePoints[0], BackTime);
        _Shield.turnOff();
        graph.Raise(BossEvent.BackToIdle);
    }

    // Dashes to where the hero stands now, with the weapon active.
    IEnumerator<Wait> CoCharge()
    {
        if (getOneTarget() is not { hasInit: true } target) yield break;
        _MeleeAttackWeapon.Object.Active = true;
        yield return moveTo(target.getFootPos(), ChargeTime);
        _MeleeAttackWeapon.Object.Active = false;
    }

    /// <summary>Routine that prepares the throw, with a telegraph: the swordsman leaps from one marked position to the next.</summary>
    public IEnumerator<Wait> DanmakuSkillPrepare()
    {
        App.Current.Journal.Info("coDanmakuSkillPrepare");
        telegraphWithSound("leap");
        yield return Wait.Seconds(StrikeDelay);
        foreach (var position in movePoints) yield return moveTo(position, LeapTime);
        graph.Raise(BossEvent.OnPrepareEnd);
    }

    /// <summary>Routine that throws a javelin at the hero and lets the swordsman return to his fixed position. Then he is idle.</summary>
    public IEnumerator<Wait> DanmakuSkillAttack()
    {
        act("throw");
        yield return Wait.Seconds(ThrowTime);
        throwWeapon(WeaponType.Javelin);
        yield return moveTo(devidePoints[0], LeapTime);
        graph.Raise(BossEvent.BackToIdle);
    }

    /// <summary>
    /// Routine that prepares the attack with copies: creates the copies, and shows a telegraph on the swordsman and on each copy.
    /// Raises OnPrepareEnd at the end.
    /// </summary>
    public IEnumerator<Wait> DoDevide()
    {
        telegraphWithSound("divide");
        yield return Wait.Seconds(DivideTime);
        divide(devidePoints);
        foreach (var copy in copies) ((ErosionSwordsmanNew)copy).telegraph("dividePrepare"); // silent: so many at once would be too loud
        telegraph("dividePrepare");
        graph.Raise(BossEvent.OnPrepareEnd);
    }

    /// <summary>
    /// Routine that lets the copies charge at the hero one after the other, and the original last. Then the copies are gone, and
    /// the original returns to his fixed position and is idle.
    /// </summary>
    public IEnumerator<Wait> DoDevideAttack()
    {
        foreach (var copy in copies.ToArray())
        {
            if (!copy.hasInit) continue;
            copy.StartRoutine(((ErosionSwordsmanNew)copy).CoMoveAttack());
            yield return Wait.Seconds(AttackGap);
        }
        yield return StartRoutine(CoMoveAttack());
        unite();
        yield return moveTo(devidePoints[0], BackTime);
        graph.Raise(BossEvent.BackToIdle);
    }

    IEnumerator<Wait> CoMoveAttack()
    {
        App.Current.Journal.Info($"MoveAttack {Object.Name} time {Time.Now:0.00}");
        act("attack");
        yield return StartRoutine(CoCharge());
        if (IsDivided) vanish();
    }

    /// <summary>
    /// Routine that interrupts the current skill, whichever it is: removes all copies and throws the swordsman back to his fixed
    /// position. Then he is idle.
    /// </summary>
    public IEnumerator<Wait> DevideBroken()
    {
        App.Current.Tweens.Kill(Object);
        _MeleeAttackWeapon.Object.Active = false;
        _Shield.turnOff();
        unite();
        act("broken");
        yield return moveTo(devidePoints[0], BrokenTime);
        graph.Raise(BossEvent.BackToIdle);
    }

    /// <summary>Removes the swordsman at once, with the effect of his death. His remains stay.</summary>
    public void DoDie()
    {
        Remains.Leave(animation!);
        playDeathEffect(VFXType.MasterDie);
        dispose();
    }
}
