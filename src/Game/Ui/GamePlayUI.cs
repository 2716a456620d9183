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
        _eventHelper.addListener(ID.onShowHideSkillBtnUI, onShowHideSkillBtnUI);
        _eventHelper.addListener(ID.onShowCollectionsGain, onShowCollectionsGain);
    }

    protected override void Start() => StartRoutine(DelayToShowUI());

    IEnumerator<Wait> DelayToShowUI()
    {
        yield return Wait.Until(static () => HeroSkillManager.Valid && HeroSkillManager.Instance.HasInit);
        UIPanelManager.Instance.Open(UIPanelType.SelectSkill);
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool onShowHideTimeUI(CommonEvent eventObj)
    {
        if (eventObj.eventData is bool isShow) _timeSlider.showHideUI(isShow);
        return true;
    }

    /// Not while a finger draws: it would come up under it.
    static bool onShowHideSkillBtnUI(CommonEvent eventObj)
    {
        if (eventObj.eventData is false) UIPanelManager.Instance.Close(UIPanelType.SelectSkill);
        else if (eventObj.eventData is true && !GamePlay.instance!.inputManager.isPressing) UIPanelManager.Instance.Open(UIPanelType.SelectSkill);
        return false;
    }

    /// Until gains have a picture of their own, they count as shown.
    bool onShowCollectionsGain(CommonEvent eventObj)
    {
        _eventHelper.fireEvent(ID.onShowCollectionsDone);
        return false;
    }
}
