namespace Vorlane;

/// The hub: loads what the whole game needs, then leads the player back to where he last rested.
public sealed class HallSceneMain : SceneSingleton<HallSceneMain>
{
    protected override void Start() => StartRoutine(CoStart());

    IEnumerator<Wait> CoStart()
    {
        yield return StartRoutine(CoLoad());
        yield return StartRoutine(ScreenManager.Instance.HideLoadingPanel());
        if (App.Current.Find<ScreenFadeController>() is { } fade) fade.StartRoutine(fade.FadeOut());
        yield return Wait.Until(IsCalled);
        var user = UserDataManager.Instance;
        GoTo(user.LatestRestLevel.IsValid() ? user.LatestRestLevel : user.GetFirstRestLevel());
    }

    /// A click, a touch or a key that means nothing else.
    static bool IsCalled()
    {
        foreach (var done in App.Current.Input.Events)
            if (done.Kind == InputKind.Press || done is { Kind: InputKind.KeyDown, Key: "Space" or "Enter" }) return true;
        return false;
    }

    /// Sounds, tables, settings and the save.
    static IEnumerator<Wait> CoLoad()
    {
        var (sound, config, user) = (SoundController.Instance, ConfigManager.Instance, UserDataManager.Instance);
        yield return sound.StartRoutine(sound.CoLoadHallBanks());
        yield return config.StartRoutine(config.LoadConfigInHall());
        yield return Wait.Until(static () => !ConfigManager.Instance.IsLoading);
        yield return sound.StartRoutine(sound.CoInit());
        yield return sound.StartRoutine(SoundController.CoWaitLoadComplete());
        yield return user.StartRoutine(user.CoLoad());
    }

    static void GoTo(GameManager.JumpLevel level)
    {
        GameManager.Instance.IsStartFromGamePlay = false;
        GameManager.Instance.SetCurJumpLevel(level);
        ScreenManager.Instance.LoadScene(level.SceneName!);
    }

    /// Straight into a level, past the hub's pictures.
    public static void StartAt(string sceneName, int levelIndex) =>
        GameManager.Instance.StartRoutine(CoStartAt(sceneName, levelIndex));

    static IEnumerator<Wait> CoStartAt(string sceneName, int levelIndex)
    {
        yield return GameManager.Instance.StartRoutine(CoLoad());
        GoTo(new(ConfigManager.Instance.GetChapterType(sceneName), sceneName, levelIndex));
    }
}
