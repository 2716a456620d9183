namespace Vorlane;

/// <summary>
/// A chain whose end is sent to a point, carries a stone there, and is pulled back. If the stone is broken the chain returns
/// without it, and two stones that touch explode.
/// </summary>
public sealed class ChainWeapon : BaseWeapon
{
    // Drawn from the chain's root to its end.
    [Authored] readonly Line _ChainRenderer = null!;
    [Authored] readonly SceneObject _SecondPointTrans = null!, _HookStone = null!;

    // Speed of the end, in world units per second.
    [Authored] readonly float _MoveSpeed = 1;

    /// <summary>True if this chain has already created the explosion of two stones, so that the other chain doesn't do it again.</summary>
    public bool IsGeneratedExplode { get; set; }

    /// <summary>World position of the stone at the chain's end.</summary>
    public Vector2 StonePosition => _HookStone.Position2D;

    /// <summary>Puts the chain into play as neutral, pulled in and without a stone.</summary>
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
    /// Routine that sends the chain's end to hookTarget and shows the stone there, then calls onComplete. If the end is called
    /// back before it arrives, neither happens.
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
    /// Routine that pulls the chain's end back to its root, then calls onComplete. The stone isn't removed: see
    /// <see cref="DestroyStone"/>.
    /// </summary>
    public IEnumerator<Wait> MoveBackHook(Action? onComplete = null)
    {
        yield return moveEnd(_ChainRenderer[0]);
        onComplete?.Invoke();
    }

    Tween moveEnd(Vector2 to)
    {
        App.Current.Tweens.Kill(_SecondPointTrans);
        return endMove = _SecondPointTrans.MoveTo(to, speed: _MoveSpeed).OnStep(() => _ChainRenderer[1] = _SecondPointTrans.Position2D);
    }

    /// <summary>Hides the stone and ends its contacts. The chain stays where it is.</summary>
    public void DestroyStone()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        _HookStone.Active = false;
    }

    /// <summary>Takes the damage of what the stone has touched. If that is the stone of another chain, both are removed in one explosion.</summary>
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

    /// <summary>Removes the stone and pulls the chain's end back if no health is left. The chain itself remains.</summary>
    public override void OnHurt(int realDamage)
    {
        ZLog.log(StringHelper.Format("ChainWeapon OnHurt {0}", CurrentHealth));
        if (CurrentHealth >= 1) return;
        StartRoutine(MoveBackHook());
        DestroyStone();
    }

    /// <summary>Only removes the stone. The chain itself remains.</summary>
    public override void DestroySelf() => DestroyStone();
}
