using Vorlane;
using static Vorlane.CommonEvent;

namespace Skill;

/// Lets an enemy use skills that are written in content.
public sealed class SkillComponent : Component
{
    [Authored(Main = true)] SkillCollection? _SkillCollection;

    readonly EventHelper _eventHelper = new();
    BaseSkillData? _CurrentSkillData;
    SkillHelper.ExecuteSkillParams ExecuteSkillParams;
    Routine? SkillPrepareCo, SkillAttackCo;
    bool _hasStarted;

    /// With the id of the skill, when one of its actions has told so.
    public event Action<string>? OnSkillPrepareEnd, OnSkillAttackEnd, OnSkillBrokenEnd;

    public BaseSkillData? CurrentSkillData => _CurrentSkillData;

    BaseActor actor => Get<BaseActor>()!;

    protected override void Wake()
    {
        _eventHelper.addListener(ID.OnSkillPrepareEnd, told => report(told, OnSkillPrepareEnd));
        _eventHelper.addListener(ID.OnSkillAttackEnd, told => report(told, OnSkillAttackEnd));
        _eventHelper.addListener(ID.OnSkillBrokenEnd, told => report(told, OnSkillBrokenEnd));
    }

    public bool Knows(string skillId) => _SkillCollection?.skillDataDic.ContainsKey(skillId) == true;

    protected override void Start()
    {
        _hasStarted = true;
        if (_SkillCollection is not null) AddSkill(_SkillCollection);
    }

    /// For whoever comes out of the pool: it has learned nothing yet.
    public void StartAnew()
    {
        if (_hasStarted) Start();
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool report(CommonEvent told, Action<string>? hearers)
    {
        if (told.eventData is string id && id == _CurrentSkillData?.skillId) hearers?.Invoke(id);
        return false; // others have skills of that name too
    }

    /// What each skill does once happens now.
    public void AddSkill(SkillCollection skillCollection)
    {
        _SkillCollection = skillCollection;
        foreach (var (id, skill) in skillCollection.skillDataDic)
            foreach (var action in skill.initActions) SkillHelper.HandleAction(action, new(actor, 0, id));
    }

    public void SelectCurrentSkill(string skillId)
    {
        if (_SkillCollection?.skillDataDic.GetValueOrDefault(skillId) is not { } skill) return;
        _CurrentSkillData = skill;
        skill.skillId = skillId;
    }

    public void Prepare()
    {
        if (_CurrentSkillData is null) return;
        ExecuteSkillParams = new(actor, _CurrentSkillData.skillId, _CurrentSkillData, 0);
        SkillPrepareCo?.Stop();
        SkillPrepareCo = StartRoutine(SkillHelper.ExecuteSkillPrepare(ExecuteSkillParams));
    }

    /// The skill that was prepared last.
    public void Attack()
    {
        if (ExecuteSkillParams.baseSkillData is null) return;
        SkillAttackCo?.Stop();
        SkillAttackCo = StartRoutine(SkillHelper.ExecuteSkillAttack(ExecuteSkillParams));
    }

    /// Actions that have begun go on.
    public void BrokenSkill()
    {
        SkillPrepareCo?.Stop();
        SkillAttackCo?.Stop();
    }
}
