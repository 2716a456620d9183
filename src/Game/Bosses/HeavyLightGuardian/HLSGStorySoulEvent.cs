namespace Vorlane;

/// <summary>Reports the moment in the guardian's last motion at which its soul appears, for the script.</summary>
public sealed class HLSGStorySoulEvent : Component
{
    const string SoulAppear = "SoulAppear";

    readonly EventHelper evt = new();

    protected override void Wake() => Get<Figure>()!.EventReached += name =>
    {
        if (name == SoulAppear) evt.fireEvent(CommonEvent.ID.onHLSGStorySoulAppear);
    };
}
