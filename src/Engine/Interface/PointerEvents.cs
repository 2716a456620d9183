namespace Vorlane.Engine;

/// <summary>A component of an interface element that keeps pointers from what lies behind the element.</summary>
public interface IHitTestable
{
    /// <summary>Returns true if the element catches a pointer at this point in world space.</summary>
    bool IsHit(Vector2 point);
}

/// <summary>
/// Base of the interfaces that notify a component of pointers over its element. A press, click or drag on a child element also
/// reaches the component, unless the child handles it.
/// </summary>
public interface IPointerListener : IHitTestable
{
    /// <summary>Returns true if the point, in world space, lies within the box of the component's object.</summary>
    bool IHitTestable.IsHit(Vector2 point) => this is Component component && component.Get<Box>() is { } box && box.Contains(point);
}

/// <summary>A component that is notified when a pointer enters its element.</summary>
public interface IPointerEnter : IPointerListener
{
    /// <summary>Called when a finger or the mouse comes over this element or one of its child elements.</summary>
    void OnPointerEnter(Pointer pointer);
}

/// <summary>A component that is notified when a pointer leaves its element.</summary>
public interface IPointerExit : IPointerListener
{
    /// <summary>
    /// Called when a finger or the mouse leaves this element and its child elements, or when the finger is lifted. Not called if
    /// the element is deactivated first, for example with its panel: only OnDisabled is called then.
    /// </summary>
    void OnPointerExit(Pointer pointer);
}

/// <summary>A component that is notified when a pointer is pressed over its element.</summary>
public interface IPointerDown : IPointerListener
{
    /// <summary>Called when a finger or mouse button is pressed over this element.</summary>
    void OnPointerDown(Pointer pointer);
}

/// <summary>A component that is notified when a pointer that was pressed on its element is lifted.</summary>
public interface IPointerUp : IPointerListener
{
    /// <summary>
    /// Called once after each press of this element: when the pointer is lifted, wherever it is by then, or already when it
    /// begins to drag instead of clicking.
    /// </summary>
    void OnPointerUp(Pointer pointer);
}

/// <summary>A component that is notified when its element is clicked.</summary>
public interface IPointerClick : IPointerListener
{
    /// <summary>
    /// Called when a pointer has been pressed and lifted over this element, also with the right mouse button: see
    /// <see cref="Pointer.IsPrimary"/>. Not called if another element, such as a list, was dragged meanwhile.
    /// </summary>
    void OnPointerClick(Pointer pointer);
}

/// <summary>A component that is notified when a drag of its element begins. The element needs an IDrag, too.</summary>
public interface IBeginDrag : IPointerListener
{
    /// <summary>Called when a pointer begins to drag this element: once it has moved a little since it was pressed.</summary>
    void OnBeginDrag(Pointer pointer);
}

/// <summary>A component that makes its element draggable: it receives the motion of the pointer.</summary>
public interface IDrag : IPointerListener
{
    /// <summary>Called each time the pointer moves while it drags this element. Moving the element is up to the component.</summary>
    void OnDrag(Pointer pointer);

    /// <summary>
    /// False if there is nothing to drag at the moment, as in an empty slot. A gamepad then can't drag the element. A finger or
    /// the mouse still can.
    /// </summary>
    bool HasContent => true;
}

/// <summary>A component that is notified when a drag of its element ends.</summary>
public interface IEndDrag : IPointerListener
{
    /// <summary>
    /// Called when the pointer that drags this element is lifted. OnDrop has been called before, on the element under the
    /// pointer. Not called if the element is deactivated first, for example with its panel: only OnDisabled is called then.
    /// </summary>
    void OnEndDrag(Pointer pointer);
}

/// <summary>A component that is notified when something is dropped on its element.</summary>
public interface IDrop : IPointerListener
{
    /// <summary>Called when a dragged element is dropped on this one. pointer.Dragged: the dragged element, which may be this one.</summary>
    void OnDrop(Pointer pointer);
}
