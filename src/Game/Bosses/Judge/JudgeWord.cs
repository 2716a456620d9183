namespace Vorlane;

/// <summary>A word in the air, which swords can destroy while it is enabled.</summary>
public class JudgeWord : BaseWeapon
{
    /// <summary>Sets whether swords can hit the word and are aimed at it.</summary>
    public void SetEnable(bool enable) => canBeAimingAt = colliJudgeAbility!.canReceiveCollision = enable;

    /// <summary>Hides the word instead of destroying it, because it is used again.</summary>
    public override void DestroySelf()
    {
        SetEnable(false);
        Object.Active = false;
    }
}
