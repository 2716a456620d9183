using Vorlane;
using static Vorlane.CommonEvent;

namespace Skill;

/// <summary>Lets an enemy use skills that are defined in content. Select one with SelectCurrentSkill, then call Prepare and Attack.</summary>
public sealed class SkillComponent : Component
{
    [field: Authored(Main = true)] SkillCollection? SkillCollection { get; set; }

    readonly EventHelper eventHelper = new();
    BaseSkillData? currentSkillData;
    SkillHelper.ExecuteSkillParams executeSkillParams;
    Routine? skillPrepareCo, skillAttackCo;
    bool hasStarted;

    /// <summary>
    /// Raised when an action of the selected skill (Action_FireEvent) reports that the preparation, the attack or the
    /// interruption is over. Without such an action, none of these events is raised. The argument is the skill's id. Also raised
    /// when another enemy ends a skill with the same id.
    /// </summary>
    public event Action<string>? OnSkillPrepareEnd, OnSkillAttackEnd, OnSkillBrokenEnd;

    /// <summary>The selected skill, or null.</summary>
    public BaseSkillData? CurrentSkillData => currentSkillData;

    BaseActor actor => Get<BaseActor>()!;

    /// <summary>Subscribes to the events that actions of skills fire.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.OnSkillPrepareEnd, message => report(message, OnSkillPrepareEnd));
        eventHelper.addListener(ID.OnSkillAttackEnd, message => report(message, OnSkillAttackEnd));
        eventHelper.addListener(ID.OnSkillBrokenEnd, message => report(message, OnSkillBrokenEnd));
    }

    /// <summary>Returns true if the enemy has a skill with this id.</summary>
    public bool HasSkill(string skillId) => SkillCollection?.skillDataDic.ContainsKey(skillId) == true;

    /// <summary>Runs the initial actions of all skills.</summary>
    protected override void Start()
    {
        hasStarted = true;
        if (SkillCollection is not null) AddSkill(SkillCollection);
    }

    /// <summary>Runs the initial actions of all skills again, for an enemy that is reused from the pool.</summary>
    public void RerunInitialActions()
    {
        if (hasStarted) Start();
    }

    /// <summary>Stops listening to the events of skills.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool report(CommonEvent message, Action<string>? handlers)
    {
        if (message.eventData is string id && id == currentSkillData?.skillId) handlers?.Invoke(id);
        return false; // other actors may have a skill with this id
    }

    /// <summary>Replaces all skills of the enemy by these, and runs their initial actions.</summary>
    public void AddSkill(SkillCollection skillCollection)
    {
        SkillCollection = skillCollection;
        foreach (var (id, skill) in skillCollection.skillDataDic)
            foreach (var action in skill.initActions) SkillHelper.HandleAction(action, new(actor, 0, id));
    }

    /// <summary>Selects the skill that Prepare runs next. Does nothing if the enemy doesn't have it.</summary>
    public void SelectCurrentSkill(string skillId)
    {
        if (SkillCollection?.skillDataDic.GetValueOrDefault(skillId) is not { } skill) return;
        currentSkillData = skill;
        skill.skillId = skillId;
    }

    /// <summary>Runs the preparation of the selected skill from its start. Does nothing if none is selected.</summary>
    public void Prepare()
    {
        if (currentSkillData is null) return;
        executeSkillParams = new(actor, currentSkillData.skillId, currentSkillData, 0);
        skillPrepareCo?.Stop();
        skillPrepareCo = StartRoutine(SkillHelper.ExecuteSkillPrepare(executeSkillParams));
    }

    /// <summary>Runs the attack of the skill that was prepared last. Does nothing if none was.</summary>
    public void Attack()
    {
        if (executeSkillParams.baseSkillData is null) return;
        skillAttackCo?.Stop();
        skillAttackCo = StartRoutine(SkillHelper.ExecuteSkillAttack(executeSkillParams));
    }

    /// <summary>
    /// Cancels the current skill: no further step begins. Actions of the steps that have begun continue. Doesn't raise
    /// OnSkillBrokenEnd.
    /// </summary>
    public void BrokenSkill()
    {
        skillPrepareCo?.Stop();
        skillAttackCo?.Stop();
    }
}
