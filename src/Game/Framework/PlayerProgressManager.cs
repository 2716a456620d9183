namespace Vorlane;

/// <summary>The data that PlayerProgressManager keeps: a level and its scene.</summary>
public sealed class LevelProgressData : BaseSerializableData
{
    /// <summary>Index of the level, or whatever a developer's test counts, such as the rock on which the dancer stands.</summary>
    public int curlevelIdx;

    /// <summary>Name of the scene. Nothing sets or reads it; the player's scene is in UserDataManager.</summary>
    public string sceneName = "";
}

/// <summary>
/// Keeps the progress of developers' tests, such as the dancer in the scene "Framework". The player's progress is in
/// UserDataManager.
/// </summary>
public sealed class PlayerProgressManager
{
    /// <summary>The only instance.</summary>
    public static PlayerProgressManager instance => App.Current.Shared<PlayerProgressManager>();

    /// <summary>The progress of the test. Until it is loaded or changed, it contains the level index of GameManager.CurJumpLevel.</summary>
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
