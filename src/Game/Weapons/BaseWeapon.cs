namespace Vorlane;

/// <summary>
/// Base class of enemy weapons: everything that hurts what it touches, whether it is thrown, shot, or only active for a moment
/// during an attack.
/// </summary>
public class BaseWeapon : BaseActor, IDamageProvider, IDamageHandler
{
    /// <summary>The settings of the weapon from content: health, damage, what it passes through, and how it flies.</summary>
    [Authored(Main = true)] protected WeaponData configData = new();

    /// <summary>
    /// Called when hits have taken all health of the weapon, just before it is destroyed. Not called if it ends in another way.
    /// Set this to null when done, because reused weapons keep it.
    /// </summary>
    public Action<BaseWeapon>? OnDeath;

    // Distance of each further move when a weapon flies on, in world units.
    const float NextLeg = 100;

    int damage;
    MaterialType lastHitMaterial; // material of the last thing that the weapon has hit
    Vector2 fireDire;
    ParabolaMove? parabolaMove;
    HashSet<BaseActor>? weaknessPoint;

    /// <summary>The settings of the weapon from content: health, damage, what it passes through, and how it flies.</summary>
    public WeaponData ConfigData => configData;

    /// <summary>The kind of weapon, under which its prefab and its pool are found.</summary>
    public WeaponType weaponType => configData.weaponType;

    /// <summary>Health that the weapon has left. Setting it to 0 doesn't destroy the weapon: only a hit does.</summary>
    public int CurrentHealth { get; set; }

    /// <summary>True once the weapon was launched by Fire. False again when it is reused.</summary>
    public bool IsFired { get; protected set; }

    /// <summary>Sets the current health. Call this after init, which resets it to the value in ConfigData.</summary>
    public void SetHealth(int health) => CurrentHealth = health;

    /// <summary>Sets the damage of each hit that the weapon deals. Call this after init, which resets it to the value in ConfigData.</summary>
    public void SetDamage(int damage) => this.damage = damage;

    /// <summary>
    /// Returns how close the player's finger must come to the weapon, so that the stroke aims at this weapon and at nothing else.
    /// In world units. Callers add the radius of the finger.
    /// </summary>
    public override float GetPreciseAimRadius() => configData.PreciseAimRadius;

    /// <summary>Returns the weapon itself, as the only part at which swords can be sent.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoint ??= [this];

    /// <summary>Puts the weapon into play, with the health and damage of ConfigData. It flies only after Fire.</summary>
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
    /// Damages the weapon, if what has touched it deals damage. Opponents, shields, the ground and the level's border destroy the
    /// weapon, unless ConfigData lets it pass through them.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is BaseWeapon weapon && (weapon.configData.isIgnoreBaseWeapon || configData.isIgnoreBaseWeapon)) return;
        lastHitMaterial = other.owner?.MatType ?? MaterialType.None;
        takeHit(other.owner, CurrentHealth);
        if (isEndedBy(other)) DestroySelf();
    }

    /// <summary>
    /// Damages the weapon, if the other actor deals damage. reportedHealth: the health to which strong heavy swords adapt their
    /// damage.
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

    /// <summary>Returns the hit that the weapon deals. The damage is always the same: selfLife, the health of the target, isn't used.</summary>
    public virtual DamageInfo getDamage(float selfLife) => new(curTeam, damage);

    /// <summary>
    /// Subtracts the damage of a hit from the weapon's health, and returns that damage. Returns -1 if the weapon is invincible or
    /// the hit comes from its own team. Only changes the number: the caller must then call <see cref="OnHurt"/>, which destroys a
    /// weapon without health.
    /// </summary>
    public virtual int filterDamage(DamageInfo damageInfo)
    {
        if (configData.isInvincible || damageInfo.team == curTeam) return -1;
        CurrentHealth -= damageInfo.ScaledDamage;
        return damageInfo.ScaledDamage;
    }

    /// <summary>
    /// Called after a hit that dealt damage, when the health is already reduced. Destroys the weapon if it has no health left.
    /// realDamage: the damage of the hit.
    /// </summary>
    public virtual void OnHurt(int realDamage)
    {
        if (CurrentHealth > 0) return;
        OnDeath?.Invoke(this);
        DestroySelf();
    }

    /// <summary>Plays the sound of the weapon breaking on something of this material.</summary>
    protected void playBreakSoundOn(MaterialType material) => SoundController.Instance.PlayBurst(material, Object);

    /// <summary>Plays the sound of the weapon breaking on what it has touched last.</summary>
    protected void playBreakSound() => playBreakSoundOn(lastHitMaterial);

    /// <summary>Destroys the weapon, whatever its health: its contacts end at once, and it is removed one frame later.</summary>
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
    /// Sends the weapon to targetPos; some kinds then fly on. startPos: where the weapon is now. shootScaleEffect: if true, the
    /// speed is adapted to the difficulty.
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
    /// Launches the weapon from its current position at targetPos. speed: in world units per second, before it is adapted to the
    /// difficulty. The speed of ConfigData isn't used.
    /// </summary>
    public virtual void Fire(Vector2 targetPos, float speed)
    {
        IsFired = true;
        moveAbility?.move(new(targetPos, 0),
            Vector2.Distance(Object.Position2D, targetPos) / (UserDataManager.Instance.GetEnemyShootWeaponScale() * speed), "");
    }

    /// <summary>
    /// Called when the weapon has reached the end of a move, such as the target point of Fire. Does nothing by default. An
    /// override can call flyOn to continue the flight. callerInfo: the text that was passed when the move was started.
    /// </summary>
    protected virtual void moveCallBack(string callerInfo) { }

    /// <summary>
    /// Lets the weapon fly on in the same direction for 100 world units. Only for weapons that were launched by Fire(startPos,
    /// targetPos, …): the other Fire doesn't store the direction.
    /// </summary>
    protected void flyOn() => flyOn(fireDire);

    /// <summary>Lets the weapon fly on for 100 world units, with the speed of ConfigData. direction: must have length 1.</summary>
    protected void flyOn(Vector2 direction) =>
        moveAbility!.move(new(Object.Position2D + direction * NextLeg, 0), NextLeg / configData.maxMoveSpeed, "");

    /// <summary>
    /// Returns the direction in which a sword bounces off this weapon: by default, back where the sword came from. startPos:
    /// position of the sword's head. directVec: velocity of the sword.
    /// </summary>
    public virtual Vector2 getReboundDirection(Vector2 startPos, Vector2 directVec) => -directVec;

    /// <summary>Returns whether swords bounce off the weapon.</summary>
    public virtual bool IsBounce() => configData.isBounce;

    /// <summary>
    /// Called when the owner of the weapon is removed, for example because he was defeated. Does nothing by default: most weapons
    /// fly on.
    /// </summary>
    public virtual void OnOwnerDie() { }
}
