namespace Vorlane;

/// <summary>
/// Raises an event for the level's script at the moment when the ancient guardian's soul appears, during the guardian's last
/// motion.
/// </summary>
public sealed class HLSGStorySoulEvent : Component
{
    const string SoulAppear = "SoulAppear";

    readonly EventHelper evt = new();

    /// <summary>Subscribes to the events of the figure's animation, one of which marks the moment when the soul appears.</summary>
    protected override void Wake() => Get<Figure>()!.EventReached += name =>
    {
        if (name == SoulAppear) evt.fireEvent(CommonEvent.ID.onHLSGStorySoulAppear);
    };
}
