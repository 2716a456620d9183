namespace Vorlane;

/// Under the stroke: a place for each sword it may hold, filling up while one is caught or splits; or the lives of a heavy sword.
public sealed class SwordStreamUI : Component
{
    public enum StreamUIType { catchUI, heavyLifeUI }

    /// A place for a sword or a life; its last child fills it.
    [Authored] readonly Template _place = null!;
    [Authored] readonly SceneObject _catchUIRoot = null!, _lifeUIRoot = null!;
    [Authored] readonly Color lightCatchColor = Color.White, HeavyCatchColor = Color.White;

    /// Of one place, and of all together without their gaps.
    [Authored] readonly float _widest = 44, _room = 260;

    /// How far from the finger it stays, in units of the interface.
    [Authored] readonly Vector2 _away = new(0, -84);

    StreamUIType _curType;
    StreamData.StreamType? _curStreamType;

    public void setEnable(bool enable)
    {
        if (enable && !Object.Active) Object.Active = true;
        Object.LocalScale = enable ? Vector2.One : Vector2.Zero;
    }

    /// Stays with the finger, but inside the picture.
    protected override void LateUpdate()
    {
        if (Object.LocalScale == Vector2.Zero || CameraManager.instance?.mainCamera is not { } camera || HeroSkillManager.Instance.curSkill is not { } skill) return;
        var picture = Object.Parent!.Get<Box>()!.Size;
        var place = (camera.WorldToViewport(new(skill.touchingPoint, 0)) - new Vector2(.5f)) * picture + _away;
        Get<Box>()!.Offset = Vector2.Clamp(place, -picture * .45f, picture * .45f);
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
            fillOf(slot).Get<Image>()!.Tint = streamType == StreamData.StreamType.normal ? lightCatchColor : HeavyCatchColor;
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

    /// Many places are narrower, so that the row never gets longer than its room.
    void open(SceneObject row, int n)
    {
        while (row.Children.Count < n) _place.Spawn(row);
        for (int i = 0; i < row.Children.Count; i++)
        {
            row.Children[i].Active = i < n;
            var box = row.Children[i].Get<Box>()!;
            box.Size = box.Size with { X = Math.Min(_widest, _room / n) };
        }
    }

    /// From the middle to both sides.
    static void fill(SceneObject row, int index, float value)
    {
        if (index < 0 || index >= row.Children.Count) return;
        var slot = row.Children[index];
        var box = fillOf(slot).Get<Box>()!;
        box.Size = box.Size with { X = slot.Get<Box>()!.Size.X * value };
    }

    static SceneObject fillOf(SceneObject slot) => slot.Children[slot.Children.Count - 1];
}
