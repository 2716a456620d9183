namespace Vorlane;

/// Lets code hear of a moment of the clips that play beside it: the one they call "EventHandler".
public sealed class AnimationEventHandler : Component
{
    public Action? OnEventHandler { get; set; }

    public void EventHandler() => OnEventHandler?.Invoke();

    protected override void Wake() => Get<KeyframePlayer>()!.Happened += moment =>
    {
        if (moment == nameof(EventHandler)) EventHandler();
    };
}
