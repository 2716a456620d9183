namespace Vorlane;

/// <summary>
/// A bar above a character's head that shows his health or his shield. What he has just lost stays visible for a moment as a pale
/// trace.
/// </summary>
public sealed class ProgressBar : Component
{
    enum shadowState { noFollow, waitFollow, inFollow }

    const float fadeTime = .5f;

    /// <summary>
    /// Distance between the head and the middle of the bar, in units; seconds in which the bar follows the head upwards and
    /// downwards.
    /// </summary>
    const float air = .45f, riseTime = .15f, sinkTime = 1.2f;

    [Authored] readonly Sprite value = null!;
    [Authored] readonly Sprite? bg, shadowValue;

    /// <summary>Marks the end of the bar, unless that is full or empty.</summary>
    [Authored] readonly Sprite? valueHead;

    [Authored] bool headEnable = true;

    /// <summary>Seconds before the trace begins to shrink, and how much it shrinks per frame, in units.</summary>
    [Authored] readonly float shadowWaitTime = 1, shadowSpeed = .03f;

    /// <summary>
    /// The figure that the bar belongs to. The bar stays above its head, has its opacity, and fades out when it is empty. Null for a
    /// bar with a fixed position.
    /// </summary>
    [Authored] readonly Figure? owner;

    readonly EventHelper eventHelper = new();
    (Sprite Part, float Alpha)[] parts = [];
    float secondsSinceChange, lift; // seconds since the last change; how far the bar is above its authored position, in units
    Vector3 authored;
    Vector2 initValueSize, initBGSize;
    float widthScale = 1, fraction, shadowWidth, shadowMarkTime;
    shadowState curShadowState;
    bool hasInit;

    /// <summary>Current width of the filled part, in world units.</summary>
    public float progressBarWidth => fraction * fullWidth;

    float fullWidth => initValueSize.X * widthScale;

    /// <summary>Stores the position that the bar has in its prefab.</summary>
    protected override void Wake() => authored = Object.LocalPosition;

    // Stores the authored sizes and opacities.
    void storeAuthoredValues()
    {
        parts = [.. new[] { value, bg, shadowValue, valueHead }.OfType<Sprite>().Select(part => (part, part.Alpha))];
        (initValueSize, initBGSize) = (value.Size!.Value, bg?.Size ?? default);
    }

    /// <summary>
    /// Puts the bar into use: full, as wide as in its prefab, and visible unless the player has switched bars off. Does nothing
    /// if the bar is in use already.
    /// </summary>
    public void init()
    {
        if (hasInit) return;
        hasInit = true;
        if (parts.Length == 0) storeAuthoredValues();
        (widthScale, shadowWidth, curShadowState) = (1, 0, shadowState.noFollow);
        updateValue(1);
        onProgressBarEnable(default);
        eventHelper.addListener(CommonEvent.ID.OnProgressBarEnable, onProgressBarEnable);
    }

    /// <summary>Takes the bar out of use until the next init: it ignores new values and changes of the settings, but stays visible.</summary>
    public void unInit()
    {
        if (!hasInit) return;
        hasInit = false;
        eventHelper.removeAllListener();
    }

    /// <summary>Unsubscribes from changes of the settings.</summary>
    protected override void OnDestroyed() => unInit();

    // Bars can be switched off in the settings.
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

    /// <summary>Sets the filled part, from 0 to 1. Does nothing before init.</summary>
    public void updateValue(float fraction)
    {
        if (!hasInit) return;
        if (fraction != this.fraction) secondsSinceChange = 0;
        this.fraction = fraction;
        if (curShadowState == shadowState.noFollow && shadowWidth > progressBarWidth)
            (curShadowState, shadowMarkTime) = (shadowState.waitFollow, 0);
        else if (curShadowState == shadowState.noFollow) shadowWidth = progressBarWidth;
        draw();
    }

    /// <summary>Sets the width of the whole bar, as a factor of its width in the prefab. Call it after init, which resets the factor to 1.</summary>
    public void setWidthScale(float scale)
    {
        widthScale = scale;
        shadowWidth = progressBarWidth;
        draw();
    }

    /// <summary>Shrinks the pale trace of what was lost. Also fades a character's bar out when it is empty.</summary>
    protected override void Update()
    {
        if (owner is not null) fade();
        if (curShadowState != shadowState.noFollow) followLoss();
    }

    void fade()
    {
        secondsSinceChange += Time.Delta;
        float shown = (fraction <= 0 ? Math.Clamp(1 - secondsSinceChange / fadeTime, 0, 1) : 1) * owner!.Alpha;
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

    /// <summary>
    /// Keeps the bar above its owner's head, but doesn't mirror or rotate it with him. A bar without an owner stays at its
    /// position.
    /// </summary>
    protected override void LateUpdate()
    {
        if (Object.Scale.X < 0) Object.LocalScale *= new Vector2(-1, 1);
        Object.Rotation = 0;
        if (owner?.HeadArea is { } head) followHead(head.Max.Y);
    }

    // The bar sinks slowly, so that it doesn't follow each nod of the head.
    void followHead(float head)
    {
        Object.LocalPosition = authored; // otherwise the bar would move farther to the side each time that its owner leans forward
        float aimed = Math.Max(0, head + air - Object.Position2D.Y);
        lift = float.Lerp(lift, aimed, Smoothing.FractionToCover(aimed > lift ? riseTime : sinkTime, Time.Delta));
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

    // Draws a part of the bar from its left end.
    void draw(Sprite? part, float width, float height)
    {
        if (part is null) return;
        part.Size = new(width, height);
        part.Object.LocalPosition = part.Object.LocalPosition with { X = (width - fullWidth) / 2 };
    }
}
