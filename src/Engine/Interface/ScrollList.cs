namespace Vorlane.Engine;

/// A window onto something higher than itself, pulled up and down by a finger or the wheel. It runs on when let go.
public sealed class ScrollList : Component, IPointerEnter, IPointerExit, IBeginDrag, IDrag, IEndDrag
{
    const float WheelStep = 120;
    const float Soft = 40;
    const float Rest = 4;        // units a second; slower ones stand still
    const float Slowing = .95f;  // of the speed is left after a frame

    [Authored(Main = true)] readonly Box content = null!;

    float speed, held;
    bool isHeld, isUnderMouse;

    /// 0 at the top, 1 at the end.
    public float Position
    {
        get => Reach > 0 ? Scrolled / Reach : 0;
        set => Scrolled = value * Reach;
    }

    float Reach => Math.Max(content.Size.Y - Get<Box>()!.Size.Y, 0);

    /// The content hangs from the upper border.
    float Scrolled
    {
        get => content.Offset.Y;
        set => content.Offset = new(content.Offset.X, Math.Clamp(value, 0, Reach));
    }

    /// What can be seen through it, in the world. Its borders are soft, so it reaches farther where nothing runs on.
    internal Area Window(Area? above)
    {
        var box = Get<Box>()!.Area;
        Vector2 below = new(0, Scrolled >= Reach ? Soft : 0), over = new(0, Scrolled <= 0 ? Soft : 0);
        var window = Area.Around(Object.World, box.Low - below, box.Size + below + over);
        if (above is not { } outer) return window;
        Vector2 low = Vector2.Max(window.Low, outer.Low), high = Vector2.Max(Vector2.Min(window.High, outer.High), low);
        return Area.Between(low, high);
    }

    // ---- without a finger

    internal bool CanMove => Reach > 0;

    /// Half of what is seen farther, up (1) or down (-1) the page. False at its end.
    internal bool Pull(float way)
    {
        float before = Scrolled;
        (speed, Scrolled) = (0, Scrolled - way * Get<Box>()!.Size.Y / 2);
        return Scrolled != before;
    }

    /// Until the whole element is seen, clear of the soft borders.
    internal void Reveal(SceneObject element)
    {
        if (element.Get<Box>() is not { } box) return;
        var (seen, low, high) = (Get<Box>()!.Area, Object.ToLocal(element.ToWorld(box.Area.Low)).Y, Object.ToLocal(element.ToWorld(box.Area.High)).Y);
        float clear = Math.Clamp((seen.Height - (high - low)) / 2, 0, Soft);
        speed = 0;
        Scrolled += Math.Max(seen.Low.Y + clear - low, 0) - Math.Max(high + clear - seen.High.Y, 0);
    }

    // ---- with one, or the wheel

    public void OnPointerEnter(Pointer pointer) => isUnderMouse = true;
    public void OnPointerExit(Pointer pointer) => isUnderMouse = false;

    public void OnBeginDrag(Pointer pointer) => (isHeld, speed, held) = (true, 0, HeightOf(pointer));

    public void OnDrag(Pointer pointer)
    {
        float height = HeightOf(pointer), way = height - held;
        Scrolled += way;
        (held, speed) = (height, way * Clock.FramesPerSecond);
    }

    public void OnEndDrag(Pointer pointer) => isHeld = false;

    float HeightOf(Pointer pointer) => Object.ToLocal(pointer.Place).Y;

    /// Who is switched off hears of no finger that leaves.
    protected override void OnDisabled() => (isHeld, isUnderMouse) = (false, false);

    protected override void Update()
    {
        TakeWheel();
        if (isHeld || speed == 0) return;
        Scrolled += speed * Time.UnscaledDelta;
        speed = MathF.Abs(speed) < Rest || Position is 0 or 1 ? 0 : speed * Slowing;
    }

    void TakeWheel()
    {
        if (!isUnderMouse) return;
        foreach (var done in App.Current.Input.Events)
            if (done.Kind == InputKind.KeyDown && done.Key is "WheelUp" or "WheelDown") Scrolled += done.Key == "WheelUp" ? -WheelStep : WheelStep;
    }
}
