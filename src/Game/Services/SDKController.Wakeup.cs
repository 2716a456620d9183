using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// Another app opens the game with an account that is not the one signed in.
public sealed partial class SDKController
{
    void HandleDiffAccount(NuvaBaseRet baseRet)
    {
        if (baseRet.RetCode is not (NuvaError.LOGIN_URL_USER_LOGIN or NuvaError.LOGIN_NEED_LOGIN or NuvaError.LOGIN_NEED_SELECT_ACCOUNT)) return;
        StartRoutine(UI_CommonTips.CoAskInPause(tips =>
        {
            tips.SetupWithString(false, Words.TIPS_TITLE, Words.LOGIN_DIFF_ACOUNT, Words.BUTTON_CANCEL, Words.BUTTON_SURE, "");
            tips.OnOneClick = static () => UIPanelManager.Instance.Back();
            tips.OnTwoClick = () =>
            {
                UIPanelManager.Instance.Back();
                BackToLoginPanel(channelOf(baseRet.ExtraJson));
            };
        }));
        App.Current.Journal.Info("异账号处理！");
    }

    /// Empty where the other app says nothing that can be read.
    static string channelOf(string? extraJson) => member(member(extraJson, "params"), "platform") switch
    {
        "Talvera" => NuvaChannel.Talvera,
        "zuvo_m" => NuvaChannel.Zuvo,
        _ => "",
    };

    static string? member(string? json, string key) => (NuvaJson.Read(json) as Dictionary<string, object?>)?.GetValueOrDefault(key) as string;

    public void BackToLoginPanel(string loginChannel)
    {
        note(NuvaCrashLevel.FizzetLogLevelError, "SDKController", "Nuva需要重新登录!");
        (AutoLoginChannel, PLoginState) = (loginChannel, LoginState.NeedAutoLogin);
        KorraController.Instance.SignOutKorra();
        StartRoutine(WaitLogoutBackToLoginPanel());
    }

    /// Play goes on until the answer comes, and a scene that is changing then would not hear that it is to be left.
    static IEnumerator<Wait> WaitLogoutBackToLoginPanel()
    {
        yield return ForAnswer(static () => KorraController.Instance.IsGetKorraLogoutCallback);
        yield return Wait.Until(static () => !ScreenManager.Instance.IsChanging);
        LeaveToTitle();
    }

    /// Which looks anew at who is signed in. Out of a level the way goes through the hub, and from a lesson none leads back to its level.
    internal static void LeaveToTitle()
    {
        if (GamePlay.instance is null)
        {
            BackToTitle()?.OnShow();
            return;
        }
        GameManager.Instance.ForgetLevelBeforeGuide();
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.PlayerLeave);
    }

    /// The title with nothing above it, wherever the player was just going. In a level, and before it has come, there is none.
    internal static UI_StartPanel? BackToTitle()
    {
        var panels = UIPanelManager.Instance;
        if (panels.Get(UIPanelType.StartPanel) is not UI_StartPanel title) return null;
        panels.StopRoutines();
        if (panels.PanelStack.First?.Value != title) panels.BackTo(UIPanelType.StartPanel);
        return title;
    }
}
