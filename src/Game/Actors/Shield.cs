namespace Vorlane;

/// <summary>
/// A barrier that loses strength with each hit until it breaks. Its object must be active in content, because it has to wake before it
/// can be turned on; it turns itself off then.
/// </summary>
public sealed class Shield : BaseActor, IDamageProvider, IDamageHandler
{
    // Seconds for which a shield still protects after it was turned off.
    const float cover = .05f;

    [Authored] readonly Resilience resilience = null!;
    [Authored] readonly Collider shieldCollider = null!;

    // Visible while the shield is on.
    [Authored] readonly SceneObject? shieldModel;

    [Authored] public float maxHealth = 100;

    /// <summary>Points of strength that the shield recovers per second. Below 0 it drains.</summary>
    [Authored] public float recoverSpeed;

    /// <summary>Damage to whoever touches the shield.</summary>
    [Authored] public int shieldDamage;

    double coversUntil;

    /// <summary>shieldBroken is raised when a hit breaks the shield, shieldDisappear when it has drained by itself.</summary>
    public event Action? shieldBroken, shieldDisappear;

    /// <summary>Raised when something of another team that deals damage touches the shield.</summary>
    public event Action<CollideAbility>? shieldhit;

    public bool isOn { get; private set; }

    /// <summary>True while the shield is on, and for .05 seconds afterwards.</summary>
    public bool heroDelayIsOn => isOn || Time.Now < coversUntil;

    /// <summary>If true, hits don't weaken the shield.</summary>
    public bool IsIngoreDamage { get; set; }

    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.COMMON);
        isOn = true;
        turnOff();
    }

    // ---- on and off

    /// <summary>Turns the shield on with this strength. A value below 0 means full strength.</summary>
    public void turnOn(float initVal)
    {
        show(true);
        resilience.init(maxHealth, recoverSpeed);
        if (initVal >= 0) resilience.setResilience(initVal);
    }

    public void turnOff()
    {
        if (!isOn) return;
        coversUntil = Time.Now + cover;
        show(false);
        resilience.unInit();
    }

    void show(bool on)
    {
        isOn = on;
        if (shieldModel is not null) shieldModel.Active = on;
        Object.Active = on;
        shieldCollider.Enabled = on;
    }

    void doDie(bool isBroken)
    {
        if (!isOn) return; // a second hit at the same moment must not break it again
        turnOff();
        (isBroken ? shieldBroken : shieldDisappear)?.Invoke();
    }

    protected override void Update()
    {
        if (isOn && resilience.curResilience <= 0) doDie(isBroken: false);
    }

    /// <summary>Sets the maximum strength and refills the shield.</summary>
    public void SetMaxHealth(float maxHealth)
    {
        this.maxHealth = maxHealth;
        resilience.unInit();
        resilience.init(maxHealth, recoverSpeed);
    }

    public void resetProgressWidthScale(float scale) => resilience.setProgressWidthScale(scale);
    public void DisableCollider() => shieldCollider.Enabled = false;

    // ---- hits

    public DamageInfo getDamage(float selfLife) => new(curTeam, shieldDamage);

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (!hasInit || other.curTeam == curTeam) return;
        var sword = other.owner as ISword;
        if (sword?.canHurtObject(Object.Id, true) == false || other.owner is not IDamageProvider provider) return;
        shieldhit?.Invoke(other);
        shieldModel?.Jolt();
        if (other.owner is InkLaserWeapon) return; // the laser stops at the shield itself, and deals its damage at its own rate
        var hit = provider.getDamage(resilience.curResilience);
        filterDamage(hit);
        sword?.afterHurtObject(Object.Id);
        if (hit.IsCrit) showCrit();
    }

    public int filterDamage(DamageInfo damageInfo)
    {
        bool isHers = curTeam == Team.playerSide && damageInfo.team != Team.playerSide;
        int taken = IsIngoreDamage
            ? 0 : resilience.minus(isHers ? (int)(damageInfo.damage * GamePlay.instance!.hero!.damageScale) : damageInfo.Taken);
        if (resilience.curResilience <= 0) doDie(isBroken: true);
        return taken;
    }
}
