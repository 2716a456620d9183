namespace Vorlane;

/// Plays by itself, over everything. Who holds a finger or a game pad's lower button down for a while need not see the rest.
public abstract class UI_SkipPanel : UI_Panel, IPointerDown, IPointerUp
{
    /// Seconds that it takes.
    [Authored] readonly float _EndTouchTime = 1;

    [Authored] readonly Image _CirProcess = null!;          // a ring that closes while the finger is down
    [Authored] readonly TweenAnimation _CirRootAnim = null!; // brings it in and out

    /// Seconds for which its words stay after a mere tap.
    [Authored] readonly float readingTime = 1.5f;

    bool isTouching;
    float curTouchTime, untilGone;

    public bool IsPlayEnd { get; private set; }

    /// Once it has ended, fingers reach what lies below it.
    bool ICatching.Catches(Vector2 place) => !IsPlayEnd && Get<Box>()!.Contains(place);

    void IPointerDown.OnPointerDown(Pointer pointer) => OnTouch(true);
    void IPointerUp.OnPointerUp(Pointer pointer) => OnTouch(false);

    public void OnTouch(bool down)
    {
        (isTouching, untilGone) = (down, readingTime);
        if (down) _CirRootAnim.PlayForward();
    }

    /// Also while the pad's cursor is at a button beside the film, which hears of it too.
    protected override void Update()
    {
        if (IsPlayEnd) return;
        foreach (var done in App.Current.Input.Events)
            if (done is { Kind: InputKind.KeyDown or InputKind.KeyUp, Key: "PadSouth" }) OnTouch(done.Kind == InputKind.KeyDown);
    }

    /// Opens one and lasts as long as it plays. It goes then, unless somebody covers the screen first.
    protected static IEnumerator<Wait> CoPlay(UIPanelType type, Action<UI_Panel>? shown, bool stays)
    {
        UI_SkipPanel? panel = null;
        var panels = UIPanelManager.Instance;
        yield return panels.StartRoutine(panels.CoPush<UI_SkipPanel>(type, pushed =>
        {
            panel = pushed;
            shown?.Invoke(pushed!);
        }));
        yield return Wait.Until(() => panel?.IsPlayEnd != false);
        if (panel is not null && !stays) panels.Back();
    }

    protected void BeginPlay()
    {
        (IsPlayEnd, isTouching, curTouchTime, untilGone, _CirProcess.Amount) = (false, false, 0, 0, 0);
        _CirRootAnim.Rewind();
    }

    protected override void PhysicsStep()
    {
        if (IsPlayEnd) return;
        curTouchTime = Math.Max(0, curTouchTime + (isTouching ? Time.Delta : -Time.Delta));
        _CirProcess.Amount = curTouchTime / _EndTouchTime;
        if (!isTouching && untilGone > 0 && (untilGone -= Time.Delta) <= 0) _CirRootAnim.PlayBackward();
        if (curTouchTime >= _EndTouchTime) Skip();
    }

    public virtual void Skip() => OnPlayEnd();

    protected virtual void OnPlayEnd()
    {
        if (IsPlayEnd) return;
        (IsPlayEnd, isTouching) = (true, false);
        _CirRootAnim.PlayBackward();
    }
}
