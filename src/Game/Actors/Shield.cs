namespace Vorlane;

/// A barrier that hits wear down until it breaks. Its object must be active in content: it lowers itself when it wakes.
public sealed class Shield : BaseActor, IDamageProvider, IDamageHandler
{
    /// Seconds for which whoever stands behind it still counts as covered once it is gone.
    const float cover = .05f;

    [Authored] readonly Resilience resilience = null!;
    [Authored] readonly Collider shieldCollider = null!;

    /// Seen while it is up.
    [Authored] readonly SceneObject? shieldModel;

    [Authored] public float maxHealth = 100;

    /// Points of health that come back in a second.
    [Authored] public float recoverSpeed;

    /// What touching it costs.
    [Authored] public int shieldDamage;

    double coversUntil;

    /// Broken by a hit; or run dry by itself.
    public event Action? shieldBroken, shieldDisappear;

    /// Something of another side has met it.
    public event Action<CollideAbility>? shieldhit;

    public bool isOn { get; private set; }
    public bool heroDelayIsOn => isOn || Time.Now < coversUntil;
    public bool IsIngoreDamage { get; set; }

    protected override void Wake()
    {
        Object.Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.COMMON);
        isOn = true;
        turnOff();
    }

    // ---- up and down

    /// Below 0: full.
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
        if (!isOn) return; // two blows in one moment break it once
        turnOff();
        (isBroken ? shieldBroken : shieldDisappear)?.Invoke();
    }

    protected override void Update()
    {
        if (isOn && resilience.curResilience <= 0) doDie(isBroken: false);
    }

    /// Full again.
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
        if (other.owner is InkLaserWeapon) return; // the beam cuts itself short and deals its damage in its own time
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
