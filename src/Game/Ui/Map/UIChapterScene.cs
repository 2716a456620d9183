namespace Vorlane;

/// <summary>The scenes of a chapter on the map. The player can choose those that he has reached.</summary>
public sealed class UIChapterScene : Component
{
    [Authored] readonly UIChapterButton[] _SceneButton = []; // in the order of the scenes

    /// <summary>
    /// Shows the scenes of this chapter. A click on one that the player has reached covers the screen, then calls
    /// OnSceneButtonAction with the chapter and the scene's index. That action has to uncover the screen.
    /// </summary>
    public void Show(ChapterType chapter, Action<ChapterType, int> OnSceneButtonAction)
    {
        var scenes = ConfigManager.Instance.LevelSceneConfigDic.GetValueOrDefault(chapter);
        if (scenes is null) ZLog.ErrorFormat("找不到场景配置：{0}", chapter);
        for (int i = 0; i < _SceneButton.Length; i++)
        {
            int sceneIndex = i;
            bool exists = i < scenes?.Count && App.Current.Scenes.Has(scenes[i].LevelSceneName);
            _SceneButton[i].Setup(exists && UserDataManager.Instance.CheckSceneIsCanOpen(chapter, i), choose);

            void choose()
            {
                SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Bout);
                UIPanelManager.Instance.CoverScreenThen(() => OnSceneButtonAction(chapter, sceneIndex));
            }
        }
        Object.Active = true;
    }

    /// <summary>Hides the scenes of the chapter.</summary>
    public void Hide() => Object.Active = false;
}
