using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Event for the state machine of the older swordsman. eventData isn't used.</summary>
public readonly record struct ErosionSwordsmanEvent(ErosionSwordsmanEvent.ID eventID, object? eventData = null)
{
    /// <summary>Kinds of events. Only OnBroken is used: damage has interrupted the swordsman.</summary>
    public enum ID { onHurt, onMoveEnd, onAttackEnd, OnBroken }
}

/// <summary>
/// The corrupted swordsman as a boss in an older version, shown only in the Old… scenes. His skills are timelines in content,
/// used in their order.
/// </summary>
public sealed partial class ErosionSwordsman : SwordsmanBody
{
    /// <summary>A set of marked positions for the swordsman and his copies. One set is chosen at random each time he divides.</summary>
    public sealed class DivideTransGroup
    {
        /// <summary>The objects that mark the positions. There is one for the swordsman and one for each copy.</summary>
        public SceneObject[] transforms = [];
    }

    [Authored(Main = true)] readonly SkillConfigData[] _SkillConfigDatas = [];

    // The only skill of a copy.
    [Authored] readonly SkillConfigData _DevideAttackSkill = null!;

    // Marks of the positions that the swordsman visits in turn, also when he is interrupted.
    [Authored] readonly SceneObject[] _TargetPosTrans = [];
    [Authored] readonly DivideTransGroup[] _DivideTransGroups = [];

    // Seconds that each copy waits before it attacks.
    [Authored] readonly float[] _DivideAttackDelay = [];

    readonly List<SkillBase> skillBaseList = [];
    ActionMove move = null!;
    Vector2[][] devidePos = [];
    int currentSkillIndex;

    /// <summary>The state machine that decides when he prepares and attacks. Null while he isn't in play.</summary>
    public FSM<ErosionSwordsman, ErosionSwordsmanEvent, CommonEvent>? fsm { get; private set; }

    /// <summary>
    /// The skill that <see cref="SelectSkill"/> has selected last. Although its type isn't nullable, this is null until the first
    /// selection.
    /// </summary>
    public SkillBase CurrentSkillBase { get; private set; } = null!;

    /// <summary>Puts the swordsman into play with all his skills. A copy has only one skill, and starts to prepare it at once.</summary>
    public override void init()
    {
        base.init();
        move = new(this, _TargetPosTrans);
        if (IsDivided)
        {
            Object.GetAllInChildren<SkillBase>().ForEach(static skill => skill.Destroy()); // the original's skills, copied with him
            addSkill(_DevideAttackSkill);
            SelectSkill();
        }
        else
        {
            if (skillBaseList.Count == 0) Array.ForEach(_SkillConfigDatas, addSkill);
            devidePos = Array.ConvertAll(_DivideTransGroups, static group => Array.ConvertAll(group.transforms, static mark => mark.Position2D));
        }
        fsm = FSMManager.instance.createFSM(this, IsDivided ? new PrepareState() : (State)new IdleState(), null);
        fsm.start();
    }

    /// <summary>Stops his skills and his state machine, and takes the swordsman out of play.</summary>
    public override void unInit()
    {
        skillBaseList.ForEach(static skill => skill.BreakSkill());
        fsm?.stop();
        fsm = null;
        base.unInit();
    }

    void addSkill(SkillConfigData data)
    {
        var skill = Object.Add<SkillBase>();
        skill.Init(data);
        skill.AddActionDelegate(ActionHandle);
        skill.AddSkillBulletFireDelegate(throwWeapon);
        skill.AddSkillOverDelegate(ActionOverHandle);
        skill.AddSpecialEventDelegate(DoSpecialEvent);
        skillBaseList.Add(skill);
    }

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the swordsman prepare or attack.</summary>
    public override void onTurn()
    {
        base.onTurn();
        fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

    /// <summary>Makes the next skill the <see cref="CurrentSkillBase"/>. Doesn't start it.</summary>
    public void SelectSkill() => CurrentSkillBase = skillBaseList[currentSkillIndex++ % skillBaseList.Count];

    void ActionHandle(SkillActionData action)
    {
        move.begin(action);
        if (action.animationName.Length == 0) return;
        play(action.animationName);
        App.Current.Journal.Info("CurrentActionAnimation:" + action.animationName);
    }

    void ActionOverHandle()
    {
        if (IsDivided)
        {
            vanish();
            return;
        }
        unite();
        _Shield.turnOff();
        fsm!.changeState(new IdleState());
    }

    void DoSpecialEvent(SpecialEventType type)
    {
        if (type == SpecialEventType.Devide) divideAtRandom(App.Current.Random.Pick(devidePos));
        else if (type == SpecialEventType.DevideAttack)
            for (int i = 0; i < copies.Count; i++)
            {
                if (copies[i].hasInit) copies[i].StartRoutine(((ErosionSwordsman)copies[i]).CoMoveAttack(_DivideAttackDelay[i]));
            }
        else if (type == SpecialEventType.CreateShield) _Shield.turnOn(-1);
    }

    // Creates copies at all positions but one, chosen at random, where he stands himself.
    void divideAtRandom(Vector2[] positions)
    {
        int own = App.Current.Random.Range(0, positions.Length);
        (positions[own], positions[^1]) = (positions[^1], positions[own]);
        divide(positions);
        myHealth!.setStatus(StatusBar.BarStatus.attack, canBeStopped: true); // any hit on him interrupts the skill, and copies show the same sign
    }

    IEnumerator<Wait> CoMoveAttack(float delay)
    {
        yield return Wait.Seconds(delay);
        fsm!.changeState(new AttackState());
    }

    /// <summary>
    /// Shows the hit. Without health left, the swordsman dies. A hit on him while he has copies removes them and interrupts his
    /// skill.
    /// </summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        ZLog.log($"{myHealth}");
        if (!(isAmongCopies ? takeRealDamage(realDamage) : isAlive)) DoDie();
        else if (isAmongCopies)
        {
            fsm!.onMessage(new ErosionSwordsmanEvent(ErosionSwordsmanEvent.ID.OnBroken));
            unite();
        }
    }

    void DoDie()
    {
        if (IsDivided) vanish();
        else
        {
            Remains.Leave(animation!);
            playDeathEffect(VFXType.EnemyDeath);
            dispose();
        }
    }
}
