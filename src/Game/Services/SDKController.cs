namespace Vorlane;

/// The player's account. The only one there is belongs to this machine: signing in always succeeds.
public sealed class SDKController : ApplicationSingleton<SDKController>
{
    public enum LoginState { None, Logining, LoginSuccess, LoginFail, LoginTimeOut, Logout, NeedAutoLogin }

    static Preferences stored => App.Current.Preferences;

    public LoginState PLoginState { get; private set; }
    public string OpenID => stored.GetText("OpenID");
    public string Channel { get; private set; } = "";

    /// Where to sign in again, once that is asked for.
    public string AutoLoginChannel { get; private set; } = "";

    public bool IsAgreeProtocol { get => stored.GetInt("IsAgreeProtocol") == 1; set => stored.Set("IsAgreeProtocol", value ? 1 : 0); }
    public bool IsHasLogin { get => stored.GetInt("IsHasLogin") == 1; set => stored.Set("IsHasLogin", value ? 1 : 0); }

    public bool IsChannelAvailable(string channel) => channel == "Guest";

    /// The agreements are called like their links.
    public void OpenProtocoURL(string linkID) => NuvaWebView.OpenUrl(linkID + ".html", NuvaWebViewOrientation.Auto, false, true, "", false);

    /// Ends when it is known whether the player is signed in.
    public IEnumerator<Wait> coUserLogin(bool isAutoLogin, string channel)
    {
        PLoginState = LoginState.Logining;
        yield return Wait.Frame;
        (PLoginState, Channel, IsHasLogin) = (LoginState.LoginSuccess, isAutoLogin ? Channel : channel, true);
        KorraController.Instance.SignInKorra("");
    }

    public IEnumerator<Wait> LogoutOut()
    {
        yield return Wait.Frame;
        (PLoginState, IsAgreeProtocol, IsHasLogin) = (LoginState.Logout, false, false);
    }
}
