using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

/// Accounts of this machine: one for each channel, made when somebody first signs in there.
static partial class NuvaEngineAdapter
{
    sealed class Session { public string? Login, Unwritten; }

    static Session session => App.Current.Shared<Session>();

    [UnmanagedCallersOnly]
    static void loginAdapter(nint channel, nint permissions, nint subChannel, nint extraJson) => NativeModule.Guard(() =>
        SignIn(LOGIN_LOGIN, NativeText.Read(channel) ?? "", NativeText.Read(subChannel) ?? ""));

    [UnmanagedCallersOnly] static void autoLoginAdapter() => NativeModule.Guard(() => SignIn(LOGIN_AUTOLOGIN, "", ""));

    static void SignIn(NuvaMethodNameID id, string channel, string subChannel)
    {
        if (LocalFaults.Has("silent")) return;
        Answer(id, () =>
        {
            if (LocalFaults.Has("offline")) return Result(id, NuvaError.NETWORK_ERROR);
            if (LocalFaults.Has("refused")) return Result(id, NuvaError.SERVICE_REFUSE);
            if (channel == "" && !IsAccount("", ""))
            {
                if (id == LOGIN_AUTOLOGIN) return Result(id, NuvaError.LOGIN_NO_CACHED_DATA);
                channel = NuvaChannel.Guest;
            }
            session.Unwritten = null;
            if (!IsAccount(channel, subChannel)) MakeAccount(id, channel, subChannel);
            return session.Login = session.Unwritten ?? SimulatorData.GetLoginData((int)id, channel, subChannel);
        });
    }

    static bool IsAccount(string channel, string subChannel)
    {
        try
        {
            return new NuvaLoginRet(App.Current.Platform.Storage.Read(SimulatorData.LoginFile(channel, subChannel))) is { OpenId: not (null or ""), TokenExpire: > 0 };
        }
        catch (Exception fault) when (fault is ArgumentException or FormatException or InvalidCastException or OverflowException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// What stands there and is none is put aside. Where nothing can be written he plays all the same: that nothing is saved he hears at the first fire.
    static void MakeAccount(NuvaMethodNameID id, string channel, string subChannel)
    {
        var (storage, file) = (App.Current.Platform.Storage, SimulatorData.LoginFile(channel, subChannel));
        var account = new NuvaLoginRet
        {
            OpenId = LostAccount(channel) ?? Guid.NewGuid().ToString("N"),
            TokenExpire = DateTimeOffset.MaxValue.ToUnixTimeSeconds(),
            Pf = "local",
            PfKey = "local",
            Channel = channel,
            ChannelInfo = "{}",
        };
        try
        {
            if (!string.IsNullOrEmpty(storage.Read(file))) storage.PutAside(file);
            storage.Write(file, account.ToString());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Journal.Error($"The account could not be written: {fault.Message}");
            (account.MethodNameId, account.Token) = ((int)id, SimulatorData.MockToken);
            session.Unwritten = account.ToString();
        }
    }

    /// Whose file here was lost keeps his progress: the game still knows who he was, or there is just one copy of a save.
    static string? LostAccount(string channel)
    {
        var (known, storage) = (App.Current.Preferences, App.Current.Platform.Storage);
        if (known.GetText("OpenID") is { Length: > 0 } last) return known.GetText("LoginedChannel") == channel ? last : null;
        if (storage.Read(SimulatorData.LoginFile("", "")) is not null) return null; // others have signed in here
        return storage.Names("Cloud").Where(static name => name.EndsWith(".data", StringComparison.Ordinal)).ToArray() is [var only]
            ? Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(only)) : null;
    }

    /// Nobody is signed in any more before the answer comes.
    [UnmanagedCallersOnly]
    static void logoutAdapter(nint channel, nint subChannel, int channelOnly) => NativeModule.Guard(() =>
    {
        session.Login = null;
        SimulatorData.WriteLoginData("");
        Answer(LOGIN_LOGOUT, static () => Result(LOGIN_LOGOUT, NuvaError.SUCCESS));
    });

    [UnmanagedCallersOnly] static nint getLoginRetAdapter() => NativeModule.Guard(static () => NativeText.Give(session.Login));
    [UnmanagedCallersOnly] static nint getConnectRetAdapter() => 0;

    // ---- what a machine of its own cannot do; arguments that no function reads need no names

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
