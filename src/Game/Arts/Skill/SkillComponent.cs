using Vorlane;
using static Vorlane.CommonEvent;

namespace Skill;

/// Lets an enemy use skills that are written in content.
public sealed class SkillComponent : Component
{
    [field: Authored(Main = true)] SkillCollection? SkillCollection { get; set; }

    readonly EventHelper eventHelper = new();
    BaseSkillData? currentSkillData;
    SkillHelper.ExecuteSkillParams executeSkillParams;
    Routine? skillPrepareCo, skillAttackCo;
    bool hasStarted;

    /// With the id of the skill, when one of its actions has told so.
    public event Action<string>? OnSkillPrepareEnd, OnSkillAttackEnd, OnSkillBrokenEnd;

    public BaseSkillData? CurrentSkillData => currentSkillData;

    BaseActor actor => Get<BaseActor>()!;

    protected override void Wake()
    {
        eventHelper.addListener(ID.OnSkillPrepareEnd, told => report(told, OnSkillPrepareEnd));
        eventHelper.addListener(ID.OnSkillAttackEnd, told => report(told, OnSkillAttackEnd));
        eventHelper.addListener(ID.OnSkillBrokenEnd, told => report(told, OnSkillBrokenEnd));
    }

    public bool Knows(string skillId) => SkillCollection?.skillDataDic.ContainsKey(skillId) == true;

    protected override void Start()
    {
        hasStarted = true;
        if (SkillCollection is not null) AddSkill(SkillCollection);
    }

    /// For whoever comes out of the pool: it has learned nothing yet.
    public void StartAnew()
    {
        if (hasStarted) Start();
    }

    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool report(CommonEvent told, Action<string>? hearers)
    {
        if (told.eventData is string id && id == currentSkillData?.skillId) hearers?.Invoke(id);
        return false; // others have skills of that name too
    }

    /// What each skill does once happens now.
    public void AddSkill(SkillCollection skillCollection)
    {
        SkillCollection = skillCollection;
        foreach (var (id, skill) in skillCollection.skillDataDic)
            foreach (var action in skill.initActions) SkillHelper.HandleAction(action, new(actor, 0, id));
    }

    public void SelectCurrentSkill(string skillId)
    {
        if (SkillCollection?.skillDataDic.GetValueOrDefault(skillId) is not { } skill) return;
        currentSkillData = skill;
        skill.skillId = skillId;
    }

    public void Prepare()
    {
        if (currentSkillData is null) return;
        executeSkillParams = new(actor, currentSkillData.skillId, currentSkillData, 0);
        skillPrepareCo?.Stop();
        skillPrepareCo = StartRoutine(SkillHelper.ExecuteSkillPrepare(executeSkillParams));
    }

    /// The skill that was prepared last.
    public void Attack()
    {
        if (executeSkillParams.baseSkillData is null) return;
        skillAttackCo?.Stop();
        skillAttackCo = StartRoutine(SkillHelper.ExecuteSkillAttack(executeSkillParams));
    }

    /// Actions that have begun go on.
    public void BrokenSkill()
    {
        skillPrepareCo?.Stop();
        skillAttackCo?.Stop();
    }
}
