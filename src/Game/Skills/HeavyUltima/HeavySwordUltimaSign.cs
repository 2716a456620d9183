namespace Vorlane;

/// A heavy thing that a force draws after the finger. It notes its way, and leaves a shadow of the sword every now and then.
public sealed class HeavySwordUltimaSign : Component
{
    const float Pull = 5;

    /// Where it was within the picture, and when, counted from its beginning.
    public readonly record struct TrackInfo(Vector2 pos, float time, bool shadowPoint);

    [Authored] readonly Body movebody = null!;
    [Authored] readonly SceneObject rotateSwordSign = null!;
    [Authored] readonly Template signShadowPrefab = null!;

    readonly List<TrackInfo> trackList = [];
    readonly Queue<SceneObject> shadowObList = [];
    float rotateSpeed, createShadowGap, beganTimeMark, gapTimeMark;
    bool hasBegun;

    Vector2 place => Object.Parent!.ToLocal(movebody.Object.Position2D);

    public IReadOnlyList<TrackInfo> getTrackList() => trackList;

    /// Degrees by which it is turned then.
    public static float calRotate(float rotateSpeed, float curTime) => rotateSpeed * curTime;

    public void began(float rotateSpeed, float shadowGap)
    {
        (this.rotateSpeed, createShadowGap, hasBegun) = (rotateSpeed, shadowGap, true);
        note();
    }

    public void addMoveForce(Vector2 destPos) => movebody.AddForce((destPos - movebody.Object.Position2D) * Pull);

    protected override void Update()
    {
        if (hasBegun) note();
    }

    void note()
    {
        rotateSwordSign.Rotation = calRotate(rotateSpeed, beganTimeMark);
        bool isShadow = gapTimeMark >= createShadowGap;
        if (isShadow) createShadow();
        trackList.Add(new(place, beganTimeMark, isShadow));
        gapTimeMark += Time.Delta - (isShadow ? createShadowGap : 0);
        beganTimeMark += Time.Delta;
    }

    void createShadow() => shadowObList.Enqueue(
        ResourceLoader.generateFromTemplate(signShadowPrefab, rotateSwordSign.Position, rotateSwordSign.Rotation, Object.Parent));

    /// The last shadow marks the end of the way.
    public void finish()
    {
        hasBegun = false;
        trackList.Add(new(place, beganTimeMark, true));
        createShadow();
        movebody.Object.Active = false;
    }

    /// The oldest one.
    public void destoryCurShadow()
    {
        if (shadowObList.TryDequeue(out var shadow)) shadow.Destroy();
    }

    protected override void OnDestroyed()
    {
        while (shadowObList.Count > 0) destoryCurShadow();
    }
}
