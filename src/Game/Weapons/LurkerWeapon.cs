namespace Vorlane;

/// <summary>The great sword that a Lurker, an enemy hidden in the ground, sends up out of the ground.</summary>
public sealed class LurkerWeapon : BaseWeapon
{
    [Authored] readonly SceneObject? _HitVFXPoint;

    /// <summary>Handles the contact like any weapon, and shows an effect if it has hit the hero.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is Hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.swordHit_HS, null, (_HitVFXPoint ?? Object).Position, default)
                ?.playOnce(1.5f, null, true);
    }
}

/// <summary>A claw that strikes out of the ground. The enemy who owns it uses the same claw for each attack.</summary>
public sealed class ZhuaWeapon : BaseWeapon
{
    const float RiseTime = .5f, StrikeTime = .6f;

    static VFXManager effects => GamePlay.instance!.vfxManager;

    /// <summary>Puts the claw into play. It is harmless until it strikes.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    /// <summary>
    /// Moves the claw to targetPos, where it strikes out of the ground half a second later, and is then hidden. The other
    /// arguments are ignored.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        Object.Position2D = targetPos;
        Object.Active = true;
        Get<Rooted>()?.PlaceAt(targetPos);
        StartRoutine(CoStrike());
    }

    IEnumerator<Wait> CoStrike()
    {
        var claw = effects.generateVFX(VFXType.JiangJun_zhua, null, Object.Position, default);
        claw?.playOnce(RiseTime + StrikeTime, null, true);
        effects.generateVFX(VFXType.JiangJun_zhua_atksmoke, null, Object.Position, default)?.playOnce(.8f, null, true);
        yield return Wait.Seconds(RiseTime);
        colliJudgeAbility!.canReceiveCollision = true;
        if (GamePlay.instance!.hero!.HasShield())
        {
            effects.generateVFX(VFXType.JiangJun_zhua_block, null, Object.Position, default)?.playOnce(StrikeTime, null, true);
            claw?.die();
        }
        else
        {
            showHitEffect(Object);
            playBreakSoundOn(MaterialType.Soil);
        }
        yield return Wait.Seconds(StrikeTime);
        colliJudgeAbility.canReceiveCollision = false;
        Object.Active = false;
    }

    /// <summary>Plays the effect of a striking claw at the position of an object, in the direction to which the object's right side points.</summary>
    internal static void showHitEffect(SceneObject claw) =>
        effects.generateVFX(VFXType.JiangJun_zhua_hit, null, claw.Position, claw.Right)?.playOnce(.8f, null, true);
}

/// <summary>
/// A claw that strikes out of the ground at a point. While the hero rides a sword, it flies instead, and follows her for a few
/// seconds.
/// </summary>
public sealed class LurkerDemonizeWeapon : BaseWeapon
{
    const float RiseTime = .3f, StrikeTime = .8f;

    // Seconds for which the flying claw follows the hero. Then it flies straight on.
    [Authored] readonly float _LifeTime = 4;
    [Authored] readonly float _AttackRange = 3, _MoveSpeed = 8;

    // The fraction of the turn towards the hero that the claw makes per second.
    [Authored] readonly float _RotateSpeed = 2;
    [Authored] readonly SceneObject? _EffectTrans;

    float flyingDeltaTime, speedScale;
    bool isTracking;
    Vector2 nextVector;

    /// <summary>Returns whether targetPos is close enough to the claw for an attack.</summary>
    public bool IsInAttackRange(Vector2 targetPos) => Vector2.DistanceSquared(Object.Position2D, targetPos) <= _AttackRange * _AttackRange;

    /// <summary>
    /// Lets the claw strike out of the ground at targetPos. If the hero rides a sword, the claw flies from startPos and follows
    /// her instead. shootScaleEffect is ignored.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        (flyingDeltaTime, speedScale) = (0, UserDataManager.Instance.GetEnemyShootWeaponScale());
        Object.Active = true;
        isTracking = GamePlay.instance!.swordManager.IsYuJianSword;
        if (_EffectTrans is not null) _EffectTrans.Active = isTracking;
        Object.Position2D = isTracking ? startPos : targetPos;
        if (isTracking) Object.Rotation = 0;
        else StartRoutine(CoStrike());
    }

    IEnumerator<Wait> CoStrike()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        yield return Wait.Seconds(RiseTime);
        ZhuaWeapon.showHitEffect(Object);
        colliJudgeAbility.canReceiveCollision = true;
        yield return Wait.Seconds(StrikeTime);
        DestroySelf();
    }

    /// <summary>
    /// Only for a flying claw, which is used while the hero rides a sword: moves the claw forwards, and during the first seconds
    /// turns it towards her.
    /// </summary>
    protected override void Update()
    {
        if (!isTracking || !hasInit || GamePlay.instance?.hero is not { hasInit: true } hero) return;
        Object.Position2D += Object.Up * Time.Delta * _MoveSpeed * speedScale;
        flyingDeltaTime += Time.Delta;
        if (flyingDeltaTime < _LifeTime) nextVector = Utils.Direction(Object.Position2D, hero.getAimPos().AsVector2());
        Object.Up = Vector2.Lerp(Object.Up, nextVector, Math.Min(1, Time.Delta * _RotateSpeed * speedScale));
    }

    /// <summary>Destroys the claw with the effect of a strike.</summary>
    public override void DestroySelf()
    {
        if (!hasInit) return;
        ZhuaWeapon.showHitEffect(Object);
        isTracking = false;
        base.DestroySelf();
    }
}
