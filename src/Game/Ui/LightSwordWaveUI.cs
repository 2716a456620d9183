namespace Vorlane;

/// <summary>
/// A row of slots below the hero's feet that empty one after the other while the player charges a light wave or the light
/// ultimate skill. Each slot is a charge level.
/// </summary>
public sealed class LightSwordWaveUI : Component
{
    [Authored(Main = true)] readonly SlotRow waveItemSlider = null!;

    /// <summary>Shows or hides all slots.</summary>
    public void setEnable(bool enable) => Object.Active = enable;

    /// <summary>Sets the number of slots, one for each charge level. Show them with setEnable.</summary>
    public void setItemCount(int count) => waveItemSlider.open(count);

    /// <summary>Sets how full a slot is, from 0 to 1. The first slot has the index 0.</summary>
    public void setItemValue(int index, float value) => waveItemSlider.fill(index, value);

    /// <summary>Fills all slots completely.</summary>
    public void reset() => waveItemSlider.fillAll(1);

    /// <summary>Enlarges the slot with this index for a moment, to draw attention to it.</summary>
    public void doUpAni(int index) => waveItemSlider.highlight(index);
}
