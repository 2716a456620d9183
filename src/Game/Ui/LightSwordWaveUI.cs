namespace Vorlane;

/// Below her feet: what a light wave can still be charged with, or how far the light ultimate has gathered.
public sealed class LightSwordWaveUI : Component
{
    [Authored(Main = true)] readonly SlotRow _waveItemSlider = null!;

    public void setEnable(bool enable) => Object.Active = enable;
    public void setItemCount(int n) => _waveItemSlider.open(n);
    public void setItemValue(int index, float value) => _waveItemSlider.fill(index, value);
    public void reset() => _waveItemSlider.fillAll(1);
    public void doUpAni(int index) => _waveItemSlider.pop(index);
}
