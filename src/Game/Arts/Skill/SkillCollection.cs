using Vorlane;

namespace Skill;

/// <summary>Skills of enemies that are defined in content as sequences of actions.</summary>
public sealed class SkillCollection : DataAsset, IValidatable
{
    /// <summary>The skills by id.</summary>
    public Dictionary<string, BaseSkillData> skillDataDic = [];

    /// <summary>Returns a message for each action that refers to a value which no action produces, and for each action without a handler.</summary>
    public IEnumerable<string> FindErrors()
    {
        HashSet<string> done = [.. App.Current.Content.Classes.CreateAll<BaseActionHandler>().Select(static handler => handler.ActionId)];
        HashSet<string> given = [.. skillDataDic.Values.SelectMany(static skill => skill.AllActions)
            .Select(static action => action.actionData.actionSignal)];
        foreach (var (id, skill) in skillDataDic)
        {
            foreach (var action in skill.AllActions.Select(static action => action.actionData))
                if (!done.Contains(action.GetActionIdType())) yield return $"{id}: {action.GetType().Name} has no handler, so it would do nothing";
            foreach (string signal in skill.AllActions.SelectMany(static action => action.signals_GetInput).Except(given))
                yield return $"{id}: no action has the actionSignal '{signal}'{Problems.SuggestionFor(signal, given)}";
        }
    }
}

/// <summary>What can interrupt a skill. Hits only interrupt it if this is FromDamage or FromAll.</summary>
public enum TypeOfInterruption { UnStoppable = 1, FromDamage, Death, FromAll }

/// <summary>
/// A skill that is defined in content: actions that run once when an enemy gets it, then the steps of its preparation and of its
/// attack.
/// </summary>
public sealed class BaseSkillData
{
    /// <summary>skillId: the skill's key in its collection, set when the skill is selected. skillName and skillDesc are notes for authors.</summary>
    public string skillId = "", skillName = "", skillDesc = "";

    /// <summary>What can interrupt the skill.</summary>
    public TypeOfInterruption interruptType = TypeOfInterruption.UnStoppable;

    /// <summary>Actions that run once, when an enemy gets the skill.</summary>
    public ActionInSkill[] initActions = [];

    /// <summary>The steps of the preparation, and the steps of the attack. Each list runs one step after the other.</summary>
    public BasePipelineData[] preparePipelineDatas = [], attackPipelineDatas = [];

    /// <summary>All actions of the skill, also disabled ones.</summary>
    internal IEnumerable<ActionInSkill> AllActions =>
        [.. initActions, .. preparePipelineDatas.Concat(attackPipelineDatas).OfType<PipelineDataWithAction>()
            .SelectMany(static pipeline => pipeline.actions)];

    /// <summary>An action of a skill, and when it runs.</summary>
    public sealed class ActionInSkill
    {
        /// <summary>If false, the action is skipped. Actions in BaseSkillData.initActions always run, whatever this says.</summary>
        public bool enable = true;

        /// <summary>Seconds between the previous action and this one. Initial actions run without a delay.</summary>
        public float delayTime;

        /// <summary>Names of the earlier actions whose values this one uses, as given by their <see cref="BaseActionData.actionSignal"/>.</summary>
        public string[] signals_GetInput = [];

        /// <summary>The type and the settings of the action.</summary>
        public BaseActionData actionData = null!;
    }
}

/// <summary>What ends a step of a skill. No step uses Programmable.</summary>
public enum Pipeline_TriggerType { FixedTime, Programmable }

/// <summary>A step of a skill that is defined in content. The next step begins when this one ends.</summary>
public abstract class BasePipelineData
{
    /// <summary>If false, the step is skipped.</summary>
    public bool enable = true;

    /// <summary>A generated name of the step. Never read.</summary>
    public string pipelineSignal => field ??= $"P_{GetTriggerType()}_{IDAllocator.getID()}";

    /// <summary>Returns what ends this step.</summary>
    public abstract Pipeline_TriggerType GetTriggerType();
}

/// <summary>Base class for steps of a skill that run actions.</summary>
public abstract class PipelineDataWithAction : BasePipelineData
{
    /// <summary>The actions of the step, which run one after the other.</summary>
    public BaseSkillData.ActionInSkill[] actions = [];
}

/// <summary>A step of a skill that ends after a fixed time, even if its actions are still running.</summary>
public sealed class Pipeline_FixedTime : PipelineDataWithAction
{
    /// <summary>delayTime: seconds before the first action starts. fixedTime: seconds from then until the step ends.</summary>
    public float delayTime, fixedTime;

    /// <summary>Returns FixedTime.</summary>
    public override Pipeline_TriggerType GetTriggerType() => Pipeline_TriggerType.FixedTime;
}
