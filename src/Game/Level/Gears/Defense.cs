namespace Vorlane;

/// <summary>
/// A zone that gives a shield to every enemy inside. The player can break each shield, or destroy the zone's core, which removes
/// all of them.
/// </summary>
public sealed class DefenseRoot : BaseGearRoot
{
    [Authored] readonly Defense defense = null!;
    [Authored] readonly DefenseCore defenseCore = null!;

    /// <summary>Always defense.</summary>
    public override GearRootType gearRootType => GearRootType.defense;

    /// <summary>Returns the core, which the player has to destroy.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => [defenseCore];

    /// <summary>Puts the mechanism into play: gives shields to the enemies in the zone, and lets the player attack the core.</summary>
    public override void init()
    {
        base.init();
        defense.init();
        defenseCore.root = this;
        defenseCore.init();
        defenseCore.setEnable(true);
        canBeAimingAt = true;
    }

    /// <summary>Takes the zone and its core out of play. Enemies lose the shields that the zone has given them.</summary>
    public override void unInit()
    {
        base.unInit();
        defense.unInit();
        defenseCore.unInit();
    }

    /// <summary>Completes the mechanism. One frame later it is removed, and enemies lose the shields that the zone has given them.</summary>
    public override void complete()
    {
        base.complete();
        canBeAimingAt = false;
        defense.closeDefense();
        StartRoutine(vanish());
    }

    /// <summary>Ends the protection at once, without the player having to destroy the core.</summary>
    public override void doGearAuto() => complete();

    // Waits for the next frame, because the core is still handling the hit that broke it.
    IEnumerator<Wait> vanish()
    {
        yield return Wait.Frame;
        dispose();
    }
}

/// <summary>
/// An area in which every enemy has a shield. Enemies receive it when they enter the area, and lose it when they leave. Each area
/// belongs to a DefenseRoot.
/// </summary>
public sealed class Defense : BaseActor
{
    [Authored(Main = true)] readonly Prefab<Shield> shieldTemplate = null!;

    readonly List<BaseEnemy> takeDefenseEnemys = [];

    /// <summary>Puts the area into play. One frame later it gives a shield to each enemy inside.</summary>
    public override void init()
    {
        base.init();
        colliJudgeAbility!.canReceiveCollision = false;
        StartRoutine(setScope(true)); // a frame later, so that enemies already inside are noticed
    }

    /// <summary>Closes the area one frame later: enemies who enter it from then on receive no shield.</summary>
    public void closeDefense() => StartRoutine(setScope(false));

    IEnumerator<Wait> setScope(bool isOpen)
    {
        yield return Wait.Frame;
        if (hasInit) colliJudgeAbility!.canReceiveCollision = isOpen;
    }

    /// <summary>Takes the area out of play and removes the shields that it has given to enemies.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var enemy in takeDefenseEnemys) enemy.removeDefenseShield();
        takeDefenseEnemys.Clear();
    }

    /// <summary>Gives a shield to an enemy who enters the area.</summary>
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

    /// <summary>Removes the shield of an enemy who leaves the area.</summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.owner is BaseEnemy enemy && takeDefenseEnemys.Remove(enemy)) enemy.removeDefenseShield();
    }
}

/// <summary>The core of a DefenseRoot, whose destruction ends the protection of the enemies. Only hits of the player's side damage it.</summary>
public sealed class DefenseCore : BaseGear, IDamageHandler
{
    [Authored(Main = true)] int curHealth = 150;
    [Authored] readonly ProgressBar healthBar = null!;

    int maxHealth;

    /// <summary>The mechanism that the core belongs to. It is completed when the core is destroyed.</summary>
    public DefenseRoot root { get; set; } = null!;

    /// <summary>Always damagable: hits reduce the core's health.</summary>
    public override GearType gearType => GearType.damagable;

    /// <summary>Returns the health that the core has left.</summary>
    public override int getHealth() => curHealth;

    /// <summary>Puts the core into play and shows its health bar. Its maximum health is the health that it has at this moment.</summary>
    public override void init()
    {
        base.init();
        healthBar.init();
        maxHealth = curHealth;
    }

    /// <summary>Takes the core out of play and hides its health bar.</summary>
    public override void unInit()
    {
        healthBar.unInit();
        base.unInit();
    }

    /// <summary>
    /// Reduces the core's health by a hit of the player's side, and returns the damage. Completes the mechanism when no health is
    /// left. Hits of others have no effect and return 0.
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
