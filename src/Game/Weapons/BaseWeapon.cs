namespace Vorlane;

/// <summary>
/// Base class of enemy weapons: everything that hurts whom it touches, whether thrown, shot, or activated for a moment during an attack.
/// </summary>
public class BaseWeapon : BaseActor, IDamageProvider, IDamageHandler
{
    /// <summary>The data record of the weapon: health, damage, and how it flies.</summary>
    [Authored(Main = true)] protected WeaponData configData = new();

    /// <summary>Called when hits have taken all health of the weapon, just before it is destroyed.</summary>
    public Action<BaseWeapon>? OnDeath;

    // Distance of each further move when a weapon flies on, in world units.
    const float NextLeg = 100;

    int damage;
    MaterialType lastHitMaterial; // material of the last thing that the weapon has hit
    Vector2 fireDire;
    ParabolaMove? parabolaMove;
    HashSet<BaseActor>? weaknessPoint;

    /// <summary>The data record of the weapon: health, damage, and how it flies.</summary>
    public WeaponData ConfigData => configData;

    /// <summary>The kind of weapon, from the data record.</summary>
    public WeaponType weaponType => configData.weaponType;

    /// <summary>Health that the weapon has left. A hit that takes all of it destroys the weapon.</summary>
    public int CurrentHealth { get; set; }

    /// <summary>True once the weapon has been launched.</summary>
    public bool IsFired { get; protected set; }

    /// <summary>Sets the current health. Call this after init, which resets it to the value of the data record.</summary>
    public void SetHealth(int health) => CurrentHealth = health;

    /// <summary>Sets the damage of each hit. Call this after init, which resets it to the value of the data record.</summary>
    public void SetDamage(int damage) => this.damage = damage;

    /// <summary>
    /// Returns the radius round the weapon, in world units, within which the player's finger selects it as the only target of a
    /// stroke. Set in the data record.
    /// </summary>
    public override float GetPreciseAimRadius() => configData.PreciseAimRadius;

    /// <summary>Returns the weapon itself as the only part that swords can be sent at.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoint ??= [this];

    /// <summary>Puts the weapon into play, with the health, damage and flight of its data record.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        (CurrentHealth, damage, IsFired, lastHitMaterial) = (configData.maxHealth, configData.damage, false, MaterialType.None);
        canBeAimingAt = configData.isCanBeAimingAt;
        if (moveAbility is null) return;
        moveAbility.setSpaceMoveParam(new(configData.moveMethod, configData.moveEase) { splitNodeOffsets = configData.moveSplitPointOffsets });
        moveAbility.moveEndEvent += moveCallBack;
    }

    /// <summary>Takes the weapon out of play and forgets its owner. Does nothing if it isn't in play.</summary>
    public override void unInit()
    {
        if (!hasInit) return;
        if (moveAbility is not null) moveAbility.moveEndEvent -= moveCallBack;
        parabolaMove?.UnInit();
        owner = null;
        base.unInit();
    }

    // ---- contacts

    /// <summary>
    /// Takes the damage of what the weapon has touched, and destroys the weapon if its data record says that such a contact ends
    /// it.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is BaseWeapon weapon && (weapon.configData.isIgnoreBaseWeapon || configData.isIgnoreBaseWeapon)) return;
        lastHitMaterial = other.owner?.MatType ?? MaterialType.None;
        takeHit(other.owner, CurrentHealth);
        if (isEndedBy(other)) DestroySelf();
    }

    /// <summary>
    /// Hits the weapon with the damage of another actor, if that deals any. reportedHealth: health of the weapon that this actor
    /// is told about, because some deal no more damage than that.
    /// </summary>
    protected void takeHit(BaseActor? other, float reportedHealth)
    {
        var sword = other as ISword;
        if (sword?.canHurtObject(Object.Id, true) == false || other is not IDamageProvider provider) return;
        var info = provider.getDamage(reportedHealth);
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

    /// <summary>Returns the hit that the weapon deals: always the same damage. selfLife, the health of the target, is ignored.</summary>
    public virtual DamageInfo getDamage(float selfLife) => new(curTeam, damage);

    /// <summary>
    /// Subtracts a hit from the weapon's health and returns the damage. Doesn't destroy the weapon: <see cref="OnHurt"/> does.
    /// Returns -1 if the weapon is invincible or the hit comes from its own team.
    /// </summary>
    public virtual int filterDamage(DamageInfo damageInfo)
    {
        if (configData.isInvincible || damageInfo.team == curTeam) return -1;
        CurrentHealth -= damageInfo.ScaledDamage;
        return damageInfo.ScaledDamage;
    }

    /// <summary>Called after a hit that dealt damage; the health is already reduced. Destroys the weapon if none is left.</summary>
    public virtual void OnHurt(int realDamage)
    {
        if (CurrentHealth > 0) return;
        OnDeath?.Invoke(this);
        DestroySelf();
    }

    /// <summary>Plays the sound with which the weapon breaks on this material.</summary>
    protected void playBreakSoundOn(MaterialType material) => SoundController.Instance.PlayBurst(material, Object);

    /// <summary>Plays the sound with which the weapon breaks on what it has hit last.</summary>
    protected void playBreakSound() => playBreakSoundOn(lastHitMaterial);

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

    /// <summary>
    /// Launches the weapon at targetPos, at the speed of its data record. startPos: its current position; the weapon isn't moved
    /// there. shootScaleEffect: if true, the speed is adapted to the difficulty.
    /// </summary>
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

    /// <summary>
    /// Launches the weapon from its current position at targetPos. speed is in world units per second, before it is adapted to
    /// the difficulty.
    /// </summary>
    public virtual void Fire(Vector2 targetPos, float speed)
    {
        IsFired = true;
        moveAbility?.move(new(targetPos, 0),
            Vector2.Distance(Object.Position2D, targetPos) / (UserDataManager.Instance.GetEnemyShootWeaponScale() * speed), "");
    }

    /// <summary>
    /// Called when the weapon has reached the end of a move, with the text that was passed at its start. Does nothing here;
    /// weapons that fly on start their next move.
    /// </summary>
    protected virtual void moveCallBack(string callerInfo) { }

    /// <summary>Continues the flight in the direction in which the weapon was launched.</summary>
    protected void flyOn() => flyOn(fireDire);

    /// <summary>Continues the flight in this direction, for 100 world units. direction must have length 1.</summary>
    protected void flyOn(Vector2 direction) =>
        moveAbility!.move(new(Object.Position2D + direction * NextLeg, 0), NextLeg / configData.maxMoveSpeed, "");

    /// <summary>
    /// Returns the direction in which a sword bounces off this weapon: back where it came from, unless overridden. startPos:
    /// position of the sword's head. directVec: its velocity.
    /// </summary>
    public virtual Vector2 getReboundDirection(Vector2 startPos, Vector2 directVec) => -directVec;

    /// <summary>True if swords bounce off the weapon.</summary>
    public virtual bool IsBounce() => configData.isBounce;

    /// <summary>Called when the enemy who owns the weapon is removed. Does nothing here: most weapons continue without him.</summary>
    public virtual void OnOwnerDie() { }
}
