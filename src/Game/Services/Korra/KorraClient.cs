namespace Korra;

/// <summary>
/// Client of the game service. Signs in and out, and gives access to the other parts of the
/// service. A native module does the work.
/// </summary>
public abstract class KorraClient : VennaObject
{
    const int UpdatePause = 33; // milliseconds

    readonly ManualResetEventSlim hasQuit = new();

    /// <summary>The only instance, created when it is first needed.</summary>
    public static KorraClient Instance => App.Current.Shared<KorraClientImpl>();

    /// <summary>Raised with the result when signing in or signing out has ended.</summary>
    public event Action<KorraResult>? SignInEvent, SignOutEvent;

    /// <summary>
    /// Raised when the session at the game service changes, for example because the connection was lost: with its new state, and
    /// the result that says why.
    /// </summary>
    public event Action<SigningState, KorraResult>? StateChangeEvent;

    /// <summary>Raised when another app has opened the game. Contains the account that the other app has passed.</summary>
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

    /// <summary>
    /// Lets the native module do its pending work, on the calling thread. Needn't be called: a background thread does so some 30
    /// times per second.
    /// </summary>
    public void KorraUpdate() => KorraCommon.Module.Call("skarn_korra_update");

    /// <summary>Does nothing: the native module is updated on a thread of its own.</summary>
    public void Update() { }

    /// <summary>Does nothing: the native module ends with the game.</summary>
    public void UnInitialize() { }

    /// <summary>Delivers the responses that have arrived from the native module. Called in every frame.</summary>
    protected override void OnUpdate(float deltaTime) => KorraCommon.Module.Call("kbase_target_engine_update");

    /// <summary>Ends the background thread and the native module. Called when the game ends.</summary>
    public override void OnAppQuit()
    {
        hasQuit.Set();
        KorraCommon.Module.Call("skarn_korra_quit");
    }

    /// <summary>Returns the storage that the service has for the signed-in account.</summary>
    public IProfileService GetProfileService() => ProfileService.Instance;

    /// <summary>
    /// Returns the service's other functions: votes in polls, the signed-in account, and instructions for players who play for
    /// too long.
    /// </summary>
    public IExtendService GetExtendService() => ExtendService.Instance;

    // ---- signing in and out

    /// <summary>
    /// Starts the game service with a single setting: whether it signs in again by itself after the connection was lost. The game
    /// uses the other overload instead, which also passes ids, keys and the address. Returns false if the start fails.
    /// </summary>
    public bool Initialize(KorraInitInfo info) => Initialize(new InitializeInfo { AutoReSignIn = info.AutoReSignIn });

    /// <summary>Starts the game service with these ids, keys and settings. Returns false if that fails.</summary>
    public bool Initialize(InitializeInfo info)
    {
        info.HasInfo = true;
        return info.Encode(out byte[]? bytes) && KorraCommon.Module.Call("skarn_korra_initialize", bytes, bytes.Length).IsTrue;
    }

    /// <summary>
    /// Passes a login to the game service, for the next SignIn. appId: the game's id at the sign-in channel; leave it empty after
    /// Initialize(InitializeInfo), which has already passed all ids. Returns false if the service refuses the login.
    /// </summary>
    public bool SetLoginRet(KorraLoginRet loginRet, string appId) =>
        loginRet.Encode(out byte[]? bytes) && KorraCommon.Module.Call("skarn_korra_set_loginret", bytes, bytes.Length, appId).IsTrue;

    /// <summary>
    /// Signs in to the game service through a channel, with the login that SetLoginRet has passed. The result arrives in
    /// SignInEvent.
    /// </summary>
    public void SignIn(ChannelType channel) => KorraCommon.Module.Call("skarn_korra_signin", (int)channel);

    /// <summary>
    /// Signs in to the game service with a login of the mobile SDK. appid: the game's id at the channel; leave it empty after
    /// Initialize(InitializeInfo), which has already passed all ids. Returns false if the login is missing, has failed or is
    /// incomplete. Otherwise the result arrives in SignInEvent.
    /// </summary>
    public bool SignIn(ChannelType channel, string appid, NuvaLoginRet? loginRet)
    {
        if (loginRet is null || !KorraCommon.GetNuvaLoginRet(loginRet, out var ticket)) return false;
        SetLoginRet(ticket, appid);
        SignIn(channel);
        return true;
    }

    /// <summary>Signs out of the game service. The result arrives in SignOutEvent.</summary>
    public void SignOut() => KorraCommon.Module.Call("skarn_korra_signout");

    // ---- responses: the native module calls these methods by name

