namespace Vorlane;

/// A sword soul under the finger. It lights up where it can be dropped.
public sealed class SkillItemDrag : Component
{
    [Authored] readonly SceneObject _Tips = null!;

    public void ShowTips(bool isShow) => _Tips.Active = isShow;
}
