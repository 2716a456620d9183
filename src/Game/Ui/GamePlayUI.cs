using static Vorlane.CommonEvent;

namespace Vorlane;

/// The interface over a level.
public sealed class GamePlayUI : Component
{
    [Authored] readonly TimeSlider _timeSlider = null!;
    [Authored] readonly DialogueUI dialogueUI = null!;
    [Authored] readonly MapNameUI mapNameUI = null!;
    [Authored] readonly CollectionUIController collectionsUI = null!;

    readonly EventHelper _eventHelper = new();

    public void ShowMapName() => mapNameUI.play(1);

    protected override void Wake()
    {
        _eventHelper.addListener(ID.onShowHideTimeUI, onShowHideTimeUI);
        _eventHelper.addListener(ID.onShowHideSkillBtnUI, onShowHideSkillBtnUI);
        _eventHelper.addListener(ID.onShowHideDialogueUI, onShowHideDialogueUI);
        _eventHelper.addListener(ID.onSetDiaUISentence, onSetDiaUISentence);
        _eventHelper.addListener(ID.onShowCollectionsGain, onShowCollectionsGain);
        dialogueUI.btnCallBackEvent += () => _eventHelper.fireEvent(ID.onDiaUIClick);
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

    /// Not while a finger draws, it would come up under it; nor while somebody speaks.
    bool onShowHideSkillBtnUI(CommonEvent eventObj)
    {
        if (eventObj.eventData is false) UIPanelManager.Instance.Close(UIPanelType.SelectSkill);
        else if (eventObj.eventData is true && !dialogueUI.IsShowing && !GamePlay.instance!.inputManager.isPressing)
            UIPanelManager.Instance.Open(UIPanelType.SelectSkill);
        return false;
    }

    bool onShowHideDialogueUI(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool isShow) return true;
        dialogueUI.showHideUI(isShow);
        _timeSlider.showHideUI(false);
        UIPanelManager.Instance.Close(UIPanelType.SelectSkill);
        return true;
    }

    bool onSetDiaUISentence(CommonEvent eventObj)
    {
        if (eventObj.eventData is string sentence) dialogueUI.setSentense(sentence);
        return true;
    }

    bool onShowCollectionsGain(CommonEvent eventObj)
    {
        collectionsUI.showGainPanels(eventObj.eventData as List<CollectionDataJudge.CollectionGainInfo> ?? []);
        return false;
    }
}
