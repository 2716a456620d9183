using System.Diagnostics;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The map of a chapter: its scenes, then the levels of one of them. Each page is a prefab in content/templates/map/ that has the
/// name of the chapter or scene.
/// </summary>
public sealed class UI_LevelSceneSelect : UI_Panel
{
    [Authored] readonly Button _BackButton = null!, _CloseButton = null!;
    [Authored] readonly SceneObject _Pages = null!;

    readonly Dictionary<string, SceneObject> pages = [];
    UIChapterScene? currentChapterScene;
    UILevelSelectPanel? currentLevelPanel;
    ChapterType currentSelectedChapterType;

    static UIPanelManager panels => UIPanelManager.Instance;
    static bool isInLevel => GamePlay.instance is not null;

    /// <summary>Sets what the buttons do.</summary>
    protected override void Wake()
    {
        _BackButton.Clicked += OnBackButton;
        _CloseButton.Clicked += static () => panels.CoverScreenThen(static () => panels.BackTo(UIPanelType.InGame));
        ShowButton(false);
    }

    /// <summary>Shows the map, still empty: call SelectChapter next. Also plays the map's music, unless a level is running.</summary>
    public override void OnShow()
    {
        base.OnShow();
        if (!isInLevel) SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_Map);
    }

    void ShowButton(bool show) => (_BackButton.Object.Active, _CloseButton.Object.Active) = (show, show && isInLevel);

    /// <summary>
    /// Shows the scenes of a chapter, or the levels of one scene if sceneIndex isn't negative. Call it while the screen is
    /// covered: it uncovers the screen.
    /// </summary>
    public void SelectChapter(ChapterType chapterType, int sceneIndex = -1)
    {
        currentSelectedChapterType = chapterType;
        if (sceneIndex < 0)
        {
            showScenes();
            return;
        }
        showLevels(chapterType, sceneIndex);
        App.Current.Journal.Info("LevelSceneSelect Time 2 : " + Time.UnscaledNow);
    }

    // ---- pages

    void showScenes()
    {
        currentLevelPanel?.Hide();
        currentChapterScene?.Hide();
        currentChapterScene = find<UIChapterScene>(currentSelectedChapterType.ToString(), "GetUIChapterScene");
        if (currentChapterScene is null) ZLog.ErrorFormat("Can not found UIChapterScene by ChapterType:{0}", currentSelectedChapterType);
        currentChapterScene?.Show(currentSelectedChapterType, OnSceneButton);
        uncover();
    }

    // If the player hasn't reached a campfire in the scene, its first level starts without showing the map.
    void OnSceneButton(ChapterType chapter, int sceneIndex)
    {
        bool hasMap = chapter == ChapterType.Chapter04 || UserDataManager.Instance.CheckHasUnlockRestLevel(chapter, sceneIndex);
        if (hasMap || findScene(chapter, sceneIndex) is not { } scene) showLevels(chapter, sceneIndex);
        else if (isInLevel) endLevelFor(chapter, scene.LevelSceneName, 0);
        else HallSceneMain.PlayLevel(new(chapter, scene.LevelSceneName, 0));
    }

    void showLevels(ChapterType chapter, int sceneIndex)
    {
        currentLevelPanel?.Hide();
        if (findScene(chapter, sceneIndex) is not { } scene)
            ZLog.ErrorFormat("找不到场景配置 chapterType:{0} sceneIndex:{1}", chapter, sceneIndex);
        else if (find<UILevelSelectPanel>(scene.LevelSceneName, "GetLevelSelectPanel") is not { } levels)
            ZLog.ErrorFormat("找不到关卡选择面板 章节:{0} 场景:{1}", chapter, sceneIndex);
        else
        {
            currentChapterScene?.Hide();
            currentLevelPanel = levels;
            levels.Show(scene, sceneIndex, jump);
        }
        uncover();
    }

    void uncover()
    {
        ShowButton(true);
        panels.Uncover();
    }

    static LevelSceneConfig? findScene(ChapterType chapter, int index) =>
        ConfigManager.Instance.LevelSceneConfigDic.GetValueOrDefault(chapter)?.ElementAtOrDefault(index);

    // Returns a page, which is created on first use. Null if there is no such page.
    T? find<T>(string name, string step) where T : Component
    {
        if (!pages.TryGetValue(name, out var page))
        {
            var watch = Stopwatch.StartNew();
            if (App.Current.Content.Spawn("templates/map/" + name, _Pages) is { } created) page = pages[name] = created;
            App.Current.Journal.Info($"{step} duration: {watch.ElapsedMilliseconds}");
        }
        return page?.Get<T>();
    }

    // Leads from the levels to the scenes, and from the scenes to the chapters.
    void OnBackButton()
    {
        if (currentLevelPanel is { IsShowing: true }) panels.CoverScreenThen(showScenes);
        else if (isInLevel) panels.PushWhileCovered(UIPanelType.ChapterSelect);
        else panels.CoverScreenThen(static () => panels.Back());
    }

    // ---- starting a level

    // Starts at a campfire.
    static void jump(GameManager.JumpLevel fire)
    {
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Bout);
        if (!isInLevel)
        {
            HallSceneMain.PlayLevel(fire);
            return;
        }
        GameManager.Instance.IsStartFromGamePlay = false;
        GameManager.Instance.SetCurJumpLevel(fire);
        endLevelFor(fire.ChapterType, fire.SceneName!, fire.LevelIndex);
    }

    // Ends the current level and continues at this one.
    static void endLevelFor(ChapterType chapter, string sceneName, int levelIndex)
    {
        GameManager.Instance.IsStartFromGamePlay = false;
        GameManager.Instance.SetNextJumpLevel(chapter, sceneName, levelIndex);
        new EventHelper().fireEvent(ID.onLevelFinish, new LevelFinishParam(IsLevelSuccess: false, IsLoadSpecifyLevel: true));
    }
}
