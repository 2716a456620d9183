using System.Diagnostics;

namespace Vorlane;

/// <summary>
/// Changes scenes: fades out, shows the loading screen, and loads the next scene with everything that it needs. The new scene hides the
/// loading screen itself.
/// </summary>
public sealed class ScreenManager : ApplicationSingleton<ScreenManager>
{
    /// <summary>The name of the hub scene.</summary>
    public const string Hall = "Hall";

    Routine? change;

    /// <summary>The loading screen. Null if the content has none.</summary>
    public UI_LoadLevel? LoadingPanel { get; private set; }

    /// <summary>Creates the loading screen, which is drawn over all scenes and lives as long as this manager.</summary>
    protected override void Start()
    {
        if (!App.Current.Content.Has("GlobalCanvas")) return;
        var watch = Stopwatch.StartNew();
        LoadingPanel = App.Current.Content.Spawn("GlobalCanvas", Object)!.GetInChildren<UI_LoadLevel>();
        LoadingPanel?.OnHide();
        App.Current.Journal.Info(StringHelper.Format("Load GlobalCanvas:{0}", watch.ElapsedMilliseconds));
    }

    /// <summary>True from the call that changes the scene until the loading screen is hidden. The game must not be paused meanwhile.</summary>
    public bool IsChanging => change is { IsPending: true } || LoadingPanel is { IsShowing: true };

    /// <summary>Changes to another scene behind the loading screen. Loads the hub if the name is null or there is no such scene.</summary>
    public void LoadScene(string? sceneName) =>
        begin(DelayToLoadScene(sceneName is not null && App.Current.Scenes.Has(sceneName) ? sceneName : Hall));

    // Cancels a scene change that is still running, and ends all pauses and slow motion of the old scene.
    Routine begin(IEnumerator<Wait> steps)
    {
        change?.Stop();
        App.Current.Clock.ResumeAll();
        Time.Scale = 1;
        return change = StartRoutine(steps);
    }

    IEnumerator<Wait> DelayToLoadScene(string sceneName)
    {
        yield return Wait.Frame;
        stopOldScene();
        if (App.Current.Find<ScreenFadeController>() is { } fade) yield return StartRoutine(fade.FadeIn());
        yield return StartRoutine(ShowLoadingPanel());
        if (sceneName == Hall)
        {
            GameManager.Instance.ResetDeathCount();
            ResManager.Instance.UnLoadAllRes();
        }
        else
        {
            ResManager.Instance.PreLoadRes("UICanvas");
            ResManager.Instance.PreLoadRes("panels/UI_MainPanel");
            yield return StartRoutine(ConfigManager.Instance.LoadConfigInGame());
            yield return Wait.Until(static () => !ConfigManager.Instance.IsLoading);
            PerformanceFit.Instance.OnEnterGameScene(); // before the scene loads, so that its sprites are decoded at the right size
        }
        ZLog.log("LoadScene:" + sceneName);
        SoundController.Instance.StopMusic();
        yield return Wait.Frame;
        yield return App.Current.Scenes.Load(sceneName);
        App.Current.Graphics.RequestGarbageCollection();
        if (sceneName == Hall) QuitIfHubIsEmpty();
        else if (GamePlay.instance is null) LoadScene(Hall); // the level is broken and can't hide the loading screen
    }

    /// <summary>Quits the game if the loaded scene is empty. Called after loading the hub, when there is no other scene to go to.</summary>
    public static void QuitIfHubIsEmpty()
    {
        if (App.Current.Scenes.Active.Roots.Count > 0) return;
        App.Current.Journal.Error("The hub scene is empty or can't be read, so the game ends.");
        App.Current.Quit();
    }

    // Stops the state machines and events of the old scene.
    static void stopOldScene()
    {
        if (GamePlay.instance is not null) FSMManager.instance.ClearAllFSM();
        EventDispatcher.destroyInstance();
    }

    /// <summary>
    /// Changes to a scene that no table lists, such as a test scene, behind the loading screen. sceneAddress is the name of its
    /// file. Nothing else that levels need is loaded.
    /// </summary>
    public IEnumerator<Wait> LoadSceneByAddress(string sceneAddress)
    {
        yield return begin(DelayToLoadByAddress(sceneAddress));
    }

    IEnumerator<Wait> DelayToLoadByAddress(string sceneAddress)
    {
        stopOldScene();
        if (App.Current.Find<ScreenFadeController>() is { } fade) yield return StartRoutine(fade.FadeIn());
        yield return StartRoutine(ShowLoadingPanel());
        SoundController.Instance.StopMusic();
        yield return Wait.Frame;
        yield return Wait.For(PushScene(sceneAddress));
        if (App.Current.Scenes.Active.Roots.Count == 0) LoadScene(Hall);
        else if (GamePlay.instance is null) yield return StartRoutine(HideLoadingPanel()); // no level in the scene would hide it
    }

    /// <summary>
    /// Replaces the current scene without a loading screen, shortly after the call. Nothing of the current scene is kept,
    /// although the name suggests that.
    /// </summary>
    public AssetLoadAsyncOperation PushScene(string sceneName) =>
        GameResourceManager.instance.LoadAsset(new(AssetReference.AssetType.sceneSingle, AssetReference.SourceType.resources, sceneName))!;

    /// <summary>Routine that shows the loading screen at once, without a fade. Doesn't wait for anything.</summary>
    public IEnumerator<Wait> ShowLoadingPanel()
    {
        LoadingPanel?.OnShow();
        yield break;
    }

    /// <summary>Hides the loading screen once it has been shown for its minimum time.</summary>
    public IEnumerator<Wait> HideLoadingPanel()
    {
        if (LoadingPanel is null) yield return Wait.Frame;
        else yield return LoadingPanel.WaitUntil;
        LoadingPanel?.OnHide();
    }
}
