using System.Globalization;

namespace Vorlane;

/// <summary>A test for developers: its buttons fill the player's energy gauge and use up whole units of it.</summary>
public sealed class UIEnemyTest : Trial
{
    readonly TextEdit energyInputField = new("2.5");

    static EnergyManager energy => EnergyManager.Instance!;

    /// <summary>The number of units in the gauge, and how full the last one is.</summary>
    public override string StatusText => FormattableString.Invariant(
        $"{energy.EnergyItems.Count} units, the last with {energy.EnergyItems.LastOrDefault()?.value ?? 0} of {energy.EnergyCapacity}");

    /// <summary>Draws the field and the button that add energy, and the one that uses up a unit.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        using (gui.Row())
        {
            gui.Field(energyInputField, 120);
            if (gui.Button("add") && float.TryParse(energyInputField.Text, CultureInfo.InvariantCulture, out float amount))
                energy.IncreaseEnergy(amount);
        }
        if (gui.Button("use a unit")) energy.UseEnergy();
    }
}
