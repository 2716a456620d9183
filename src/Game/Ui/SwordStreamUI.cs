namespace Vorlane;

/// Under the stroke: a place for each sword it may hold, filling up while one is caught or splits; or the lives of a heavy sword.
public sealed class SwordStreamUI : Component
{
    public enum StreamUIType { catchUI, heavyLifeUI }

    /// Each child is a place, and its first child fills it.
    [Authored] readonly SceneObject _catchUIRoot = null!, _lifeUIRoot = null!;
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
        _catchUIRoot.Active = _curType == StreamUIType.catchUI;
        _lifeUIRoot.Active = _curType == StreamUIType.heavyLifeUI;
        if (_curStreamType != streamType) colour(streamType);
        reset();
    }

    void colour(StreamData.StreamType streamType)
    {
        _curStreamType = streamType;
        foreach (var slot in _catchUIRoot.Children)
            slot.Children[0].Get<Image>()!.Tint = streamType == StreamData.StreamType.normal ? lightCatchColor : HeavyCatchColor;
    }

    public void reset()
    {
        foreach (var row in (ReadOnlySpan<SceneObject>)[_catchUIRoot, _lifeUIRoot])
            for (int i = 0; i < row.Children.Count; i++) fill(row, i, 0);
    }

    public void setCatchCount(int n) => open(_catchUIRoot, n);
    public void setHLifeCount(int n) => open(_lifeUIRoot, n);
    public void setCatchValue(int index, float value) => fill(_catchUIRoot, index, value);
    public void setHLifeValue(int index, float value) => fill(_lifeUIRoot, index, value);

    /// From a place on, the largest first. Sorts the caller's list.
    public void addCatchValues(int startIndex, List<float> values)
    {
        values.Sort();
        for (int i = values.Count - 1; i >= 0; i--) setCatchValue(startIndex++, values[i]);
    }

    static void open(SceneObject row, int n)
    {
        for (int i = 0; i < row.Children.Count; i++) row.Children[i].Active = i < n;
    }

    /// From the middle to both sides.
    static void fill(SceneObject row, int index, float value)
    {
        if (index < 0 || index >= row.Children.Count) return;
        var slot = row.Children[index];
        var box = slot.Children[0].Get<Box>()!;
        box.Size = box.Size with { X = slot.Get<Box>()!.Size.X * value };
    }
}
