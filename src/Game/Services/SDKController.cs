using Skarn;

namespace Vorlane;

/// The player's account: who is signed in, and how he comes in and out. The title waits for what it says.
public sealed partial class SDKController : ApplicationSingleton<SDKController>
{
    public enum LoginState { None, Logining, LoginSuccess, LoginFail, LoginTimeOut, Logout, NeedAutoLogin }

    const float LoginTime = 15;
    internal const float Patience = 15;
    const string WithCode = "{\"QRCode\":true}"; // signs in by a code to be scanned, without the app

    static Preferences stored => App.Current.Preferences;

    Routine? loginingCounting;
    bool hasStarted;

    public LoginState PLoginState { get; private set; }
    public string OpenID => stored.GetText("OpenID");
    public string LoginedChannel { get => stored.GetText("LoginedChannel"); set => stored.Set("LoginedChannel", value); }
    public string Channel { get; private set; } = "";

    /// Where to sign in again, once that is asked for.
    public string AutoLoginChannel { get; set; } = "";

    public bool IsAgreeProtocol
    {
        get => stored.GetInt("IsAgreeProtocol") == 1;
        set
        {
            stored.Set("IsAgreeProtocol", value ? 1 : 0);
            NuvaSensitive.SetCouldCollectSensitiveInfo(value);
            DataReport.Instance.Send();
        }
    }

    public bool IsHasLogin { get => stored.GetInt("IsHasLogin") == 1; set => stored.Set("IsHasLogin", value ? 1 : 0); }

    static void note(NuvaCrashLevel level, string tag, string text) => NuvaCrash.LogInfo(level, tag, text);

    /// For an answer from outside. It may never come, so nobody waits for it longer than this.
    public static Wait ForAnswer(Func<bool> hasCome)
    {
        double end = Time.UnscaledNow + Patience;
        return Wait.Until(() => hasCome() || Time.UnscaledNow > end);
    }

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

    protected override void Start()
    {
        NuvaReport.Init(NuvaChannel.Glimmet);
        hasStarted = true;
        DataReport.Instance.Send();
    }

    /// Before the start a report would be lost, and without the player's consent none goes out.
    public bool IsReporting => hasStarted && IsAgreeProtocol;

    protected override void OnDestroyed()
    {
        NuvaLogin.LoginRetEvent -= OnLoginRetEvent;
        NuvaLogin.LoginBaseRetEvent -= OnLoginBaseRetEvent;
        client.Dispose();
        base.OnDestroyed();
    }

    // ---- in

    /// Ends when it is known whether the player is signed in.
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

    /// Also one that comes too late counts, unless he has left or another has come since: the SDK knows who is signed in.
    /// And a failure is none for who is in.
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
        else if (isSuccess) take(loginRet);
        else if (PLoginState != LoginState.LoginSuccess)
        {
            bool isCancelled = isLogin && loginRet.RetCode is NuvaError.CANCEL or NuvaError.REALNAME_FAIL or NuvaError.DINED_BY_APP;
            PLoginState = LoginState.LoginFail;
            note(NuvaCrashLevel.FizzetLogLevelError, "Nuva", isCancelled ? "Login Canceled!" : "Login Failed!");
        }
        loginingCounting?.Stop();
    }

    void take(NuvaLoginRet loginRet)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, "Nuva", "Login Success!");
        stored.Set("OpenID", loginRet.OpenId ?? "");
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

    // ---- out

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
            leave(); // or it answers somebody who left before
    }

    /// At once, whatever the SDK says to it, and when.
    internal void SignOut()
    {
        NuvaLogin.Logout("", "", false);
        leave();
    }

    void leave()
    {
        LogOutEvent();
        KorraController.Instance.SignOutKorra();
        UserDataManager.Instance.IsLoadComplete = false;
        (PLoginState, IsAgreeProtocol, IsHasLogin) = (LoginState.Logout, false, false);
    }

    public IEnumerator<Wait> LogoutOut()
    {
        App.Current.Journal.Info("LogoutOut Start");
        SignOut();
        yield return ForAnswer(static () => KorraController.Instance.IsGetKorraLogoutCallback);
        App.Current.Journal.Info("LogoutOut End");
    }

    /// Deletes the account's progress, and only then signs out.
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
