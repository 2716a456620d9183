using Vorlane;

namespace Skill;

/// <summary>Skills that are defined in content as sequences of actions.</summary>
public sealed class SkillCollection : DataAsset, IValidatable
{
    /// <summary>The skills by id.</summary>
    public Dictionary<string, BaseSkillData> skillDataDic = [];

    /// <summary>Reports values that no action produces, and actions without a handler.</summary>
    public IEnumerable<string> FindErrors()
    {
        HashSet<string> done = [.. App.Current.Content.Classes.MakeAll<BaseActionHandler>().Select(static handler => handler.ActionId)];
        HashSet<string> given = [.. skillDataDic.Values.SelectMany(static skill => skill.AllActions)
            .Select(static action => action.actionData.actionSignal)];
        foreach (var (id, skill) in skillDataDic)
        {
            foreach (var action in skill.AllActions.Select(static action => action.actionData))
                if (!done.Contains(action.GetActionIdType())) yield return $"{id}: nothing would come of {action.GetType().Name}: it has no handler";
            foreach (string signal in skill.AllActions.SelectMany(static action => action.signals_GetInput).Except(given))
                yield return $"{id}: no action gives out '{signal}'{Problems.SuggestionFor(signal, given)}";
        }
    }
}

/// <summary>What can interrupt a skill.</summary>
public enum TypeOfInterruption { UnStoppable = 1, FromDamage, Death, FromAll }

/// <summary>A skill: actions that run once when an enemy gets the skill, and the steps of its preparation and of its attack.</summary>
public sealed class BaseSkillData
{
    /// <summary>skillId is set to the key in the collection when the skill is selected. skillName and skillDesc are for people only.</summary>
    public string skillId = "", skillName = "", skillDesc = "";
    public TypeOfInterruption interruptType = TypeOfInterruption.UnStoppable;
    public ActionInSkill[] initActions = [];
    public BasePipelineData[] preparePipelineDatas = [], attackPipelineDatas = [];

    internal IEnumerable<ActionInSkill> AllActions =>
        [.. initActions, .. preparePipelineDatas.Concat(attackPipelineDatas).OfType<PipelineDataWithAction>()
            .SelectMany(static pipeline => pipeline.actions)];

    /// <summary>An action, and when it runs.</summary>
    public sealed class ActionInSkill
    {
        public bool enable = true;

        /// <summary>Seconds after the previous action.</summary>
        public float delayTime;

        /// <summary>The earlier actions whose values this one takes, by their <see cref="BaseActionData.actionSignal"/>.</summary>
        public string[] signals_GetInput = [];
        public BaseActionData actionData = null!;
    }
}

public enum Pipeline_TriggerType { FixedTime, Programmable }

/// <summary>A step of a skill. The next step begins when this one ends.</summary>
public abstract class BasePipelineData
{
    public bool enable = true;

    public string pipelineSignal => field ??= $"P_{GetTriggerType()}_{IDAllocator.getID()}";

    public abstract Pipeline_TriggerType GetTriggerType();
}

/// <summary>A step that runs actions.</summary>
public abstract class PipelineDataWithAction : BasePipelineData
{
    public BaseSkillData.ActionInSkill[] actions = [];
}

/// <summary>A step that ends after a fixed time, even if its actions are still running.</summary>
public sealed class Pipeline_FixedTime : PipelineDataWithAction
{
    /// <summary>delayTime: seconds before the actions start. fixedTime: seconds from then until the step ends.</summary>
    public float delayTime, fixedTime;

    public override Pipeline_TriggerType GetTriggerType() => Pipeline_TriggerType.FixedTime;
}
