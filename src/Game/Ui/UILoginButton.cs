namespace Vorlane;

/// <summary>A button that signs the player in through one channel.</summary>
public sealed class UILoginButton : Component
{
    [Authored(Main = true)] readonly string _ChannelType = "";

    /// <summary>Called with the name of the channel when the button is clicked.</summary>
    public Action<string>? OnLoginClicked;

    /// <summary>Name of the sign-in channel, one of NuvaChannel.</summary>
    public string ChannelType => _ChannelType;

    /// <summary>Lets a click call OnLoginClicked.</summary>
    protected override void Start() => Get<Button>()!.Clicked += () => OnLoginClicked?.Invoke(_ChannelType);
}
