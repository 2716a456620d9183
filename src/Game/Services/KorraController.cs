using Korra;
using Skarn.Nuva.Local;

namespace Vorlane;

/// <summary>
/// Keeps the player's session at the game service: signs in and out, signs in again after a lost connection, and uploads and
/// downloads the cloud save.
/// </summary>
public sealed partial class KorraController : ApplicationSingleton<KorraController>
{
    /// <summary>
    /// States of the sign-in to the game service. None: not signed in yet, or signing out. Signing: waiting for the result.
    /// Success: signed in. Fail: the sign-in has failed, or the session has ended.
    /// </summary>
    public enum KorraSignState { None, Signing, Success, Fail }

    bool bNeedResignIn;
    string lastSignInAppId = "";

    /// <summary>
    /// True while the game service reports an open session. Stays true if the account has signed in on another device, although
    /// the cloud save can't be used any more.
    /// </summary>
    public bool IsSignedIn { get; private set; }

    /// <summary>
    /// State of the latest sign-in to the game service. Fail isn't always an error: the state is also Fail after a normal
    /// sign-out.
    /// </summary>
    public KorraSignState PKorraSignState { get; private set; }

    /// <summary>
    /// True if the latest sign-out (SignOutKorra) is complete: the game service has confirmed it, or no account was signed in at
    /// that time.
    /// </summary>
    public bool IsGetKorraLogoutCallback { get; private set; }

    static void log(string text) => App.Current.Journal.Info(text);
    static void note(NuvaCrashLevel level, string text) => NuvaCrash.LogInfo(level, "Korra", text);

    /// <summary>
    /// Starts the client of the game service and subscribes to its events. Returns false if the client can't start. Call
    /// UnInitKorra before calling this again.
    /// </summary>
    public bool InitilizeKorra()
    {
        note(NuvaCrashLevel.FizzetLogLevelDebug, "Korra InitKorra Start");
        var config = ServiceConfig.Current;
        var client = KorraClient.Instance;
        if (!client.Initialize(new InitializeInfo
        {
            GameID = config.GameID, GameKey = config.GameKey, KorraUrl = config.KorraUrl, NuvaGameID = config.NuvaGameID,
            ZuvoAppID = config.ZuvoAppID, TaviAppID = config.TaviAppID,
        })) return false;
        client.SignInEvent += signInEvet;
        client.SignOutEvent += OnSignOut;
        client.StateChangeEvent += StateChangeCallBack;
        client.GetProfileService().FlushRemoteDataEvent += OnGameCloudFlush;
        client.GetProfileService().LoadRemoteDataEvent += OnLoadRemoteData;
        client.GetExtendService().OskelInstructionEvent -= OskelHandler; // UnInitKorra keeps this handler subscribed
        client.GetExtendService().OskelInstructionEvent += OskelHandler;
        return true;
    }

    /// <summary>
    /// Stops handling the events of the game service, except its notices for the player. Sets IsSignedIn to false, although the
    /// player stays signed in at the service.
    /// </summary>
    public void UnInitKorra()
    {
        log("UnInitKorra()");
        var client = KorraClient.Instance;
        client.SignInEvent -= signInEvet;
        client.SignOutEvent -= OnSignOut;
        client.StateChangeEvent -= StateChangeCallBack;
        client.GetProfileService().FlushRemoteDataEvent -= OnGameCloudFlush;
        client.GetProfileService().LoadRemoteDataEvent -= OnLoadRemoteData;
        IsSignedIn = false;
    }

    // ---- messages and permissions

    /// <summary>Shows a short message to the player, which disappears by itself.</summary>
    public static void toastText(string str) => UITipsManager.Instance.ShowUITips(str);

    /// <summary>Tells the SDK of the messaging app Zuvo that the player has granted the game permissions, such as the use of the storage.</summary>
    public static void SetIsPermissionGranted()
    {
        try
        {
            JavaRuntime.CallStatic(ServiceConfig.Current.ZuvoEntry, "setIsPermissionGranted", true);
            YelvikDebug.LogInfo("setIsPermissionGranted");
        }
        catch (Exception fault)
        {
            YelvikDebug.LogError("setIsPermissionGranted exception: " + fault.Message);
        }
    }

    // ---- signing in

