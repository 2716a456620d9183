using static Vorlane.KorraController;
using static Vorlane.SDKController;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

// This part of the title screen asks for consent to the agreements, signs the player in, and loads his save.
public sealed partial class UI_StartPanel
{
    const float ToastTime = 2;

    Routine? coLogin;

    static SDKController sdk => SDKController.Instance;

    static void tell(string text) => UITipsManager.Instance.ShowUITips(text, null, ToastTime);

    // Adds a line to what crash reports contain.
    static void logForCrashReport(string tag, string text) => NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, tag, text);

    // ---- consent

    // Shows the whole text of the agreements first. If the player refuses, a short question follows, and the game quits if he refuses
    // again.
    static IEnumerator<Wait> askForConsent(int asker) => UIPanelManager.Instance.CoPush(UIPanelType.BigCommonTips, panel =>
        setUp(panel, Words.protocol_Ask_Detail, () =>
        {
            UIPanelManager.Instance.Back();
            App.Current.Journal.Info("Push CommonTips");
            UIPanelManager.Instance.Push(UIPanelType.CommonTips, second => setUp(second, Words.Protocol_ASK, () => quit(asker)));
        }));

    static void setUp(UI_Panel panel, string text, Action refuse)
    {
        var tips = (UI_CommonTips)panel;
        tips.SetupWithString(false, Words.TIPS_TITLE, text, Words.BUTTON_DISAGREDD, Words.BUTTON_AGREE, "");
        tips.OnOneClick = refuse;
        tips.OnTwoClick = static () =>
        {
            sdk.IsAgreeProtocol = true;
            UIPanelManager.Instance.Back();
        };
    }

    static void quit(int asker)
    {
        logForCrashReport("StartPanel", asker + "不同意思协议，退出游戏!");
        App.Current.Quit();
    }

    // Without consent nobody is signed in: the player has to consent first and then press the button again.
    void OnLoginClicked(string channel)
    {
        if (sdk.IsAgreeProtocol) logIn(false, channel);
        else UIPanelManager.Instance.Push(UIPanelType.CommonTips, static panel => setUp(panel, Words.Protocol_ASK, static () =>
        {
            sdk.IsAgreeProtocol = false;
            quit(3);
        }));
    }

    static void OnOldTipsButton() => UI_CommonTips.Ask(Words.TIPS_TITLE, Words.OLD_TIPS, Words.BUTTON_SURE, panelType: UIPanelType.BigCommonTips);

    // ---- signing in and out

    // A player who was signed in before is signed in automatically.
    IEnumerator<Wait> DelayToLogin(float delay)
    {
        showOnly(null);
        yield return Wait.Seconds(delay);
        if (!sdk.IsAgreeProtocol || !sdk.IsHasLogin)
        {
            yield return StartRoutine(askForConsent(2));
            showOnly(_LoginObjects);
        }
        else if (sdk.PLoginState == LoginState.LoginSuccess && UserDataManager.Instance.IsLoadComplete) showStart();
        else if (sdk.PLoginState == LoginState.NeedAutoLogin)
        {
            logForCrashReport("Login", "NeedAutoLogin:" + sdk.Channel);
            logIn(false, sdk.AutoLoginChannel);
        }
        else
        {
            logForCrashReport("Login", "AudoLogining!!!");
            logIn(true, "");
        }
    }

    void logIn(bool isAutoLogin, string channel) => coLogin = StartRoutine(CoLogin(isAutoLogin, channel));

    // Nobody plays without knowing whether the cloud has a newer save. If that can't be found out, the player is signed out again.
    IEnumerator<Wait> CoLogin(bool isAutoLogin, string channel)
    {
        App.Current.Journal.Info("Login channel:" + channel);
        showOnly(_LockIcon);
        yield return sdk.StartRoutine(sdk.coUserLogin(isAutoLogin, channel));
        if (sdk.PLoginState != LoginState.LoginSuccess)
        {
            bool isLate = sdk.PLoginState == LoginState.LoginTimeOut;
            App.Current.Journal.Info(isLate ? "登录超时" : sdk.PLoginState == LoginState.LoginFail ? "登录失败！" : "登录失败");
            tell(isLate ? Words.LOGIN_TIMEOUT : Words.LOGIN_FAIL_TIPS);
            showOnly(_LoginObjects);
            yield break;
        }
        YelvikDebug.LogInfo("Nuva 登录成功");
        yield return WaitForResponse(static () => KorraController.Instance.PKorraSignState is KorraSignState.Success or KorraSignState.Fail);
        bool isLoaded = false;
        if (KorraController.Instance.PKorraSignState == KorraSignState.Success)
        {
            YelvikDebug.LogInfo("Korra 登录成功！");
            tell(Words.LOGIN_SUCCESS_TIPS);
            var user = UserDataManager.Instance;
            yield return user.StartRoutine(user.CoLoad());
            isLoaded = user.IsLoadComplete;
            YelvikDebug.LogInfo(isLoaded ? "拉取存档成功" : "拉取存档失败");
            tell(isLoaded ? Words.LOAD_REMOTE_SUCCESS : Words.LOAD_REMOTE_FAILED);
        }
        else
        {
            YelvikDebug.LogInfo("Korra 登录失败！");
            tell(Words.KORRA_LOGIN_FAIL_TIPS);
        }
        if (isLoaded)
        {
            showStart();
            yield break;
        }
        yield return Wait.Seconds(ToastTime);
        StartRoutine(CoLogout());
    }

    /// <summary>Signs the player out. Also cancels a sign-in that is still running.</summary>
    public void OnLogoutButton()
    {
        coLogin?.Stop();
        StartRoutine(CoLogout());
    }

    IEnumerator<Wait> CoLogout()
    {
        showOnly(_LockIcon);
        yield return sdk.StartRoutine(sdk.LogoutOut());
        showOnly(_LoginObjects);
        if (!sdk.IsAgreeProtocol) yield return StartRoutine(askForConsent(1));
    }
}
