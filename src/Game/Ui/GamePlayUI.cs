using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The interface of a level: the time until enemies act again, dialogues, what the player gains, the name of the place, and the
/// dusk around a campfire.
/// </summary>
public sealed class GamePlayUI : Component
{
    [Authored] readonly TimeSlider timeSlider = null!;
    [Authored] readonly DialogueUI dialogueUI = null!;
    [Authored] readonly MapNameUI mapNameUI = null!;
    [Authored] readonly CollectionUIController collectionsUI = null!;

    [Authored] readonly Image _FireMarkImage = null!; // the dusk around a campfire
    [Authored] readonly SceneObject _ScreenEffectRoot = null!;

    readonly EventHelper eventHelper = new();
    Routine? coFadeMark;
    DarkMarkParam? offsetAParam;
    (Vector2? Switch, Vector2 Fire) lights; // positions of the lights in the dusk, in the level

    /// <summary>Parent of all effects that cover the whole screen.</summary>
    public SceneObject ScreenEffectRoot => _ScreenEffectRoot;

    /// <summary>True while a dialogue is shown.</summary>
    public bool IsSpeaking => dialogueUI.IsShowing;

    /// <summary>Shows the name of the current scene after one second, then hides it again.</summary>
    public void ShowMapName() => mapNameUI.play(1);

    /// <summary>Subscribes to the events by which the level shows and hides parts of the interface.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.onShowHideTimeUI, onShowHideTimeUI);
        eventHelper.addListener(ID.onShowHideSkillBtnUI, onShowHideSkillBtnUI);
        eventHelper.addListener(ID.onShowHideDialogueUI, onShowHideDialogueUI);
        eventHelper.addListener(ID.onSetDiaUISentence, onSetDiaUISentence);
        eventHelper.addListener(ID.onShowCollectionsGain, onShowCollectionsGain);
        eventHelper.addListener(ID.onTakeBackCollections, onTakeBackCollections);
        eventHelper.addListener(ID.OnShowDarkMark, OnShowDarkMark);
        dialogueUI.btnCallBackEvent += () => eventHelper.fireEvent(ID.onDiaUIClick);
    }

    /// <summary>Opens the skill buttons as soon as the hero's skills are ready.</summary>
    protected override void Start() => StartRoutine(DelayToShowUI());

    IEnumerator<Wait> DelayToShowUI()
    {
        yield return Wait.Until(static () => GamePlay.instance?.heroSkillManager is { HasInit: true });
        UIPanelManager.Instance.Open(UIPanelType.SelectSkill);
    }

    /// <summary>Unsubscribes from the events of the level.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool onShowHideTimeUI(CommonEvent eventObj)
    {
        if (eventObj.eventData is bool isShow) timeSlider.showHideUI(isShow);
        return true;
    }

    // The skill buttons don't appear while the player draws a stroke, since they would be under his finger, nor during a dialogue.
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
        timeSlider.showHideUI(false);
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

    bool onTakeBackCollections(CommonEvent eventObj)
    {
        collectionsUI.takeBackMark();
        return false;
    }

    // ---- the dusk around a campfire

    // A light that is reported as "_OffsetA" is shown together with the next campfire.
    bool OnShowDarkMark(CommonEvent eventObj)
    {
        var mark = (DarkMarkParam)eventObj.eventData!;
        if (mark.OffsetName == "_OffsetA")
        {
            offsetAParam = mark;
            return false;
        }
        if (mark.TurnOn)
        {
            lights = (offsetAParam?.Offset, mark.Offset);
            _FireMarkImage.Values.Set("_DarkAlpha", 0);
            _FireMarkImage.Object.Active = true;
        }
        offsetAParam = null;
        coFadeMark?.Stop();
        coFadeMark = StartRoutine(FadeMarkImage(mark.TurnOn ? 1 : 0, .5f, mark.TurnOn));
        return false;
    }

    /// <summary>Keeps the lights in the dusk at the positions of the fires, since the camera may still move.</summary>
    protected override void LateUpdate()
    {
        if (!_FireMarkImage.Object.Active || CameraManager.instance?.mainCamera is not { } camera) return;
        _FireMarkImage.Values.Set("_OffsetA", lights.Switch is { } other ? placeOf(other) : new Vector4(-1, -1, 0, 0));
        _FireMarkImage.Values.Set("_OffsetB", placeOf(lights.Fire));

        Vector4 placeOf(Vector2 light) => new(camera.WorldToViewport(new(light, 0)), 0, 0);
    }

    IEnumerator<Wait> FadeMarkImage(float endValue, float duration, bool turnOn)
    {
        const float darkest = .5f;
        float start = _FireMarkImage.Values.Get("_DarkAlpha");
        for (float time = 0; time < duration;)
        {
            time += Time.Delta;
            _FireMarkImage.Values.Set("_DarkAlpha", float.Lerp(start, endValue, Math.Min(time / duration, 1)) * darkest);
            yield return Wait.Frame;
        }
        if (!turnOn) _FireMarkImage.Object.Active = false;
    }
}
