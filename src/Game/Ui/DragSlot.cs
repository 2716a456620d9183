namespace Vorlane;

/// <summary>A slot that something can be dragged out of and dropped into. The slot that receives the drop decides what happens.</summary>
public abstract class DragSlot : Component, IBeginDrag, IDrag, IEndDrag, IDrop, IPointerEnter, IPointerExit
{
    /// <summary>The object that follows the pointer, or null.</summary>
    SceneObject? dragObject;

    /// <summary>True while something is being dragged out of this slot.</summary>
    public bool IsDraging => dragObject is not null;

    bool IDrag.HasContent => IsDraging;

    /// <summary>Called when a drag begins. Returns the object that will follow the pointer, or null if the slot has nothing to give.</summary>
    protected abstract SceneObject? take();

    /// <summary>
    /// Called when a drag from this slot has ended, wherever that was. dragged: the object that has followed the pointer.
    /// Overrides must hide it.
    /// </summary>
    protected abstract void putBack(SceneObject dragged);

    /// <summary>
    /// Called when a drag that began in another slot (sourceSlot) ends on this one. Check sourceSlot.IsDraging: it is false if
    /// nothing could be dragged out of that slot.
    /// </summary>
    protected abstract void receive(DragSlot sourceSlot);

    /// <summary>
    /// Called with isOver = true when something from another slot (sourceSlot) is dragged over this slot, and with false when it
    /// leaves again.
    /// </summary>
    protected virtual void hover(SceneObject dragged, DragSlot sourceSlot, bool isOver) { }

    /// <summary>Begins a drag. The object that the method take returns follows the pointer from now on.</summary>
    public void OnBeginDrag(Pointer pointer) => dragObject = take();

    /// <summary>Moves the dragged object to the pointer.</summary>
    public void OnDrag(Pointer pointer)
    {
        if (dragObject is not null) dragObject.Position2D = pointer.WorldPosition;
    }

    /// <summary>Ends a drag from this slot by calling putBack. If it ended on another slot, receive was called there before.</summary>
    public void OnEndDrag(Pointer pointer) => endDrag();

    /// <summary>Ends a drag from this slot by calling putBack, because OnEndDrag isn't called if the panel is closed during a drag.</summary>
    protected override void OnDisabled() => endDrag();

    void endDrag()
    {
        if (dragObject.Exists()) putBack(dragObject);
        dragObject = null;
    }

    /// <summary>Calls receive if the drag began in another slot.</summary>
    public void OnDrop(Pointer pointer)
    {
        if (source(pointer) is { } from) receive(from);
    }

    /// <summary>
    /// Calls the method hover, with isOver = true, if the pointer is dragging something from another slot. A slot overrides hover
    /// to react to that.
    /// </summary>
    public void OnPointerEnter(Pointer pointer) => tell(pointer, isOver: true);

    /// <summary>
    /// Calls the method hover, with isOver = false, if the pointer was dragging something from another slot over this one. A slot
    /// overrides hover to react to that.
    /// </summary>
    public void OnPointerExit(Pointer pointer) => tell(pointer, isOver: false);

    void tell(Pointer pointer, bool isOver)
    {
        if (source(pointer) is { dragObject: { } dragged } from) hover(dragged, from, isOver);
    }

    // Returns the other slot that the pointer is dragging from, or null.
    DragSlot? source(Pointer pointer) => pointer.Dragged?.Get<DragSlot>() is { } from && from != this ? from : null;
}
