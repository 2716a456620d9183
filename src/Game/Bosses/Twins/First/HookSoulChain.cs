namespace Vorlane;

/// <summary>
/// The hand of a twin, in the older version of these bosses, that throws a hook. While the hook is out, the hand can't be hit,
/// but breaking the hook hurts it.
/// </summary>
public sealed class HookSoulChain : OxHeadPart
{
    const float StaysOut = 1;

    [Authored] readonly HookChainController _HookController = null!;
    [Authored] readonly SceneObject _HookStartPos = null!;
    [Authored] readonly float _HookShootSpeed = 34, _WaitToShoot = 2;
    [Authored] readonly int _HookBrokenHurt = 60;

    bool isBack;

    /// <summary>Puts the hand and its hook into play.</summary>
    public override void init()
    {
        base.init();
        _HookController.Init(face);
        _HookController.OnHookBrokenAction = OnHookBroken;
    }

    /// <summary>Routine that throws the hook at the hero, waits, and pulls it back.</summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        setHittable(false);
        Body.Play("hookThrow", loops: false);
        yield return Wait.Seconds(_WaitToShoot);
        if (game.hero is { hasInit: true } hero)
        {
            show(0);
            _HookController.ShootHook(_HookStartPos.Position2D, hero.getAimPos().AsVector2(), _HookShootSpeed);
            yield return Wait.Seconds(StaysOut);
            isBack = false;
            _HookController.MoveBackHook(_HookShootSpeed, () => isBack = true);
            while (!isBack) yield return Wait.Frame;
        }
        Body.Play("hookPull", loops: false);
    }

    // Sets whether swords can hit the hand and are aimed at it.
    void setHittable(bool isOpen) => canBeAimingAt = colliJudgeAbility!.canReceiveCollision = isOpen;

    /// <summary>Ends the telegraph. The hand has its hook again and can be hit.</summary>
    public override void DoIdle()
    {
        base.DoIdle();
        show(1);
        setHittable(true);
    }

    void OnHookBroken()
    {
        StopRoutines();
        Body.Play("broken", loops: false);
        filterDamage(new(Team.playerSide, _HookBrokenHurt));
        if (isAlive) returnToIdle();
    }

    /// <summary>Stops the preparation or the attack, and removes the hook.</summary>
    protected override void interrupt()
    {
        base.interrupt();
        _HookController.BrokenHook();
    }
}
