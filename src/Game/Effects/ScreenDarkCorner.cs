using static Vorlane.CommonEvent;

namespace Vorlane;

/// The corners of the picture. As long as the hero is badly hurt they flush red with her heartbeat, and are clear in between.
public sealed class ScreenDarkCorner : ScreenEffect
{
    [Authored] readonly Color _darkColor, _redColor;
    [Authored(Main = true)] readonly Image _Image = null!;

    readonly EventHelper _EventHelper = new();
    Tween? _Tweener;
    bool isPulsing;

    public override void Init()
    {
        _Image.Tint = _darkColor;
        _EventHelper.addListener(ID.OnLowHealth, OnLowHealth);
        _EventHelper.addListener(ID.onHeroDie, OnHeroDie);
    }

    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnLowHealth(CommonEvent eventObj)
    {
        bool isLow = eventObj.eventData is true;
        App.Current.Sound.Post(isLow ? "Play_LowHealth" : "Stop_LowHealth", Object); // it begins only once, however often that is told
        if (isLow == isPulsing) return false;
        isPulsing = isLow;
        _Tweener?.Kill();
        _Tweener = _Image.TintTo(isLow ? _redColor : _darkColor, 1);
        if (isLow) _Tweener.Ease(Ease.InQuint).Loop(backAndForth: true);
        return false;
    }

    /// The corners stay red until she is healed, but her heart stands still.
    bool OnHeroDie(CommonEvent eventObj)
    {
        App.Current.Sound.Post("Stop_LowHealth", Object);
        return false;
    }
}
