using static Vorlane.CommonEvent;

namespace Vorlane;

/// The interface over a level.
public sealed class GamePlayUI : Component
{
    readonly EventHelper _eventHelper = new();

    public void ShowMapName() { }

    protected override void Wake() => _eventHelper.addListener(ID.onShowCollectionsGain, onShowCollectionsGain);
    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    /// Until gains have a picture of their own, they count as shown.
    bool onShowCollectionsGain(CommonEvent eventObj)
    {
        _eventHelper.fireEvent(ID.onShowCollectionsDone);
        return false;
    }
}
