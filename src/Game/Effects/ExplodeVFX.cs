namespace Vorlane;

/// <summary>A fire that sets enemies alight when they touch it, if the hero has the fire talisman. Otherwise it is only visible.</summary>
public sealed class ExplodeVFX : VFXActor
{
    const string BuffID = "BurnBuff";

    /// <summary>Sets the enemy that touches the fire alight.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        SetAlight(other);
    }

    /// <summary>
    /// Burns the enemy that owns this collider. The level of the hero's fire talisman defines damage and duration; without the
    /// talisman nothing happens.
    /// </summary>
    public static void SetAlight(CollideAbility other)
    {
        if (other.owner is BaseEnemy { isAlive: true } enemy
            && UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } fire)
            GamePlay.instance!.buffManager.AddBuff(enemy, BuffID, fire.ContinueDamage, fire.LifeTime, fire.DamageInterval);
    }
}
