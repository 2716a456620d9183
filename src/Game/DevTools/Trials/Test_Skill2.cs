namespace Vorlane;

/// <summary>
/// Plays a visual effect with four phases (burst, charge, main part and trail). The keys C, V, B and N play the levels 0 to 3 of
/// the effect.
/// </summary>
public sealed class Test_Skill2 : Trial
{
    static readonly string[] keys = ["C", "V", "B", "N"];

    [Authored] readonly Prefab<VFXActor>[] BurstObj = [], ChargeObj = [], MainObj = [], TrailObj = [];

    /// <summary>Text that tells developers which keys play the effect: C, V, B and N for the levels 0 to 3. Shown while the trial runs.</summary>
    public override string StatusText => "C, V, B, N: play burst, charge, main part\nand trail of level 0, 1, 2, 3";

    /// <summary>
    /// Plays the whole effect, with all four phases, when C, V, B or N is pressed. Each key plays another variant: level 0, 1, 2
    /// or 3.
    /// </summary>
    protected override void Update()
    {
        for (int i = 0; i < keys.Length; i++)
            if (pressed(keys[i])) run(i);
    }

    void run(int lv)
    {
        RunningEffect burst = new(BurstObj[lv], Object), charge = default, main = default, trail = default;
        ActionSequence.create().then(Wait.Seconds(1)).then(() =>
        {
            charge = new(ChargeObj[lv], Object);
            charge.moveBy(new(8 * lv, lv * lv), 3);
            burst.end();
        }).then(Wait.Seconds(1.5f)).then(() => main = charge.replaceBy(MainObj[lv])).then(Wait.Seconds(1.5f))
            .then(() => trail = main.startAlso(TrailObj[lv])).then(Wait.Seconds(3)).then(() =>
            {
                main.end();
                trail.end();
            }).run();
    }
}
