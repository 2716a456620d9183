namespace Vorlane;

/// The bar over an actor's head that shows his health or his shield. What he has just lost stays for a while as a pale trace.
public sealed class ProgressBar : Component
{
    enum shadowState { noFollow, waitFollow, inFollow }

    const float fadeTime = .5f;

    /// Units of air between a head and the middle of its bar; seconds in which that follows a head that rises, and one that sinks.
    const float air = .45f, riseTime = .15f, sinkTime = 1.2f;

    [Authored] readonly Sprite value = null!;
    [Authored] readonly Sprite? bg, shadowValue;

    /// Rides at the end of a bar that is neither full nor empty.
    [Authored] readonly Sprite? valueHead;
    [Authored] bool headEnable = true;

    /// Seconds before the trace follows, and by how many units it then shrinks in a frame.
    [Authored] readonly float shadowWaitTime = 1, shadowSpeed = .03f;

    /// Whose it is: it keeps clear of his head, fades with him, and goes when he has nothing left.
    [Authored] readonly Figure? owner;

    readonly EventHelper eventHelper = new();
    (Sprite Part, float Alpha)[] parts = [];
    float restTime, lift; // seconds since it last changed; units by which it is higher than it was authored
    Vector3 authored;
    Vector2 initValueSize, initBGSize;
    float widthScale = 1, fraction, shadowWidth, shadowMarkTime;
    shadowState curShadowState;
    bool hasInit;

    public float progressBarWidth => fraction * fullWidth;
    float fullWidth => initValueSize.X * widthScale;

    protected override void Wake() => authored = Object.LocalPosition;

    /// As it was authored.
    void remember()
    {
        parts = [.. new[] { value, bg, shadowValue, valueHead }.OfType<Sprite>().Select(part => (part, part.Alpha))];
        (initValueSize, initBGSize) = (value.Size!.Value, bg?.Size ?? default);
    }

    public void init()
    {
        if (hasInit) return;
        hasInit = true;
        if (parts.Length == 0) remember();
        (widthScale, shadowWidth, curShadowState) = (1, 0, shadowState.noFollow);
        updateValue(1);
        onProgressBarEnable(default);
        eventHelper.addListener(CommonEvent.ID.OnProgressBarEnable, onProgressBarEnable);
    }

    public void unInit()
    {
        if (!hasInit) return;
        hasInit = false;
        eventHelper.removeAllListener();
    }

    protected override void OnDestroyed() => unInit();

    /// The player may not want to see any bars.
    bool onProgressBarEnable(CommonEvent eventObj)
    {
        bool show = UserDataManager.Instance.SettingConfig.IsShowPower;
        foreach (var (part, _) in parts) part.Enabled = show && (part != valueHead || headEnable);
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
        if (!hasInit) return;
        if (fraction != this.fraction) restTime = 0;
        this.fraction = fraction;
        if (curShadowState == shadowState.noFollow && shadowWidth > progressBarWidth)
            (curShadowState, shadowMarkTime) = (shadowState.waitFollow, 0);
        else if (curShadowState == shadowState.noFollow) shadowWidth = progressBarWidth;
        draw();
    }

    /// The whole bar grows with what its owner can have at the most.
    public void setWidthScale(float scale)
    {
        widthScale = scale;
        shadowWidth = progressBarWidth;
        draw();
    }

    protected override void Update()
    {
        if (owner is not null) fade();
        if (curShadowState != shadowState.noFollow) followLoss();
    }

    void fade()
    {
        restTime += Time.Delta;
        float shown = (fraction <= 0 ? Math.Clamp(1 - restTime / fadeTime, 0, 1) : 1) * owner!.Alpha;
        foreach (var (part, alpha) in parts) part.Alpha = alpha * shown;
    }

    void followLoss()
    {
        if (curShadowState == shadowState.waitFollow)
        {
            shadowMarkTime += Time.Delta;
            if (shadowMarkTime > shadowWaitTime) curShadowState = shadowState.inFollow;
            return;
        }
        shadowWidth -= shadowSpeed;
        if (shadowWidth <= progressBarWidth) (shadowWidth, curShadowState) = (progressBarWidth, shadowState.noFollow);
        draw();
    }

    /// It is read from left to right, whichever way its owner looks.
    protected override void LateUpdate()
    {
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1);
        Object.Rotation = 0;
        if (owner?.HeadArea is { } head) keepAbove(head.High.Y);
    }

    /// It sinks slowly, or it would nod with him.
    void keepAbove(float head)
    {
        Object.LocalPosition = authored; // or each time that he leans and stands up again it would hang farther to the side
        float aimed = Math.Max(0, head + air - Object.Position2D.Y);
        lift = float.Lerp(lift, aimed, Smoothing.Part(aimed > lift ? riseTime : sinkTime, Time.Delta));
        Object.Position2D += lift * Vector2.UnitY;
    }

    void draw()
    {
        draw(value, progressBarWidth, initValueSize.Y);
        draw(shadowValue, shadowWidth, initValueSize.Y);
        setHeadPos();
        if (bg is not null) bg.Size = new(initBGSize.X + fullWidth - initValueSize.X, initBGSize.Y);
    }

    void setHeadPos()
    {
        if (valueHead is null) return;
        valueHead.Object.LocalPosition = valueHead.Object.LocalPosition with { X = progressBarWidth - fullWidth / 2 };
        setHeadEnable(fraction is > 0 and < 1);
    }

    /// From the left end.
    void draw(Sprite? part, float width, float height)
    {
        if (part is null) return;
        part.Size = new(width, height);
        part.Object.LocalPosition = part.Object.LocalPosition with { X = (width - fullWidth) / 2 };
    }
}
