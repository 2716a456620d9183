namespace Vorlane;

/// <summary>
/// Shows decoration only while the hero is inside a rectangular area. If hideOutsideRange is false, shows it only while she is
/// outside. The decoration is the drawable of this object, and all objects directly below it.
/// </summary>
public sealed class BGSelfControl : Component
{
    [Authored] readonly SceneObject beginTransform = null!, endPosTransform = null!;

    /// <summary>If true, the decoration is visible only while she is between the corners, otherwise only while she isn't.</summary>
    [Authored] readonly bool hideOutsideRange = true;

    /// <summary>The object whose position counts. If null, the hero.</summary>
    [Authored] readonly SceneObject? mark;

    bool? isShow;

    /// <summary>Shows or hides the decoration when the hero has entered or left the area.</summary>
    protected override void Update()
    {
        if ((mark ?? GamePlay.instance?.hero?.Object)?.Position2D is not { } position) return;
        var (from, to) = (beginTransform.Position2D, endPosTransform.Position2D);
        bool isInside = from.X < position.X && position.X < to.X && from.Y < position.Y && position.Y < to.Y, show = isInside == hideOutsideRange;
        if (show == isShow) return;
        isShow = show;
        Get<Drawable>()?.Enabled = show;
        foreach (var child in Object.Children) child.Active = show;
    }
}
