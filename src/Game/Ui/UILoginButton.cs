namespace Vorlane;

/// <summary>
/// A button for signing in with an outside service (a channel, one of NuvaChannel). It only reports clicks: OnLoginClicked has to
/// sign the player in.
/// </summary>
public sealed class UILoginButton : Component
{
    [Authored(Main = true)] readonly string _ChannelType = "";

    /// <summary>Called with the name of the channel when the button is clicked.</summary>
    public Action<string>? OnLoginClicked;

    /// <summary>Name of the service for signing in, one of NuvaChannel.</summary>
    public string ChannelType => _ChannelType;

    /// <summary>Lets a click call OnLoginClicked.</summary>
    protected override void Start() => Get<Button>()!.Clicked += () => OnLoginClicked?.Invoke(_ChannelType);
}
