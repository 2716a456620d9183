namespace Vorlane;

/// <summary>A zone in which every enemy has a shield, until the core of the zone is destroyed.</summary>
public sealed class DefenseRoot : BaseGearRoot
{
    [Authored] readonly Defense defense = null!;
    [Authored] readonly DefenseCore defenseCore = null!;

    public override GearRootType gearRootType => GearRootType.defense;
    public override HashSet<BaseActor> getWeaknessPoint() => [defenseCore];

    public override void init()
    {
        base.init();
        defense.init();
        defenseCore.root = this;
        defenseCore.init();
        defenseCore.setEnable(true);
        canBeAimingAt = true;
    }

    public override void unInit()
    {
        base.unInit();
        defense.unInit();
        defenseCore.unInit();
    }

    public override void complete()
    {
        base.complete();
        canBeAimingAt = false;
        defense.closeDefense();
        StartRoutine(vanish());
    }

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

    public override void unInit()
    {
        base.unInit();
        foreach (var enemy in takeDefenseEnemys) enemy.removeDefenseShield();
        takeDefenseEnemys.Clear();
    }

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

    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.owner is BaseEnemy enemy && takeDefenseEnemys.Remove(enemy)) enemy.removeDefenseShield();
    }
}

/// <summary>The core of a DefenseRoot. Only the player's side can damage it.</summary>
public sealed class DefenseCore : BaseGear, IDamageHandler
{
    [Authored(Main = true)] int curHealth = 150;
    [Authored] readonly ProgressBar healthBar = null!;

    int maxHealth;

    public DefenseRoot root { get; set; } = null!;

    public override GearType gearType => GearType.damagable;
    public override int getHealth() => curHealth;

    public override void init()
    {
        base.init();
        healthBar.init();
        maxHealth = curHealth;
    }

    public override void unInit()
    {
        healthBar.unInit();
        base.unInit();
    }

    public int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team != Team.playerSide) return 0;
        curHealth -= damageInfo.Taken;
        float left = Math.Max(0, curHealth / (float)maxHealth);
        healthBar.updateValue(left);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.JiejieFieldHit, null, Object.Position, default)?.playOnce(1, null, true);
        this.ShowHit(left);
        if (curHealth > 0) return damageInfo.Taken;
        onGearDamaged();
        GamePlay.instance!.vfxManager.generateVFX(VFXType.DefenseBroken, null, Object.Position, default)?.playOnce(2, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianBoss_JiSui);
        root.complete();
        return damageInfo.Taken;
    }
}
