namespace Vorlane;

/// A place that something is dragged out of and dropped into. What comes of a drop is decided by the place where it falls.
public abstract class DragPlace : Component, IBeginDrag, IDrag, IEndDrag, IDrop, IPointerEnter, IPointerExit
{
    /// Follows the finger.
    SceneObject? dragObject;

    public bool IsDraging => dragObject is not null;
    bool IDrag.IsLaden => IsDraging;

    /// What will follow the finger; null when there is nothing to take.
    protected abstract SceneObject? take();
    protected abstract void putBack(SceneObject dragged);

    /// Also from a place that had nothing to give.
    protected abstract void receive(DragPlace from);

    /// Something is held over this place, or not any more.
    protected virtual void hover(SceneObject dragged, DragPlace from, bool isOver) { }

    public void OnBeginDrag(Pointer pointer) => dragObject = take();

    public void OnDrag(Pointer pointer)
    {
        if (dragObject is not null) dragObject.Position2D = pointer.Place;
    }

    public void OnEndDrag(Pointer pointer) => endDrag();

    /// A page that closes under the finger gets no end of the drag.
    protected override void OnDisabled() => endDrag();

    void endDrag()
    {
        if (dragObject.Exists()) putBack(dragObject);
        dragObject = null;
    }

    public void OnDrop(Pointer pointer)
    {
        if (source(pointer) is { } from) receive(from);
    }

    public void OnPointerEnter(Pointer pointer) => tell(pointer, isOver: true);
    public void OnPointerExit(Pointer pointer) => tell(pointer, isOver: false);

    void tell(Pointer pointer, bool isOver)
    {
        if (source(pointer) is { dragObject: { } dragged } from) hover(dragged, from, isOver);
    }

    DragPlace? source(Pointer pointer) => pointer.Dragged?.Get<DragPlace>() is { } from && from != this ? from : null;
}
