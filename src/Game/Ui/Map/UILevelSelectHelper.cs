namespace Vorlane;

/// <summary>Hints for clicks on the map that have no effect.</summary>
public static class UILevelSelectHelper
{
    /// <summary>Shows this text as a hint, with the sound for an error.</summary>
    public static void ShowTips(string text)
    {
        UITipsManager.Instance.ShowUITips(text);
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Error);
    }

    /// <summary>Shows the hint that only campfires can be chosen. Used for clicks on other levels and on the background of the map.</summary>
    public static void ShowClickBGTips() => ShowTips(UIResourceManager.Text.UI_TIPS_02);
}
