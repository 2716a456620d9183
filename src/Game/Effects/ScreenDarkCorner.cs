using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Colours the corners of the screen. While the hero's health is low they pulse red with her heartbeat.</summary>
public sealed class ScreenDarkCorner : ScreenEffect
{
    [Authored] readonly Color darkColor, redColor;
    [Authored(Main = true)] readonly Image _Image = null!;

    readonly EventHelper eventHelper = new();
    Tween? tweener;
    bool isPulsing;

    /// <summary>Shows the normal corners, and subscribes to the hero's low health and death.</summary>
    public override void Init()
    {
        _Image.Tint = darkColor;
        eventHelper.addListener(ID.OnLowHealth, OnLowHealth);
        eventHelper.addListener(ID.onHeroDie, OnHeroDie);
    }

    /// <summary>Stops listening to the hero's health.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnLowHealth(CommonEvent eventObj)
    {
        bool isLow = eventObj.eventData is true;
        App.Current.Sound.Post(isLow ? "Play_LowHealth" : "Stop_LowHealth", Object); // the sound starts only once, however often this event is raised
        if (isLow == isPulsing) return false;
        isPulsing = isLow;
        tweener?.Kill();
        tweener = _Image.TintTo(isLow ? redColor : darkColor, 1);
        if (isLow) tweener.Ease(Ease.InQuint).Loop(backAndForth: true);
        return false;
    }

    // The corners stay red until she is healed, but the heartbeat stops.
    bool OnHeroDie(CommonEvent eventObj)
    {
        App.Current.Sound.Post("Stop_LowHealth", Object);
        return false;
    }
}
