using Vorlane;
using static Vorlane.CommonEvent;

namespace Skill;

/// <summary>Lets an enemy use skills that are defined in content.</summary>
public sealed class SkillComponent : Component
{
    [field: Authored(Main = true)] SkillCollection? SkillCollection { get; set; }

    readonly EventHelper eventHelper = new();
    BaseSkillData? currentSkillData;
    SkillHelper.ExecuteSkillParams executeSkillParams;
    Routine? skillPrepareCo, skillAttackCo;
    bool hasStarted;

    /// <summary>Raised with the skill's id when an action of the current skill fires the game event of the same name.</summary>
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

    /// <summary>Runs the initial actions of all skills again, for an enemy that is reused from the pool.</summary>
    public void StartAnew()
    {
        if (hasStarted) Start();
    }

    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool report(CommonEvent told, Action<string>? hearers)
    {
        if (told.eventData is string id && id == currentSkillData?.skillId) hearers?.Invoke(id);
        return false; // other actors may have a skill with this id
    }

    /// <summary>Gives the enemy these skills in place of its former ones, and runs their initial actions.</summary>
    public void AddSkill(SkillCollection skillCollection)
    {
        SkillCollection = skillCollection;
        foreach (var (id, skill) in skillCollection.skillDataDic)
            foreach (var action in skill.initActions) SkillHelper.HandleAction(action, new(actor, 0, id));
    }

    /// <summary>Selects the skill that Prepare uses. Does nothing if the enemy doesn't have it.</summary>
    public void SelectCurrentSkill(string skillId)
    {
        if (SkillCollection?.skillDataDic.GetValueOrDefault(skillId) is not { } skill) return;
        currentSkillData = skill;
        skill.skillId = skillId;
    }

    /// <summary>Prepares the selected skill.</summary>
    public void Prepare()
    {
        if (currentSkillData is null) return;
        executeSkillParams = new(actor, currentSkillData.skillId, currentSkillData, 0);
        skillPrepareCo?.Stop();
        skillPrepareCo = StartRoutine(SkillHelper.ExecuteSkillPrepare(executeSkillParams));
    }

    /// <summary>Attacks with the skill that was prepared last.</summary>
    public void Attack()
    {
        if (executeSkillParams.baseSkillData is null) return;
        skillAttackCo?.Stop();
        skillAttackCo = StartRoutine(SkillHelper.ExecuteSkillAttack(executeSkillParams));
    }

    /// <summary>Cancels the current skill. Sequences of actions that have already started continue.</summary>
    public void BrokenSkill()
    {
        skillPrepareCo?.Stop();
        skillAttackCo?.Stop();
    }
}
