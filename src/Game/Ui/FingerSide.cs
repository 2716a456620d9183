namespace Vorlane;

/// Stays beside the finger that a skill is held with, but inside the picture.
public sealed class FingerSide : Component
{
    /// From the finger, in units of the interface.
    [Authored(Main = true)] readonly Vector2 _away = new(0, -84);

    protected override void LateUpdate()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.heroSkillManager?.curSkill is not { } skill) return;
        var picture = Object.Parent!.Get<Box>()!.Size;
        var place = (camera.WorldToViewport(new(skill.touchingPoint, 0)) - new Vector2(.5f)) * picture + _away;
        Get<Box>()!.Offset = Vector2.Clamp(place, -picture * .45f, picture * .45f);
    }
}
