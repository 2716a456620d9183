using System.Diagnostics;

namespace Vorlane;

/// The only way to open and close panels. Pushed ones lie on a stack; each is made once and kept for the scene.
public class UIPanelManager : SceneSingleton<UIPanelManager>, IChecksItself
{
    /// Seconds in which the screen is covered from one page to the next. From scene to scene it takes longer.
    const float CoverTime = .5f;

    static readonly Dictionary<UIPanelType, string> UITypeToName = new()
    {
        [UIPanelType.MainPanel] = "UI_MainPanel", [UIPanelType.InGame] = "UI_InGamePanel", [UIPanelType.Setting] = "UI_SettingBasePanel",
        [UIPanelType.SelectSkill] = "UI_SelectSkill", [UIPanelType.ChapterSelect] = "UI_ChapterSelect",
        [UIPanelType.LevelSelect] = "UI_LevelSceneSelect", [UIPanelType.Loading] = "UI_LoadingLevel",
        [UIPanelType.SetTouchViewScale] = "UI_SetTouchViewScale", [UIPanelType.GameFailPanel] = "UI_GameFailPanel",
        [UIPanelType.GMTool] = "UI_LoginPanel", [UIPanelType.StartPanel] = "UI_StartPanel", [UIPanelType.CustomGraphic] = "UI_SettingGraphicsPanel",
        [UIPanelType.CustomHelp] = "UI_SettingHelpPanel", [UIPanelType.StreamGuide] = "GuideUI", [UIPanelType.CommonTips] = "UI_CommonTips",
        [UIPanelType.BigCommonTips] = "UI_BigCommonTips", [UIPanelType.GuideButton] = "UI_SwordGuidePanel",
        [UIPanelType.AboutPanel] = "UI_SettingAboutPanel", [UIPanelType.PrivacySetting] = "UI_PrivacySetting",
        [UIPanelType.LogoutTips] = "UI_LogoutTips", [UIPanelType.ChapterEnd] = "UI_ChapterEnd",
        [UIPanelType.FullScreenVideo] = "UI_FullScreenVideo", [UIPanelType.EndingStaff] = "UI_EndingStaff",
    };

    [Authored] readonly SceneObject? _Root, _TopRoot;

    /// Laid out before anybody opens them, so that the first time takes no longer than the next.
    [Authored] readonly UIPanelType[] _PreLoadList = [];

    /// Only read beforehand: small ones, or such as are seldom opened.
    [Authored] readonly UIPanelType[] _PreLoadPanels = [];

    /// Opened when all that is done.
    [Authored] protected readonly UIPanelType _DefaultPanelType;

    protected readonly Dictionary<string, UI_Panel> panelDic = [];
    readonly HashSet<string> readBefore = [];
    readonly Dictionary<UIPanelType, List<UI_Panel>> panelHideDic = [];

    /// Who waits for a panel that is on its way; null stands for one that could not be had.
    readonly Dictionary<string, List<Action<UI_Panel?>>> loading = [];

    SceneObject root => _Root ?? Object;
    public SceneObject TopRoot => _TopRoot ?? root;

    /// The first is the top.
    public LinkedList<UI_Panel> PanelStack { get; } = [];

    /// What the last Back took away.
    public UI_Panel? BackFromPanel { get; set; }

    public string GetName(UIPanelType type)
    {
        if (Knows(type)) return UITypeToName[type];
        App.Current.Journal.Error("Can't not found panel with type:" + type);
        return "";
    }

    protected virtual bool Knows(UIPanelType type) => UITypeToName.ContainsKey(type);

    /// Panels that lie in the scene are open from the start, the last on top. A second manager of the same scene goes.
    protected override void Start()
    {
        if (Instance != this && Instance.Object.Scene == Object.Scene)
        {
            Destroy();
            return;
        }
        if (!IsIncompatibleScreen) App.Current.Journal.Info("CheckIsIncompatibleScreen:false");
        foreach (var panel in Object.GetAllInChildren<UI_Panel>())
        {
            panelDic[panel.Object.Name] = panel;
            panel.Prepare();
            place(panel);
            PanelStack.AddFirst(panel);
            panel.OnShow();
        }
    }

    /// Escape ends what plays in front, unless the player has stopped it; else it leads back from the top.
    protected override void Update()
    {
        if (!App.Current.Input.WentDown("Escape") || App.Current.Find<ScreenFadeController>()?.IsCovering == true) return;
        var top = PanelStack.First?.Value;
        if (top is not UI_InGamePanel { IsMenuOpen: true } && TopRoot.Children is [.., var front]
            && front.Get<UI_SkipPanel>() is { IsShowing: true, IsPlayEnd: false } film) film.Skip();
        else top?.Object.GetAllInChildren<BackButton>().Find(static back => back.Enabled)?.Press();
    }

