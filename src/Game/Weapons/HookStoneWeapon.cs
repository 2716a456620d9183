namespace Vorlane;

/// <summary>The stone at the end of a boss's hook. Two such stones that touch explode.</summary>
public sealed class HookStoneWeapon : BaseWeapon
{
    /// <summary>
    /// Called when the stone was destroyed by a hit, or by touching an enemy or another stone. Not called by
    /// <see cref="DestroyStone"/>.
    /// </summary>
    public Action? OnStoneHasbeDestroy;

    /// <summary>
    /// True if this stone has already created the explosion of two stones that touched. The other stone then doesn't create
    /// another one.
    /// </summary>
    public bool IsGeneratedExplode { get; set; }

    /// <summary>Shows the stone and puts it into play with full health.</summary>
    public void Activate()
    {
        IsGeneratedExplode = false;
        Object.Active = true;
        init();
    }

    /// <summary>Hides the stone at once and takes it out of play. Doesn't call <see cref="OnStoneHasbeDestroy"/>.</summary>
    public void DestroyStone()
    {
        unInit();
        Object.Active = false;
    }

    /// <summary>A routine that calls <see cref="DestroyStone"/> in the next frame.</summary>
    public IEnumerator<Wait> DelayToDestroy()
    {
        yield return Wait.Frame;
        DestroyStone();
    }

    /// <summary>
    /// Called when something touches the stone. Whatever deals damage also damages the stone; an enemy or another stone destroys
    /// it at once. Parts of the boss who has thrown the stone are ignored.
    /// </summary>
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

    /// <summary>
    /// Destroys this stone because it has touched another one. Creates the explosion of both, unless the other stone has already
    /// created it.
    /// </summary>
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

    /// <summary>Calls <see cref="OnStoneHasbeDestroy"/>, then destroys the stone like any weapon.</summary>
    public override void DestroySelf()
    {
        ZLog.log("HookStoneWeapon DestroySelf()");
        OnStoneHasbeDestroy?.Invoke();
        base.DestroySelf();
    }
}
