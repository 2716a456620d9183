using Korra;
using Skarn.Nuva.Local;

namespace Vorlane;

/// The player's session at the game service: whether he is signed in there, and signing in again when the connection was lost.
public sealed partial class KorraController : ApplicationSingleton<KorraController>
{
    public enum KorraSignState { None, Signing, Success, Fail }

    bool bNeedResignIn;
    string lastSignInAppId = "";

    public bool IsSignedIn { get; private set; }
    public KorraSignState PKorraSignState { get; private set; }

    /// The last sign-out is complete.
    public bool IsGetKorraLogoutCallback { get; private set; }

    static void log(string text) => App.Current.Journal.Info(text);
    static void note(NuvaCrashLevel level, string text) => NuvaCrash.LogInfo(level, "Korra", text);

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
        client.GetExtendService().OskelInstructionEvent -= OskelHandler; // which hears it still, if this begins anew
        client.GetExtendService().OskelInstructionEvent += OskelHandler;
        return true;
    }

    /// What the service says is no longer heard, but for what it has to say to the player.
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

    // ---- on a phone

    /// A few words that come and go by themselves.
    public static void toastText(string str) => UITipsManager.Instance.ShowUITips(str);

    /// The messaging service's SDK may use what the player has allowed the game.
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

    // ---- in

    /// With the account that has just signed in. False when it cannot be asked for.
    public bool SignInKorra(string appId)
    {
        lastSignInAppId = appId;
        beginSession(SDKController.Instance.OpenID);
        note(NuvaCrashLevel.FizzetLogLevelDebug, "Korra SignIn Start");
        if (!KorraClient.Instance.SignIn(ChannelType.Osra, "", NuvaLogin.GetLoginRet())) // it has known the apps since the start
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

    /// Uploads rest until the copy there has been seen: who plays sees to that at once, at the title the load does.
    void signInEvet(KorraResult rlt)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, "Korra SignIn: " + rlt.IsSuccess());
        log(rlt.IsSuccess() ? "Korra signIn success!" : "Korra signIn error!");
        PKorraSignState = rlt.IsSuccess() ? KorraSignState.Success : KorraSignState.Fail;
        if (!rlt.IsSuccess()) return;
        forgetCopy(); // another machine may have gone on since
        if (UserDataManager.Instance.IsLoadComplete) StartRoutine(MultiLoadRemoteData(false));
    }

    /// A lost session is taken up again in the next frame, as long as the account is signed in.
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

    internal static bool isAccountSignedIn => NuvaLogin.GetLoginRet()?.RetCode == NuvaError.SUCCESS;

    void StateChangeCallBack(SigningState state, KorraResult result)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, StringHelper.Format("StateChangeCallBack state: {0}， {1}", state, result));
        switch (state)
        {
            // whoever was here before; what comes of the sign-in is told by its own answer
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

    static bool isTakenOver(KorraResult result) => (StopSessionReason)result.ExtCode2 switch
    {
        StopSessionReason.OffsiteSignIn => result.ErrorCode is KorraErrorCode.PeerCloseConnection or KorraErrorCode.PeerStopSession,
        StopSessionReason.IsInBlackList => true,
        _ => false,
    };

    // ---- out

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
