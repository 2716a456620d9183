namespace Vorlane;

/// A place to which the hero is led, and the step that framed her last before.
public sealed record BoxData(SceneObject heroPosTask, CameraChangeTask? cameraPosTask)
{
    public Vector2 getHeroPos() => heroPosTask.Position2D;

    /// Without such a step the camera stays as it is.
    public float getCameraPosX() => cameraPosTask?.cameraPosX ?? CameraManager.instance!.getCameraFollowPos().X;
    public float getCameraPosY() => cameraPosTask?.cameraPosY ?? CameraManager.instance!.getCameraFollowPos().Y;
}

/// All places of a script to which the hero is still led.
public static class AllBoxData
{
    public static List<BoxData> Of(LevelTaskData script)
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
