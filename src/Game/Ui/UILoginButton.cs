namespace Vorlane;

/// Signs in through one channel.
public sealed class UILoginButton : Component
{
    [Authored(Main = true)] readonly string _ChannelType = "";

    public Action<string>? OnLoginClicked;

    public string ChannelType => _ChannelType;

    protected override void Start() => Get<Button>()!.Clicked += () => OnLoginClicked?.Invoke(_ChannelType);
}
