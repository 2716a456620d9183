namespace Vorlane;

/// <summary>Calls OnEventHandler whenever a clip on the same object reaches a moment that is marked "EventHandler".</summary>
public sealed class AnimationEventHandler : Component
{
    public Action? OnEventHandler { get; set; }

    public void EventHandler() => OnEventHandler?.Invoke();

    protected override void Wake() => Get<KeyframePlayer>()!.EventReached += moment =>
    {
        if (moment == nameof(EventHandler)) EventHandler();
    };
}
