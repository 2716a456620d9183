namespace Vorlane;

/// What is dragged from its object is another one, which follows the finger.
public sealed class UIDrag : Component, IBeginDrag, IDrag, IEndDrag
{
    public Action<Pointer>? OnBeginDragAction, OnDragAction, OnEndDragAction;

    SceneObject? _DragObject;

    public void SetDragObject(SceneObject? dragObject) => _DragObject = dragObject;

    public void OnBeginDrag(Pointer pointer) => OnBeginDragAction?.Invoke(pointer);
    public void OnEndDrag(Pointer pointer) => OnEndDragAction?.Invoke(pointer);

    public void OnDrag(Pointer pointer)
    {
        OnDragAction?.Invoke(pointer);
        if (_DragObject.Exists()) _DragObject.Place = pointer.Place;
    }
}
