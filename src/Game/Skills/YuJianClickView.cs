namespace Vorlane;

/// <summary>A mark under the finger that steers the ridden sword.</summary>
[ExecutionOrder(LateUpdate = 195)]
public sealed class YuJianClickView : Component
{
    /// <summary>Parent of everything visible. Inactive while nobody steers.</summary>
    [Authored(Main = true)] readonly SceneObject _Icon = null!;

    YuJianSkill? skill;

    /// <summary>Shows the mark, which follows the finger until Hide is called.</summary>
    public void Show(YuJianSkill ridingSkill)
    {
        skill = ridingSkill;
        _Icon.Active = true;
    }

    /// <summary>Hides the mark.</summary>
    public void Hide()
    {
        skill = null;
        _Icon.Active = false;
    }

    /// <summary>Moves the mark to the finger.</summary>
    protected override void LateUpdate()
    {
        if (skill is not null) Object.Position2D = skill.touchingPoint;
    }
}
