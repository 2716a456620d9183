namespace Vorlane;

/// <summary>The panels that <see cref="UIPanelManager"/> can open.</summary>
public enum UIPanelType
{
    None, MainPanel, InGame, Setting, SelectSkill, ChapterSelect, LevelSelect, Loading, SetTouchViewScale, HallSceneMain, GMTool, GameFailPanel,
    StartPanel = 13, CustomGraphic, CustomHelp, StreamGuide, CommonTips, BigCommonTips, GuideButton, AboutPanel, PrivacySetting, LogoutTips,
    ChapterEnd, FullScreenVideo = 25, EndingStaff,
}
