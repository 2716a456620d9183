namespace Vorlane;

/// <summary>
/// A row of slots below the hero's feet: one for each sword that the current stroke can catch, or one for each hit that a heavy
/// sword can take.
/// </summary>
public sealed class SwordStreamUI : Component
{
    /// <summary>
    /// What the slots stand for: swords that the stroke can catch (catchUI), or the lives of a heavy sword, which are the hits
    /// that it can take (heavyLifeUI).
    /// </summary>
    public enum StreamUIType { catchUI, heavyLifeUI }

    [Authored] readonly SlotRow catchUIRoot = null!, lifeUIRoot = null!;
    [Authored] readonly Color lightCatchColor = Color.White, HeavyCatchColor = Color.White;

    StreamUIType curType;
    StreamData.StreamType? curStreamType;

    /// <summary>Shows or hides all slots.</summary>
    public void setEnable(bool enable)
    {
        if (enable && !Object.Active) Object.Active = true;
        Object.LocalScale = enable ? Vector2.One : Vector2.Zero;
    }

    /// <summary>
    /// Sets what the slots stand for (sType), and whether they have the colour of light or heavy swords (streamType). Also
    /// empties all slots.
    /// </summary>
    public void setUIType(StreamUIType sType, StreamData.StreamType streamType)
    {
        curType = sType;
        catchUIRoot.Object.Active = curType == StreamUIType.catchUI;
        lifeUIRoot.Object.Active = curType == StreamUIType.heavyLifeUI;
        if (curStreamType != streamType) catchUIRoot.colour(streamType == StreamData.StreamType.normal ? lightCatchColor : HeavyCatchColor);
        curStreamType = streamType;
        reset();
    }

    /// <summary>
    /// Prepares a single empty slot in the colour of heavy swords, for a skill that is being charged. Show the slot with
    /// setEnable, and fill it with setCatchValue.
    /// </summary>
    public void showSingleSlot()
    {
        setUIType(StreamUIType.catchUI, StreamData.StreamType.heavy);
        setCatchCount(1);
    }

    /// <summary>Hides and empties all slots.</summary>
    public void close()
    {
        setEnable(false);
        reset();
    }

    /// <summary>Empties all slots, but doesn't hide them.</summary>
    public void reset()
    {
        catchUIRoot.fillAll(0);
        lifeUIRoot.fillAll(0);
    }

    /// <summary>Sets the number of slots, one for each sword that the stroke can catch. Show them with setEnable.</summary>
    public void setCatchCount(int count) => catchUIRoot.open(count);

    /// <summary>Sets the number of slots, one for each life of a heavy sword. Show them with setEnable.</summary>
    public void setHLifeCount(int count) => lifeUIRoot.open(count);

    /// <summary>Sets how full the slot for a sword is, from 0 to 1. A full slot stands for a caught sword.</summary>
    public void setCatchValue(int index, float value) => catchUIRoot.fill(index, value);

    /// <summary>Sets how full the slot for a life of a heavy sword is: 1 while the life is left, 0 when it is lost.</summary>
    public void setHLifeValue(int index, float value) => lifeUIRoot.fill(index, value);

    /// <summary>
    /// Shows how far swords are caught, in the slots from startIndex on. values: progress of each catch, from 0 to 1. The method
    /// sorts this list.
    /// </summary>
    public void addCatchValues(int startIndex, List<float> values)
    {
        values.Sort();
        for (int i = values.Count - 1; i >= 0; i--) setCatchValue(startIndex++, values[i]);
        catchUIRoot.fillAll(0, startIndex);
    }
}
