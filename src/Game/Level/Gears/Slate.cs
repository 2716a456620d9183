namespace Vorlane;

/// <summary>A stone tablet that the player's swords can break.</summary>
public sealed class Slate : BaseGear, IDamageHandler, IRollingStoneRebound
{
    [Authored(Main = true)] int health = 200;
    [Authored] readonly VFXType deadVFX = VFXType.SlateBreak;

    int maxHealth;

    public SlateRoot gearRoot { get; set; } = null!;

    public override GearType gearType => GearType.damagable;
    public override int getHealth() => health;

    public override void init()
    {
        base.init();
        maxHealth = health;
    }

    public int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team != Team.playerSide) return 0;
        health -= damageInfo.Taken;
        if (health <= 0) onGearDamaged();
        else this.ShowHit(health / (float)maxHealth);
        return damageInfo.Taken;
    }

    public override void onGearDamaged()
    {
        base.onGearDamaged();
        var splinters = GamePlay.instance!.vfxManager.generateVFX(deadVFX, null, Object.Position, default);
        if (splinters is not null) splinters.Object.Up = Object.Right;
        splinters?.playOnce(1.5f, null, true);
        gearRoot.onSlateBreak(this);
        Object.Active = false;
    }
}

/// <summary>A group of stone tablets. Completed when the last one is broken.</summary>
public sealed class SlateRoot : BaseGearRoot
{
    /// <summary>Whether strokes aim at the tablet. If there are several, strokes never aim at them.</summary>
    [Authored] readonly bool canBeAim = true;

    readonly List<Slate> slateSet = [];
    List<Slate> slateInfos = [];

    public override GearRootType gearRootType => GearRootType.slate;
    public override HashSet<BaseActor>? getWeaknessPoint() => slateInfos is [{ hasInit: true } only] ? [only] : null;

    public override void init()
    {
        base.init();
        slateInfos = Object.GetAllInChildren<Slate>();
        slateSet.AddRange(slateInfos);
        foreach (var slate in slateInfos)
        {
            slate.gearRoot = this;
            slate.init();
            slate.setEnable(true);
        }
        canBeAimingAt = canBeAim;
    }

    public override void unInit()
    {
        base.unInit();
        foreach (var slate in slateInfos) slate.unInit();
    }

    public override void doGearAuto()
    {
        foreach (var slate in slateSet.ToArray()) slate.onGearDamaged();
    }

    public void onSlateBreak(Slate slate)
    {
        slateSet.Remove(slate);
        if (slateSet.Count > 0) return;
        canBeAimingAt = false;
        complete();
    }
}