    /// Each time before it is shown.
    void place(UI_Panel panel)
    {
        if (panel.IsTopPanel && panel.Object.Parent != TopRoot) panel.Object.SetParent(TopRoot, keepWorldTransform: false);
        if (IsIncompatibleScreen) panel.KeepFromSides();
    }

    /// Devices that do not tell what covers their screens: parts of their names.
    static readonly string[] androidIncompatibleDevices = ["SM-G977N", "MI 8", "AN00", "TN00", "AN10", "TN10"];

    /// A part of its width is covered.
    public static bool IsIncompatibleScreen => App.Current.Platform is var platform && (1 - platform.SafeArea.Width) * platform.Renderer.Width > 1
        || Array.Exists(androidIncompatibleDevices, static part => SystemInfoCache.DeviceModel.Contains(part, StringComparison.OrdinalIgnoreCase));

    // ---- the stack

    /// The callback comes once the panel is shown: at once, or when it has been loaded.
    /// Whoever can't go on without the panel says what happens if it is broken.
    public void Push(UIPanelType type, Action<UI_Panel>? pushCallback = null, Action? otherwise = null) =>
        Push(GetName(type), pushCallback, otherwise);

    public void Push(string name, Action<UI_Panel>? pushCallback = null, Action? otherwise = null) => load(name, panel =>
    {
        if (panel is not null) push(panel, pushCallback);
        else otherwise?.Invoke();
    });

    void push(UI_Panel panel, Action<UI_Panel>? pushCallback)
    {
        App.Current.Journal.Info("Push " + panel.Object.Name);
        if (panel.IsHideOthers) hideOthers(panel);
        place(panel);
        if (!PanelStack.Remove(panel)) panel.InStack = true;
        PanelStack.AddFirst(panel);
        panel.OnShow();
        pushCallback?.Invoke(panel);
    }

    void hideOthers(UI_Panel panel)
    {
        if (!panelHideDic.TryGetValue(panel.Type, out var hidden)) panelHideDic[panel.Type] = hidden = [];
        foreach (var other in PanelStack)
        {
            if (!other.IsShowing || other == panel) continue;
            hidden.Add(other);
            other.DisableDraw();
        }
    }

    /// The panel that lies on top now; the one taken away if it was the last; none if there was none.
    public UI_Panel? Back()
    {
        if (PanelStack.First?.Value is not { } panel) return null;
        panel.InStack = false;
        PanelStack.RemoveFirst();
        BackFromPanel = panel;
        panel.OnHide();
        if (panel.IsHideOthers && panelHideDic.Remove(panel.Type, out var hidden))
            foreach (var other in hidden) other.EnableDraw();
        if (PanelStack.First?.Value is not { } top) return panel;
        top.OnBack();
        return top;
    }

    /// At least one goes, even if the wanted one lies on top already.
    public void BackTo(UIPanelType type)
    {
        while (Back() is { } top && PanelStack.Count > 0 && top.Type != type) { }
    }

    /// Ends when the panel is there, or cannot be had.
    public IEnumerator<Wait> CoPush(UIPanelType type, Action<UI_Panel>? pushComplete = null)
    {
        App.Current.Journal.Info("CoPush1 " + type);
        return CoLoad(GetName(type), panel => push(panel, shown =>
        {
            App.Current.Journal.Info("CoPush2 " + shown.Type);
            pushComplete?.Invoke(shown);
        }));
    }

    /// With the panel as the class it is; none if it is another one.
    public IEnumerator<Wait> CoPush<T>(UIPanelType type, Action<T?> pushComplete) where T : UI_Panel => CoPush(GetName(type), pushComplete);

    public IEnumerator<Wait> CoPush<T>(string name, Action<T?> pushComplete) where T : UI_Panel =>
        CoLoad(name, panel => push(panel, shown => pushComplete(shown as T)));

    IEnumerator<Wait> CoLoad(string name, Action<UI_Panel> show)
    {
        bool ended = false;
        load(name, panel =>
        {
            if (panel is not null) show(panel);
            ended = true;
        });
        yield return Wait.Until(() => ended);
    }

    // ---- under the cover of the screen: who is hidden meanwhile runs nothing, so this does

    public void Leave(Action underCover)
    {
        StartRoutine(leave());

        IEnumerator<Wait> leave()
        {
            yield return cover();
            underCover();
        }
    }

