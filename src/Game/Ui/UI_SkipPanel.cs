namespace Vorlane;

/// <summary>
/// Base class for panels that play something over the whole screen. The player can skip it by holding a finger, or the lower button
/// of a gamepad, for a moment.
/// </summary>
public abstract class UI_SkipPanel : UI_Panel, IPointerDown, IPointerUp
{
    /// <summary>Seconds for which the player has to hold to skip.</summary>
    [Authored] readonly float _EndTouchTime = 1;

    [Authored] readonly Image _CirProcess = null!;          // a ring that closes while the player holds
    [Authored] readonly TweenAnimation _CirRootAnim = null!; // shows and hides the ring with its text

    /// <summary>Seconds for which the text stays after a short tap.</summary>
    [Authored] readonly float readingTime = 1.5f;

    bool isTouching;
    // Seconds of holding so far; seconds until the text disappears.
    float curTouchTime, untilGone;

    /// <summary>True after the panel has played to its end or was skipped, until it starts to play again.</summary>
    public bool IsPlayEnd { get; private set; }

    // After the end, pointers reach what lies below.
    bool IHitTestable.IsHit(Vector2 point) => !IsPlayEnd && Get<Box>()!.Contains(point);

    void IPointerDown.OnPointerDown(Pointer pointer) => OnTouch(true);
    void IPointerUp.OnPointerUp(Pointer pointer) => OnTouch(false);

    /// <summary>Tells the panel that the player begins to hold a finger or button to skip (true), or lets go (false).</summary>
    public void OnTouch(bool down)
    {
        (isTouching, untilGone) = (down, readingTime);
        if (down) _CirRootAnim.PlayForward();
    }

    /// <summary>Lets the player also skip by holding the lower button of a gamepad.</summary>
    protected override void Update()
    {
        if (IsPlayEnd) return;
        foreach (var inputEvent in App.Current.Input.Events)
            if (inputEvent is { Kind: InputKind.KeyDown or InputKind.KeyUp, Key: "PadSouth" }) OnTouch(inputEvent.Kind == InputKind.KeyDown);
    }

    /// <summary>
    /// Routine that opens a panel, calls onShown with it, and waits until the panel has played to its end or was skipped. Then
    /// closes the panel, unless staysOpen is true.
    /// </summary>
    protected static IEnumerator<Wait> CoPlay(UIPanelType type, Action<UI_Panel>? onShown, bool staysOpen)
    {
        UI_SkipPanel? panel = null;
        var panels = UIPanelManager.Instance;
        yield return panels.StartRoutine(panels.CoPush<UI_SkipPanel>(type, pushed =>
        {
            panel = pushed;
            onShown?.Invoke(pushed!);
        }));
        yield return Wait.Until(() => panel?.IsPlayEnd != false);
        if (panel is not null && !staysOpen) panels.Back();
    }

    /// <summary>
    /// Sets IsPlayEnd to false and resets how long the player has held to skip. Subclasses must call this each time they start to
    /// play.
    /// </summary>
    protected void BeginPlay()
    {
        (IsPlayEnd, isTouching, curTouchTime, untilGone, _CirProcess.Amount) = (false, false, 0, 0, 0);
        _CirRootAnim.Rewind();
    }

    /// <summary>Counts how long the player holds, and skips the panel when that was long enough.</summary>
    protected override void PhysicsStep()
    {
        if (IsPlayEnd) return;
        curTouchTime = Math.Max(0, curTouchTime + (isTouching ? Time.Delta : -Time.Delta));
        _CirProcess.Amount = curTouchTime / _EndTouchTime;
        if (!isTouching && untilGone > 0 && (untilGone -= Time.Delta) <= 0) _CirRootAnim.PlayBackward();
        if (curTouchTime >= _EndTouchTime) Skip();
    }

    /// <summary>Ends what is playing, as if it were over. Doesn't close the panel.</summary>
    public virtual void Skip() => OnPlayEnd();

    /// <summary>
    /// Sets IsPlayEnd, and lets pointers reach what lies below the panel. Subclasses must call this when all has been played;
    /// Skip also calls it. Overrides call the base method.
    /// </summary>
    protected virtual void OnPlayEnd()
    {
        if (IsPlayEnd) return;
        (IsPlayEnd, isTouching) = (true, false);
        _CirRootAnim.PlayBackward();
    }
}
