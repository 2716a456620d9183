using Skarn;

namespace Vorlane;

/// <summary>
/// Signs the player in and out through the mobile SDK, and knows which sign-in channels (other apps or guest accounts) are
/// available. The title waits for the result in PLoginState.
/// </summary>
public sealed partial class SDKController : ApplicationSingleton<SDKController>
{
    /// <summary>
    /// States of the player's sign-in through the mobile SDK. None: not signed in yet. Logining: waiting for the result, which is
    /// LoginSuccess, LoginFail or, after 15 seconds, LoginTimeOut. Logout: signed out. NeedAutoLogin: the title panel has to sign
    /// in again, through AutoLoginChannel.
    /// </summary>
    public enum LoginState { None, Logining, LoginSuccess, LoginFail, LoginTimeOut, Logout, NeedAutoLogin }

    const float LoginTime = 15; // seconds

    /// <summary>Seconds after which the game stops waiting for the response of an online service.</summary>
    internal const float ResponseTimeout = 15;

    const string WithCode = "{\"QRCode\":true}"; // signs in by scanning a QR code, for players without the app

    static Preferences preferences => App.Current.Preferences;

    Routine? loginingCounting;
    bool hasStarted;

    /// <summary>State of the player's sign-in through the mobile SDK. The game service has its own: KorraController.PKorraSignState.</summary>
    public LoginState PLoginState { get; private set; }

    /// <summary>Id of the account that signed in last. Kept after a sign-out and across sessions; empty before the first sign-in.</summary>
    public string OpenID => preferences.GetText("OpenID");

    /// <summary>Sign-in channel (one of NuvaChannel) of the account that signed in last. Kept across sessions.</summary>
    public string LoginedChannel { get => preferences.GetText("LoginedChannel"); set => preferences.Set("LoginedChannel", value); }

    /// <summary>Sign-in channel (one of NuvaChannel) of the latest sign-in in this session. Empty before the first.</summary>
    public string Channel { get; private set; } = "";

    /// <summary>Sign-in channel (one of NuvaChannel) through which the title panel signs in while PLoginState is NeedAutoLogin.</summary>
    public string AutoLoginChannel { get; set; } = "";

    /// <summary>
    /// True if the player has consented to the agreements; only then analytics events are sent and device data is collected. Kept
    /// across sessions. A sign-out sets it to false.
    /// </summary>
    public bool IsAgreeProtocol
    {
        get => preferences.GetInt("IsAgreeProtocol") == 1;
        set
        {
            preferences.Set("IsAgreeProtocol", value ? 1 : 0);
            NuvaSensitive.SetCouldCollectSensitiveInfo(value);
            DataReport.Instance.Send();
        }
    }

    /// <summary>True from a sign-in until the player signs out, also across sessions. The title then signs the player in automatically.</summary>
    public bool IsHasLogin { get => preferences.GetInt("IsHasLogin") == 1; set => preferences.Set("IsHasLogin", value ? 1 : 0); }

    static void note(NuvaCrashLevel level, string tag, string text) => NuvaCrash.LogInfo(level, tag, text);

    /// <summary>
    /// Returns a wait that ends as soon as hasArrived returns true, but after 15 seconds at the latest, because an online service
    /// may never respond.
    /// </summary>
    public static Wait WaitForResponse(Func<bool> hasArrived)
    {
        double end = Time.UnscaledNow + ResponseTimeout;
        return Wait.Until(() => hasArrived() || Time.UnscaledNow > end);
    }

    /// <summary>Starts the mobile SDK, the cloud core and the client of the game service.</summary>
    protected override void Wake()
    {
        base.Wake();
        if (Object.IsDestroyed) return;
        App.Current.Journal.Info("Init Nuva Start");
        NuvaSensitive.SetCouldCollectSensitiveInfo(IsAgreeProtocol);
        SkarnCore.Instance.Initialize();
        Nuva.isDebug = false;
        SkarnCore.Instance.SetLogLevel((int)ALogPriority.Error);
        Nuva.Init();
        App.Current.Journal.Info("Init Nuva End");
        NuvaLogin.LoginRetEvent += OnLoginRetEvent;
        NuvaLogin.LoginBaseRetEvent += OnLoginBaseRetEvent;
        note(NuvaCrashLevel.FizzetLogLevelInfo, "Korra", "Init Korra : " + KorraController.Instance.InitilizeKorra());
    }

    /// <summary>Starts analytics and sends the events that have waited for it.</summary>
    protected override void Start()
    {
        NuvaReport.Init(NuvaChannel.Glimmet);
        hasStarted = true;
        DataReport.Instance.Send();
    }

    /// <summary>True while analytics events can be sent: after the start of analytics, and only with the player's consent.</summary>
    public bool CanReport => hasStarted && IsAgreeProtocol;

    /// <summary>Unsubscribes from the events of the mobile SDK.</summary>
    protected override void OnDestroyed()
    {
        NuvaLogin.LoginRetEvent -= OnLoginRetEvent;
        NuvaLogin.LoginBaseRetEvent -= OnLoginBaseRetEvent;
        client.Dispose();
        base.OnDestroyed();
    }

    // ---- signing in

    /// <summary>
    /// Signs the player in: with the last account if isAutoLogin is true, otherwise through channel, one of NuvaChannel. Ends
    /// when PLoginState shows the result. After 15 seconds without a response that is LoginTimeOut.
    /// </summary>
    public IEnumerator<Wait> coUserLogin(bool isAutoLogin, string channel)
    {
        if (isAutoLogin) NuvaLogin.AutoLogin();
        else login(channel, withCode: channel == NuvaChannel.Talvera && !CheckIsInstalled(channel));
        PLoginState = LoginState.Logining;
        loginingCounting?.Stop();
        loginingCounting = StartRoutine(StartCountingTime());
        yield return Wait.Until(() => PLoginState is not (LoginState.Logining or LoginState.None or LoginState.NeedAutoLogin));
    }