    /// <summary>Called by the native module by name when signing in has ended. Decodes the result from the bytes and raises SignInEvent.</summary>
    protected void OnSignInProc(byte[] data) => Raise(SignInEvent, data);

    /// <summary>Called by the native module by name when signing out has ended. Decodes the result from the bytes and raises SignOutEvent.</summary>
    protected void OnSignOutProc(byte[] data) => Raise(SignOutEvent, data);

    /// <summary>
    /// Called by the native module by name when another app has opened the game. Decodes a WakeupRet from the bytes and raises
    /// WakeupEvent.
    /// </summary>
    protected void OnWakeupProc(byte[] data) => Raise(WakeupEvent, data);

    /// <summary>
    /// Called by the native module by name when the session has changed. state is a SigningState; data contains the result as
    /// bytes. Raises StateChangeEvent.
    /// </summary>
    protected void OnStateChangeProc(int state, byte[] data) =>
        Raise<KorraResult>(StateChangeEvent is { } handlers ? result => handlers((SigningState)state, result) : null, data);
}

/// <summary>The only implementation of KorraClient. The native module calls it by this class name.</summary>
public sealed class KorraClientImpl : KorraClient;

/// <summary>
/// States of the session at the game service: signed out, signing in, signed in, connection lost (NetworkException), or a problem
/// that the service reports (Error), such as a sign-in on another device.
/// </summary>
public enum SigningState { SignedOut, SigningIn, SignedIn, NetworkException, Error }

/// <summary>Reasons for which the service ends a session. OffsiteSignIn: the account has signed in on another device.</summary>
public enum StopSessionReason { KickoffByServer = 1, OffsiteSignIn, IsInBlackList, DeviceNumOutOfLimit }

/// <summary>Sign-in channels (apps and guest accounts through which players sign in), with the numbers that the game service gives them.</summary>
public enum ChannelType { Empty = -1, None, Talvera, Zuvo, Osra, Guest, NuvaV3Guest, Faceboo, AppleSign, GameCenter, Google, Twitter }

/// <summary>
/// Whether the game can use the account that another app has passed. NeedLogin: the player has to sign in first.
/// NeedSelectAccount: the player has to choose between two accounts first.
/// </summary>
public enum WakeupState { Success, NeedLogin, NeedSelectAccount }

/// <summary>Options with which the game service starts if its native module has the game's ids built in.</summary>
public sealed class KorraInitInfo
{
    /// <summary>If true, the service signs in again by itself after the connection was lost.</summary>
    public bool AutoReSignIn = true;
}

/// <summary>Ids, keys and settings with which the game service starts.</summary>
public sealed class InitializeInfo : VennaBufferBase
{
    /// <summary>If true, the service signs in again by itself after the connection was lost.</summary>
    public bool AutoReSignIn = true;

    /// <summary>The game's ids at the channels Zuvo and Talvera, and at the mobile SDK.</summary>
    public string? ZuvoAppID, TaviAppID, NuvaGameID;

    /// <summary>Id of the game at the game service.</summary>
    public long GameID;

    /// <summary>The game's secret key, and the address of the game service.</summary>
    public string? GameKey, KorraUrl;

    /// <summary>Don't set this: Initialize sets it to true. It tells the native module that this record contains the ids and the address.</summary>
    public bool HasInfo;

    /// <summary>Number of the server zone. The game always uses 1.</summary>
    public int ZoneID = 1;

    /// <summary>If true, the service finds its servers through a name service. The game always uses that.</summary>
    public bool UseNameService = true;
}

/// <summary>Describes how another app has opened the game, and which account that app has passed.</summary>
public sealed class WakeupRet : VennaBufferBase
{
    /// <summary>Flags that the service sends and the game ignores.</summary>
    public bool IsOuterWakeup, IsMultiAccount;

    /// <summary>
    /// Whether the passed account can be used at once (Success), only after the player has signed in (NeedLogin), or only after a
    /// choice between two accounts (NeedSelectAccount).
    /// </summary>
    public WakeupState State;

    /// <summary>Sign-in channels of the accounts OpenId and PreOpenId. Not used by the game.</summary>
    public ChannelType Channel = ChannelType.Empty, PreChannel;

    /// <summary>
    /// OpenId: ID of the passed account. PreOpenId: ID of the previous account, as the service defines it. The other texts come
    /// from the app that has opened the game. Not used by the game.
    /// </summary>
    public string? MediaTagName, OpenId, PreOpenId, Lang, Country, MessageExt;

    /// <summary>Further data of the app that has opened the game, by key.</summary>
    public Dictionary<string, string> ExtensionInfo = [];
}
