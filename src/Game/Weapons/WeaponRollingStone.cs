using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A boulder that rolls on and hurts the hero and enemies alike. Actors marked with <see cref="IRollingStoneRebound"/> make it
/// turn back. Two boulders that touch break.
/// </summary>
public sealed class WeaponRollingStone : BaseWeapon
{
    const float STONE_RADIUS = 1;

    [Authored] readonly Body _Rigidbody2D = null!;

    // Velocity and spin at the start, for a boulder thrown to the left.
    [Authored] readonly Vector2 _Velocity;
    [Authored] readonly float _AngularVelocity;

    // How far a hit shakes the boulder to the side, in world units, for how many seconds, and the part that is shaken.
    [Authored] readonly Vector2 _ShakeRangeX = new(-.4f, .4f);
    [Authored] readonly float _ShakeTime = .18f;
    [Authored] readonly SceneObject _ModelBody = null!;

    Routine? shaking;
    float initGravityScale;

    // Factor for the speed, from the difficulty. A throw that isn't adapted to the difficulty keeps the factor of the boulder's last one.
    float speedScale = 1;

    /// <summary>Stores the boulder's normal gravity, which Fire adapts to the difficulty.</summary>
    protected override void Wake() => initGravityScale = _Rigidbody2D.GravityScale;

    /// <summary>Takes the boulder out of play and stops its motion, its shaking and its sound.</summary>
    public override void unInit()
    {
        base.unInit();
        _Rigidbody2D.Velocity = default;
        endShake();
        stopLoop();
    }

    /// <summary>Returns false if content has made the boulder invincible, so that hits can't destroy it.</summary>
    public bool IsCanDestroy() => !configData.isInvincible;

    /// <summary>
    /// Lets the boulder roll off to the side that its owner faces. startPos and targetPos aren't used. shootScaleEffect: if true,
    /// the speed is adapted to the difficulty.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        curTeam = Team.neutral;
        float side = owner is BaseEnemy { faceDirection: PureMoveAbility.FaceDirection.right } ? -1 : 1;
        if (shootScaleEffect) speedScale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        _Rigidbody2D.Velocity = _Velocity * speedScale * new Vector2(side, 1);
        _Rigidbody2D.GravityScale = initGravityScale * speedScale * speedScale;
        _Rigidbody2D.AngularVelocity = side * _AngularVelocity * speedScale;
        play(SoundEvents.Play_Monster_GunShiGuai_Loop);
    }

    /// <summary>Keeps the boulder's speed constant, whether it rolls uphill or downhill.</summary>
    protected override void Update()
    {
        if (IsFired && hasInit && _Rigidbody2D.Velocity != default)
            _Rigidbody2D.Velocity = Vector2.Normalize(_Rigidbody2D.Velocity) * _Velocity.Length() * speedScale;
    }

    /// <summary>
    /// Handles the contact like any weapon. Also turns the boulder back at an IRollingStoneRebound, breaks it on another boulder,
    /// and shows an effect if it has hit the hero or an enemy.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is IRollingStoneRebound) turnRound();
        else if (other.owner is WeaponRollingStone) DestroySelf();
        else if (other.type is ColliderType.enemy or ColliderType.hero) strike(other);
    }

    /// <summary>Called after a hit that dealt damage. Shakes the boulder, or destroys it if it has no health left.</summary>
    public override void OnHurt(int realDamage)
    {
        base.OnHurt(realDamage);
        if (CurrentHealth > 0) Shake();
    }

    /// <summary>Shakes the boulder for a moment. Afterwards it has the same velocity as before.</summary>
    public void Shake()
    {
        endShake();
        shaking = StartRoutine(CoShake());
    }

    IEnumerator<Wait> CoShake()
    {
        var (velocity, spin) = (_Rigidbody2D.Velocity, _Rigidbody2D.AngularVelocity);
        var jolt = new Curve(new(0, 0), new(_ShakeTime / 2, App.Current.CosmeticRandom.Range(_ShakeRangeX.X, _ShakeRangeX.Y)), new(_ShakeTime, 0));
        for (float time = 0; time <= _ShakeTime; time += Time.Delta)
        {
            setJolt(jolt.At(time));
            yield return Wait.Frame;
        }
        setJolt(0);
        (_Rigidbody2D.Velocity, _Rigidbody2D.AngularVelocity) = (velocity, spin);
    }

    void setJolt(float x) => _ModelBody.LocalPosition = _ModelBody.LocalPosition with { X = x };

    void endShake()
    {
        shaking?.Stop();
        setJolt(0);
    }

    void turnRound()
    {
        endShake(); // first, because the end of the shaking would restore the old direction
        _Rigidbody2D.Velocity *= new Vector2(-1, 1);
        _Rigidbody2D.AngularVelocity *= -1;
        play(SoundEvents.Play_Monster_GunShiGuai_ZhuangJi);
    }

    void strike(CollideAbility other)
    {
        if (other.type == ColliderType.hero) stopLoop();
        var (own, direction) = (Object.Position, Vector3.Normalize(other.getCollisionCenter() - Object.Position));
        GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHit, null, own + direction * STONE_RADIUS, default)?.playOnce(1, null, true);
        play(SoundEvents.Play_Monster_GunShiGuai_Hit);
    }

    /// <summary>Destroys the boulder, with an effect and a sound if it is on the screen.</summary>
    public override void DestroySelf()
    {
        if (hasInit && isInView())
        {
            GamePlay.instance!.vfxManager.generateVFX(VFXType.rollStoneDDestory, null, Object.Position, default)?.playOnce(0, null, true);
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_GunShiGuai_RockBroke);
        }
        base.DestroySelf();
    }

    void stopLoop() => play(SoundEvents.Stop_Monster_GunShiGuai_Loop);
    void play(SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound, Object);
}
