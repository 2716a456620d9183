namespace Vorlane;

/// A chain whose end is sent out to a place and fetched back. There it carries a stone: who breaks it sends the chain home,
/// and where two of them meet they burst.
public sealed class ChainWeapon : BaseWeapon
{
    /// From its root to its end.
    [Authored] readonly Line _ChainRenderer = null!;
    [Authored] readonly SceneObject _SecondPointTrans = null!, _HookStone = null!;

    /// Units a second.
    [Authored] readonly float _MoveSpeed = 1;

    /// The other one need not do it again.
    public bool IsGeneratedExplode { get; set; }

    public Vector2 StonePosition => _HookStone.Position2D;

    public override void init()
    {
        if (hasInit) return;
        base.init();
        curTeam = Team.neutral;
        _SecondPointTrans.Position2D = Object.Position2D;
        _ChainRenderer.SetPoints(Object.Position2D, Object.Position2D);
        DestroyStone();
    }

    public override void unInit()
    {
        if (!hasInit) return;
        StopRoutines();
        App.Current.Tweens.Kill(_SecondPointTrans);
        base.unInit();
    }

    Tween? way; // of its end, now or last

    public IEnumerator<Wait> ShootHook(Vector2 hookTarget, Action? onComplete = null)
    {
        var flight = moveEnd(hookTarget).Ease(Ease.OutSine);
        yield return flight;
        if (flight != way) yield break; // called back on its way
        _HookStone.Active = true;
        (CurrentHealth, IsGeneratedExplode) = (configData.maxHealth, false);
        colliJudgeAbility!.canReceiveCollision = true;
        onComplete?.Invoke();
    }

    public IEnumerator<Wait> MoveBackHook(Action? onComplete = null)
    {
        yield return moveEnd(_ChainRenderer[0]);
        onComplete?.Invoke();
    }

    Tween moveEnd(Vector2 to)
    {
        App.Current.Tweens.Kill(_SecondPointTrans);
        return way = _SecondPointTrans.MoveTo(to, speed: _MoveSpeed).OnStep(() => _ChainRenderer[1] = _SecondPointTrans.Position2D);
    }

    public void DestroyStone()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        _HookStone.Active = false;
    }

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

    /// Its end comes home without the stone. The chain itself stays.
    public override void OnHurt(int realDamage)
    {
        ZLog.log(StringHelper.Format("ChainWeapon OnHurt {0}", CurrentHealth));
        if (CurrentHealth >= 1) return;
        StartRoutine(MoveBackHook());
        DestroyStone();
    }

    public override void DestroySelf() => DestroyStone();
}
