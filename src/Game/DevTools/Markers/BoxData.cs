namespace Vorlane;

/// <summary>A position that the level's script moves the hero to, and the last camera task before that.</summary>
public sealed record BoxData(SceneObject heroPosTask, CameraChangeTask? cameraPosTask)
{
    public Vector2 getHeroPos() => heroPosTask.Position2D;

    /// <summary>The camera's x coordinate after that task. Without a task, the current one.</summary>
    public float getCameraPosX() => cameraPosTask?.cameraPosX ?? CameraManager.instance!.getCameraFollowPos().X;

    /// <summary>The camera's y coordinate after that task. Without a task, the current one.</summary>
    public float getCameraPosY() => cameraPosTask?.cameraPosY ?? CameraManager.instance!.getCameraFollowPos().Y;
}

/// <summary>Lists the positions that a level's script still has to move the hero to.</summary>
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
