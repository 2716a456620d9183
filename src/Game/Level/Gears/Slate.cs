namespace Vorlane;

/// <summary>A stone tablet that the player's swords can break. Rolling boulders bounce off it.</summary>
public sealed class Slate : BaseGear, IDamageHandler, IRollingStoneRebound
{
    [Authored(Main = true)] int health = 200;
    [Authored] readonly VFXType deadVFX = VFXType.SlateBreak;

    int maxHealth;

    /// <summary>The group that the tablet belongs to. It is notified when the tablet breaks.</summary>
    public SlateRoot gearRoot { get; set; } = null!;

    /// <summary>Always damagable: hits reduce the tablet's health.</summary>
    public override GearType gearType => GearType.damagable;

    /// <summary>Returns the health that the tablet has left.</summary>
    public override int getHealth() => health;

    /// <summary>Puts the tablet into play. Its maximum health is the health that it has at this moment.</summary>
    public override void init()
    {
        base.init();
        maxHealth = health;
    }

    /// <summary>
    /// Reduces the tablet's health by a hit of the player's side, and returns the damage. Breaks the tablet when no health is
    /// left. Hits of others have no effect and return 0.
    /// </summary>
    public int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team != Team.playerSide) return 0;
        health -= damageInfo.ScaledDamage;
        if (health <= 0) onGearDamaged();
        else this.ShowHit(health / (float)maxHealth);
        return damageInfo.ScaledDamage;
    }

    /// <summary>Breaks the tablet, whatever its health: shows an effect, hides the tablet, and notifies its group.</summary>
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

/// <summary>A group of stone tablets that the player has to break. The mechanism is completed when the last one is broken.</summary>
public sealed class SlateRoot : BaseGearRoot
{
    /// <summary>Whether strokes aim at the tablet. If there are several, strokes never aim at them.</summary>
    [Authored] readonly bool canBeAim = true;

    readonly List<Slate> slateSet = [];
    List<Slate> slateInfos = [];

    /// <summary>Always slate.</summary>
    public override GearRootType gearRootType => GearRootType.slate;

    /// <summary>Returns the tablet if the group has only one. Otherwise null, so that strokes don't aim at tablets of larger groups.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => slateInfos is [{ hasInit: true } only] ? [only] : null;

    /// <summary>Puts all tablets into play. The player can break them at once.</summary>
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

    /// <summary>Takes all tablets out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var slate in slateInfos) slate.unInit();
    }

    /// <summary>Breaks all tablets.</summary>
    public override void doGearAuto()
    {
        foreach (var slate in slateSet.ToArray()) slate.onGearDamaged();
    }

    /// <summary>Called by a tablet when it breaks. The last one completes the mechanism.</summary>
    public void onSlateBreak(Slate slate)
    {
        slateSet.Remove(slate);
        if (slateSet.Count > 0) return;
        canBeAimingAt = false;
        complete();
    }
}
