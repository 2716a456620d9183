using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Shows at the skill's button how many charge levels the next light wave can reach. The text is pale when that is the maximum.</summary>
public sealed class LightSwordWaveBtnTips : Component
{
    const float PaleAlpha = .5f;

    /// <summary>The texts for one level, two levels and so on.</summary>
    [Authored(Main = true)] readonly string[] tipsNum = [];

    [Authored] readonly Text tipsText = null!;
    [Authored] readonly CanvasGroup tipsImage = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>Subscribes to changes of the charge levels that are left for light waves.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.onLightSwordWaveNumTips, onNum);
        eventHelper.addListener(ID.onLightSwordWaveNumTipsState, onState);
    }

    /// <summary>Unsubscribes from changes of the charge levels for light waves.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool onNum(CommonEvent eventObj)
    {
        int index = (int)eventObj.eventData!;
        tipsImage.Object.Active = index >= 0 && index < tipsNum.Length;
        if (tipsImage.Object.Active) tipsText.Words = tipsNum[index];
        return false;
    }

    bool onState(CommonEvent eventObj)
    {
        tipsImage.Alpha = eventObj.eventData is true ? PaleAlpha : 1;
        return false;
    }
}
