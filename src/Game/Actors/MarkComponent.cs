namespace Vorlane;

/// <summary>
/// Shows a mark on an actor while others target it. Calls of AddMark are counted: the mark stays until RemoveMark was called as
/// often.
/// </summary>
public sealed class MarkComponent : Component
{
    const float Depth = -5;

    (Prefab Template, SceneObject Object)? mark;
    int markNum;

    /// <summary>
    /// Shows the mark at this world position, or at the actor if none is given, and returns its object. If a mark is shown
    /// already, even of another prefab, returns that one and only counts the call.
    /// </summary>
    public SceneObject AddMark(Prefab prefab, Vector2 markPos = default)
    {
        markNum++;
        if (this.mark is { } shown) return shown.Object;
        var mark = CommonTemplateManager.Instance.GetFromPool(prefab)!;
        mark.SetParent(Object);
        mark.Position = markPos == default ? Object.Position : new(markPos, Depth);
        mark.Active = true;
        this.mark = (prefab, mark);
        return mark;
    }

    /// <summary>
    /// Takes back one call of AddMark. After the last one the mark disappears. prefab: must be the one from which the shown mark
    /// was made; with any other, the mark stays visible.
    /// </summary>
    public void RemoveMark(Prefab prefab)
    {
        markNum = Math.Max(markNum - 1, 0);
        if (markNum == 0 && mark?.Template == prefab) Clear();
    }

    /// <summary>Hides the mark at once, however often AddMark was called.</summary>
    public void Clear()
    {
        if (mark is { } shown) CommonTemplateManager.Instance.ReturnToPool(shown.Template, shown.Object);
        (mark, markNum) = (null, 0);
    }
}
