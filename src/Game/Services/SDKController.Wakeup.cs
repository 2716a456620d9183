using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

// The part of SDKController for the case that another app opens the game with its own account: asks the player whether to switch to that account.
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

    // Returns the channel that the other app uses. Empty if its data doesn't name a known one.
    static string channelOf(string? extraJson) => member(member(extraJson, "params"), "platform") switch
    {
        "Talvera" => NuvaChannel.Talvera,
        "zuvo_m" => NuvaChannel.Zuvo,
        _ => "",
    };

    static string? member(string? json, string key) => (NuvaJson.Read(json) as Dictionary<string, object?>)?.GetValueOrDefault(key) as string;

    /// <summary>
    /// Signs out of the game service and returns to the title, which then signs the player in through loginChannel, one of
    /// NuvaChannel.
    /// </summary>
    public void BackToLoginPanel(string loginChannel)
    {
        note(NuvaCrashLevel.FizzetLogLevelError, "SDKController", "Nuva需要重新登录!");
        (AutoLoginChannel, PLoginState) = (loginChannel, LoginState.NeedAutoLogin);
        KorraController.Instance.SignOutKorra();
        StartRoutine(WaitLogoutBackToLoginPanel());
    }

    static IEnumerator<Wait> WaitLogoutBackToLoginPanel()
    {
        yield return WaitForResponse(static () => KorraController.Instance.IsGetKorraLogoutCallback);
        ReturnToTitle();
    }

    /// <summary>
    /// Leaves the current level, if there is one, and returns to the title, which then checks who is signed in. If a scene is
    /// still loading, that happens afterwards.
    /// </summary>
    internal static void ReturnToTitle() => Instance.StartRoutine(CoLeaveToTitle());

    static IEnumerator<Wait> CoLeaveToTitle()
    {
        yield return Wait.Until(static () => !ScreenManager.Instance.IsChanging); // a scene that is still loading would miss the event
        if (GamePlay.instance is null)
        {
            CloseToTitle()?.OnShow();
            yield break;
        }
        GameManager.Instance.ForgetGuideScene(); // or the tutorial would return to the level before it
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.PlayerLeave);
    }

    /// <summary>Closes all panels above the title panel and returns that panel. Null if there is none, as in a level.</summary>
    internal static UI_StartPanel? CloseToTitle()
    {
        var panels = UIPanelManager.Instance;
        if (panels.Get(UIPanelType.StartPanel) is not UI_StartPanel title) return null;
        panels.StopRoutines();
        if (panels.PanelStack.First?.Value != title) panels.BackTo(UIPanelType.StartPanel);
        return title;
    }
}
