namespace Vorlane;

/// <summary>A button that signs the player in through one channel.</summary>
public sealed class UILoginButton : Component
{
    [Authored(Main = true)] readonly string _ChannelType = "";

    /// <summary>Called with the channel.</summary>
    public Action<string>? OnLoginClicked;

    public string ChannelType => _ChannelType;

    protected override void Start() => Get<Button>()!.Clicked += () => OnLoginClicked?.Invoke(_ChannelType);
}
