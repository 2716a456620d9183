namespace Vorlane;

/// Shows on an actor that others have picked it out. It counts them: the mark goes with the last one.
public sealed class MarkComponent : Component
{
    const float Depth = -5;

    (Template Template, SceneObject Object)? mark;
    int markNum;

    /// Without a place of its own it is shown where the actor is. Answers what is shown.
    public SceneObject AddMark(Template template, Vector2 markPos = default)
    {
        markNum++;
        if (this.mark is { } shown) return shown.Object;
        var mark = CommonTemplateManager.Instance.GetFromPool(template)!;
        mark.SetParent(Object);
        mark.Position = markPos == default ? Object.Position : new(markPos, Depth);
        mark.Active = true;
        this.mark = (template, mark);
        return mark;
    }

    public void RemoveMark(Template template)
    {
        markNum = Math.Max(markNum - 1, 0);
        if (markNum == 0 && mark?.Template == template) Clear();
    }

    public void Clear()
    {
        if (mark is { } shown) CommonTemplateManager.Instance.ReturnToPool(shown.Template, shown.Object);
        (mark, markNum) = (null, 0);
    }
}
