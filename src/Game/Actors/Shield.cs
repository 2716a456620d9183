namespace Vorlane;

/// A barrier that hits wear down until it breaks.
public sealed class Shield : BaseActor
{
    public event Action? shieldBroken, shieldDisappear;
    public event Action<CollideAbility>? shieldhit;

    public bool isOn { get; private set; }

    /// Below 0: full.
    public void turnOn(float initVal) => isOn = true;
    public void turnOff() => isOn = false;
    public void DisableCollider() { }
    public override void onGameCollisionEnter(CollideAbility other) => shieldhit?.Invoke(other);

    void doDie(bool isBroken)
    {
        turnOff();
        (isBroken ? shieldBroken : shieldDisappear)?.Invoke();
    }

    protected override void Update()
    {
        if (isOn && !hasInit) doDie(false);
    }
}
