using static Vorlane.CommonEvent;

namespace Vorlane;

/// How many levels a light wave can still be charged with, at the skill's button. A full set, which is not paid yet, is pale.
public sealed class LightSwordWaveBtnTips : Component
{
    const float PaleAlpha = .5f;

    /// One for each number, from 1 on.
    [Authored(Main = true)] readonly string[] _tipsNum = [];
    [Authored] readonly Text _tipsText = null!;
    [Authored] readonly CanvasGroup _tipsImage = null!;

    readonly EventHelper _eventHelper = new();

    protected override void Wake()
    {
        _eventHelper.addListener(ID.onLightSwordWaveNumTips, onNum);
        _eventHelper.addListener(ID.onLightSwordWaveNumTipsState, onState);
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool onNum(CommonEvent eventObj)
    {
        int index = (int)eventObj.eventData!;
        _tipsImage.Object.Active = index >= 0 && index < _tipsNum.Length;
        if (_tipsImage.Object.Active) _tipsText.Words = _tipsNum[index];
        return false;
    }

    bool onState(CommonEvent eventObj)
    {
        _tipsImage.Alpha = eventObj.eventData is true ? PaleAlpha : 1;
        return false;
    }
}
