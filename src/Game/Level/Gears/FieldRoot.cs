using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>A barrier that is held up by cores. It shatters once the player has broken all of them.</summary>
public sealed class FieldRoot : BaseGearRoot
{
    // The value of _IcePower at which the shader shows nothing of the barrier any more.
    const float BurntPower = .2f;

    [Authored] readonly Shield fieldShield = null!;

    /// <summary>The visible barrier, which burns away when the last core breaks.</summary>
    [Authored] readonly SceneObject look = null!;
    [Authored] readonly VFXActor? brokeVFX;

    readonly List<FieldCore> enableCoreSet = [];
    HashSet<BaseActor> actorSet = [];

    /// <summary>Always yujianField, the kind for barriers.</summary>
    public override GearRootType gearRootType => GearRootType.yujianField;

    /// <summary>Returns all cores, even those that are broken already.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => actorSet;

    /// <summary>Puts the barrier into play and lets the player attack its cores.</summary>
    public override void init()
    {
        base.init();
        enableCoreSet.AddRange(Object.GetAllInChildren<FieldCore>());
        actorSet = [.. enableCoreSet];
        foreach (var core in enableCoreSet)
        {
            core.root = this;
            core.init();
            core.setEnable(true);
        }
        fieldShield.init();
        fieldShield.turnOn(-1);
        fieldShield.shieldhit += onShieldHit;
        canBeAimingAt = true;
    }

    /// <summary>Takes the barrier and its cores out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        fieldShield.shieldhit -= onShieldHit;
        fieldShield.unInit();
        foreach (var core in actorSet) core.unInit();
        actorSet.Clear();
    }

    void onShieldHit(CollideAbility other) => look.Jolt();

    /// <summary>Breaks all cores, so that the barrier shatters.</summary>
    public override void doGearAuto()
    {
        foreach (var core in enableCoreSet.ToArray()) core.destoryDirect();
    }

    /// <summary>Called by a core when it breaks. After the last core, the barrier shatters and the mechanism is completed.</summary>
    public void onCoreDestory(FieldCore core)
    {
        if (enableCoreSet.Remove(core) && enableCoreSet.Count == 0) complete();
    }

    /// <summary>Completes the mechanism at once. The barrier still takes a second to burn away.</summary>
    public override void complete()
    {
        base.complete();
        canBeAimingAt = false;
        StartRoutine(broke());
    }

    IEnumerator<Wait> broke()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
        var burning = look.GetAllInChildren<Drawable>();
        App.Current.Tweens.Number(look, 0, BurntPower, 1, power =>
        {
            foreach (var drawn in burning) drawn.Values.Set("_IcePower", power);
        }).Ease(Ease.InQuad);
        yield return Wait.Seconds(.4f);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_FengYin_Break);
        yield return Wait.Seconds(.6f);
        fieldShield.turnOff();
        brokeVFX?.init();
        brokeVFX?.playOnce(2, null, false);
    }
}

/// <summary>A core that holds up a barrier. The player has to break it, and it regains lost health over time.</summary>
public sealed class FieldCore : BaseGear, IDamageHandler
{
    [Authored] readonly Resilience resilience = null!;
    [Authored(Main = true)] readonly float maxHealth = 100;
    [Authored] readonly float recoverSpeed = 5;

    /// <summary>Restarted by each hit.</summary>
    [Authored] readonly TweenAnimation? hitAni;

    /// <summary>Played when the core breaks.</summary>
    [Authored] readonly TweenAnimation[] ditAnis = [];
    [Authored] readonly bool needBrokenVFX = true;

    /// <summary>The barrier that the core holds up.</summary>
    public FieldRoot root { get; set; } = null!;

    /// <summary>Raised with the lost health when a hit damages the core without breaking it.</summary>
    public event Action<float>? hurtEvent;

    /// <summary>Raised when a hit of the player breaks the core, but not by <see cref="destoryDirect"/>.</summary>
    public event Action? dieEvent;

    /// <summary>Always damagable: hits reduce the core's health.</summary>
    public override GearType gearType => GearType.damagable;

    /// <summary>Returns the health that the core has left.</summary>
    public override int getHealth() => (int)resilience.curResilience;

    /// <summary>Puts the core into play with full health.</summary>
    public override void init()
    {
        base.init();
        resilience.init(maxHealth, recoverSpeed);
    }

    /// <summary>Takes the core out of play. It no longer regains health.</summary>
    public override void unInit()
    {
        resilience.unInit();
        base.unInit();
    }

    /// <summary>
    /// Reduces the core's health by a hit of the player's side, and returns the lost health. Breaks the core when none is left.
    /// Hits of others have no effect and return 0.
    /// </summary>
    public int filterDamage(DamageInfo damageInfo)
    {
        if (damageInfo.team != Team.playerSide) return 0;
        show(VFXType.JiejieFieldHit, 1);
        int taken = resilience.minus(damageInfo.damage);
        this.ShowHit();
        hitAni?.Restart();
        SoundController.Instance.PlaySwordHit(MatType, SwordType.lightSword, shootHit: true, Object); // swords that pass through make no sound
        if (resilience.curResilience > 0) hurtEvent?.Invoke(taken);
        else
        {
            dieEvent?.Invoke();
            destoryDirect();
        }
        return taken;
    }

    /// <summary>Breaks the core at once, whatever its health. Doesn't raise dieEvent.</summary>
    public void destoryDirect()
    {
        onGearDamaged();
        doDestory();
        root.onCoreDestory(this);
    }

    void doDestory()
    {
        Object.Active = false;
        foreach (var going in ditAnis) going.PlayForward();
        if (!needBrokenVFX) return;
        show(VFXType.DefenseBroken, 2);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
    }

    void show(VFXType effect, float seconds) =>
        GamePlay.instance!.vfxManager.generateVFX(effect, null, Object.Position, default)?.playOnce(seconds, null, true);
}
