namespace Vorlane;

/// <summary>A button for signing in with an outside service. It only reports clicks: OnLoginClicked has to sign the player in.</summary>
public sealed class UILoginButton : Component
{
    [Authored(Main = true)] readonly string _ChannelType = "";

    /// <summary>Called when the button is clicked. The argument is the name of the service, as in ChannelType.</summary>
    public Action<string>? OnLoginClicked;

    /// <summary>Name of the service to sign in with, one of the names in NuvaChannel.</summary>
    public string ChannelType => _ChannelType;

    /// <summary>Lets a click call OnLoginClicked.</summary>
    protected override void Start() => Get<Button>()!.Clicked += () => OnLoginClicked?.Invoke(_ChannelType);
}
