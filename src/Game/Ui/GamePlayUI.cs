using static Vorlane.CommonEvent;

namespace Vorlane;

/// The interface over a level.
public sealed class GamePlayUI : Component
{
    [Authored] readonly TimeSlider _timeSlider = null!;

    readonly EventHelper _eventHelper = new();

    public void ShowMapName() { }

    protected override void Wake()
    {
        _eventHelper.addListener(ID.onShowHideTimeUI, onShowHideTimeUI);
        _eventHelper.addListener(ID.onShowCollectionsGain, onShowCollectionsGain);
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool onShowHideTimeUI(CommonEvent eventObj)
    {
        if (eventObj.eventData is bool isShow) _timeSlider.showHideUI(isShow);
        return true;
    }

    /// Until gains have a picture of their own, they count as shown.
    bool onShowCollectionsGain(CommonEvent eventObj)
    {
        _eventHelper.fireEvent(ID.onShowCollectionsDone);
        return false;
    }
}
