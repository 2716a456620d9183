namespace Vorlane;

/// The bar over an actor's head that shows his health or his shield. What he has just lost stays for a while as a pale trace.
public sealed class ProgressBar : Component
{
    enum shadowState { noFollow, waitFollow, inFollow }

    const float restWait = 2, fadeTime = .5f;

    [Authored] readonly Sprite value = null!;
    [Authored] readonly Sprite? bg, shadowValue;

    /// Rides at the end of a bar that is neither full nor empty.
    [Authored] readonly Sprite? valueHead;
    [Authored] bool headEnable = true;

    /// Seconds before the trace follows, and by how many units it then shrinks in a frame.
    [Authored] readonly float shadowWaitTime = 1, shadowSpeed = .03f;

    /// Once full for a while it fades, until something changes.
    [Authored] readonly bool restsWhenFull;

    readonly EventHelper _eventHelper = new();
    (Sprite Part, float Alpha)[] _parts = [];
    float _fullTime;
    Vector2 _initValueSize, _initBGSize;
    float _widthScale = 1, _fraction, _shadowWidth, _shadowMarkTime;
    shadowState _curShadowState;
    bool _HasInit;

    public float progressBarWidth => _fraction * fullWidth;
    float fullWidth => _initValueSize.X * _widthScale;

    /// Of the least that is left there is still a piece to be seen, and not only its head.
    float seenWidth => _fraction > 0 ? MathF.Max(progressBarWidth, .15f * fullWidth) : 0;

    /// As it was authored.
    void remember()
    {
        _parts = [.. new[] { value, bg, shadowValue, valueHead }.OfType<Sprite>().Select(part => (part, part.Alpha))];
        (_initValueSize, _initBGSize) = (value.Size!.Value, bg?.Size ?? default);
    }

    public void init()
    {
        if (_HasInit) return;
        _HasInit = true;
        if (_parts.Length == 0) remember();
        (_widthScale, _shadowWidth, _curShadowState) = (1, 0, shadowState.noFollow);
        updateValue(1);
        _fullTime = restWait + fadeTime; // whoever is unhurt has none
        onProgressBarEnable(default);
        _eventHelper.addListener(CommonEvent.ID.OnProgressBarEnable, onProgressBarEnable);
    }

    public void unInit()
    {
        if (!_HasInit) return;
        _HasInit = false;
        _eventHelper.removeAllListener();
    }

    protected override void OnDestroyed() => unInit();

    /// The player may not want to see any bars.
    bool onProgressBarEnable(CommonEvent eventObj)
    {
        bool show = UserDataManager.Instance.SettingConfig.IsShowPower;
        foreach (var (part, _) in _parts) part.Enabled = show && (part != valueHead || headEnable);
        return false;
    }

    void setHeadEnable(bool enable)
    {
        if (valueHead is null || headEnable == enable) return;
        headEnable = enable;
        valueHead.Enabled = enable && UserDataManager.Instance.SettingConfig.IsShowPower;
    }

    public void updateValue(float fraction)
    {
        if (!_HasInit) return;
        if (fraction != _fraction) _fullTime = 0;
        _fraction = fraction;
        if (_curShadowState == shadowState.noFollow && _shadowWidth > progressBarWidth)
            (_curShadowState, _shadowMarkTime) = (shadowState.waitFollow, 0);
        else if (_curShadowState == shadowState.noFollow) _shadowWidth = progressBarWidth;
        draw();
    }

    /// The whole bar grows with what its owner can have at the most.
    public void setWidthScale(float scale)
    {
        _widthScale = scale;
        _shadowWidth = progressBarWidth;
        draw();
    }

    protected override void Update()
    {
        if (restsWhenFull) rest();
        if (_curShadowState != shadowState.noFollow) followLoss();
    }

    void rest()
    {
        if (_fraction >= 1) _fullTime += Time.Delta;
        float shown = Math.Clamp(1 - (_fullTime - restWait) / fadeTime, 0, 1);
        foreach (var (part, alpha) in _parts) part.Alpha = alpha * shown;
    }

    void followLoss()
    {
        if (_curShadowState == shadowState.waitFollow)
        {
            _shadowMarkTime += Time.Delta;
            if (_shadowMarkTime > shadowWaitTime) _curShadowState = shadowState.inFollow;
            return;
        }
        _shadowWidth -= shadowSpeed;
        if (_shadowWidth <= progressBarWidth) (_shadowWidth, _curShadowState) = (progressBarWidth, shadowState.noFollow);
        draw();
    }

    /// It is read from left to right, whichever way its owner looks.
    protected override void LateUpdate()
    {
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1);
        Object.Rotation = 0;
    }

    void draw()
    {
        draw(value, seenWidth, _initValueSize.Y);
        draw(shadowValue, _shadowWidth, _initValueSize.Y);
        setHeadPos();
        if (bg is not null) bg.Size = new(_initBGSize.X + fullWidth - _initValueSize.X, _initBGSize.Y);
    }

    void setHeadPos()
    {
        if (valueHead is null) return;
        valueHead.Object.LocalPosition = valueHead.Object.LocalPosition with { X = seenWidth - fullWidth / 2 };
        setHeadEnable(_fraction is > 0 and < 1);
    }

    /// From the left end.
    void draw(Sprite? part, float width, float height)
    {
        if (part is null) return;
        part.Size = new(width, height);
        part.Object.LocalPosition = part.Object.LocalPosition with { X = (width - fullWidth) / 2 };
    }
}
