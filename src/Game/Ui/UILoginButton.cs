namespace Vorlane;

/// <summary>A button that signs the player in with one of the outside services (channels) that NuvaChannel names.</summary>
public sealed class UILoginButton : Component
{
    [Authored(Main = true)] readonly string _ChannelType = "";

    /// <summary>Called with the name of the channel when the button is clicked.</summary>
    public Action<string>? OnLoginClicked;

    /// <summary>Name of the channel, the outside service for signing in. One of NuvaChannel.</summary>
    public string ChannelType => _ChannelType;

    /// <summary>Lets a click call OnLoginClicked.</summary>
    protected override void Start() => Get<Button>()!.Clicked += () => OnLoginClicked?.Invoke(_ChannelType);
}
