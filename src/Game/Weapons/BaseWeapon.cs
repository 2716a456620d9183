namespace Vorlane;

/// Something that hurts whom it touches: thrown, shot, or shown for a moment by the one who strikes.
public class BaseWeapon : BaseActor, IDamageProvider, IDamageHandler
{
    [Authored(Main = true)] protected WeaponData configData = new();

    /// Its health has run out.
    public Action<BaseWeapon>? OnDeath;

    const float NextLeg = 100;

    int damage;
    MaterialType struck; // the last thing it has met
    Vector2 fireDire;
    ParabolaMove? parabolaMove;
    HashSet<BaseActor>? weaknessPoint;

    public WeaponData ConfigData => configData;
    public WeaponType weaponType => configData.weaponType;
    public int CurrentHealth { get; set; }
    public bool IsFired { get; protected set; }

    public void SetHealth(int health) => CurrentHealth = health;
    public void SetDamage(int damage) => this.damage = damage;

    public override float GetPreciseAimRadius() => configData.PreciseAimRadius;
    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoint ??= [this];

    public override void init()
    {
        if (hasInit) return;
        base.init();
        (CurrentHealth, damage, IsFired, struck) = (configData.maxHealth, configData.damage, false, MaterialType.None);
        canBeAimingAt = configData.isCanBeAimingAt;
        if (moveAbility is null) return;
        moveAbility.setSpaceMoveParam(new(configData.moveMethod, configData.moveEase) { splitNodeOffsets = configData.moveSplitPointOffsets });
        moveAbility.moveEndEvent += moveCallBack;
    }

    public override void unInit()
    {
        if (!hasInit) return;
        if (moveAbility is not null) moveAbility.moveEndEvent -= moveCallBack;
        parabolaMove?.UnInit();
        owner = null;
        base.unInit();
    }

    // ---- contacts

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is BaseWeapon weapon && (weapon.configData.isIgnoreBaseWeapon || configData.isIgnoreBaseWeapon)) return;
        struck = other.owner?.MatType ?? MaterialType.None;
        takeHit(other.owner, CurrentHealth);
        if (isEndedBy(other)) DestroySelf();
    }

    /// What can spend itself on a hit asks how much life there is to take.
    protected void takeHit(BaseActor? other, float life)
    {
        var sword = other as ISword;
        if (sword?.canHurtObject(Object.Id, true) == false || other is not IDamageProvider provider) return;
        var info = provider.getDamage(life);
        int realDamage = filterDamage(info);
        if (realDamage <= 0) return;
        OnHurt(realDamage);
        sword?.afterHurtObject(Object.Id);
        if (info.IsCrit) showCrit();
    }

    bool isEndedBy(CollideAbility other) => other.type switch
    {
        ColliderType.hero or ColliderType.enemy => configData.isDestroyCollideWithTarget && other.curTeam != curTeam,
        ColliderType.terrain => !configData.isIgnoreTerrain,
        ColliderType.wall => !configData.isIgnoreWall,
        ColliderType.shield => !configData.isInvincible && other.curTeam != curTeam && owner is not null && owner.curTeam != other.curTeam,
        _ => false,
    };

    // ---- damage

    public virtual DamageInfo getDamage(float selfLife) => new(curTeam, damage);

    public virtual int filterDamage(DamageInfo damageInfo)
    {
        if (configData.isInvincible || damageInfo.team == curTeam) return -1;
        CurrentHealth -= damageInfo.Taken;
        return damageInfo.Taken;
    }

    public virtual void OnHurt(int realDamage)
    {
        if (CurrentHealth > 0) return;
        OnDeath?.Invoke(this);
        DestroySelf();
    }

    /// The sound of its end.
    protected void burstOn(MaterialType material) => SoundController.Instance.PlayBurst(material, Object);
    protected void burstOnStruck() => burstOn(struck);

    /// It touches nobody any more, and is gone a frame later.
    public virtual void DestroySelf()
    {
        if (!hasInit) return;
        if (colliJudgeAbility is not null) colliJudgeAbility.canReceiveCollision = false;
        canBeAimingAt = false;
        StartRoutine(DelayToDispose());
    }

    IEnumerator<Wait> DelayToDispose()
    {
        yield return Wait.Frame;
        moveAbility?.stop();
        dispose();
    }

    // ---- flight

    public virtual void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        fireDire = Utils.Direction(startPos, targetPos);
        float scale = shootScaleEffect ? UserDataManager.Instance.GetEnemyShootWeaponScale() : 1;
        if (configData.moveMethod == PureMoveAbility.moveMethod.parabola)
        {
            parabolaMove ??= Object.Add<ParabolaMove>();
            parabolaMove.Init(configData, scale);
            parabolaMove.Move(targetPos);
        }
        else moveAbility?.move(new(targetPos, 0), Vector2.Distance(startPos, targetPos) / (scale * configData.maxMoveSpeed), "");
    }

    public virtual void Fire(Vector2 targetPos, float speed)
    {
        IsFired = true;
        moveAbility?.move(new(targetPos, 0),
            Vector2.Distance(Object.Position2D, targetPos) / (UserDataManager.Instance.GetEnemyShootWeaponScale() * speed), "");
    }

    /// Some fly on.
    protected virtual void moveCallBack(string callerInfo) { }

    protected void flyOn() => flyOn(fireDire);
    protected void flyOn(Vector2 way) => moveAbility!.move(new(Object.Position2D + way * NextLeg, 0), NextLeg / configData.maxMoveSpeed, "");

    public virtual Vector2 getReboundDirection(Vector2 startPos, Vector2 directVec) => -directVec;
    public virtual bool IsBounce() => configData.isBounce;

    /// Most go on without the one who threw them.
    public virtual void OnOwnerDie() { }
}
