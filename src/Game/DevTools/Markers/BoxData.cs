namespace Vorlane;

/// <summary>
/// A position to which a level's script moves the hero, with the camera settings there. heroPosTask: the object at that position.
/// cameraPosTask: the step of the script that has set the camera, or null.
/// </summary>
public sealed record BoxData(SceneObject heroPosTask, CameraChangeTask? cameraPosTask)
{
    /// <summary>Returns the position in the world to which the hero is moved.</summary>
    public Vector2 getHeroPos() => heroPosTask.Position2D;

    /// <summary>
    /// Returns how far right on the screen the hero is when she reaches this position: 0 is the left edge, 1 the right edge. If
    /// the script doesn't set this value, returns the camera's present one.
    /// </summary>
    public float getCameraPosX() => cameraPosTask?.cameraPosX ?? CameraManager.instance!.getCameraFollowPos().X;

    /// <summary>
    /// Returns how far down on the screen the hero is when she reaches this position: 0 is the upper edge, 1 the lower edge. If
    /// the script doesn't set this value, returns the camera's present one.
    /// </summary>
    public float getCameraPosY() => cameraPosTask?.cameraPosY ?? CameraManager.instance!.getCameraFollowPos().Y;
}

/// <summary>Lists all positions to which a given script moves the hero, each as a BoxData.</summary>
public static class AllBoxData
{
    /// <summary>Returns the positions in the order of the script. Steps that are done are no longer in the script.</summary>
    public static List<BoxData> FromScript(LevelTaskData script)
    {
        var allBoxData = new List<BoxData>();
        CameraChangeTask? framing = null;
        foreach (var task in script.getData())
        {
            framing = task as CameraChangeTask ?? framing;
            if (task is WalkingTask walk) allBoxData.Add(new(walk.Destination, framing));
        }
        return allBoxData;
    }
}
