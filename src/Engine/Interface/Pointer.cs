namespace Vorlane.Engine;

/// A finger as the elements of the interface meet it.
public sealed class Pointer(Finger finger)
{
    readonly List<SceneObject> entered = []; // from the element under it upwards
    SceneObject? down, click, drag;
    Vector2 downAt;

    public Finger Finger => finger;

    /// Sees the element under it, or the one that was last there.
    public Camera? Camera { get; internal set; }

    /// In the world of that camera.
    public Vector2 Place => Camera?.ViewportToWorld(finger.Place) ?? default;

    /// The foremost element under it.
    public SceneObject? Over { get; internal set; }

    /// What it drags.
    public SceneObject? Dragged => IsDragging && drag.Exists() ? drag : null;

    public bool IsDragging { get; private set; }

    /// How far it has been from where it went down, in heights of the picture.
    public float Strayed { get; private set; }

    /// False for the second button of a mouse: controls leave it alone.
    public bool IsPrimary => finger.Index != 1 || !App.Current.Input.HasMouse;

    internal void Press()
    {
        (downAt, Strayed, IsDragging) = (finger.Pixel, 0, false);
        down = Holder<IPointerDown>(Over) ?? Holder<IPointerUp>(Over);
        click = Holder<IPointerClick>(Over);
        drag = Holder<IDrag>(Over);
        Tell<IPointerDown>(down, static (listener, pointer) => listener.OnPointerDown(pointer));
    }

    internal void Move(float threshold)
    {
        if (!finger.IsTouching) return;
        Strayed = Math.Max(Strayed, Vector2.Distance(finger.Pixel, downAt) / App.Current.Platform.Renderer.Height);
        if (!drag.Exists()) return;
        if (!IsDragging)
        {
            if (Strayed < threshold) return;
            IsDragging = true;
            if (drag != click) LetGo(); // a list is pulled by one of its buttons: that is no click
            Tell<IBeginDrag>(drag, static (listener, pointer) => listener.OnBeginDrag(pointer));
        }
        Tell<IDrag>(drag, static (listener, pointer) => listener.OnDrag(pointer));
    }

    void LetGo()
    {
        Tell<IPointerUp>(down, static (listener, pointer) => listener.OnPointerUp(pointer));
        (down, click) = (null, null);
    }

    internal void Release()
    {
        var clicked = click.Exists() && click == Holder<IPointerClick>(Over) ? click : null;
        LetGo();
        Tell<IPointerClick>(clicked, static (listener, pointer) => listener.OnPointerClick(pointer));
        if (IsDragging)
        {
            Tell<IDrop>(Holder<IDrop>(Over), static (listener, pointer) => listener.OnDrop(pointer));
            Tell<IEndDrag>(drag, static (listener, pointer) => listener.OnEndDrag(pointer));
        }
        (drag, IsDragging) = (null, false);
    }

    /// Leaves what it is not over any more, and enters what is new.
    internal void Settle()
    {
        for (int i = 0; i < entered.Count; i++)
        {
            if (Over.Exists() && Over.IsPartOf(entered[i])) continue;
            var left = entered[i];
            entered.RemoveAt(i--);
            Tell<IPointerExit>(left, static (listener, pointer) => listener.OnPointerExit(pointer));
        }
        for (var at = Over; at is not null; at = at.Parent)
        {
            if (entered.Contains(at) || !(Hears<IPointerEnter>(at) || Hears<IPointerExit>(at))) continue;
            entered.Add(at);
            Tell<IPointerEnter>(at, static (listener, pointer) => listener.OnPointerEnter(pointer));
        }
    }

    // ---- whom to tell

    /// The element itself, or the nearest above it that listens.
    static SceneObject? Holder<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            if (Hears<T>(at)) return at;
        return null;
    }

    static bool Hears<T>(SceneObject made) where T : class
    {
        foreach (var component in made.Components)
            if (component is T && component.IsRunning) return true;
        return false;
    }

    /// Every component of the object that listens, even if one of them fails.
    void Tell<T>(SceneObject? made, Action<T, Pointer> call) where T : class
    {
        if (!made.Exists()) return;
        for (int i = 0; i < made.Components.Count; i++)
        {
            if (made.Components[i] is not T listener || !made.Components[i].IsRunning) continue;
            try
            {
                call(listener, this);
            }
            catch (Exception fault)
            {
                App.Current.Journal.Fault(fault);
            }
        }
    }
}
