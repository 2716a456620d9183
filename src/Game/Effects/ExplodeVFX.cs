namespace Vorlane;

/// Fire that goes over to enemies who touch it, as hard as her talisman of fire is now. Without that it only shines.
public sealed class ExplodeVFX : VFXActor
{
    const string BuffID = "BurnBuff";

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        SetAlight(other);
    }

    public static void SetAlight(CollideAbility other)
    {
        if (other.owner is BaseEnemy { isAlive: true } enemy
            && UserDataManager.Instance.GetTalismanExConfigInCurLevel<FireMagicLvConfig>(TalismanType.Fire) is { } fire)
            GamePlay.instance!.buffManager.AddBuff(enemy, BuffID, fire.ContinueDamage, fire.LifeTime, fire.DamageInterval);
    }
}
