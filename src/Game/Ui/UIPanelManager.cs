using System.Diagnostics;

namespace Vorlane;

/// <summary>
/// Opens and closes all panels. Push and Back keep panels on a stack; Open and Close show and hide a panel without changing the
/// stack. Each panel is created once and kept until the scene ends.
/// </summary>
public class UIPanelManager : SceneSingleton<UIPanelManager>, IValidatable
{
    /// <summary>Seconds in which the screen is covered or uncovered between two panels. Between scenes this takes longer.</summary>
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

    /// <summary>Panels that are created and laid out in advance, so that the first opening is as fast as later ones.</summary>
    [Authored] readonly UIPanelType[] _PreLoadList = [];

    /// <summary>Panels whose files are only read in advance: small ones, and those that are seldom opened.</summary>
    [Authored] readonly UIPanelType[] _PreLoadPanels = [];

    /// <summary>The panel that is pushed when PreLoad has ended; UIPanelManager_New pushes it at the start. None for no panel.</summary>
    [Authored] protected readonly UIPanelType _DefaultPanelType;

    /// <summary>All panels that exist, by the names of their files.</summary>
    protected readonly Dictionary<string, UI_Panel> panelDic = [];

    readonly HashSet<string> preloadedFiles = [];
    // The panels that each type has hidden, because it hides others while it is on the stack.
    readonly Dictionary<UIPanelType, List<UI_Panel>> panelHideDic = [];

    // Callbacks that wait for a panel to be loaded. They get null if that fails.
    readonly Dictionary<string, List<Action<UI_Panel?>>> loading = [];

    SceneObject root => _Root ?? Object;

    /// <summary>Parent of the panels that lie above all others.</summary>
    public SceneObject TopRoot => _TopRoot ?? root;

    /// <summary>The panels that were pushed and not closed yet. The first one is on top.</summary>
    public LinkedList<UI_Panel> PanelStack { get; } = [];

    /// <summary>The panel that Back has closed last, or null. Panels read it in OnBack to find out which panel was above them.</summary>
    public UI_Panel? BackFromPanel { get; set; }

    /// <summary>Returns the name of the panel's file. Empty for an unknown type, which is logged.</summary>
    public string GetName(UIPanelType type)
    {
        if (Supports(type)) return UITypeToName[type];
        App.Current.Journal.Error("Can't not found panel with type:" + type);
        return "";
    }

    /// <summary>Returns true if this manager can open panels of this type.</summary>
    protected virtual bool Supports(UIPanelType type) => UITypeToName.ContainsKey(type);

