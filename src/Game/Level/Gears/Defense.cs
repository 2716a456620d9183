namespace Vorlane;

/// <summary>A zone in which every enemy has a shield, until the player destroys the zone's core.</summary>
public sealed class DefenseRoot : BaseGearRoot
{
    [Authored] readonly Defense defense = null!;
    [Authored] readonly DefenseCore defenseCore = null!;

    /// <summary>Always defense.</summary>
    public override GearRootType gearRootType => GearRootType.defense;
    /// <summary>Returns the core, which the player has to destroy.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => [defenseCore];

    /// <summary>Starts to protect the enemies in the zone, and lets the player attack the core.</summary>
    public override void init()
    {
        base.init();
        defense.init();
        defenseCore.root = this;
        defenseCore.init();
        defenseCore.setEnable(true);
        canBeAimingAt = true;
    }

    /// <summary>Takes the zone and its core out of play. Enemies lose their shields.</summary>
    public override void unInit()
    {
        base.unInit();
        defense.unInit();
        defenseCore.unInit();
    }

    /// <summary>Ends the protection and removes the mechanism a frame later.</summary>
    public override void complete()
    {
        base.complete();
        canBeAimingAt = false;
        defense.closeDefense();
        StartRoutine(vanish());
    }

    /// <summary>Ends the protection as if the core had been destroyed.</summary>
    public override void doGearAuto() => complete();

    // Waits for the next frame, because the core is still handling the hit that broke it.
    IEnumerator<Wait> vanish()
    {
        yield return Wait.Frame;
        dispose();
    }
}

/// <summary>The area of a DefenseRoot. Enemies receive a shield when they enter and lose it when they leave.</summary>
public sealed class Defense : BaseActor
{
    [Authored(Main = true)] readonly Prefab<Shield> shieldTemplate = null!;

    readonly List<BaseEnemy> takeDefenseEnemys = [];

    /// <summary>Starts to notice enemies in the area, one frame later.</summary>
    public override void init()
    {
        base.init();
        colliJudgeAbility!.canReceiveCollision = false;
        StartRoutine(setScope(true)); // a frame later, so that enemies already inside are noticed
    }

    /// <summary>Ends all contacts with the area, so that no other enemy receives a shield.</summary>
    public void closeDefense() => StartRoutine(setScope(false));

    IEnumerator<Wait> setScope(bool isOpen)
    {
        yield return Wait.Frame;
        if (hasInit) colliJudgeAbility!.canReceiveCollision = isOpen;
    }

    /// <summary>Removes the shields that the area has given to enemies.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var enemy in takeDefenseEnemys) enemy.removeDefenseShield();
        takeDefenseEnemys.Clear();
    }

    /// <summary>Gives a shield to an enemy who enters.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type != ColliderType.enemy || other.owner is not BaseEnemy enemy) return;
        var shield = shieldTemplate.Spawn();
        shield.shieldBroken += () => showBroken(shield);
        enemy.takeDefenseShield(shield);
        if (!takeDefenseEnemys.Contains(enemy)) takeDefenseEnemys.Add(enemy); // an enemy that died here may have been revived
    }

    static void showBroken(Shield shield)
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.JiejieFieldHit, null, shield.getAimPos(), default)?.playOnce(1, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_FengYin_Break);
    }

    /// <summary>Removes the shield of an enemy who leaves.</summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.owner is BaseEnemy enemy && takeDefenseEnemys.Remove(enemy)) enemy.removeDefenseShield();
    }
}

/// <summary>
/// The core of a DefenseRoot, which protects enemies. Only the player's side can damage it, and its destruction ends the
/// protection.
/// </summary>
public sealed class DefenseCore : BaseGear, IDamageHandler
{
    [Authored(Main = true)] int curHealth = 150;
    [Authored] readonly ProgressBar healthBar = null!;

    int maxHealth;

    /// <summary>The mechanism that the core belongs to.</summary>
    public DefenseRoot root { get; set; } = null!;

    /// <summary>Always damagable: hits reduce the core's health.</summary>
    public override GearType gearType => GearType.damagable;
    /// <summary>Returns the health that the core has left.</summary>
    public override int getHealth() => curHealth;

    /// <summary>Shows the health bar.</summary>
    public override void init()
    {
        base.init();
        healthBar.init();
        maxHealth = curHealth;
    }

    /// <summary>Hides the health bar.</summary>
    public override void unInit()
    {
        healthBar.unInit();
        base.unInit();
    }

    /// <summary>
    /// Takes a hit of the player's side and returns the damage taken. When no health is left, the whole mechanism ends. Hits of
    /// others return 0.
    /// </summary>
    public int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team != Team.playerSide) return 0;
        curHealth -= damageInfo.ScaledDamage;
        float left = Math.Max(0, curHealth / (float)maxHealth);
        healthBar.updateValue(left);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.JiejieFieldHit, null, Object.Position, default)?.playOnce(1, null, true);
        this.ShowHit(left);
        if (curHealth > 0) return damageInfo.ScaledDamage;
        onGearDamaged();
        GamePlay.instance!.vfxManager.generateVFX(VFXType.DefenseBroken, null, Object.Position, default)?.playOnce(2, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianBoss_JiSui);
        root.complete();
        return damageInfo.ScaledDamage;
    }
}