    /// Pushes a page, which uncovers the screen. If it cannot be had, what was there is seen again.
    public Routine TurnTo(UIPanelType type, Action<UI_Panel>? shown = null, Action? covered = null)
    {
        return StartRoutine(turn());

        IEnumerator<Wait> turn()
        {
            yield return cover();
            covered?.Invoke();
            yield return StartRoutine(CoPush(type, shown));
            if (Get(type) is null) Uncover();
        }
    }

    static Routine cover() => ScreenFadeController.Instance.StartRoutine(ScreenFadeController.Instance.FadeIn(CoverTime));
    public void Uncover() => ScreenFadeController.Instance.StartRoutine(ScreenFadeController.Instance.FadeOut(CoverTime));

    // ---- beside the stack

    public void Open(UIPanelType type, Action<UI_Panel>? openCallback = null) => StartRoutine(OpenAsync(type, openCallback));

    /// For whoever goes on only when it is there.
    public IEnumerator<Wait> OpenAsync(UIPanelType type, Action<UI_Panel>? openCallback = null) => CoLoad(GetName(type), panel =>
    {
        place(panel);
        panel.OnShow();
        openCallback?.Invoke(panel);
    });

    public virtual UI_Panel? Close(UIPanelType type)
    {
        if (Get(type) is { } panel)
        {
            panel.OnHide();
            return panel;
        }
        App.Current.Journal.Warn(StringHelper.Format("UIPanel {0} have not be load!", GetName(type)));
        return null;
    }

    public UI_Panel? Get(UIPanelType type) => panelDic.GetValueOrDefault(GetName(type));
    public bool IsOpen(UIPanelType type) => Get(type)?.Object.ActiveInHierarchy == true;

    public void HideAll()
    {
        foreach (var panel in panelDic.Values)
            if (panel.IsShowing) panel.OnHide();
    }

    /// Lets go of all that are not open. Whoever wants one again gets a new one.
    public void CleanAllPanelRes()
    {
        foreach (var (name, panel) in panelDic.ToArray())
        {
            if (panel.Object.ActiveInHierarchy || PanelStack.Contains(panel)) continue;
            panel.Object.Destroy();
            panelDic.Remove(name);
        }
    }

    // ---- loading

    /// One with each frame, beside all else that goes on.
    public IEnumerator<Wait> PreLoad()
    {
        foreach (var type in _PreLoadList)
        {
            load(GetName(type), static _ => { });
            yield return Wait.Frame;
        }
        foreach (var type in _PreLoadPanels)
        {
            string name = GetName(type);
            if (App.Current.Content.Template(keyOf(name)) is not null && readBefore.Add(name)) App.Current.Journal.Info("PreLoad : " + name);
            yield return Wait.Frame;
        }
        if (_DefaultPanelType != UIPanelType.None) Push(_DefaultPanelType);
    }

    static string keyOf(string name) => "panels/" + name;

    public IEnumerable<string> Faults()
    {
        foreach (string name in UITypeToName.Values)
            if (!App.Current.Content.Has(keyOf(name))) yield return $"there is no panel '{name}'";
    }

    /// All who ask while a panel is on its way get it together.
    void load(string name, Action<UI_Panel?> arrived)
    {
        if (name.Length == 0) arrived(null);
        else if (panelDic.TryGetValue(name, out var known)) arrived(known);
        else if (loading.TryGetValue(name, out var waiting)) waiting.Add(arrived);
        else
        {
            loading[name] = [arrived];
            bool isRead = readBefore.Contains(name);
            App.Current.Journal.Info(StringHelper.Format(isRead ? "Instantiate from AsyncOperationHandle : {0}" : "LoadAssetAsync {0}", name));
            if (isRead) arrive(name);
            else read(name);
        }
    }

    /// The panel arrives a frame later.
    void read(string name)
    {
        var watch = Stopwatch.StartNew();
        App.Current.Scheduler.RunAfterFrames(1, () =>
        {
            if (!this.Exists()) return;
            tell("LoadAssetAsync panelName:{0} time:{1}");
            arrive(name);
            tell("LoadAssetAsync Instantiate panelName:{0} time:{1}");
        });

        void tell(string format) => App.Current.Journal.Info(StringHelper.Format(format, name, watch.Elapsed.TotalSeconds));
    }

    void arrive(string name)
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UIPanelManager", "InstantiatePanel:" + name);
        var panel = App.Current.Content.Spawn(keyOf(name), root)?.Get<UI_Panel>();
        if (panel is null) App.Current.Journal.Error($"There is no panel '{name}'.");
        else
        {
            panel.Prepare();
            panel.DisableDraw();
            panelDic[name] = panel;
            App.Current.Stage.Rehearsal.Add(panel.Object);
        }
        loading.Remove(name, out var waiting);
        foreach (var arrived in waiting!) arrived(panel);
    }
}
