namespace Vorlane;

/// <summary>A shield of swords to attack. It can be ended in both ways: by fading and by breaking.</summary>
public sealed class TestSwordShield : Trial
{
    SwordShield swordShield = null!;
    bool isbroken;

    public override string StatusText => "B: it fades, the next time it breaks";

    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("raise it again")) raise();
    }

    protected override void Start()
    {
        swordShield = Get<SwordShield>()!;
        ActionSequence.create().then(Wait.Seconds(1)).then(raise).run();
    }

    void raise()
    {
        (swordShield.maxHealth, swordShield.lifeTime) = (500, float.MaxValue);
        swordShield.turnOn(-1);
    }

    protected override void Update()
    {
        if (!pressed("B")) return;
        swordShield.turnOff(isbroken);
        isbroken = !isbroken;
    }
}
