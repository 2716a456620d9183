namespace Vorlane;

/// <summary>
/// Calls a function whenever an animation clip on the same object reaches a moment that is marked "EventHandler". Not for clips
/// that an Animator plays.
/// </summary>
public sealed class AnimationEventHandler : Component
{
    /// <summary>
    /// The function to call at each moment of a clip that is marked "EventHandler". Not called for clips that an Animator plays.
    /// Null: nothing is called.
    /// </summary>
    public Action? OnEventHandler { get; set; }

    /// <summary>Calls OnEventHandler, as the marked moments of a clip do.</summary>
    public void EventHandler() => OnEventHandler?.Invoke();

    /// <summary>Subscribes to the marked moments of the object's animation clips.</summary>
    protected override void Wake() => Get<KeyframePlayer>()!.EventReached += moment =>
    {
        if (moment == nameof(EventHandler)) EventHandler();
    };
}
