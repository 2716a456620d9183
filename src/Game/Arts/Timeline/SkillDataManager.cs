namespace Vorlane;

/// <summary>A table of timeline actions.</summary>
public sealed class SkillActionDataBase : DataAsset
{
    public SkillActionData[] skillActionDatas = [];
}

/// <summary>Finds the timeline actions of a scene by id, for listeners that only get the id.</summary>
public sealed class SkillDataManager : SceneSingleton<SkillDataManager>
{
    [Authored] readonly SkillActionDataBase _SkillActionDataBase = null!;

    readonly Dictionary<int, SkillActionData> skillActionDataDictionary = [];

    // If several actions have the same id, the last one counts.
    protected override void Wake()
    {
        foreach (var action in _SkillActionDataBase.skillActionDatas) skillActionDataDictionary[action.actionId] = action;
    }

    public SkillActionData? GetSkillActionData(int actionId)
    {
        if (skillActionDataDictionary.TryGetValue(actionId, out var action)) return action;
        App.Current.Journal.Error($"GetSkillActionData null! actionId: {actionId}");
        return null;
    }
}
