namespace Vorlane;

/// <summary>The progress that PlayerProgressManager keeps: a level and its scene.</summary>
public sealed class LevelProgressData : BaseSerializableData
{
    public int curlevelIdx;
    public string sceneName = "";
}

/// <summary>
/// The progress of something other than the player, such as the dancer in the test scene "Framework". The player's progress is in UserDataManager.
/// </summary>
public sealed class PlayerProgressManager
{
    public static PlayerProgressManager instance => App.Current.Shared<PlayerProgressManager>();

    public LevelProgressData data = new() { curlevelIdx = GameManager.Instance.CurJumpLevel.LevelIndex };
}

/// <summary>Stores and loads the data of a PlayerProgressManager.</summary>
public sealed class LevelProgressDataHelper(PlayerProgressManager owner, string fileName) : BasePersistDataHelper<PlayerProgressManager,
    LevelProgressData>(owner, fileName)
{
    protected override LevelProgressData encoder(PlayerProgressManager owner) => owner.data;

    protected override bool decoder(LevelProgressData data, ref PlayerProgressManager owner)
    {
        owner.data = data;
        return true;
    }
}