    static void login(string channel, bool withCode) => NuvaLogin.Login(channel, "all", "", withCode ? WithCode : "");

    IEnumerator<Wait> StartCountingTime()
    {
        for (float time = 0; PLoginState == LoginState.Logining; time += Time.Delta)
        {
            if (time > LoginTime) PLoginState = LoginState.LoginTimeOut;
            yield return Wait.Frame;
        }
    }

    // A late success counts, too, unless another account has signed in since. If the player has signed out meanwhile, the sign-in
    // is undone. A failure changes nothing for an account that is signed in.
    void OnLoginRetEvent(NuvaLoginRet loginRet)
    {
        YelvikDebug.Log(StringHelper.Format("[NSLog]: OnLoginRetEvent: {0}", describe(loginRet)));
        bool isLogin = loginRet.MethodNameId == (int)NuvaMethodNameID.LOGIN_LOGIN;
        if (isLogin && loginRet is { Channel: NuvaChannel.Talvera, RetCode: NuvaError.NEED_INSTALL_APP, RetMsg: "Need install app" })
        {
            login(NuvaChannel.Talvera, withCode: true);
            return;
        }
        bool isSuccess = loginRet.RetCode == NuvaError.SUCCESS;
        if (isSuccess && NuvaLogin.GetLoginRet() is { } latest && latest.OpenId != loginRet.OpenId) return;
        if (isSuccess && PLoginState == LoginState.Logout) NuvaLogin.Logout("", "", false);
        else if (isSuccess) completeSignIn(loginRet);
        else if (PLoginState != LoginState.LoginSuccess)
        {
            bool isCancelled = isLogin && loginRet.RetCode is NuvaError.CANCEL or NuvaError.REALNAME_FAIL or NuvaError.DINED_BY_APP;
            PLoginState = LoginState.LoginFail;
            note(NuvaCrashLevel.FizzetLogLevelError, "Nuva", isCancelled ? "Login Canceled!" : "Login Failed!");
        }
        loginingCounting?.Stop();
    }

    void completeSignIn(NuvaLoginRet loginRet)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, "Nuva", "Login Success!");
        preferences.Set("OpenID", loginRet.OpenId ?? "");
        Channel = LoginedChannel = loginRet.Channel ?? "";
        HeadIconURL = loginRet.PictureUrl ?? "";
        PLoginState = LoginState.LoginSuccess;
        forgetHeadSprite();
        KorraController.Instance.SignInKorra(Channel switch
        {
            NuvaChannel.Zuvo => ServiceConfig.Current.ZuvoAppID,
            NuvaChannel.Talvera => ServiceConfig.Current.TaviAppID,
            _ => "",
        });
        IsHasLogin = true;
        LoginSuccess();
    }

    static string describe(NuvaBaseRet ret) => $"{ret.MethodNameId} {ret.RetCode} {ret.RetMsg}";

    void LoginSuccess() => report("LoginLog");
    void LogOutEvent() => report("LogoutLog");

    void report(string eventName) =>
        DataReport.Report(eventName, ("openid", OpenID), ("loginchannel", Channel), ("version", ConfigManager.Instance.Version));

    // ---- signing out

    void OnLoginBaseRetEvent(NuvaBaseRet baseRet)
    {
        YelvikDebug.Log(StringHelper.Format("OnLoginBaseRetEvent : {0}", describe(baseRet)));
        if (baseRet.MethodNameId == (int)NuvaMethodNameID.LOGIN_WAKEUP)
        {
            HandleDiffAccount(baseRet);
            App.Current.Journal.Info("异账号处理！");
        }
        else if (baseRet.MethodNameId == (int)NuvaMethodNameID.LOGIN_LOGOUT && PLoginState == LoginState.LoginSuccess
            && !KorraController.isAccountSignedIn)
            completeSignOut(); // otherwise the SDK confirms an earlier sign-out
    }

    /// <summary>
    /// Signs the player out. Tells the SDK, but doesn't wait for the SDK's response. Also withdraws the consent to the
    /// agreements, so that the title asks for it again.
    /// </summary>
    internal void SignOut()
    {
        NuvaLogin.Logout("", "", false);
        completeSignOut();
    }

    void completeSignOut()
    {
        LogOutEvent();
        KorraController.Instance.SignOutKorra();
        UserDataManager.Instance.IsLoadComplete = false;
        (PLoginState, IsAgreeProtocol, IsHasLogin) = (LoginState.Logout, false, false);
    }

    /// <summary>Signs the player out, as SignOut does, and waits until the game service has confirmed it, but for 15 seconds at most.</summary>
    public IEnumerator<Wait> LogoutOut()
    {
        App.Current.Journal.Info("LogoutOut Start");
        SignOut();
        yield return WaitForResponse(static () => KorraController.Instance.IsGetKorraLogoutCallback);
        App.Current.Journal.Info("LogoutOut End");
    }

    /// <summary>
    /// Deletes the account's progress and then signs the player out; the callback gets true. If the progress can't be deleted,
    /// the player stays signed in and the callback gets false. To sign out only, use LogoutOut.
    /// </summary>
    public void Logout(Action<bool>? logoutCallback) => UserDataManager.Instance.ResetUserData(isSuccess =>
    {
        if (isSuccess) StartRoutine(LogoutDeleted(logoutCallback));
        else logoutCallback?.Invoke(false);
    });

    IEnumerator<Wait> LogoutDeleted(Action<bool>? logoutCallback)
    {
        yield return StartRoutine(LogoutOut());
        logoutCallback?.Invoke(true);
    }
}
