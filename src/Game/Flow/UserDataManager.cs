namespace Vorlane;

/// The player's save and settings: the only one who changes or writes them.
public sealed class UserDataManager : ApplicationSingleton<UserDataManager>
{
    public enum DiffLevel { easy, normal, hard, superHard }

    public sealed class UserInfoRecord { public DiffLevel gameDiffLevel = DiffLevel.hard; }

    public sealed record SceneLevelData(ChapterType ChapterType, int SceneIndex);

    public UserInfoRecord UserInfo { get; } = new();
    public GameManager.JumpLevel LatestRestLevel { get; private set; }

    public void RegisterEvents() { }
    public void LoadLocalOnly() { }
    public void OnLevelFinish(bool isLoadSpecifyLevel) { }
    public bool IsChapterEnd() => false;
    public SceneLevelData? GetNextSceneData() => null;
    public bool CheckStoryMark(string storyID) => false;
    public float GetGamePlayTime() => 0;
    public void SetGamePlayTime(float time) { }
}
