/*
 * Changes the shared EnergyManager through buttons and reads it back for the text, keeping no
 * count of its own.
 */
namespace Vorlane;

/// Fills the gauge of energy and takes full units out of it.
public sealed class UIEnemyTest : Trial
{
    static readonly int[] amounts = [1, 5, 25, 100];

    static EnergyManager energy => EnergyManager.Instance!;

    /// <summary>
    /// With no units, shows 0 for the last, since [^1] throws on an empty list.
    /// </summary>
    public override string Says => FormattableString.Invariant($"{energy.EnergyItems.Count} units, the last with {(energy.EnergyItems.Count == 0 ? 0 : energy.EnergyItems[^1].value)} of {energy.EnergyCapacity}");

    public override void Buttons(Tools tools)
    {
        using (tools.Row())
            foreach (int amount in amounts)
                if (tools.Button($"+{amount}")) energy.IncreaseEnergy(amount);
        if (tools.Button("use one")) energy.UseEnergy();
    }
}
