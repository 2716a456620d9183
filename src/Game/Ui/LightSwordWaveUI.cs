namespace Vorlane;

/// Below her feet: what a light wave can still be charged with, or how far the light ultimate has gathered.
public sealed class LightSwordWaveUI : Component
{
    [Authored(Main = true)] readonly SlotRow waveItemSlider = null!;

    public void setEnable(bool enable) => Object.Active = enable;
    public void setItemCount(int n) => waveItemSlider.open(n);
    public void setItemValue(int index, float value) => waveItemSlider.fill(index, value);
    public void reset() => waveItemSlider.fillAll(1);
    public void doUpAni(int index) => waveItemSlider.pop(index);
}
