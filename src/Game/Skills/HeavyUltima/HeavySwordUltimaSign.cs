namespace Vorlane;

/// A heavy thing that a force draws after the finger. It notes its way, and leaves a shadow of the sword every now and then.
public sealed class HeavySwordUltimaSign : Component
{
    const float Pull = 5;

    /// Where it was within the picture, and when, counted from its beginning.
    public readonly record struct TrackInfo(Vector2 pos, float time, bool shadowPoint);

    [Authored] readonly Body _movebody = null!;
    [Authored] readonly SceneObject _rotateSwordSign = null!;
    [Authored] readonly Template _signShadowPrefab = null!;

    readonly List<TrackInfo> _trackList = [];
    readonly Queue<SceneObject> _shadowObList = [];
    float _rotateSpeed, _createShadowGap, _beganTimeMark, _gapTimeMark;
    bool hasBegun;

    Vector2 place => Object.Parent!.ToLocal(_movebody.Object.Place);

    public IReadOnlyList<TrackInfo> getTrackList() => _trackList;

    /// Degrees by which it is turned then.
    public static float calRotate(float rotateSpeed, float curTime) => rotateSpeed * curTime;

    public void began(float rotateSpeed, float shadowGap)
    {
        (_rotateSpeed, _createShadowGap, hasBegun) = (rotateSpeed, shadowGap, true);
        note();
    }

    public void addMoveForce(Vector2 destPos) => _movebody.AddForce((destPos - _movebody.Object.Place) * Pull);

    protected override void Update()
    {
        if (hasBegun) note();
    }

    void note()
    {
        _rotateSwordSign.Rotation = calRotate(_rotateSpeed, _beganTimeMark);
        bool isShadow = _gapTimeMark >= _createShadowGap;
        if (isShadow) createShadow();
        _trackList.Add(new(place, _beganTimeMark, isShadow));
        _gapTimeMark += Time.Delta - (isShadow ? _createShadowGap : 0);
        _beganTimeMark += Time.Delta;
    }

    void createShadow() => _shadowObList.Enqueue(
        ResourceLoader.generateFromTemplate(_signShadowPrefab, _rotateSwordSign.Position, _rotateSwordSign.Rotation, Object.Parent));

    /// The last shadow marks the end of the way.
    public void finish()
    {
        hasBegun = false;
        _trackList.Add(new(place, _beganTimeMark, true));
        createShadow();
        _movebody.Object.Active = false;
    }

    /// The oldest one.
    public void destoryCurShadow()
    {
        if (_shadowObList.TryDequeue(out var shadow)) shadow.Destroy();
    }

    protected override void OnDestroyed()
    {
        while (_shadowObList.Count > 0) destoryCurShadow();
    }
}
