using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// An energy gauge that consists of units; the last one may be partly filled. Only developers' tools fill it,
/// because skills are paid with the balls of <see cref="EnergyContainer"/>.
/// </summary>
public sealed class EnergyManager : Component
{
    /// <summary>The energy gauge of the scene, or null.</summary>
    public static EnergyManager? Instance => App.Current.Find<EnergyManager>();

    /// <summary>Energy that one unit holds.</summary>
    [Authored(Main = true)] readonly float _Capacity = 1;

    readonly EventHelper eventHelper = new();

    /// <summary>One unit of the energy gauge, which is full when its value reaches EnergyCapacity.</summary>
    public sealed class EnergyItem
    {
        /// <summary>Energy in this unit.</summary>
        public float value;
    }

    /// <summary>Energy that one unit of the gauge holds.</summary>
    public float EnergyCapacity => _Capacity;

    /// <summary>The units of the gauge. All but the last one are full.</summary>
    public List<EnergyItem> EnergyItems { get; } = [];

    /// <summary>
    /// Adds energy to the gauge: fills up its last unit, then adds as many new units as the remaining energy needs. Each unit
    /// holds EnergyCapacity. There is no maximum.
    /// </summary>
    public void IncreaseEnergy(float energy)
    {
        if (energy <= 0) return;
        while (energy > 0)
        {
            if (EnergyItems.Count == 0 || EnergyItems[^1].value >= _Capacity) EnergyItems.Add(new());
            float taken = Math.Min(_Capacity - EnergyItems[^1].value, energy);
            EnergyItems[^1].value += taken;
            energy -= taken;
        }
        eventHelper.fireEvent(ID.OnEnergyUpdate);
    }

    /// <summary>If the first unit is full, removes it and returns true. Otherwise returns false.</summary>
    public bool UseEnergy()
    {
        if (EnergyItems.Count == 0 || EnergyItems[0].value < _Capacity) return false;
        EnergyItems.RemoveAt(0);
        eventHelper.fireEvent(ID.OnEnergyUsed);
        return true;
    }
}
