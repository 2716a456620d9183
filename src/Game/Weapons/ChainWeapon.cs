namespace Vorlane;

/// <summary>
/// A chain whose end is sent to a point, holds a stone there, and is pulled back. If the stone is destroyed, the chain remains.
/// Two such stones that touch explode.
/// </summary>
public sealed class ChainWeapon : BaseWeapon
{
    // Drawn from the chain's root to its end.
    [Authored] readonly Line _ChainRenderer = null!;
    [Authored] readonly SceneObject _SecondPointTrans = null!, _HookStone = null!;

    // Speed of the end, in world units per second.
    [Authored] readonly float _MoveSpeed = 1;

    /// <summary>
    /// True if this chain has already created the explosion of two stones that touched. The other chain then doesn't create
    /// another one.
    /// </summary>
    public bool IsGeneratedExplode { get; set; }

    /// <summary>Position of the stone at the chain's end, in the world. Also valid while the stone is hidden.</summary>
    public Vector2 StonePosition => _HookStone.Position2D;

    /// <summary>
    /// Puts the chain into play, pulled in and without a stone. It belongs to no team (neutral), so the stone hurts the hero and
    /// enemies alike.
    /// </summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        curTeam = Team.neutral;
        _SecondPointTrans.Position2D = Object.Position2D;
        _ChainRenderer.SetPoints(Object.Position2D, Object.Position2D);
        DestroyStone();
    }

    /// <summary>Takes the chain out of play and stops its moves. Does nothing if it isn't in play.</summary>
    public override void unInit()
    {
        if (!hasInit) return;
        StopRoutines();
        App.Current.Tweens.Kill(_SecondPointTrans);
        base.unInit();
    }

    Tween? endMove; // of the chain's end, current or last

    /// <summary>
    /// A routine that sends the chain's end to hookTarget, then shows the stone there and calls onComplete. Neither happens if
    /// the chain's end is sent elsewhere before it arrives.
    /// </summary>
    public IEnumerator<Wait> ShootHook(Vector2 hookTarget, Action? onComplete = null)
    {
        var flight = moveEnd(hookTarget).Ease(Ease.OutSine);
        yield return flight;
        if (flight != endMove) yield break; // called back before it arrived
        _HookStone.Active = true;
        (CurrentHealth, IsGeneratedExplode) = (configData.maxHealth, false);
        colliJudgeAbility!.canReceiveCollision = true;
        onComplete?.Invoke();
    }

    /// <summary>
    /// A routine that pulls the chain's end back to its root, then calls onComplete. Doesn't remove the stone: call
    /// <see cref="DestroyStone"/> for that.
    /// </summary>
    public IEnumerator<Wait> MoveBackHook(Action? onComplete = null)
    {
        yield return moveEnd(_ChainRenderer[0]);
        onComplete?.Invoke();
    }

    Tween moveEnd(Vector2 position)
    {
        App.Current.Tweens.Kill(_SecondPointTrans);
        return endMove = _SecondPointTrans.MoveTo(position, speed: _MoveSpeed).OnStep(() => _ChainRenderer[1] = _SecondPointTrans.Position2D);
    }

    /// <summary>Hides the stone at the chain's end and makes it harmless. The chain stays where it is.</summary>
    public void DestroyStone()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        _HookStone.Active = false;
    }

    /// <summary>
    /// Called when something touches the stone, which may damage or destroy it, as with any weapon. If two chains touch with
    /// their stones, both stones explode.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is not ChainWeapon chain) return;
        DestroyStone();
        if (chain.IsGeneratedExplode) return;
        IsGeneratedExplode = true;
        GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.ExplodeBullet, (StonePosition + chain.StonePosition) / 2, 0, Team.enemySide)
            ?.Fire(default, default, true);
    }

    /// <summary>
    /// Called after a hit on the stone. If the stone has no health left, hides it and pulls the chain's end back. The chain
    /// itself remains.
    /// </summary>
    public override void OnHurt(int realDamage)
    {
        ZLog.log(StringHelper.Format("ChainWeapon OnHurt {0}", CurrentHealth));
        if (CurrentHealth >= 1) return;
        StartRoutine(MoveBackHook());
        DestroyStone();
    }

    /// <summary>Despite its name, only hides the stone at the chain's end.</summary>
    public override void DestroySelf() => DestroyStone();
}
