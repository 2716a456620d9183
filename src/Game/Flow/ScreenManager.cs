using System.Diagnostics;

namespace Vorlane;

/// Every change of scene goes through here: cover the screen, load what the next scene needs, load it. The new scene uncovers itself.
public sealed class ScreenManager : ApplicationSingleton<ScreenManager>
{
    public const string Hall = "Hall";

    Routine? change;

    public UI_LoadLevel? LoadingPanel { get; private set; }

    /// What lies over all scenes is made with the manager that changes them, and lasts as long.
    protected override void Start()
    {
        if (!App.Current.Content.Has("GlobalCanvas")) return;
        var watch = Stopwatch.StartNew();
        LoadingPanel = App.Current.Content.Spawn("GlobalCanvas", Object)!.GetInChildren<UI_LoadLevel>();
        LoadingPanel?.OnHide();
        App.Current.Journal.Info(StringHelper.Format("Load GlobalCanvas:{0}", watch.ElapsedMilliseconds));
    }

    /// From the call until the next scene is seen. Time must not be stopped then.
    public bool IsChanging => change is { IsPending: true } || LoadingPanel is { IsShowing: true };

    /// One that does not exist leads to the hub.
    public void LoadScene(string? sceneName) =>
        begin(DelayToLoadScene(sceneName is not null && App.Current.Scenes.Has(sceneName) ? sceneName : Hall));

    /// While a scene is changing the last wish counts. Nothing that held or slowed the old one is to hold the next.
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
        silence();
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
            PerformanceFit.Instance.OnEnterGameScene(); // its pictures are read in the size that the machine can bear
        }
        ZLog.log("LoadScene:" + sceneName);
        SoundController.Instance.StopMusic();
        yield return Wait.Frame;
        yield return App.Current.Scenes.Load(sceneName);
        App.Current.Stage.CollectSoon();
        if (sceneName == Hall) EndWithoutHub();
        else if (GamePlay.instance is null) LoadScene(Hall); // it is broken, and has nobody who would uncover it
    }

    /// Where not even the hub can be read there is nowhere to go.
    public static void EndWithoutHub()
    {
        if (App.Current.Scenes.Active.Roots.Count > 0) return;
        App.Current.Journal.Error("The hub can't be read: the game ends.");
        App.Current.Quit();
    }

    /// Nobody in the old scene decides or hears anything any more.
    static void silence()
    {
        if (GamePlay.instance is not null) FSMManager.instance.ClearAllFSM();
        EventDispatcher.destroyInstance();
    }

    /// For scenes that stand in no table, such as proving grounds: nothing is prepared for them.
    public IEnumerator<Wait> LoadSceneByAddress(string sceneAddress)
    {
        yield return begin(DelayToLoadByAddress(sceneAddress));
    }

    IEnumerator<Wait> DelayToLoadByAddress(string sceneAddress)
    {
        silence();
        if (App.Current.Find<ScreenFadeController>() is { } fade) yield return StartRoutine(fade.FadeIn());
        yield return StartRoutine(ShowLoadingPanel());
        SoundController.Instance.StopMusic();
        yield return Wait.Frame;
        yield return Wait.For(PushScene(sceneAddress));
        if (App.Current.Scenes.Active.Roots.Count == 0) LoadScene(Hall);
        else if (GamePlay.instance is null) yield return StartRoutine(HideLoadingPanel()); // it has nobody who would
    }

    /// At once, without a cover.
    public AssetLoadAsyncOperation PushScene(string sceneName) =>
        GameResourceManager.instance.LoadAsset(new(AssetReference.AssetType.sceneSingle, AssetReference.SourceType.resources, sceneName))!;

    public IEnumerator<Wait> ShowLoadingPanel()
    {
        LoadingPanel?.OnShow();
        yield break;
    }

    /// Not before it has been seen for its shortest time.
    public IEnumerator<Wait> HideLoadingPanel()
    {
        if (LoadingPanel is null) yield return Wait.Frame;
        else yield return LoadingPanel.WaitUntil;
        LoadingPanel?.OnHide();
    }
}