    /// <summary>
    /// Opens the panels that are part of the scene and puts them on the stack, the last one on top. If the scene already has
    /// another manager, only removes this one.
    /// </summary>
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
            prepareToShow(panel);
            PanelStack.AddFirst(panel);
            panel.OnShow();
        }
    }

    /// <summary>Handles the Escape key: skips a cutscene or lesson, or presses the back button of the top panel.</summary>
    protected override void Update()
    {
        if (!App.Current.Input.WentDown("Escape") || App.Current.Find<ScreenFadeController>()?.IsCovering == true) return;
        var top = PanelStack.First?.Value;
        if (top is not UI_InGamePanel { IsMenuOpen: true } && TopRoot.Children is [.., var front]
            && front.Get<UI_SkipPanel>() is { IsShowing: true, IsPlayEnd: false } cutscene) cutscene.Skip();
        else top?.Object.GetAllInChildren<BackButton>().Find(static back => back.Enabled)?.Press();
    }

    // Called each time before a panel is shown.
    void prepareToShow(UI_Panel panel)
    {
        if (panel.IsTopPanel && panel.Object.Parent != TopRoot) panel.Object.SetParent(TopRoot, keepWorldTransform: false);
        if (IsIncompatibleScreen) panel.KeepFromSides();
    }

    // Parts of the names of devices that don't report which parts of their screen are covered.
    static readonly string[] androidIncompatibleDevices = ["SM-G977N", "MI 8", "AN00", "TN00", "AN10", "TN10"];

    /// <summary>True if the left or right edge of the screen may be covered, for example by a camera.</summary>
    public static bool IsIncompatibleScreen => App.Current.Platform is var platform && (1 - platform.SafeArea.Width) * platform.Renderer.Width > 1
        || Array.Exists(androidIncompatibleDevices, static part => SystemInfoCache.DeviceModel.Contains(part, StringComparison.OrdinalIgnoreCase));

    // ---- the stack

    /// <summary>
    /// Shows a panel on top of the stack, then calls pushCallback: at once, or when the panel has been loaded. If it can't be
    /// loaded, calls onFailed. A panel that is on the stack already moves to the top.
    /// </summary>
    public void Push(UIPanelType type, Action<UI_Panel>? pushCallback = null, Action? onFailed = null) =>
        Push(GetName(type), pushCallback, onFailed);

    /// <summary>
    /// Shows the panel with this file name on top of the stack, then calls pushCallback: at once, or when the panel has been
    /// loaded. If it can't be loaded, calls onFailed. A panel that is on the stack already moves to the top.
    /// </summary>
    public void Push(string name, Action<UI_Panel>? pushCallback = null, Action? onFailed = null) => load(name, panel =>
    {
        if (panel is not null) push(panel, pushCallback);
        else onFailed?.Invoke();
    });

    void push(UI_Panel panel, Action<UI_Panel>? pushCallback)
    {
        App.Current.Journal.Info("Push " + panel.Object.Name);
        if (panel.IsHideOthers) hideOthers(panel);
        prepareToShow(panel);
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

    /// <summary>
    /// Closes the top panel of the stack, and returns the one that was below. If there was none below, returns the closed panel.
    /// Returns null if the stack was empty.
    /// </summary>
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

    /// <summary>
    /// Closes the top panel, and goes on closing until a panel of this type is on top. Closes all panels if there is none of this
    /// type below the top.
    /// </summary>
    public void BackTo(UIPanelType type)
    {
        while (Back() is { } top && PanelStack.Count > 0 && top.Type != type) { }
    }

    /// <summary>
    /// Routine that shows a panel on top of the stack, then calls pushComplete. If the panel can't be loaded, ends without
    /// calling it.
    /// </summary>
    public IEnumerator<Wait> CoPush(UIPanelType type, Action<UI_Panel>? pushComplete = null)
    {
        App.Current.Journal.Info("CoPush1 " + type);
        return CoLoad(GetName(type), panel => push(panel, shown =>
        {
            App.Current.Journal.Info("CoPush2 " + shown.Type);
            pushComplete?.Invoke(shown);
        }));
    }

    /// <summary>
    /// Routine that shows a panel on top of the stack and passes it to pushComplete as T, or null if it is of another class. If
    /// the panel can't be loaded, ends without calling pushComplete.
    /// </summary>
    public IEnumerator<Wait> CoPush<T>(UIPanelType type, Action<T?> pushComplete) where T : UI_Panel => CoPush(GetName(type), pushComplete);

    /// <summary>
    /// Routine that shows the panel with this file name on top of the stack and passes it to pushComplete as T, or null if it is
    /// of another class. If the panel can't be loaded, ends without calling pushComplete.
    /// </summary>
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

    // ---- changes while the screen is covered. They run here, because the routines of hidden panels stop

    /// <summary>
    /// Covers the screen within half a second, then calls action. That action, or the panel that it shows, has to call
    /// Uncover.
    /// </summary>
    public void CoverScreenThen(Action action)
    {
        StartRoutine(leave());

        IEnumerator<Wait> leave()
        {
            yield return cover();
            action();
        }
    }

    /// <summary>
    /// Covers the screen, calls onCovered, shows a panel on top of the stack, and calls onShown with that panel. The screen stays
    /// covered until the panel or onShown calls Uncover. If the panel can't be loaded, the screen is uncovered again.
    /// </summary>
    public Routine PushWhileCovered(UIPanelType type, Action<UI_Panel>? onShown = null, Action? onCovered = null)
    {
        return StartRoutine(turn());

        IEnumerator<Wait> turn()
        {
            yield return cover();
            onCovered?.Invoke();
            yield return StartRoutine(CoPush(type, onShown));
            if (Get(type) is null) Uncover();
        }
    }

    static Routine cover() => ScreenFadeController.Instance.StartRoutine(ScreenFadeController.Instance.FadeIn(CoverTime));

    /// <summary>Uncovers the screen within half a second, after CoverScreenThen or PushWhileCovered has covered it.</summary>
    public void Uncover() => ScreenFadeController.Instance.StartRoutine(ScreenFadeController.Instance.FadeOut(CoverTime));

    // ---- panels beside the stack

    /// <summary>
    /// Shows a panel without putting it on the stack, then calls openCallback: at once, or when the panel has been loaded. Does
    /// nothing if the panel can't be loaded. Hide the panel with Close.
    /// </summary>
    public void Open(UIPanelType type, Action<UI_Panel>? openCallback = null) => StartRoutine(OpenAsync(type, openCallback));

    /// <summary>
    /// Routine that shows a panel without putting it on the stack, then calls openCallback. If the panel can't be loaded, ends
    /// without calling it.
    /// </summary>
    public IEnumerator<Wait> OpenAsync(UIPanelType type, Action<UI_Panel>? openCallback = null) => CoLoad(GetName(type), panel =>
    {
        prepareToShow(panel);
        panel.OnShow();
        openCallback?.Invoke(panel);
    });

    /// <summary>
    /// Hides a panel that was shown with Open, and returns it. Don't use this for panels on the stack, which would stay there:
    /// close them with Back. Returns null, and logs a warning, if the panel was never loaded.
    /// </summary>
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

    /// <summary>Returns the panel of this type, open or not. Null if it hasn't been loaded yet.</summary>
    public UI_Panel? Get(UIPanelType type) => panelDic.GetValueOrDefault(GetName(type));

    /// <summary>
    /// True if the panel is visible, whether it is on the stack or was opened without it. Once the skill buttons (SelectSkill)
    /// were opened, always true for them.
    /// </summary>
    public bool IsOpen(UIPanelType type) => Get(type)?.Object.ActiveInHierarchy == true;

    /// <summary>Hides all panels except the skill buttons (SelectSkill), without changing the stack.</summary>
    public void HideAll()
    {
        foreach (var panel in panelDic.Values)
            if (panel.IsShowing) panel.OnHide();
    }

    /// <summary>Destroys all panels that are neither visible nor on the stack. They are created again when they are needed.</summary>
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

    /// <summary>Routine that loads the panels in content's lists, one per frame, so that they open faster. Then pushes the default panel.</summary>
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
            if (App.Current.Content.FindPrefab(keyOf(name)) is not null && preloadedFiles.Add(name)) App.Current.Journal.Info("PreLoad : " + name);
            yield return Wait.Frame;
        }
        if (_DefaultPanelType != UIPanelType.None) Push(_DefaultPanelType);
    }

    static string keyOf(string name) => "panels/" + name;

    /// <summary>Returns a message for each type of panel whose file is missing.</summary>
    public IEnumerable<string> FindErrors()
    {
        foreach (string name in UITypeToName.Values)
            if (!App.Current.Content.Has(keyOf(name))) yield return $"there is no panel '{name}'";
    }

    // If a panel is requested several times while it is being loaded, all callbacks are called together.
    void load(string name, Action<UI_Panel?> arrived)
    {
        if (name.Length == 0) arrived(null);
        else if (panelDic.TryGetValue(name, out var known)) arrived(known);
        else if (loading.TryGetValue(name, out var waiting)) waiting.Add(arrived);
        else
        {
            loading[name] = [arrived];
            bool isRead = preloadedFiles.Contains(name);
            App.Current.Journal.Info(StringHelper.Format(isRead ? "Instantiate from AsyncOperationHandle : {0}" : "LoadAssetAsync {0}", name));
            if (isRead) createPanel(name);
            else read(name);
        }
    }

    // Creates the panel one frame later.
    void read(string name)
    {
        var watch = Stopwatch.StartNew();
        App.Current.Scheduler.RunAfterFrames(1, () =>
        {
            if (!this.Exists()) return;
            tell("LoadAssetAsync panelName:{0} time:{1}");
            createPanel(name);
            tell("LoadAssetAsync Instantiate panelName:{0} time:{1}");
        });

        void tell(string format) => App.Current.Journal.Info(StringHelper.Format(format, name, watch.Elapsed.TotalSeconds));
    }

    // Creates the panel and calls everything that waits for it.
    void createPanel(string name)
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "UIPanelManager", "InstantiatePanel:" + name);
        var panel = App.Current.Content.Spawn(keyOf(name), root)?.Get<UI_Panel>();
        if (panel is null) App.Current.Journal.Error($"There is no panel '{name}'.");
        else
        {
            panel.Prepare();
            panel.DisableDraw();
            panelDic[name] = panel;
            App.Current.Graphics.PanelWarmup.Add(panel.Object);
        }
        loading.Remove(name, out var waiting);
        foreach (var arrived in waiting!) arrived(panel);
    }
}
