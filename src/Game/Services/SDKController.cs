namespace Vorlane;

/// The player's account.
public sealed class SDKController : ApplicationSingleton<SDKController>
{
    public string OpenID => App.Current.Preferences.GetText("OpenID");
}
