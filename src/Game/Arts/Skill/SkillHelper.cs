using Vorlane;
using TempData =
    System.Runtime.CompilerServices.ConditionalWeakTable<Vorlane.BaseActor, System.Collections.Generic.Dictionary<string, Skill.IActionValue[]>>;

namespace Skill;

/// <summary>Runs the steps and actions of skills that are defined in content, and passes the values of actions to later ones.</summary>
public static class SkillHelper
{
    /// <summary>
    /// What is needed to run a skill. actor: the actor that uses the skill. baseSkillData: the skill with its steps. skillId: the
    /// id of that skill. playSpeed is ignored: skills always run at speed 1.
    /// </summary>
    public record struct ExecuteSkillParams(BaseActor actor, string skillId, BaseSkillData baseSkillData, float playSpeed);

    // The values that each actor's actions have produced, by signal. They are released together with the actor.
    static TempData tempData => App.Current.Shared<TempData>();

    /// <summary>Routine that runs all steps of the skill's preparation, one after the other.</summary>
    public static IEnumerator<Wait> ExecuteSkillPrepare(ExecuteSkillParams skill) => execute(skill, skill.baseSkillData.preparePipelineDatas);

    /// <summary>Routine that runs all steps of the skill's attack, one after the other.</summary>
    public static IEnumerator<Wait> ExecuteSkillAttack(ExecuteSkillParams skill) => execute(skill, skill.baseSkillData.attackPipelineDatas);

    static IEnumerator<Wait> execute(ExecuteSkillParams skill, BasePipelineData[] pipelines)
    {
        skill.playSpeed = 1;
        foreach (var pipeline in pipelines)
        {
            if (!pipeline.enable) continue;
            var node = ExecutePipelineNode(pipeline, skill);
            while (node.MoveNext()) yield return node.Current;
        }
        yield return Wait.Frame;
    }

    static IEnumerator<Wait> ExecutePipelineNode(BasePipelineData pipeline, ExecuteSkillParams skill)
    {
        if (pipeline is Pipeline_FixedTime fixedTime) return PipelineHandler_FixedTime.Execute(fixedTime, skill);
        return CoFrame();
    }

    static IEnumerator<Wait> CoFrame()
    {
        yield return Wait.Frame;
    }

    /// <summary>
    /// Routine that runs these actions one after the other, each after its delay. Skips disabled ones. input: who acts, and in
    /// which skill.
    /// </summary>
    public static IEnumerator<Wait> HandleActions(BaseSkillData.ActionInSkill[] actions, ActionHandlerVar input)
    {
        int life = input.actor.life;
        foreach (var action in actions)
        {
            if (!action.enable) continue;
            if (action.delayTime > 0) yield return Wait.Seconds(action.delayTime * input.playSpeed);
            if (!input.actor.hasInit || input.actor.life != life) yield break;
            App.Current.Journal.Info("HandlerAction handle an action");
            HandleAction(action, input);
        }
    }

    /// <summary>Runs one action at once, even if it is disabled or has a delay. input: who acts, and in which skill.</summary>
    public static void HandleAction(BaseSkillData.ActionInSkill action, ActionHandlerVar input)
    {
        var handler = ActionHandlerHelper.Instance.GetHandler(action.actionData.GetActionIdType());
        var published = tempData.GetOrCreateValue(input.actor);
        input = input with { data = action.actionData, actionValues = [] };
        foreach (string signal in action.signals_GetInput)
            foreach (var value in published.GetValueOrDefault(signal, [])) input.actionValues[value.GetType()] = value;
        if (handler is IActionWithGetInputHandler taker) taker.ActionHandle(input);
        else if (handler is IActionWithSetOutputHandler giver) published[action.actionData.actionSignal] = giver.ActionHandle(input) ?? [];
    }

    /// <summary>Starts a routine that only waits for five seconds of simulation, to test whether routines are running.</summary>
    public static Routine TestCoroutine() => App.Current.Routines.Start(CoTest());

    static IEnumerator<Wait> CoTest()
    {
        for (int i = 0; i < 5; i++) yield return Wait.Seconds(1);
    }
}

/// <summary>Runs skill steps of the class Pipeline_FixedTime, which end after a fixed time.</summary>
static class PipelineHandler_FixedTime
{
    /// <summary>Routine that starts the actions of the step, and ends after its time. The actions may continue longer.</summary>
    public static IEnumerator<Wait> Execute(Pipeline_FixedTime pipeline, SkillHelper.ExecuteSkillParams skill)
    {
        if (pipeline.delayTime > 0) yield return Wait.Seconds(pipeline.delayTime * skill.playSpeed);
        App.Current.Routines.Start(SkillHelper.HandleActions(pipeline.actions, new(skill.actor, skill.playSpeed, skill.skillId)));
        if (pipeline.fixedTime > 0) yield return Wait.Seconds(pipeline.fixedTime * skill.playSpeed);
    }
}
