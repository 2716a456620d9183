using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

// Replaces the accounts of the mobile SDK by local ones: one for each channel, created at the first sign-in.
static partial class NuvaEngineAdapter
{
    /// <summary>Holds the account that is signed in.</summary>
    sealed class Session
    {
        /// <summary>The response to the latest sign-in, as JSON. Null if nobody is signed in.</summary>
        public string? Login;
    }

    static Session session => App.Current.Shared<Session>();
    static Storage storage => App.Current.Platform.Storage;
    static Preferences known => App.Current.Preferences;
    static string LastLogin => SimulatorData.LoginFilePath("", "");

    [UnmanagedCallersOnly]
    static void loginAdapter(nint channel, nint permissions, nint subChannel, nint extraJson) => NativeModule.CatchExceptions(() =>
        SignIn(LOGIN_LOGIN, NativeText.Read(channel) ?? "", NativeText.Read(subChannel) ?? ""));

    [UnmanagedCallersOnly] static void autoLoginAdapter() => NativeModule.CatchExceptions(() => SignIn(LOGIN_AUTOLOGIN, "", ""));

    static void SignIn(NuvaMethodNameID id, string channel, string subChannel)
    {
        if (SimulatedFailures.IsActive("silent")) return;
        RespondLater(id, () =>
        {
            if (SimulatedFailures.IsActive("offline")) return Result(id, NuvaError.NETWORK_ERROR);
            if (SimulatedFailures.IsActive("refused")) return Result(id, NuvaError.SERVICE_REFUSE);
            RepairAccounts();
            var account = ReadAccount(channel, subChannel);
            if (account is null && id == LOGIN_AUTOLOGIN) return Result(id, NuvaError.LOGIN_NO_CACHED_DATA);
            account ??= MakeAccount(channel == "" ? NuvaChannel.Guest : channel, subChannel);
            if (channel != "") Write(LastLogin, account);
            (account.MethodNameId, account.Token) = ((int)id, SimulatorData.MockToken);
            return session.Login = account.ToString();
        });
    }

    // Returns null if the file is missing or damaged, or contains no account.
    static NuvaLoginRet? ReadAccount(string channel, string subChannel)
    {
        try
        {
            return new NuvaLoginRet(storage.Read(SimulatorData.LoginFilePath(channel, subChannel))) is { OpenId: not (null or ""),
                TokenExpire: > 0 } account ? account : null;
        }
        catch (Exception fault) when (fault is ArgumentException or FormatException or InvalidCastException
            or OverflowException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    // If the account can't be written, the player is signed in all the same. The next save warns that nothing is saved.
    static void Write(string file, NuvaLoginRet account, bool isNew = false)
    {
        try
        {
            if (isNew) storage.Quarantine(file); // keeps the damaged file under another name
            storage.Write(file, account.ToString());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error($"The account couldn't be saved: {fault.Message}");
        }
    }

    static NuvaLoginRet MakeAccount(string channel, string subChannel)
    {
        string file = SimulatorData.LoginFilePath(channel, subChannel);
        var account = new NuvaLoginRet
        {
            OpenId = LostAccount(channel, file) ?? Guid.NewGuid().ToString("N"),
            TokenExpire = DateTimeOffset.MaxValue.ToUnixTimeSeconds(),
            Pf = "local",
            PfKey = "local",
            Channel = channel,
            ChannelInfo = "{}",
        };
        Write(file, account, isNew: true);
        return account;
    }

    // Repairs a damaged id, which would otherwise start a new game. The id is stored in the file of the last login, in the
    // channel's file and in the preferences. If one of the files differs from the two other places, it is corrected.
    static void RepairAccounts()
    {
        string channel = known.GetText("LoginedChannel"), last = known.GetText("OpenID");
        if (channel == "" || ReadAccount("", "") is not { } latest || ReadAccount(channel, "") is not { } own || latest.OpenId == own.OpenId) return;
        if (own.OpenId == last) Write(LastLogin, own);
        else if (latest.OpenId == last) Write(SimulatorData.LoginFilePath(channel, ""), latest);
    }

    // Returns the id of a player whose account file was lost, so that the progress isn't lost as well. The preferences contain
    // the id, or there are saves of one player only. Null for a new player.
    static string? LostAccount(string channel, string file)
    {
        if (known.GetText("OpenID") is { Length: > 0 } last) return known.GetText("LoginedChannel") == channel ? last : null;
        var logins = storage.FileNames("Sdk");
        bool wasHere = logins.Contains(Path.GetFileName(file)); // also if it is damaged
        if (!wasHere && logins.Contains(Path.GetFileName(LastLogin))) return null; // the saves belong to other accounts
        return Owners("Cloud", ".data").Union(Owners("ClientServer", "User.data")).ToArray() is [var only] ? only : null;
    }

    static IEnumerable<string> Owners(string folder, string ending) => storage.FileNames(folder)
        .Where(name => name.Length > ending.Length && name.EndsWith(ending, StringComparison.Ordinal))
        .Select(name => Uri.UnescapeDataString(name[..^ending.Length]));

    // The account is signed out immediately. Only the response is delayed.
    [UnmanagedCallersOnly]
    static void logoutAdapter(nint channel, nint subChannel, int channelOnly) => NativeModule.CatchExceptions(() =>
    {
        session.Login = null;
        SimulatorData.WriteLoginData("");
        RespondLater(LOGIN_LOGOUT, static () => Result(LOGIN_LOGOUT, NuvaError.SUCCESS));
    });

    [UnmanagedCallersOnly] static nint getLoginRetAdapter() => NativeModule.CatchExceptions(static () => NativeText.Allocate(session.Login));
    [UnmanagedCallersOnly] static nint getConnectRetAdapter() => 0;

    // ---- not possible on a single device; a function may omit parameters that it doesn't use

    [UnmanagedCallersOnly] static int switchUserAdapter(int useLaunchUser) => 0;
    [UnmanagedCallersOnly] static void queryUserInfoAdapter() => Refuse(LOGIN_QUERYUSERINFO);
    [UnmanagedCallersOnly] static void resetGuestAdapter() => Refuse(LOGIN_RESETGUEST);
    [UnmanagedCallersOnly] static void bindAdapter() => Refuse(LOGIN_BIND);
    [UnmanagedCallersOnly] static void canBindAdapter() => Refuse(LOGIN_CANBIND);
    [UnmanagedCallersOnly] static void connectAdapter() => Refuse(LOGIN_CONNECT);
    [UnmanagedCallersOnly] static void unconnectAdapter() => Refuse(LOGIN_UNCONNECT);
    [UnmanagedCallersOnly] static void loginWithConfirmcodeAdapter() => Refuse(LOGIN_LOGINWITHCONFIRMCODE);
    [UnmanagedCallersOnly] static void bindWithConfirmCodeAdapter() => Refuse(LOGIN_BIND_WITH_CONFIRMCODE);
    [UnmanagedCallersOnly] static void loginUIAdapter() => Refuse(LOGIN_LOGINUI);
    [UnmanagedCallersOnly] static void bindUIAdapter() => Refuse(LOGIN_BINDUI);
    [UnmanagedCallersOnly] static void checkAdapter() => Refuse(LOGIN_CHECK);
    [UnmanagedCallersOnly] static void checkUniversalLinkAdapter() => Refuse(LOGIN_CHECK_UL);
    [UnmanagedCallersOnly] static void checkLoginAdapter() => Refuse(LOGIN_CHECK_AND_LOGIN);
    [UnmanagedCallersOnly] static void channelPermissionAuthAdapter() => Refuse(CHANNEL_PERMISSION_AUTH);
}
