namespace Vorlane;

public static class UILevelSelectHelper
{
    /// Why a click on the map led nowhere.
    public static void ShowTips(string text)
    {
        UITipsManager.Instance.ShowUITips(text);
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Error);
    }

    /// That only fires lead somewhere.
    public static void ShowClickBGTips() => ShowTips(UIResourceManager.Text.UI_TIPS_02);
}
