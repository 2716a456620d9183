namespace Vorlane;

/// <summary>A word that the judge, a boss, has written into the air. Swords can destroy it while it is enabled.</summary>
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
