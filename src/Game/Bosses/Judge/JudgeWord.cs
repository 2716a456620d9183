namespace Vorlane;

/// A word in the air that can be struck while it is in reach.
public class JudgeWord : BaseWeapon
{
    public void SetEnable(bool enable) => canBeAimingAt = colliJudgeAbility!.canReceiveCollision = enable;

    /// It may be written again.
    public override void DestroySelf()
    {
        SetEnable(false);
        Object.Active = false;
    }
}
