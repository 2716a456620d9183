using static Vorlane.CommonEvent;

namespace Vorlane;

/// A skill that is written in content, step by step: what happens once at the start, while its owner prepares, and while he attacks.
public sealed class BaseSkillData
{
    public string skillId = "";
    public ActionInSkill[] initActions = [];
    public Pipeline_FixedTime[] preparePipelineDatas = [], attackPipelineDatas = [];
}

/// Steps that belong together. The next ones begin when its time is over, even if these still go on.
public sealed class Pipeline_FixedTime
{
    public bool enable = true;
    public float delayTime, fixedTime;
    public ActionInSkill[] actions = [];
}

/// One step, so many seconds after the one before.
public sealed class ActionInSkill
{
    public bool enable = true;
    public float delayTime;

    /// Those earlier steps whose finds it takes.
    public string[] signals_GetInput = [];
    public BaseActionData actionData = null!;
}

/// Lets an enemy use skills that are written in content.
public sealed class SkillComponent : Component
{
    [Authored(Main = true)] readonly BaseSkillData[] skills = [];

    readonly EventHelper _eventHelper = new();
    readonly Dictionary<string, ActionValue> _found = [];
    BaseSkillData? _CurrentSkillData;
    Routine? SkillPrepareCo, SkillAttackCo;

    /// With the name of the skill, when one of its steps has reported so.
    public event Action<string>? OnSkillPrepareEnd, OnSkillAttackEnd, OnSkillBrokenEnd;

    public BaseActor owner => Get<BaseActor>()!;

    protected override void Wake()
    {
        _eventHelper.addListener(ID.OnSkillPrepareEnd, told => report(told, OnSkillPrepareEnd));
        _eventHelper.addListener(ID.OnSkillAttackEnd, told => report(told, OnSkillAttackEnd));
        _eventHelper.addListener(ID.OnSkillBrokenEnd, told => report(told, OnSkillBrokenEnd));
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool report(CommonEvent told, Action<string>? hearers)
    {
        if (told.eventData is string id && id == _CurrentSkillData?.skillId) hearers?.Invoke(id);
        return false; // others have skills of that name too
    }

    protected override void Start()
    {
        foreach (var skill in skills)
            foreach (var action in skill.initActions) run(action, skill.skillId);
    }

    // ---- using one

    public void SelectCurrentSkill(string skillId) => _CurrentSkillData = Array.Find(skills, skill => skill.skillId == skillId) ?? _CurrentSkillData;

    public void Prepare() => begin(ref SkillPrepareCo, _CurrentSkillData?.preparePipelineDatas);
    public void Attack() => begin(ref SkillAttackCo, _CurrentSkillData?.attackPipelineDatas);

    /// Steps that have begun go on.
    public void BrokenSkill()
    {
        SkillPrepareCo?.Stop();
        SkillAttackCo?.Stop();
    }

    void begin(ref Routine? running, Pipeline_FixedTime[]? pipelines)
    {
        running?.Stop();
        if (pipelines is not null) running = StartRoutine(CoRun(pipelines, _CurrentSkillData!.skillId));
    }

    IEnumerator<Wait> CoRun(Pipeline_FixedTime[] pipelines, string skillId)
    {
        foreach (var pipeline in pipelines)
        {
            if (!pipeline.enable) continue;
            if (pipeline.delayTime > 0) yield return Wait.Seconds(pipeline.delayTime);
            StartRoutine(CoSteps(pipeline.actions, skillId));
            if (pipeline.fixedTime > 0) yield return Wait.Seconds(pipeline.fixedTime);
        }
    }

    IEnumerator<Wait> CoSteps(ActionInSkill[] actions, string skillId)
    {
        foreach (var action in actions)
        {
            if (!action.enable) continue;
            if (action.delayTime > 0) yield return Wait.Seconds(action.delayTime);
            run(action, skillId);
        }
    }

    void run(ActionInSkill action, string skillId)
    {
        var input = new ActionValue();
        foreach (string signal in action.signals_GetInput)
            if (_found.TryGetValue(signal, out var value)) input = input.With(value);
        var output = action.actionData.handle(this, skillId, input);
        if (action.actionData.actionSignal.Length > 0) _found[action.actionData.actionSignal] = output;
    }
}
