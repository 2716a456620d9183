namespace Vorlane.Engine;

/// <summary>A component of an interface element that keeps pointers from what lies behind the element.</summary>
public interface IHitTestable
{
    /// <summary>Returns true if the element catches a pointer at this point in world space.</summary>
    bool IsHit(Vector2 point);
}

/// <summary>
/// Base of the interfaces by which a component is notified of pointers over its box. It is also notified of those over elements
/// below its object that don't handle the event themselves.
/// </summary>
public interface IPointerListener : IHitTestable
{
    /// <summary>Returns true if the point, in world space, lies within the box of the component's object.</summary>
    bool IHitTestable.IsHit(Vector2 point) => this is Component component && component.Get<Box>() is { } box && box.Contains(point);
}

/// <summary>A component that is notified when a pointer enters its element.</summary>
public interface IPointerEnter : IPointerListener
{
    /// <summary>Called when a finger or the mouse comes over this element or one below it.</summary>
    void OnPointerEnter(Pointer pointer);
}

/// <summary>A component that is notified when a pointer leaves its element.</summary>
public interface IPointerExit : IPointerListener
{
    /// <summary>Called when a finger or the mouse is no longer over this element, nor over one below it, or when the finger is lifted.</summary>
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
    /// Called when a pointer that was pressed on this element is lifted, wherever it is by then. Called earlier if the pointer
    /// begins to drag instead of clicking.
    /// </summary>
    void OnPointerUp(Pointer pointer);
}

/// <summary>A component that is notified when its element is clicked.</summary>
public interface IPointerClick : IPointerListener
{
    /// <summary>
    /// Called when a pointer has been pressed and lifted over this element. Not called if another element, such as a list, was
    /// dragged meanwhile.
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
    /// False if there is nothing to drag at the moment, as in an empty slot. Only asked when a gamepad drags: a finger or mouse
    /// drags anyway.
    /// </summary>
    bool HasContent => true;
}

/// <summary>A component that is notified when a drag of its element ends.</summary>
public interface IEndDrag : IPointerListener
{
    /// <summary>Called when the pointer that drags this element is lifted, after the element below it has received OnDrop.</summary>
    void OnEndDrag(Pointer pointer);
}

/// <summary>A component that is notified when something is dropped on its element.</summary>
public interface IDrop : IPointerListener
{
    /// <summary>Called when a dragged element, which is pointer.Dragged, is dropped over this one. It may be this element itself.</summary>
    void OnDrop(Pointer pointer);
}
