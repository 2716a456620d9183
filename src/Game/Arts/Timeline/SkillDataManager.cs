namespace Vorlane;

/// What bodies can do in timelines, by the number of the action.
public sealed class SkillActionDataBase : DataAsset
{
    public SkillActionData[] skillActionDatas = [];
}

/// Knows the actions of the scene's timelines, for whoever is told no more than their numbers.
public sealed class SkillDataManager : SceneSingleton<SkillDataManager>
{
    [Authored] readonly SkillActionDataBase _SkillActionDataBase = null!;

    readonly Dictionary<int, SkillActionData> skillActionDataDictionary = [];

    /// Of several with one number the last one counts.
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
