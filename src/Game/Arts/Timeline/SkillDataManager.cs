namespace Vorlane;

/// <summary>A table of the actions that skill timelines of a scene use.</summary>
public sealed class SkillActionDataBase : DataAsset
{
    /// <summary>The actions, which are found by their actionId.</summary>
    public SkillActionData[] skillActionDatas = [];
}

/// <summary>Finds the actions of skill timelines by id, for listeners that only get the id.</summary>
public sealed class SkillDataManager : SceneSingleton<SkillDataManager>
{
    [Authored] readonly SkillActionDataBase _SkillActionDataBase = null!;

    readonly Dictionary<int, SkillActionData> skillActionDataDictionary = [];

    /// <summary>Reads the table of actions. If several have the same id, the last one counts.</summary>
    protected override void Wake()
    {
        foreach (var action in _SkillActionDataBase.skillActionDatas) skillActionDataDictionary[action.actionId] = action;
    }

    /// <summary>Returns the action with this id. Returns null, and logs an error, if there is none.</summary>
    public SkillActionData? GetSkillActionData(int actionId)
    {
        if (skillActionDataDictionary.TryGetValue(actionId, out var action)) return action;
        App.Current.Journal.Error($"GetSkillActionData null! actionId: {actionId}");
        return null;
    }
}
