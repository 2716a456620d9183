namespace Vorlane;

/// <summary>
/// Base class of enemy weapons: everything that hurts whom it touches, whether thrown, shot, or activated for a moment during an attack.
/// </summary>
public class BaseWeapon : BaseActor, IDamageProvider, IDamageHandler
{
    [Authored(Main = true)] protected WeaponData configData = new();

    /// <summary>Called when hits have taken all health of the weapon.</summary>
    public Action<BaseWeapon>? OnDeath;

    // Distance of each further move when a weapon flies on, in world units.
    const float NextLeg = 100;

    int damage;
    MaterialType struck; // material of the last thing that the weapon has hit
    Vector2 fireDire;
    ParabolaMove? parabolaMove;
    HashSet<BaseActor>? weaknessPoint;

    public WeaponData ConfigData => configData;
    public WeaponType weaponType => configData.weaponType;
    public int CurrentHealth { get; set; }

    /// <summary>True once the weapon has been launched.</summary>
    public bool IsFired { get; protected set; }

    /// <summary>Replaces the health that init has taken from the data record.</summary>
    public void SetHealth(int health) => CurrentHealth = health;

    /// <summary>Replaces the damage that init has taken from the data record.</summary>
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

    /// <summary>
    /// Applies the damage of this actor to the weapon. life is the health that the actor is told about: some deal only as much damage as
    /// that takes.
    /// </summary>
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

    /// <summary>Called after a hit that dealt damage. Destroys the weapon if it has no health left.</summary>
    public virtual void OnHurt(int realDamage)
    {
        if (CurrentHealth > 0) return;
        OnDeath?.Invoke(this);
        DestroySelf();
    }

    /// <summary>Plays the sound with which the weapon breaks on this material.</summary>
    protected void burstOn(MaterialType material) => SoundController.Instance.PlayBurst(material, Object);

    /// <summary>Plays the sound with which the weapon breaks on what it has hit last.</summary>
    protected void playBreakSound() => burstOn(struck);

    /// <summary>Destroys the weapon: its contacts end immediately, its object is removed one frame later.</summary>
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

    /// <summary>Launches the weapon at a point, at the speed of its data record. shootScaleEffect: adapt the speed to the difficulty.</summary>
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

    /// <summary>Launches the weapon at a point. speed is in world units per second, before it is adapted to the difficulty.</summary>
    public virtual void Fire(Vector2 targetPos, float speed)
    {
        IsFired = true;
        moveAbility?.move(new(targetPos, 0),
            Vector2.Distance(Object.Position2D, targetPos) / (UserDataManager.Instance.GetEnemyShootWeaponScale() * speed), "");
    }

    /// <summary>Called when the weapon has reached the end of its move. Weapons that fly on start the next one here.</summary>
    protected virtual void moveCallBack(string callerInfo) { }

    /// <summary>Continues the flight in the direction in which the weapon was launched.</summary>
    protected void flyOn() => flyOn(fireDire);

    /// <summary>Continues the flight in this direction.</summary>
    protected void flyOn(Vector2 way) => moveAbility!.move(new(Object.Position2D + way * NextLeg, 0), NextLeg / configData.maxMoveSpeed, "");

    /// <summary>Returns the direction in which a sword bounces off this weapon.</summary>
    public virtual Vector2 getReboundDirection(Vector2 startPos, Vector2 directVec) => -directVec;

    /// <summary>True if swords bounce off the weapon.</summary>
    public virtual bool IsBounce() => configData.isBounce;

    /// <summary>Called when the owner dies. Most weapons continue without him.</summary>
    public virtual void OnOwnerDie() { }
}
