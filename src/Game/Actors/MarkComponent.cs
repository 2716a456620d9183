namespace Vorlane;

/// <summary>Shows a mark on an actor while at least one other has targeted it. Marks are counted, so each AddMark needs a RemoveMark.</summary>
public sealed class MarkComponent : Component
{
    const float Depth = -5;

    (Prefab Template, SceneObject Object)? mark;
    int markNum;

    /// <summary>
    /// Shows the mark at this position, or where the actor is if none is given, and returns its object. If a mark is shown already, only
    /// counts one more.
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

    /// <summary>Counts one mark less, and hides the mark with the last one.</summary>
    public void RemoveMark(Prefab prefab)
    {
        markNum = Math.Max(markNum - 1, 0);
        if (markNum == 0 && mark?.Template == prefab) Clear();
    }

    /// <summary>Hides the mark, however many have asked for it.</summary>
    public void Clear()
    {
        if (mark is { } shown) CommonTemplateManager.Instance.ReturnToPool(shown.Template, shown.Object);
        (mark, markNum) = (null, 0);
    }
}
