using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// Another app opens the game with an account that is not the one signed in.
public sealed partial class SDKController
{
    Routine? asking;

    void HandleDiffAccount(NuvaBaseRet baseRet)
    {
        if (asking is { IsPending: true }) return;
        if (baseRet.RetCode is not (NuvaError.LOGIN_URL_USER_LOGIN or NuvaError.LOGIN_NEED_LOGIN or NuvaError.LOGIN_NEED_SELECT_ACCOUNT)) return;
        asking = StartRoutine(UI_CommonTips.CoAskInPause(tips =>
        {
            tips.SetupWithString(false, Words.TIPS_TITLE, Words.LOGIN_DIFF_ACOUNT, Words.BUTTON_CANCEL, Words.BUTTON_SURE, "");
            tips.OnOneClick = static () => UIPanelManager.Instance.Back();
            tips.OnTwoClick = () =>
            {
                UIPanelManager.Instance.Back();
                BackToLoginPanel(channelOf(baseRet.ExtraJson));
            };
        }));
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

    static IEnumerator<Wait> WaitLogoutBackToLoginPanel()
    {
        yield return ForAnswer(static () => KorraController.Instance.IsGetKorraLogoutCallback);
        LeaveToTitle();
    }

    /// Which looks anew at who is signed in. Out of a level the way goes through the hub, and from a lesson none leads back to its level.
    internal static void LeaveToTitle() => Instance.StartRoutine(CoLeaveToTitle());

    static IEnumerator<Wait> CoLeaveToTitle()
    {
        yield return Wait.Until(static () => !ScreenManager.Instance.IsChanging); // a scene on its way would not hear that it is to be left
        if (GamePlay.instance is null)
        {
            BackToTitle()?.OnShow();
            yield break;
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
