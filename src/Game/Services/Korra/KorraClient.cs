namespace Korra;

/// The game service: signing in and out, and the way to its other services.
public abstract class KorraClient : VennaObject
{
    const int UpdatePause = 33; // milliseconds

    readonly ManualResetEventSlim hasQuit = new();

    public static KorraClient Instance => App.Current.Shared<KorraClientImpl>();

    public event Action<KorraResult>? SignInEvent, SignOutEvent;
    public event Action<SigningState, KorraResult>? StateChangeEvent;

    /// The game was opened from outside, with an account.
    public event Action<WakeupRet>? WakeupEvent;

    protected KorraClient() : base(acceptFrameUpdate: true) => OnCreateInstance();

    void OnCreateInstance()
    {
        var journal = App.Current.Journal;
        new Thread(() => keepRunning(journal)) { IsBackground = true, Name = KorraCommon.PluginName }.Start();
    }

    /// The module works on this thread, and tells what has come of it in the frame.
    void keepRunning(Journal journal)
    {
        try
        {
            do KorraUpdate();
            while (!hasQuit.Wait(UpdatePause));
        }
        catch (Exception fault)
        {
            journal.Fault(fault);
        }
    }

    /// Lets the module work, on the caller's thread.
    public void KorraUpdate() => KorraCommon.Module.Call("skarn_korra_update");

    /// The module is kept running anyway, and ends with the game: neither of these has anything to do.
    public void Update() { }
    public void UnInitialize() { }

    protected override void OnUpdate(float deltaTime) => KorraCommon.Module.Call("kbase_target_engine_update");

    public override void OnAppQuit()
    {
        hasQuit.Set();
        KorraCommon.Module.Call("skarn_korra_quit");
    }

    public IProfileService GetProfileService() => ProfileService.Instance;
    public IExtendService GetExtendService() => ExtendService.Instance;

    // ---- in and out

    /// Without apps, game and address, which the module may know itself.
    public bool Initialize(KorraInitInfo info) => Initialize(new InitializeInfo { AutoReSignIn = info.AutoReSignIn });

    public bool Initialize(InitializeInfo info)
    {
        info.HasInfo = true;
        return info.Encode(out byte[]? bytes) && KorraCommon.Module.Call("skarn_korra_initialize", bytes, bytes.Length).IsTrue;
    }

    public bool SetLoginRet(KorraLoginRet loginRet, string appId) =>
        loginRet.Encode(out byte[]? bytes) && KorraCommon.Module.Call("skarn_korra_set_loginret", bytes, bytes.Length, appId).IsTrue;

    public void SignIn(ChannelType channel) => KorraCommon.Module.Call("skarn_korra_signin", (int)channel);

    /// False when this login lets nobody in. What comes of it is told by the events.
    public bool SignIn(ChannelType channel, string appid, NuvaLoginRet? loginRet)
    {
        if (loginRet is null || !KorraCommon.GetNuvaLoginRet(loginRet, out var ticket)) return false;
        SetLoginRet(ticket, appid);
        SignIn(channel);
        return true;
    }

    public void SignOut() => KorraCommon.Module.Call("skarn_korra_signout");

    // ---- answers, called by these names

    protected void OnSignInProc(byte[] data) => Raise(SignInEvent, data);
    protected void OnSignOutProc(byte[] data) => Raise(SignOutEvent, data);
    protected void OnWakeupProc(byte[] data) => Raise(WakeupEvent, data);

    protected void OnStateChangeProc(int state, byte[] data) =>
        Raise<KorraResult>(StateChangeEvent is { } hearers ? result => hearers((SigningState)state, result) : null, data);
}

/// The client under the name that the module knows.
public sealed class KorraClientImpl : KorraClient;

public enum SigningState { SignedOut, SigningIn, SignedIn, NetworkException, Error }

/// Why the service ends a session.
public enum StopSessionReason { KickoffByServer = 1, OffsiteSignIn, IsInBlackList, DeviceNumOutOfLimit }

public enum ChannelType { Empty = -1, None, Talvera, Zuvo, Osra, Guest, NuvaV3Guest, Faceboo, AppleSign, GameCenter, Google, Twitter }

public enum WakeupState { Success, NeedLogin, NeedSelectAccount }

public sealed class KorraInitInfo
{
    public bool AutoReSignIn = true;
}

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

public sealed class WakeupRet : VennaBufferBase
{
    public bool IsOuterWakeup, IsMultiAccount;
    public WakeupState State;
    public ChannelType Channel = ChannelType.Empty, PreChannel;
    public string? MediaTagName, OpenId, PreOpenId, Lang, Country, MessageExt;
    public Dictionary<string, string> ExtensionInfo = [];
}
