namespace Vorlane;

/// <summary>
/// The panels of the interface, as UIPanelManager opens them. InGame has the buttons in a level, MainPanel is the panel at a
/// campfire. HallSceneMain has no panel.
/// </summary>
public enum UIPanelType
{
    None, MainPanel, InGame, Setting, SelectSkill, ChapterSelect, LevelSelect, Loading, SetTouchViewScale, HallSceneMain, GMTool, GameFailPanel,
    StartPanel = 13, CustomGraphic, CustomHelp, StreamGuide, CommonTips, BigCommonTips, GuideButton, AboutPanel, PrivacySetting, LogoutTips,
    ChapterEnd, FullScreenVideo = 25, EndingStaff,
}