    /// <summary>
    /// Signs the current account in to the game service. Returns false if the sign-in can't start; otherwise PKorraSignState
    /// shows the result later. Cancels uploads and downloads that are in progress. appId has no effect.
    /// </summary>
    public bool SignInKorra(string appId)
    {
        lastSignInAppId = appId;
        beginSession(SDKController.Instance.OpenID);
        note(NuvaCrashLevel.FizzetLogLevelDebug, "Korra SignIn Start");
        // No app id is needed here: Initialize has passed all of them.
        if (!KorraClient.Instance.SignIn(ChannelType.Osra, "", NuvaLogin.GetLoginRet()))
        {
            note(NuvaCrashLevel.FizzetLogLevelError, "Korra SignIn Error");
            App.Current.Journal.Error("Korra SignIn Error");
            PKorraSignState = KorraSignState.Fail;
            return false;
        }
        PKorraSignState = KorraSignState.Signing;
        YelvikDebug.LogInfo("PKorraSignState = KorraSignState.Signing");
        return true;
    }

    // Uploads stop until the copy has been downloaded again. During play that starts here; at the title, loading the save does it.
    void signInEvet(KorraResult rlt)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, "Korra SignIn: " + rlt.IsSuccess());
        log(rlt.IsSuccess() ? "Korra signIn success!" : "Korra signIn error!");
        PKorraSignState = rlt.IsSuccess() ? KorraSignState.Success : KorraSignState.Fail;
        if (!rlt.IsSuccess()) return;
        clearRemoteData(); // another device may have uploaded a newer copy
        if (UserDataManager.Instance.IsLoadComplete) StartRoutine(MultiLoadRemoteData(false));
    }

    /// <summary>
    /// After the session at the game service was lost, signs in again. Not if another device has taken over, the account is
    /// banned, or the mobile SDK has no signed-in account any more.
    /// </summary>
    protected override void Update()
    {
        if (!bNeedResignIn) return;
        bNeedResignIn = false;
        if (isAccountSignedIn) SignInKorra(lastSignInAppId);
        else
        {
            YelvikDebug.LogInfo("Korra 登录态过期");
            note(NuvaCrashLevel.FizzetLogLevelError, "Korra 登录态过期");
        }
    }

    /// <summary>True while the mobile SDK has a signed-in account, whatever the state of the game service is.</summary>
    internal static bool isAccountSignedIn => NuvaLogin.GetLoginRet()?.RetCode == NuvaError.SUCCESS;

    void StateChangeCallBack(SigningState state, KorraResult result)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, StringHelper.Format("StateChangeCallBack state: {0}， {1}", state, result));
        switch (state)
        {
            // This concerns the session before: the running sign-in reports its result to signInEvet.
            case SigningState.SignedOut when PKorraSignState == KorraSignState.Signing: break;
            case SigningState.SignedOut: (PKorraSignState, IsSignedIn) = (KorraSignState.Fail, false); break;
            case SigningState.SignedIn: IsSignedIn = result.IsSuccess(); break;
            case SigningState.NetworkException when IsSignedIn:
                (IsSignedIn, bNeedResignIn) = (false, true);
                note(NuvaCrashLevel.FizzetLogLevelError, "Korra NetworkException NeedResignIn!");
                break;
            case SigningState.Error when isTakenOver(result): log("Korra 被另一台设备登录顶号，不能再使用云存档"); break;
            case SigningState.Error: (IsSignedIn, bNeedResignIn) = (false, true); break;
        }
    }

    // True if the game must not sign in again: another device has taken over, or the account is banned.
    static bool isTakenOver(KorraResult result) => (StopSessionReason)result.ExtCode2 switch
    {
        StopSessionReason.OffsiteSignIn => result.ErrorCode is KorraErrorCode.PeerCloseConnection or KorraErrorCode.PeerStopSession,
        StopSessionReason.IsInBlackList => true,
        _ => false,
    };

    // ---- signing out

    /// <summary>
    /// Signs the player out of the game service, but not of the account. Running uploads and downloads fail.
    /// IsGetKorraLogoutCallback becomes true when the service has confirmed the sign-out.
    /// </summary>
    public void SignOutKorra()
    {
        log("KorraController SignOutKorra");
        bool isOutAlready = !isAccountSignedIn;
        KorraClient.Instance.SignOut();
        (IsGetKorraLogoutCallback, IsSignedIn, bNeedResignIn, PKorraSignState) = (isOutAlready, false, false, KorraSignState.None);
        beginSession("");
    }

    void OnSignOut(KorraResult rlt)
    {
        IsGetKorraLogoutCallback = true;
        log(rlt.IsSuccess() ? "Korra signOut success!" : "Korra signOut error!");
    }
}
