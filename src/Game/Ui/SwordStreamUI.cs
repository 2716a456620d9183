namespace Vorlane;

/// <summary>
/// A display below the hero's feet, with a slot for each sword that can be caught with the current stroke, or for each hit that a
/// heavy sword still bears.
/// </summary>
public sealed class SwordStreamUI : Component
{
    /// <summary>
    /// What the display shows: the swords that are being caught, or the lives of a heavy sword, which are the hits that it still
    /// bears.
    /// </summary>
    public enum StreamUIType { catchUI, heavyLifeUI }

    [Authored] readonly SlotRow catchUIRoot = null!, lifeUIRoot = null!;
    [Authored] readonly Color lightCatchColor = Color.White, HeavyCatchColor = Color.White;

    StreamUIType curType;
    StreamData.StreamType? curStreamType;

    /// <summary>Shows or hides the display.</summary>
    public void setEnable(bool enable)
    {
        if (enable && !Object.Active) Object.Active = true;
        Object.LocalScale = enable ? Vector2.One : Vector2.Zero;
    }

    /// <summary>Chooses what to show, and the colour for light or heavy swords. Empties all slots.</summary>
    public void setUIType(StreamUIType sType, StreamData.StreamType streamType)
    {
        curType = sType;
        catchUIRoot.Object.Active = curType == StreamUIType.catchUI;
        lifeUIRoot.Object.Active = curType == StreamUIType.heavyLifeUI;
        if (curStreamType != streamType) catchUIRoot.colour(streamType == StreamData.StreamType.normal ? lightCatchColor : HeavyCatchColor);
        curStreamType = streamType;
        reset();
    }

    /// <summary>Shows a single slot in the colour of heavy swords, for skills that are being charged.</summary>
    public void showSingleSlot()
    {
        setUIType(StreamUIType.catchUI, StreamData.StreamType.heavy);
        setCatchCount(1);
    }

    /// <summary>Hides the display and empties its slots.</summary>
    public void close()
    {
        setEnable(false);
        reset();
    }

    /// <summary>Empties all slots.</summary>
    public void reset()
    {
        catchUIRoot.fillAll(0);
        lifeUIRoot.fillAll(0);
    }

    /// <summary>Shows this many slots for swords.</summary>
    public void setCatchCount(int n) => catchUIRoot.open(n);

    /// <summary>Shows this many slots for the lives of a heavy sword.</summary>
    public void setHLifeCount(int n) => lifeUIRoot.open(n);

    /// <summary>Fills a slot for a sword to this part, from 0 to 1.</summary>
    public void setCatchValue(int index, float value) => catchUIRoot.fill(index, value);

    /// <summary>Fills a slot for a life of a heavy sword to this part, from 0 to 1.</summary>
    public void setHLifeValue(int index, float value) => lifeUIRoot.fill(index, value);

    /// <summary>
    /// Fills the slots from startIndex on with these values, from 0 to 1, the largest first, and empties all that follow. Sorts
    /// the given list.
    /// </summary>
    public void addCatchValues(int startIndex, List<float> values)
    {
        values.Sort();
        for (int i = values.Count - 1; i >= 0; i--) setCatchValue(startIndex++, values[i]);
        catchUIRoot.fillAll(0, startIndex);
    }
}
