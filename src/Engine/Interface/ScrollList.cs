namespace Vorlane.Engine;

/// <summary>
/// Scrolls content that is taller than the list. The player drags it with a finger or turns the mouse wheel. Released content
/// slides on until it stops.
/// </summary>
public sealed class ScrollList : Component, IPointerEnter, IPointerExit, IBeginDrag, IDrag, IEndDrag
{
    const float WheelStep = 120; // units
    const float Soft = 40; // units over which the upper and lower borders fade
    const float Rest = 4; // units per second; slower content stops
    const float Slowing = .95f; // fraction of the speed that is left after each frame

    [Authored(Main = true)] readonly Box content = null!;

    float speed, held;
    bool isHeld, isUnderMouse;

    /// <summary>
    /// How far the content is scrolled, from 0 at its top to 1 at its end. Setting it scrolls there at once. Always 0 if
    /// everything is visible.
    /// </summary>
    public float Position
    {
        get => Reach > 0 ? Scrolled / Reach : 0;
        set => Scrolled = value * Reach;
    }

    float Reach => Math.Max(content.Size.Y - Get<Box>()!.Size.Y, 0);

    // How far the content has moved up, in units.
    float Scrolled
    {
        get => content.Offset.Y;
        set => content.Offset = new(content.Offset.X, Math.Clamp(value, 0, Reach));
    }

    /// <summary>
    /// Returns the area of the world in which the content is visible. The content fades out near the upper and the lower edge of
    /// this area. outerArea: visible area of a list that contains this one, or null.
    /// </summary>
    internal Rect GetVisibleArea(Rect? outerArea)
    {
        var box = Get<Box>()!.Area;
        Vector2 below = new(0, Scrolled >= Reach ? Soft : 0), over = new(0, Scrolled <= 0 ? Soft : 0);
        var window = Rect.Around(Object.World, box.Min - below, box.Size + below + over);
        if (outerArea is not { } outer) return window;
        Vector2 low = Vector2.Max(window.Min, outer.Min), high = Vector2.Max(Vector2.Min(window.Max, outer.Max), low);
        return Rect.FromCorners(low, high);
    }

    // ---- gamepad

    /// <summary>True if the content is taller than the list, so that there is something to scroll.</summary>
    internal bool CanScroll => Reach > 0;

    /// <summary>
    /// Scrolls by half of the visible height. direction: 1 towards the top, -1 towards the end. Returns false if the list was at
    /// its top or end already.
    /// </summary>
    internal bool ScrollHalfPage(float direction)
    {
        float before = Scrolled;
        (speed, Scrolled) = (0, Scrolled - direction * Get<Box>()!.Size.Y / 2);
        return Scrolled != before;
    }

    /// <summary>Scrolls until the whole element is visible, clear of the soft borders.</summary>
    internal void Reveal(SceneObject element)
    {
        if (element.Get<Box>() is not { } box) return;
        var (seen, low, high) = (Get<Box>()!.Area, Object.ToLocal(element.ToWorld(box.Area.Min)).Y, Object.ToLocal(element.ToWorld(box.Area.Max)).Y);
        float clear = Math.Clamp((seen.Height - (high - low)) / 2, 0, Soft);
        speed = 0;
        Scrolled += Math.Max(seen.Min.Y + clear - low, 0) - Math.Max(high + clear - seen.Max.Y, 0);
    }

    // ---- pointers and mouse wheel

    /// <summary>Lets the mouse wheel scroll the list.</summary>
    public void OnPointerEnter(Pointer pointer) => isUnderMouse = true;

    /// <summary>Called when the pointer leaves the list. Turning the mouse wheel then no longer scrolls the list.</summary>
    public void OnPointerExit(Pointer pointer) => isUnderMouse = false;

    /// <summary>Stops the content and begins to move it with the pointer.</summary>
    public void OnBeginDrag(Pointer pointer) => (isHeld, speed, held) = (true, 0, HeightOf(pointer));

    /// <summary>Moves the content with the pointer, up and down.</summary>
    public void OnDrag(Pointer pointer)
    {
        float height = HeightOf(pointer), distance = height - held;
        Scrolled += distance;
        (held, speed) = (height, distance * Clock.FramesPerSecond);
    }

    /// <summary>Releases the content, which then slides on until it stops.</summary>
    public void OnEndDrag(Pointer pointer) => isHeld = false;

    float HeightOf(Pointer pointer) => Object.ToLocal(pointer.WorldPosition).Y;

    /// <summary>Ends dragging, and scrolling by the mouse wheel: a disabled component isn't notified when the pointer leaves or is lifted.</summary>
    protected override void OnDisabled() => (isHeld, isUnderMouse) = (false, false);

    /// <summary>Scrolls by the mouse wheel, and lets released content slide on until it stops.</summary>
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
        foreach (var inputEvent in App.Current.Input.Events)
            if (inputEvent.Kind == InputKind.KeyDown && inputEvent.Key is "WheelUp" or "WheelDown")
                Scrolled += inputEvent.Key == "WheelUp" ? -WheelStep : WheelStep;
    }
}
