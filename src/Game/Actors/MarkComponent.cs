namespace Vorlane;

/// Shows on an actor that others have picked it out. It counts them: the mark goes with the last one.
public sealed class MarkComponent : Component
{
    const float Depth = -5;

    (Template Template, SceneObject Object)? _Mark;
    int _MarkNum;

    /// Without a place of its own it is shown where the actor is. Answers what is shown.
    public SceneObject AddMark(Template template, Vector2 markPos = default)
    {
        _MarkNum++;
        if (_Mark is { } shown) return shown.Object;
        var mark = CommonTemplateManager.Instance.GetFromPool(template)!;
        mark.SetParent(Object);
        mark.Position = markPos == default ? Object.Position : new(markPos, Depth);
        mark.Active = true;
        _Mark = (template, mark);
        return mark;
    }

    public void RemoveMark(Template template)
    {
        _MarkNum = Math.Max(_MarkNum - 1, 0);
        if (_MarkNum == 0 && _Mark?.Template == template) Clear();
    }

    public void Clear()
    {
        if (_Mark is { } shown) CommonTemplateManager.Instance.ReturnToPool(shown.Template, shown.Object);
        (_Mark, _MarkNum) = (null, 0);
    }
}
