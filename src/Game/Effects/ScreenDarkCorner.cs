using static Vorlane.CommonEvent;

namespace Vorlane;

/// The corners of the picture. They pulse red, and her heart is heard, for as long as the hero is badly hurt.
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
    }

    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnLowHealth(CommonEvent eventObj)
    {
        bool isLow = eventObj.eventData is true;
        if (isLow == isPulsing) return false;
        isPulsing = isLow;
        App.Current.Sound.Post(isLow ? "Play_LowHealth" : "Stop_LowHealth", Object);
        _Tweener?.Kill();
        _Tweener = _Image.TintTo(isLow ? _redColor : _darkColor, 1);
        if (isLow) _Tweener.Loop(backAndForth: true);
        return false;
    }
}
