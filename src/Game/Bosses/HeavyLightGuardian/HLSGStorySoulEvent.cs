namespace Vorlane;

/// A moment of the guardian's last motion lets its soul go.
public sealed class HLSGStorySoulEvent : Component
{
    const string SoulAppear = "SoulAppear";

    readonly EventHelper evt = new();

    protected override void Wake() => Get<Figure>()!.Happened += name =>
    {
        if (name == SoulAppear) evt.fireEvent(CommonEvent.ID.onHLSGStorySoulAppear);
    };
}
