namespace Vorlane;

public sealed class LevelProgressData : BaseSerializableData
{
    public int curlevelIdx;
    public string sceneName = "";
}

/// How far somebody has come, such as the dancer of the Framework yard. The player's own progress is in his save: UserDataManager.
public sealed class PlayerProgressManager
{
    public static PlayerProgressManager instance => App.Current.Shared<PlayerProgressManager>();

    public LevelProgressData data = new() { curlevelIdx = GameManager.Instance.CurJumpLevel.LevelIndex };
}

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
