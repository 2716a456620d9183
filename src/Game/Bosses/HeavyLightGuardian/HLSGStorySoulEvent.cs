namespace Vorlane;

/// <summary>Tells the level's script when the ancient guardian's soul appears, at a moment of the guardian's last motion.</summary>
public sealed class HLSGStorySoulEvent : Component
{
    const string SoulAppear = "SoulAppear";

    readonly EventHelper evt = new();

    /// <summary>Starts to listen for that moment in the figure's animation.</summary>
    protected override void Wake() => Get<Figure>()!.EventReached += name =>
    {
        if (name == SoulAppear) evt.fireEvent(CommonEvent.ID.onHLSGStorySoulAppear);
    };
}
