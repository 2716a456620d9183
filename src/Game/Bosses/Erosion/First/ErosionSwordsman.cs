using static Vorlane.CommonEvent;

namespace Vorlane;

/// What happens to the older swordsman himself.
public readonly record struct ErosionSwordsmanEvent(ErosionSwordsmanEvent.ID eventID, object? eventData = null)
{
    public enum ID { onHurt, onMoveEnd, onAttackEnd, OnBroken }
}

/// The swordsman as he was at first: his skills are written down as timelines, and he uses them in their order.
public sealed partial class ErosionSwordsman : SwordsmanBody
{
    public sealed class DivideTransGroup
    {
        public SceneObject[] transforms = [];
    }

    [Authored(Main = true)] readonly SkillConfigData[] _SkillConfigDatas = [];

    /// All that a copy can do.
    [Authored] readonly SkillConfigData _DevideAttackSkill = null!;

    /// Places that he visits in turn, also when he is thrown off.
    [Authored] readonly SceneObject[] _TargetPosTrans = [];
    [Authored] readonly DivideTransGroup[] _DivideTransGroups = [];

    /// How long each copy waits before it strikes.
    [Authored] readonly float[] _DivideAttackDelay = [];

    readonly List<SkillBase> skillBaseList = [];
    ActionMove move = null!;
    Vector2[][] devidePos = [];
    int currentSkillIndex;

    public FSM<ErosionSwordsman, ErosionSwordsmanEvent, CommonEvent>? fsm { get; private set; }
    public SkillBase CurrentSkillBase { get; private set; } = null!;

    public override void init()
    {
        base.init();
        move = new(this, _TargetPosTrans);
        if (IsDivided)
        {
            Object.GetAllInChildren<SkillBase>().ForEach(static skill => skill.Destroy()); // his own, taken over with all that he is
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

    public override void onTurn()
    {
        base.onTurn();
        fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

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
        if (type == SpecialEventType.Devide) hide(App.Current.Random.Pick(devidePos));
        else if (type == SpecialEventType.DevideAttack)
            for (int i = 0; i < copies.Count; i++)
            {
                if (copies[i].hasInit) copies[i].StartRoutine(((ErosionSwordsman)copies[i]).CoMoveAttack(_DivideAttackDelay[i]));
            }
        else if (type == SpecialEventType.CreateShield) _Shield.turnOn(-1);
    }

    /// Nobody knows which of them he is.
    void hide(Vector2[] places)
    {
        int own = App.Current.Random.Range(0, places.Length);
        (places[own], places[^1]) = (places[^1], places[own]);
        divide(places);
        myHealth!.setStatus(StatusBar.BarStatus.attack, canBeStopped: true); // whoever finds him stops him, and copies look the same
    }

    IEnumerator<Wait> CoMoveAttack(float delay)
    {
        yield return Wait.Seconds(delay);
        fsm!.changeState(new AttackState());
    }

    /// While he is divided it is enough to find him.
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        ZLog.log($"{myHealth}");
        if (!(isAmongCopies ? survives(realDamage) : isAlive)) DoDie();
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
            burst(VFXType.EnemyDeath);
            dispose();
        }
    }
}
