namespace Vorlane;

/// <summary>
/// A spinning image of a sword that follows the finger for the heavy ultimate skill. It records its path, which the giant sword
/// then takes, and leaves afterimages.
/// </summary>
public sealed class HeavySwordUltimaSign : Component
{
    const float Pull = 5;

    /// <summary>
    /// A point of the recorded path. pos: relative to the skill's object. time: seconds since the path began. shadowPoint: true
    /// if an afterimage was left there.
    /// </summary>
    public readonly record struct TrackInfo(Vector2 pos, float time, bool shadowPoint);

    [Authored] readonly Body movebody = null!;
    [Authored] readonly SceneObject rotateSwordSign = null!;
    [Authored] readonly Prefab signShadowPrefab = null!;

    readonly List<TrackInfo> trackList = [];
    readonly Queue<SceneObject> shadowObList = [];
    float rotateSpeed, createShadowGap, beganTimeMark, gapTimeMark;
    bool hasBegun;

    Vector2 currentPosition => Object.Parent!.ToLocal(movebody.Object.Position2D);

    /// <summary>Returns the points of the recorded path, the first one first.</summary>
    public IReadOnlyList<TrackInfo> getTrackList() => trackList;

    /// <summary>
    /// Returns rotateSpeed * curTime: the rotation of the sword in degrees, curTime seconds after the path has begun. rotateSpeed
    /// is in degrees per second.
    /// </summary>
    public static float calRotate(float rotateSpeed, float curTime) => rotateSpeed * curTime;

    /// <summary>
    /// Starts to record the path of the image, along which the giant sword will fly. rotateSpeed: how fast the image spins, in
    /// degrees per second. shadowGap: seconds between two afterimages that are left on the path.
    /// </summary>
    public void began(float rotateSpeed, float shadowGap)
    {
        (this.rotateSpeed, createShadowGap, hasBegun) = (rotateSpeed, shadowGap, true);
        recordPosition();
    }

    /// <summary>Pulls the image towards a point in the world, more strongly the farther away it is. Call it every frame.</summary>
    public void addMoveForce(Vector2 destPos) => movebody.AddForce((destPos - movebody.Object.Position2D) * Pull);

    /// <summary>Adds the current position to the path, in every frame from the call of began to that of finish.</summary>
    protected override void Update()
    {
        if (hasBegun) recordPosition();
    }

    void recordPosition()
    {
        rotateSwordSign.Rotation = calRotate(rotateSpeed, beganTimeMark);
        bool isShadow = gapTimeMark >= createShadowGap;
        if (isShadow) createShadow();
        trackList.Add(new(currentPosition, beganTimeMark, isShadow));
        gapTimeMark += Time.Delta - (isShadow ? createShadowGap : 0);
        beganTimeMark += Time.Delta;
    }

    void createShadow() => shadowObList.Enqueue(
        ResourceLoader.generateFromTemplate(signShadowPrefab, rotateSwordSign.Position, rotateSwordSign.Rotation, Object.Parent));

    /// <summary>Ends the path, with a last afterimage, and hides the image.</summary>
    public void finish()
    {
        hasBegun = false;
        trackList.Add(new(currentPosition, beganTimeMark, true));
        createShadow();
        movebody.Object.Active = false;
    }

    /// <summary>Despite its name, removes the oldest afterimage.</summary>
    public void destoryCurShadow()
    {
        if (shadowObList.TryDequeue(out var shadow)) shadow.Destroy();
    }

    /// <summary>Removes all afterimages.</summary>
    protected override void OnDestroyed()
    {
        while (shadowObList.Count > 0) destoryCurShadow();
    }
}
