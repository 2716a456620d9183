using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Shows the energy gauge of the scene's EnergyManager: a brush stroke for each unit. The last one may be filled only in part.
/// Despite its name, doesn't show the energy balls that skills cost.
/// </summary>
public sealed class UI_EnergyPanel : Component
{
    [Authored(Main = true)] readonly Prefab<Slider> _EnergySliderPrefab = null!;

    readonly List<Slider> allSlider = [], freeSliders = [];
    readonly EventHelper eventHelper = new();

    /// <summary>Subscribes to changes of the energy gauge.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.OnEnergyUpdate, OnEnergyUpdate);
        eventHelper.addListener(ID.OnEnergyUsed, OnEnergyUsed);
    }

    /// <summary>Unsubscribes from changes of the energy gauge.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnEnergyUpdate(CommonEvent eventObj)
    {
        showUnits();
        return true;
    }

    void showUnits()
    {
        var energy = EnergyManager.Instance!;
        for (int i = 0; i < energy.EnergyItems.Count; i++)
            (i < allSlider.Count ? allSlider[i] : GetSlider()).Value = energy.EnergyItems[i].value / energy.EnergyCapacity;
    }

    // The first unit was used. Its stroke is reused for the next unit behind the others.
    bool OnEnergyUsed(CommonEvent eventObj)
    {
        if (allSlider.Count == 0)
        {
            App.Current.Journal.Error("OnEnergyUsed _AllSlider count = 0");
            return false;
        }
        var used = allSlider[0];
        used.Value = 0;
        used.Object.Active = false;
        allSlider.RemoveAt(0);
        freeSliders.Add(used);
        showUnits(); // energy may have been added in the same frame
        return true;
    }

    Slider GetSlider()
    {
        var slider = freeSliders.Count > 0 ? freeSliders[0] : _EnergySliderPrefab.Spawn(Object).Get<Slider>()!;
        freeSliders.Remove(slider);
        slider.Object.SetAsLastSibling();
        slider.Object.Active = true;
        allSlider.Add(slider);
        return slider;
    }
}
