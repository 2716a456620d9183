namespace Vorlane;

/// <summary>How far a developers' test has come.</summary>
public sealed class LevelProgressData : BaseSerializableData
{
    /// <summary>Despite its name, how far the test has come. Each test decides what the number means.</summary>
    public int curlevelIdx;

    /// <summary>Name of the scene. Nothing sets or reads it; the player's scene is in UserDataManager.</summary>
    public string sceneName = "";
}

/// <summary>
/// Keeps the progress of developers' tests, such as how far the dancer in the scene "Framework" has come. The player's progress
/// is in UserDataManager.
/// </summary>
public sealed class PlayerProgressManager
{
    /// <summary>The only instance.</summary>
    public static PlayerProgressManager instance => App.Current.Shared<PlayerProgressManager>();

    /// <summary>How far the running test has come.</summary>
    public LevelProgressData data = new() { curlevelIdx = GameManager.Instance.CurJumpLevel.LevelIndex };
}

/// <summary>Stores the data of a PlayerProgressManager in a file and restores it.</summary>
public sealed class LevelProgressDataHelper(PlayerProgressManager owner, string fileName) : BasePersistDataHelper<PlayerProgressManager,
    LevelProgressData>(owner, fileName)
{
    /// <summary>Returns the data of the manager.</summary>
    protected override LevelProgressData encoder(PlayerProgressManager owner) => owner.data;

    /// <summary>Replaces the data of the manager by the stored data. Always succeeds.</summary>
    protected override bool decoder(LevelProgressData data, ref PlayerProgressManager owner)
    {
        owner.data = data;
        return true;
    }
}
