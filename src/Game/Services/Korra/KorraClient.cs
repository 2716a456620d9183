namespace Korra;

/// <summary>
/// Client of the game service. Signs in and out, and gives access to the other parts of the
/// service. A native module does the work.
/// </summary>
public abstract class KorraClient : VennaObject
{
    const int UpdatePause = 33; // milliseconds

    readonly ManualResetEventSlim hasQuit = new();

    public static KorraClient Instance => App.Current.Shared<KorraClientImpl>();

    /// <summary>Raised with the result when signing in or out has ended.</summary>
    public event Action<KorraResult>? SignInEvent, SignOutEvent;

    /// <summary>Raised when the session changes, for example because the connection was lost.</summary>
    public event Action<SigningState, KorraResult>? StateChangeEvent;

    /// <summary>Raised when another app has opened the game with an account.</summary>
    public event Action<WakeupRet>? WakeupEvent;

    protected KorraClient() : base(acceptFrameUpdate: true) => OnCreateInstance();

    void OnCreateInstance()
    {
        var journal = App.Current.Journal;
        new Thread(() => keepRunning(journal)) { IsBackground = true, Name = KorraCommon.PluginName }.Start();
    }

    // Lets the native module work on a thread of its own, some 30 times per second. Its responses are delivered during the game's frames.
    void keepRunning(Journal journal)
    {
        try
        {
            do KorraUpdate();
            while (!hasQuit.Wait(UpdatePause));
        }
        catch (Exception fault)
        {
            journal.Exception(fault);
        }
    }

    /// <summary>Lets the native module do its pending work, on the calling thread.</summary>
    public void KorraUpdate() => KorraCommon.Module.Call("skarn_korra_update");

    /// <summary>Does nothing: the native module is updated on a thread of its own.</summary>
    public void Update() { }

    /// <summary>Does nothing: the native module ends with the game.</summary>
    public void UnInitialize() { }

    protected override void OnUpdate(float deltaTime) => KorraCommon.Module.Call("kbase_target_engine_update");

    public override void OnAppQuit()
    {
        hasQuit.Set();
        KorraCommon.Module.Call("skarn_korra_quit");
    }

    public IProfileService GetProfileService() => ProfileService.Instance;
    public IExtendService GetExtendService() => ExtendService.Instance;

    // ---- signing in and out

    /// <summary>Starts the service without the game's ids and the address, for a native module that has them built in.</summary>
    public bool Initialize(KorraInitInfo info) => Initialize(new InitializeInfo { AutoReSignIn = info.AutoReSignIn });

    /// <summary>Starts the service. Returns false if that fails.</summary>
    public bool Initialize(InitializeInfo info)
    {
        info.HasInfo = true;
        return info.Encode(out byte[]? bytes) && KorraCommon.Module.Call("skarn_korra_initialize", bytes, bytes.Length).IsTrue;
    }

    /// <summary>Passes a login to the service, for the next sign-in. Returns false if the service refuses it.</summary>
    public bool SetLoginRet(KorraLoginRet loginRet, string appId) =>
        loginRet.Encode(out byte[]? bytes) && KorraCommon.Module.Call("skarn_korra_set_loginret", bytes, bytes.Length, appId).IsTrue;

    /// <summary>Signs in with the login that SetLoginRet has passed. The result arrives in SignInEvent.</summary>
    public void SignIn(ChannelType channel) => KorraCommon.Module.Call("skarn_korra_signin", (int)channel);

    /// <summary>
    /// Signs in with a login of the mobile SDK. Returns false if the login is missing, has failed or is incomplete.
    /// Otherwise the result arrives in SignInEvent.
    /// </summary>
    public bool SignIn(ChannelType channel, string appid, NuvaLoginRet? loginRet)
    {
        if (loginRet is null || !KorraCommon.GetNuvaLoginRet(loginRet, out var ticket)) return false;
        SetLoginRet(ticket, appid);
        SignIn(channel);
        return true;
    }

    public void SignOut() => KorraCommon.Module.Call("skarn_korra_signout");

    // ---- responses: the native module calls these methods by name

    protected void OnSignInProc(byte[] data) => Raise(SignInEvent, data);
    protected void OnSignOutProc(byte[] data) => Raise(SignOutEvent, data);
    protected void OnWakeupProc(byte[] data) => Raise(WakeupEvent, data);

    protected void OnStateChangeProc(int state, byte[] data) =>
        Raise<KorraResult>(StateChangeEvent is { } hearers ? result => hearers((SigningState)state, result) : null, data);
}

/// <summary>The client, under the class name that the native module expects.</summary>
public sealed class KorraClientImpl : KorraClient;

/// <summary>States of the session at the game service.</summary>
public enum SigningState { SignedOut, SigningIn, SignedIn, NetworkException, Error }

/// <summary>Reasons for which the service ends a session. OffsiteSignIn: the account has signed in on another device.</summary>
public enum StopSessionReason { KickoffByServer = 1, OffsiteSignIn, IsInBlackList, DeviceNumOutOfLimit }

/// <summary>Sign-in channels, by their numbers at the game service.</summary>
public enum ChannelType { Empty = -1, None, Talvera, Zuvo, Osra, Guest, NuvaV3Guest, Faceboo, AppleSign, GameCenter, Google, Twitter }

public enum WakeupState { Success, NeedLogin, NeedSelectAccount }

/// <summary>Options for starting the game service if its native module has the game's ids built in.</summary>
public sealed class KorraInitInfo
{
    public bool AutoReSignIn = true;
}

/// <summary>Ids, keys and settings with which the game service starts.</summary>
public sealed class InitializeInfo : VennaBufferBase
{
    public bool AutoReSignIn = true;
    public string? ZuvoAppID, TaviAppID, NuvaGameID;
    public long GameID;
    public string? GameKey, KorraUrl;
    public bool HasInfo;
    public int ZoneID = 1;
    public bool UseNameService = true;
}

/// <summary>Data about a launch by another app, and about the account that it has passed.</summary>
public sealed class WakeupRet : VennaBufferBase
{
    public bool IsOuterWakeup, IsMultiAccount;
    public WakeupState State;
    public ChannelType Channel = ChannelType.Empty, PreChannel;
    public string? MediaTagName, OpenId, PreOpenId, Lang, Country, MessageExt;
    public Dictionary<string, string> ExtensionInfo = [];
}
