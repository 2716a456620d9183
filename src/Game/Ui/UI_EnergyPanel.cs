using static Vorlane.CommonEvent;

namespace Vorlane;

/// Shows the gauge of energy: a stroke for each of its units, the last of which may be partly inked.
public sealed class UI_EnergyPanel : Component
{
    [Authored(Main = true)] readonly Template<Slider> _EnergySliderPrefab = null!;

    readonly List<Slider> _AllSlider = [], _FreeSliders = [];
    readonly EventHelper _EventHelper = new();

    protected override void Wake()
    {
        _EventHelper.addListener(ID.OnEnergyUpdate, OnEnergyUpdate);
        _EventHelper.addListener(ID.OnEnergyUsed, OnEnergyUsed);
    }

    protected override void OnDestroyed() => _EventHelper.removeAllListener();

    bool OnEnergyUpdate(CommonEvent eventObj)
    {
        showUnits();
        return true;
    }

    void showUnits()
    {
        var energy = EnergyManager.Instance!;
        for (int i = 0; i < energy.EnergyItems.Count; i++)
            (i < _AllSlider.Count ? _AllSlider[i] : GetSlider()).Value = energy.EnergyItems[i].value / energy.EnergyCapacity;
    }

    /// The first unit is spent; its stroke is the next that is needed behind the others.
    bool OnEnergyUsed(CommonEvent eventObj)
    {
        if (_AllSlider.Count == 0)
        {
            App.Current.Journal.Error("OnEnergyUsed _AllSlider count = 0");
            return false;
        }
        var used = _AllSlider[0];
        used.Value = 0;
        used.Object.Active = false;
        _AllSlider.RemoveAt(0);
        _FreeSliders.Add(used);
        showUnits(); // more may have come in the same frame
        return true;
    }

    Slider GetSlider()
    {
        var slider = _FreeSliders.Count > 0 ? _FreeSliders[0] : _EnergySliderPrefab.Spawn(Object).Get<Slider>()!;
        _FreeSliders.Remove(slider);
        slider.Object.SetAsLast();
        slider.Object.Active = true;
        _AllSlider.Add(slider);
        return slider;
    }
}
