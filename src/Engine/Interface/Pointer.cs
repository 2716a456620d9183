namespace Vorlane.Engine;

/// <summary>A finger or the mouse, and the interface element that it points at.</summary>
public sealed class Pointer(Finger finger)
{
    readonly List<SceneObject> entered = []; // from the element under the pointer upwards
    SceneObject? down, click, drag;
    Vector2 downAt;

    /// <summary>The finger or the mouse itself.</summary>
    public Finger Finger => finger;

    /// <summary>
    /// The camera that shows the element under the pointer. If there is no element now, the camera of the last one. Null if there
    /// never was one.
    /// </summary>
    public Camera? Camera { get; internal set; }

    /// <summary>Position of the pointer in the world that <see cref="Camera"/> shows. (0, 0) if there is no camera.</summary>
    public Vector2 WorldPosition => Camera?.ViewportToWorld(finger.ViewportPosition) ?? default;

    /// <summary>The foremost interface element under the pointer, or null.</summary>
    public SceneObject? HoveredElement { get; internal set; }

    /// <summary>The element that is being dragged, or null.</summary>
    public SceneObject? Dragged => IsDragging && drag.Exists() ? drag : null;

    /// <summary>True from the moment that a pressed pointer has moved far enough to drag an element, until it is lifted.</summary>
    public bool IsDragging { get; private set; }

    /// <summary>Greatest distance so far between the pointer and the point where it was pressed, as a fraction of the frame's height.</summary>
    public float MaxDistance { get; private set; }

    /// <summary>False for the right button of a mouse, which controls ignore.</summary>
    public bool IsPrimary => finger.Index != 1 || !App.Current.Input.HasMouse;

    /// <summary>Notifies the element under the pointer that it was pressed.</summary>
    internal void Press()
    {
        (downAt, MaxDistance, IsDragging) = (finger.PixelPosition, 0, false);
        down = Holder<IPointerDown>(HoveredElement) ?? Holder<IPointerUp>(HoveredElement);
        click = Holder<IPointerClick>(HoveredElement);
        drag = Holder<IDrag>(HoveredElement);
        Tell<IPointerDown>(down, static (listener, pointer) => listener.OnPointerDown(pointer));
    }

    /// <summary>
    /// Continues a press after the pointer has moved: starts or continues a drag. threshold: distance at which a drag starts, as
    /// a fraction of the frame's height.
    /// </summary>
    internal void Move(float threshold)
    {
        if (!finger.IsTouching) return;
        MaxDistance = Math.Max(MaxDistance, Vector2.Distance(finger.PixelPosition, downAt) / App.Current.Platform.Renderer.Height);
        if (!drag.Exists()) return;
        if (!IsDragging)
        {
            if (MaxDistance < threshold) return;
            IsDragging = true;
            if (drag != click) LetGo(); // a list that is dragged by one of its buttons doesn't click that button
            Tell<IBeginDrag>(drag, static (listener, pointer) => listener.OnBeginDrag(pointer));
        }
        Tell<IDrag>(drag, static (listener, pointer) => listener.OnDrag(pointer));
    }

    void LetGo()
    {
        Tell<IPointerUp>(down, static (listener, pointer) => listener.OnPointerUp(pointer));
        (down, click) = (null, null);
    }

    /// <summary>Ends a press: notifies elements that the pointer was lifted, has clicked them, or has dropped something.</summary>
    internal void Release()
    {
        var clicked = click.Exists() && click == Holder<IPointerClick>(HoveredElement) ? click : null;
        LetGo();
        Tell<IPointerClick>(clicked, static (listener, pointer) => listener.OnPointerClick(pointer));
        if (IsDragging)
        {
            Tell<IDrop>(Holder<IDrop>(HoveredElement), static (listener, pointer) => listener.OnDrop(pointer));
            Tell<IEndDrag>(drag, static (listener, pointer) => listener.OnEndDrag(pointer));
        }
        (drag, IsDragging) = (null, false);
    }

    /// <summary>Notifies the elements that the pointer has left since the last call, then those that it has entered.</summary>
    internal void UpdateHover()
    {
        for (int i = 0; i < entered.Count; i++)
        {
            if (HoveredElement.Exists() && HoveredElement.IsPartOf(entered[i])) continue;
            var left = entered[i];
            entered.RemoveAt(i--);
            Tell<IPointerExit>(left, static (listener, pointer) => listener.OnPointerExit(pointer));
        }
        for (var current = HoveredElement; current is not null; current = current.Parent)
        {
            if (entered.Contains(current) || !(Hears<IPointerEnter>(current) || Hears<IPointerExit>(current))) continue;
            entered.Add(current);
            Tell<IPointerEnter>(current, static (listener, pointer) => listener.OnPointerEnter(pointer));
        }
    }

    // ---- listeners

    // Returns the object itself, or the nearest one above it, that has a listener of this type.
    static SceneObject? Holder<T>(SceneObject? element) where T : class
    {
        for (var current = element; current is not null; current = current.Parent)
            if (Hears<T>(current)) return current;
        return null;
    }

    static bool Hears<T>(SceneObject created) where T : class
    {
        foreach (var component in created.Components)
            if (component is T && component.IsRunning) return true;
        return false;
    }

    // Notifies all listeners of an object, even if one of them throws.
    void Tell<T>(SceneObject? created, Action<T, Pointer> call) where T : class
    {
        if (!created.Exists()) return;
        for (int i = 0; i < created.Components.Count; i++)
        {
            if (created.Components[i] is not T listener || !created.Components[i].IsRunning) continue;
            try
            {
                call(listener, this);
            }
            catch (Exception fault)
            {
                App.Current.Journal.Exception(fault);
            }
        }
    }
}
