namespace Vorlane;

/// <summary>
/// A step of a level's script that moves the hero. heroPosTask: the object that she is moved to. cameraPosTask: the last camera
/// task before this step, or null.
/// </summary>
public sealed record BoxData(SceneObject heroPosTask, CameraChangeTask? cameraPosTask)
{
    /// <summary>Returns the position to which the hero is moved.</summary>
    public Vector2 getHeroPos() => heroPosTask.Position2D;

    /// <summary>Returns the x coordinate to which the camera task moves the camera. Without a task, the camera's current one.</summary>
    public float getCameraPosX() => cameraPosTask?.cameraPosX ?? CameraManager.instance!.getCameraFollowPos().X;

    /// <summary>Returns the y coordinate to which the camera task moves the camera. Without a task, the camera's current one.</summary>
    public float getCameraPosY() => cameraPosTask?.cameraPosY ?? CameraManager.instance!.getCameraFollowPos().Y;
}

/// <summary>Lists the positions that a level's script still has to move the hero to.</summary>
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
