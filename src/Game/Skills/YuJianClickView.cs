namespace Vorlane;

/// Lies under the finger that steers the ridden sword.
[FrameOrder(Late = 195)]
public sealed class YuJianClickView : Component
{
    /// All that is seen; off while nobody steers.
    [Authored(Main = true)] readonly SceneObject _Icon = null!;

    protected override void LateUpdate()
    {
        var skill = GamePlay.instance?.heroSkillManager?.curSkill as YuJianSkill;
        bool isSteering = skill is { isSteering: true };
        if (isSteering != _Icon.Active) _Icon.Active = isSteering;
        if (isSteering) Object.Place = skill!.touchingPoint;
    }
}
