namespace Vorlane;

/// <summary>A shield of swords that developers can attack and end in both ways, by fading and by breaking.</summary>
public sealed class TestSwordShield : Trial
{
    SwordShield swordShield = null!;
    bool isbroken;

    /// <summary>The key that ends the shield.</summary>
    public override string StatusText => "B: end the shield, by fading or breaking in turn";

    /// <summary>Draws the button that raises the shield again.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("raise the shield again")) raise();
    }

    /// <summary>Raises the shield after a second.</summary>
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

    /// <summary>Ends the shield when B is pressed, by fading and by breaking in turn.</summary>
    protected override void Update()
    {
        if (!pressed("B")) return;
        swordShield.turnOff(isbroken);
        isbroken = !isbroken;
    }
}
