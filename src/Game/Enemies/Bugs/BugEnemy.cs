namespace Vorlane;

/// <summary>
/// Base class of bugs that come out of larger enemies when these die. A bug hops aside, during which it can't be hit, and then heads for
/// its target without waiting for beats. It dies when it touches the hero or her shield.
/// </summary>
public abstract class BugEnemy : BaseEnemy
{
    const int FIND_PATH_INTERVAL = 1;

    bool isInDeath;

    /// <summary>Factor for the bug's speed. Depends on the game's difficulty.</summary>
    protected float speedScale { get; private set; } = 1;

    /// <summary>Reach: how far to either side the bug hops, in world units. Speed: its speed meanwhile, in world units per second.</summary>
    protected abstract (float Reach, float Speed) hop { get; }

    /// <summary>
    /// Effect: the visual effect of the bug's death. Seconds: the time until the bug is removed. Burns: whether a sound of fire
    /// is added.
    /// </summary>
    protected abstract (VFXType Effect, float Seconds, bool Burns) death { get; }

    /// <summary>Always false: bugs leap without a sound.</summary>
    protected override bool playsLeapSound => false;

    /// <summary>
    /// Sends the bug to this position, where its target is now. Called after the hop, and whenever the bug looks for its target
    /// again.
    /// </summary>
    protected abstract void DoMoveToTarget(Vector2 dstPos);

    /// <summary>Puts the bug into play and lets it hop aside at once. It can't be hit until it has landed.</summary>
    public override void init()
    {
        base.init();
        isInDeath = false;
        speedScale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        colliJudgeAbility!.canReceiveCollision = false;
        Spawn();
    }

    /// <summary>
    /// Lets the bug hop aside, and then head for its target. Doesn't create a bug: init calls this for a bug that has just
    /// appeared.
    /// </summary>
    public void Spawn()
    {
        var (position, reach) = (getFootPos(), new Vector2(hop.Reach, 0));
        var ground = game.terrainBlockManager.getTerrainBlockBelow(position + Vector2.UnitY);
        var end = ground is null ? position : hopEnd(position, ground.getRandomSurfacePointInRange(position - reach, position + reach));
        animation!.Play("hop");
        Object.MoveTo(end, speed: hop.Speed).OnComplete(MoveAttack);
    }

    /// <summary>
    /// Returns where the bug's hop ends: at ground, unless overridden. position: where the bug is now. ground: a random point on
    /// the ground beside it.
    /// </summary>
    protected virtual Vector2 hopEnd(Vector2 position, Vector2 ground) => ground;

    /// <summary>Makes the bug vulnerable and sends it to its target. Does nothing more if there is no target.</summary>
    public void MoveAttack()
    {
        colliJudgeAbility!.canReceiveCollision = true;
        if (getOneTarget() is not { hasInit: true } target) return;
        stopLookAt();
        DoMoveToTarget(new(target.getAimPos().X, target.getAimPos().Y));
    }

    /// <summary>Sets a path that ends just before this position. If there is none, returns false, and the bug tries again after a second.</summary>
    protected bool trySetPath(Vector2 dstPos)
    {
        float side = dstPos.X < getFootPos().X ? -1 : 1;
        var end = dstPos - new Vector2(side * mainConfig.attackRange / 2, 0);
        if (game.terrainBlockManager.CheckIsHasTerrainBlockInX(end) && setPath(getFootPos(), end, speedScale)) return true;
        StartRoutine(CoLookAgain());
        return false;
    }

    IEnumerator<Wait> CoLookAgain()
    {
        yield return Wait.Seconds(FIND_PATH_INTERVAL);
        MoveAttack();
    }

    /// <summary>Lets the bug die if it has no health left.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth is { curHealth: <= 0 }) DoDie();
    }

    /// <summary>
    /// Hits the bug with the damage of the sword or weapon that touches it. If the hero or her shield touches the bug, the bug
    /// dies.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero or Shield { curTeam: Team.playerSide }) DoDie();
    }

    /// <summary>Stops the bug, plays its death and removes it. Does nothing if it is dying already.</summary>
    public void DoDie()
    {
        if (isInDeath) return;
        isInDeath = true;
        StopRoutines();
        moveAbility!.stop();
        StartRoutine(CoDie());
    }

    IEnumerator<Wait> CoDie()
    {
        playDeathEffect(death.Effect, death.Seconds);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Die);
        if (death.Burns) SoundController.Instance.PlayBurst(MaterialType.Fire, Object);
        yield return Wait.Seconds(death.Seconds);
        dispose();
    }
}
