namespace Vorlane;

/// Decoration, beside it or below it, that is there only while the hero is between two corners, or only while she is not.
public sealed class BGSelfControl : Component
{
    [Authored] readonly SceneObject beginTransform = null!, endPosTransform = null!;
    [Authored] readonly bool hideOutsideRange = true;

    /// Whose place counts; left out, the hero's.
    [Authored] readonly SceneObject? mark;

    bool? isShow;

    protected override void Update()
    {
        if ((mark ?? GamePlay.instance?.hero?.Object)?.Position2D is not { } place) return;
        var (from, to) = (beginTransform.Position2D, endPosTransform.Position2D);
        bool isInside = from.X < place.X && place.X < to.X && from.Y < place.Y && place.Y < to.Y, show = isInside == hideOutsideRange;
        if (show == isShow) return;
        isShow = show;
        Get<Drawable>()?.Enabled = show;
        foreach (var child in Object.Children) child.Active = show;
    }
}
