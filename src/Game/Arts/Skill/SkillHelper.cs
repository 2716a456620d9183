using Vorlane;
using TempData =
    System.Runtime.CompilerServices.ConditionalWeakTable<Vorlane.BaseActor, System.Collections.Generic.Dictionary<string, Skill.IActionValue[]>>;

namespace Skill;

/// <summary>Runs the steps of skills, and passes the values of actions to later ones.</summary>
public static class SkillHelper
{
    public record struct ExecuteSkillParams(BaseActor actor, string skillId, BaseSkillData baseSkillData, float playSpeed);

    // The values that each actor's actions have produced, by signal. They are released together with the actor.
    static TempData tempData => App.Current.Shared<TempData>();

    public static IEnumerator<Wait> ExecuteSkillPrepare(ExecuteSkillParams skill) => execute(skill, skill.baseSkillData.preparePipelineDatas);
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

    /// <summary>Runs actions one after the other, even if the step that started them ends. Stops only when the actor dies.</summary>
    public static IEnumerator<Wait> HandleActions(BaseSkillData.ActionInSkill[] actions, ActionHandlerVar given)
    {
        int life = given.actor.life;
        foreach (var action in actions)
        {
            if (!action.enable) continue;
            if (action.delayTime > 0) yield return Wait.Seconds(action.delayTime * given.playSpeed);
            if (!given.actor.hasInit || given.actor.life != life) yield break;
            App.Current.Journal.Info("HandlerAction handle an action");
            HandleAction(action, given);
        }
    }

    /// <summary>Runs one action, and keeps the values that it produces for later ones.</summary>
    public static void HandleAction(BaseSkillData.ActionInSkill action, ActionHandlerVar given)
    {
        var handler = ActionHandlerHelper.Instance.GetHandler(action.actionData.GetActionIdType());
        var published = tempData.GetOrCreateValue(given.actor);
        given = given with { data = action.actionData, actionValues = [] };
        foreach (string signal in action.signals_GetInput)
            foreach (var value in published.GetValueOrDefault(signal, [])) given.actionValues[value.GetType()] = value;
        if (handler is IActionWithGetInputHandler taker) taker.ActionHandle(given);
        else if (handler is IActionWithSetOutputHandler giver) published[action.actionData.actionSignal] = giver.ActionHandle(given) ?? [];
    }

    /// <summary>Runs for five seconds of simulation, to test whether routines are running.</summary>
    public static Routine TestCoroutine() => App.Current.Routines.Start(CoTest());

    static IEnumerator<Wait> CoTest()
    {
        for (int i = 0; i < 5; i++) yield return Wait.Seconds(1);
    }
}

static class PipelineHandler_FixedTime
{
    public static IEnumerator<Wait> Execute(Pipeline_FixedTime pipeline, SkillHelper.ExecuteSkillParams skill)
    {
        if (pipeline.delayTime > 0) yield return Wait.Seconds(pipeline.delayTime * skill.playSpeed);
        App.Current.Routines.Start(SkillHelper.HandleActions(pipeline.actions, new(skill.actor, skill.playSpeed, skill.skillId)));
        if (pipeline.fixedTime > 0) yield return Wait.Seconds(pipeline.fixedTime * skill.playSpeed);
    }
}
