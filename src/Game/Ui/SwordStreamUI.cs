namespace Vorlane;

/// Below her feet: a place for each sword that the stroke may hold, filling up while one is caught or splits; or the lives of a heavy sword.
public sealed class SwordStreamUI : Component
{
    public enum StreamUIType { catchUI, heavyLifeUI }

    [Authored] readonly SlotRow catchUIRoot = null!, lifeUIRoot = null!;
    [Authored] readonly Color lightCatchColor = Color.White, HeavyCatchColor = Color.White;

    StreamUIType curType;
    StreamData.StreamType? curStreamType;

    public void setEnable(bool enable)
    {
        if (enable && !Object.Active) Object.Active = true;
        Object.LocalScale = enable ? Vector2.One : Vector2.Zero;
    }

    public void setUIType(StreamUIType sType, StreamData.StreamType streamType)
    {
        curType = sType;
        catchUIRoot.Object.Active = curType == StreamUIType.catchUI;
        lifeUIRoot.Object.Active = curType == StreamUIType.heavyLifeUI;
        if (curStreamType != streamType) catchUIRoot.colour(streamType == StreamData.StreamType.normal ? lightCatchColor : HeavyCatchColor);
        curStreamType = streamType;
        reset();
    }

    /// A single heavy place, for skills that gather.
    public void openOne()
    {
        setUIType(StreamUIType.catchUI, StreamData.StreamType.heavy);
        setCatchCount(1);
    }

    public void close()
    {
        setEnable(false);
        reset();
    }

    public void reset()
    {
        catchUIRoot.fillAll(0);
        lifeUIRoot.fillAll(0);
    }

    public void setCatchCount(int n) => catchUIRoot.open(n);
    public void setHLifeCount(int n) => lifeUIRoot.open(n);
    public void setCatchValue(int index, float value) => catchUIRoot.fill(index, value);
    public void setHLifeValue(int index, float value) => lifeUIRoot.fill(index, value);

    /// From a place on, the largest first; all behind them are empty. Sorts the caller's list.
    public void addCatchValues(int startIndex, List<float> values)
    {
        values.Sort();
        for (int i = values.Count - 1; i >= 0; i--) setCatchValue(startIndex++, values[i]);
        catchUIRoot.fillAll(0, startIndex);
    }
}
