namespace Vorlane;

/// Below her feet: a place for each sword that the stroke may hold, filling up while one is caught or splits; or the lives of a heavy sword.
public sealed class SwordStreamUI : Component
{
    public enum StreamUIType { catchUI, heavyLifeUI }

    [Authored] readonly SlotRow _catchUIRoot = null!, _lifeUIRoot = null!;
    [Authored] readonly Color lightCatchColor = Color.White, HeavyCatchColor = Color.White;

    StreamUIType _curType;
    StreamData.StreamType? _curStreamType;

    public void setEnable(bool enable)
    {
        if (enable && !Object.Active) Object.Active = true;
        Object.LocalScale = enable ? Vector2.One : Vector2.Zero;
    }

    public void setUIType(StreamUIType sType, StreamData.StreamType streamType)
    {
        _curType = sType;
        _catchUIRoot.Object.Active = _curType == StreamUIType.catchUI;
        _lifeUIRoot.Object.Active = _curType == StreamUIType.heavyLifeUI;
        if (_curStreamType != streamType) _catchUIRoot.colour(streamType == StreamData.StreamType.normal ? lightCatchColor : HeavyCatchColor);
        _curStreamType = streamType;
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
        _catchUIRoot.fillAll(0);
        _lifeUIRoot.fillAll(0);
    }

    public void setCatchCount(int n) => _catchUIRoot.open(n);
    public void setHLifeCount(int n) => _lifeUIRoot.open(n);
    public void setCatchValue(int index, float value) => _catchUIRoot.fill(index, value);
    public void setHLifeValue(int index, float value) => _lifeUIRoot.fill(index, value);

    /// From a place on, the largest first; all behind them are empty. Sorts the caller's list.
    public void addCatchValues(int startIndex, List<float> values)
    {
        values.Sort();
        for (int i = values.Count - 1; i >= 0; i--) setCatchValue(startIndex++, values[i]);
        _catchUIRoot.fillAll(0, startIndex);
    }
}
