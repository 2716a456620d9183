namespace Vorlane;

/// <summary>
/// A display below the hero's feet: the levels that a light wave can still be charged by, or the progress of the light ultimate.
/// </summary>
public sealed class LightSwordWaveUI : Component
{
    [Authored(Main = true)] readonly SlotRow waveItemSlider = null!;

    /// <summary>Shows or hides the display.</summary>
    public void setEnable(bool enable) => Object.Active = enable;

    /// <summary>Shows this many slots.</summary>
    public void setItemCount(int n) => waveItemSlider.open(n);

    /// <summary>Fills a slot to this part, from 0 to 1.</summary>
    public void setItemValue(int index, float value) => waveItemSlider.fill(index, value);

    /// <summary>Fills all slots completely.</summary>
    public void reset() => waveItemSlider.fillAll(1);

    /// <summary>Enlarges a slot for a moment, to draw attention to it.</summary>
    public void doUpAni(int index) => waveItemSlider.pop(index);
}
