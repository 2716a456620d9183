namespace Vorlane;

/// <summary>The stone at the end of a hook. Two stones that touch explode.</summary>
public sealed class HookStoneWeapon : BaseWeapon
{
    /// <summary>Called when the stone is destroyed.</summary>
    public Action? OnStoneHasbeDestroy;

    /// <summary>True if this stone has already created the explosion of two stones, so that the other doesn't do it again.</summary>
    public bool IsGeneratedExplode { get; set; }

    /// <summary>Shows the stone and puts it into play.</summary>
    public void Activate()
    {
        IsGeneratedExplode = false;
        Object.Active = true;
        init();
    }

    /// <summary>Takes the stone out of play and hides it.</summary>
    public void DestroyStone()
    {
        unInit();
        Object.Active = false;
    }

    /// <summary>Calls DestroyStone in the next frame.</summary>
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
        if (owner is BossOfParts thrower && Array.IndexOf(thrower.parts, other.owner) >= 0) return; // the boss pulls the stone back to himself
        if (other.owner is BaseWeapon weapon && (weapon.ConfigData.isIgnoreBaseWeapon || configData.isIgnoreBaseWeapon)) return;
        takeHit(other.owner, float.MaxValue);
        if (other.type == ColliderType.enemy) DestroySelf();
    }

    /// <summary>Destroys this stone because it has touched another, and creates their explosion if the other hasn't.</summary>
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
