namespace Vorlane;

/// <summary>
/// A fire that sets enemies alight when they touch it, if the hero has the fire talisman. Without that the fire does no damage.
/// </summary>
public sealed class ExplodeVFX : VFXActor
{
    const string BuffID = "BurnBuff";

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        SetAlight(other);
    }

    /// <summary>
    /// Burns the enemy that owns this collider, as strongly as the level of the hero's fire talisman says. Does nothing without the
    /// talisman.
    /// </summary>
    public static void SetAlight(CollideAbility other)
    {
        if (other.owner is BaseEnemy { isAlive: true } enemy
            && UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } fire)
            GamePlay.instance!.buffManager.AddBuff(enemy, BuffID, fire.ContinueDamage, fire.LifeTime, fire.DamageInterval);
    }
}
