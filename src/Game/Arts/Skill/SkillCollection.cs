using Vorlane;

namespace Skill;

/// Skills that are written in content, action by action.
public sealed class SkillCollection : DataAsset, IChecksItself
{
    /// By their ids.
    public Dictionary<string, BaseSkillData> skillDataDic = [];

    /// What an action asks for has to be given out by another, and somebody has to do it.
    public IEnumerable<string> Faults()
    {
        HashSet<string> done = [.. App.Current.Content.Classes.MakeAll<BaseActionHandler>().Select(static handler => handler.ActionId)];
        HashSet<string> given = [.. skillDataDic.Values.SelectMany(static skill => skill.AllActions)
            .Select(static action => action.actionData.actionSignal)];
        foreach (var (id, skill) in skillDataDic)
        {
            foreach (var action in skill.AllActions.Select(static action => action.actionData))
                if (!done.Contains(action.GetActionIdType())) yield return $"{id}: nothing would come of {action.GetType().Name}: it has no handler";
            foreach (string signal in skill.AllActions.SelectMany(static action => action.signals_GetInput).Except(given))
                yield return $"{id}: no action gives out '{signal}'{Problems.Hint(signal, given)}";
        }
    }
}

/// What may end a skill before its time.
public enum TypeOfInterruption { UnStoppable = 1, FromDamage, Death, FromAll }

/// What happens once when an enemy learns the skill, while he prepares it, and while he attacks.
public sealed class BaseSkillData
{
    public string skillId = "", skillName = "", skillDesc = "";
    public TypeOfInterruption interruptType = TypeOfInterruption.UnStoppable;
    public ActionInSkill[] initActions = [];
    public BasePipelineData[] preparePipelineDatas = [], attackPipelineDatas = [];

    internal IEnumerable<ActionInSkill> AllActions =>
        [.. initActions, .. preparePipelineDatas.Concat(attackPipelineDatas).OfType<PipelineDataWithAction>()
            .SelectMany(static pipeline => pipeline.actions)];

    /// One action, and its seconds after the one before.
    public sealed class ActionInSkill
    {
        public bool enable = true;
        public float delayTime;

        /// Those earlier actions whose values it takes.
        public string[] signals_GetInput = [];
        public BaseActionData actionData = null!;
    }
}

public enum Pipeline_TriggerType { FixedTime, Programmable }

/// A block of a skill. The next one begins when it is over.
public abstract class BasePipelineData
{
    public bool enable = true;

    public string pipelineSignal => field ??= $"P_{GetTriggerType()}_{IDAllocator.getID()}";

    public abstract Pipeline_TriggerType GetTriggerType();
}

public abstract class PipelineDataWithAction : BasePipelineData
{
    public BaseSkillData.ActionInSkill[] actions = [];
}

/// Is over after its time, even if its actions still go on.
public sealed class Pipeline_FixedTime : PipelineDataWithAction
{
    public float delayTime, fixedTime;

    public override Pipeline_TriggerType GetTriggerType() => Pipeline_TriggerType.FixedTime;
}
