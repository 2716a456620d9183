namespace Vorlane.Engine;

/// <summary>An element that pointers can't pass through to what lies behind it.</summary>
public interface IHitTestable
{
    /// <summary>Returns true if the element catches a pointer at this point in world space.</summary>
    bool IsHit(Vector2 place);
}

/// <summary>
/// Base of all events that a component can receive from pointers over its box, or over elements below it that don't handle the event
/// themselves.
/// </summary>
public interface IPointerListener : IHitTestable
{
    bool IHitTestable.IsHit(Vector2 place) => this is Component component && component.Get<Box>() is { } box && box.Contains(place);
}

public interface IPointerEnter : IPointerListener { void OnPointerEnter(Pointer pointer); }
public interface IPointerExit : IPointerListener { void OnPointerExit(Pointer pointer); }
public interface IPointerDown : IPointerListener { void OnPointerDown(Pointer pointer); }

/// <summary>Notified when a pointer that went down on this element is lifted, wherever that happens.</summary>
public interface IPointerUp : IPointerListener { void OnPointerUp(Pointer pointer); }

/// <summary>Notified when a pointer is pressed and lifted over this element.</summary>
public interface IPointerClick : IPointerListener { void OnPointerClick(Pointer pointer); }

public interface IBeginDrag : IPointerListener { void OnBeginDrag(Pointer pointer); }

/// <summary>Makes an element draggable. Notified each time the pointer moves during a drag.</summary>
public interface IDrag : IPointerListener
{
    void OnDrag(Pointer pointer);

    /// <summary>False if there was nothing to drag, as in an empty slot.</summary>
    bool IsLaden => true;
}

/// <summary>Notified at the end of a drag, after the drop.</summary>
public interface IEndDrag : IPointerListener { void OnEndDrag(Pointer pointer); }

/// <summary>Notified when something that was dragged is dropped over this element.</summary>
public interface IDrop : IPointerListener { void OnDrop(Pointer pointer); }
