namespace Vorlane;

/// <summary>
/// A barrier that loses strength with each hit until it breaks. Always begins turned off, although its object must be active in
/// content.
/// </summary>
public sealed class Shield : BaseActor, IDamageProvider, IDamageHandler
{
    // Seconds for which a shield still protects after it was turned off.
    const float cover = .05f;

    [Authored] readonly Resilience resilience = null!;
    [Authored] readonly Collider shieldCollider = null!;

    // Visible while the shield is on.
    [Authored] readonly SceneObject? shieldModel;

    /// <summary>The strength of the full shield, in points of damage. Changes take effect when the shield is next turned on.</summary>
    [Authored] public float maxHealth = 100;

    /// <summary>
    /// Points of strength that the shield recovers per second. Below 0 it drains. Set this before the shield is turned on: later
    /// changes have no effect until it is turned on again.
    /// </summary>
    [Authored] public float recoverSpeed;

    /// <summary>Damage that the shield causes to others who touch it.</summary>
    [Authored] public int shieldDamage;

    double coversUntil;

    /// <summary>
    /// shieldBroken is raised when a hit breaks the shield, shieldDisappear when its strength has drained by itself. Neither is
    /// raised by turnOff.
    /// </summary>
    public event Action? shieldBroken, shieldDisappear;

    /// <summary>Raised when something of another team that deals damage touches the shield, before its strength is reduced.</summary>
    public event Action<CollideAbility>? shieldhit;

    /// <summary>True while the shield is on. False once it was turned off, has broken or has drained.</summary>
    public bool isOn { get; private set; }

    /// <summary>True while the shield is on, and for .05 seconds afterwards. The hero counts as protected for that long.</summary>
    public bool heroDelayIsOn => isOn || Time.Now < coversUntil;

    /// <summary>If true, hits don't weaken the shield. (Misspelt: "ignore".)</summary>
    public bool IsIngoreDamage { get; set; }

    /// <summary>Turns the shield off.</summary>
    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.COMMON);
        isOn = true;
        turnOff();
    }

    // ---- on and off

    /// <summary>
    /// Turns the shield on with this strength, in points. A value below 0 means full strength. Call init before, or hits don't
    /// weaken the shield.
    /// </summary>
    public void turnOn(float initVal)
    {
        show(true);
        resilience.init(maxHealth, recoverSpeed);
        if (initVal >= 0) resilience.setResilience(initVal);
    }

    /// <summary>Turns the shield off without raising an event. Does nothing if it is off already.</summary>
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

    /// <summary>Turns the shield off once its strength has drained to 0.</summary>
    protected override void Update()
    {
        if (isOn && resilience.curResilience <= 0) doDie(isBroken: false);
    }

    /// <summary>Sets the maximum strength and refills the shield. Doesn't turn it on.</summary>
    public void SetMaxHealth(float maxHealth)
    {
        this.maxHealth = maxHealth;
        resilience.unInit();
        resilience.init(maxHealth, recoverSpeed);
    }

    /// <summary>
    /// Sets the width of the bar that shows the shield's strength, as a factor of its width in content. Call it after turnOn or
    /// SetMaxHealth, which reset the factor to 1.
    /// </summary>
    public void resetProgressWidthScale(float scale) => resilience.setProgressWidthScale(scale);

    /// <summary>Disables the shield's collider, so that nothing hits it any more. turnOn enables it again.</summary>
    public void DisableCollider() => shieldCollider.Enabled = false;

    // ---- hits

    /// <summary>Returns the damage that the shield causes to others who touch it. selfLife is ignored.</summary>
    public DamageInfo getDamage(float selfLife) => new(curTeam, shieldDamage);

    /// <summary>Weakens the shield by the damage of the sword or weapon that hits it. Contacts with its own team are ignored.</summary>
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

    /// <summary>
    /// Scales the damage of a hit, subtracts it from the shield's strength, and returns how much strength the shield has lost.
    /// The shield breaks at 0. The damage is scaled by the hero's power if her side attacks, and by the difficulty if her own
    /// shield is hit.
    /// </summary>
    public int filterDamage(DamageInfo damageInfo)
    {
        bool isHers = curTeam == Team.playerSide && damageInfo.team != Team.playerSide;
        int taken = IsIngoreDamage
            ? 0 : resilience.minus(isHers ? (int)(damageInfo.damage * GamePlay.instance!.hero!.damageTakenScale) : damageInfo.ScaledDamage);
        if (resilience.curResilience <= 0) doDie(isBroken: true);
        return taken;
    }
}
