namespace Vorlane;

/// What comes out of larger enemies when they die. It hops away from there, where nobody can hit it, and then goes for its target
/// without waiting for any beat. Whom it touches it hurts, and that is its end.
public abstract class BugEnemy : BaseEnemy
{
    const int FIND_PATH_INTERVAL = 1;

    bool isInDeath;

    /// The pace that the difficulty gives to all that flies at the hero.
    protected float speedScale { get; private set; } = 1;

    /// How far to either side it hops, and how fast.
    protected abstract (float Reach, float Speed) hop { get; }

    protected abstract (VFXType Effect, float Seconds, bool Burns) death { get; }

    protected override bool leapsAloud => false;

    protected abstract void DoMoveToTarget(Vector2 dstPos);

    public override void init()
    {
        base.init();
        isInDeath = false;
        speedScale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        colliJudgeAbility!.canReceiveCollision = false;
        Spawn();
    }

    public void Spawn()
    {
        var (place, reach) = (getFootPos(), new Vector2(hop.Reach, 0));
        var ground = game.terrainBlockManager.getTerrainBlockBelow(place + Vector2.UnitY);
        var end = ground is null ? place : hopEnd(place, ground.getRandomSurfacePointInRange(place - reach, place + reach));
        animation!.Play("hop");
        Object.MoveTo(end, speed: hop.Speed).OnComplete(MoveAttack);
    }

    protected virtual Vector2 hopEnd(Vector2 place, Vector2 ground) => ground;

    public void MoveAttack()
    {
        colliJudgeAbility!.canReceiveCollision = true;
        if (getOneTarget() is not { hasInit: true } target) return;
        stopLookAt();
        DoMoveToTarget(new(target.getAimPos().X, target.getAimPos().Y));
    }

    /// A way that ends right before the place. Without one it looks again after a while.
    protected bool findWay(Vector2 dstPos)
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

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth is { curHealth: <= 0 }) DoDie();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero or Shield { curTeam: Team.playerSide }) DoDie();
    }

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
        burst(death.Effect, death.Seconds);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Die);
        if (death.Burns) SoundController.Instance.PlayBurst(MaterialType.Fire, Object);
        yield return Wait.Seconds(death.Seconds);
        dispose();
    }
}
