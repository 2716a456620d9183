namespace Vorlane;

/// The stone at the end of a hook. Two that meet burst.
public sealed class HookStoneWeapon : BaseWeapon
{
    public Action? OnStoneHasbeDestroy;

    /// The other one need not do it again.
    public bool IsGeneratedExplode { get; set; }

    public void Activate()
    {
        IsGeneratedExplode = false;
        Object.Active = true;
        init();
    }

    public void DestroyStone()
    {
        unInit();
        Object.Active = false;
    }

    public IEnumerator<Wait> DelayToDestroy()
    {
        yield return Wait.Frame;
        DestroyStone();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is HookStoneWeapon stone)
        {
            CollideWithOther(stone);
            return;
        }
        if (owner is BossOfParts thrower && Array.IndexOf(thrower.parts, other.owner) >= 0) return; // he pulls it back to himself
        if (other.owner is BaseWeapon weapon && (weapon.ConfigData.isIgnoreBaseWeapon || configData.isIgnoreBaseWeapon)) return;
        takeHit(other.owner, float.MaxValue);
        if (other.type == ColliderType.enemy) DestroySelf();
    }

    public void CollideWithOther(HookStoneWeapon other)
    {
        DestroySelf();
        App.Current.Journal.Info("两石头相撞");
        if (other.IsGeneratedExplode || IsGeneratedExplode) return;
        IsGeneratedExplode = true;
        var blast = GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.ExplodeBullet,
            (Object.Position2D + other.Object.Position2D) / 2, 0, Team.enemySide);
        blast?.Fire(default, default, true);
    }

    public override void DestroySelf()
    {
        ZLog.log("HookStoneWeapon DestroySelf()");
        OnStoneHasbeDestroy?.Invoke();
        base.DestroySelf();
    }
}
