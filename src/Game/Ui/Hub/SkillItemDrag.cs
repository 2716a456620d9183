namespace Vorlane;

/// <summary>A sword soul that is being dragged. It lights up where it can be dropped.</summary>
public sealed class SkillItemDrag : Component
{
    [Authored] readonly SceneObject _Tips = null!;

    /// <summary>Lights the soul up, to show that it can be dropped here, or darkens it again.</summary>
    public void ShowTips(bool isShow) => _Tips.Active = isShow;
}
