namespace Vorlane;

/// A way of its own for what the camera follows. All of it are steps of a level's script, which goes on meanwhile.
public sealed class SpecialCameraMove : Component
{
    [Authored] readonly TweenAnimation? moveAnimation;
    [Authored(Main = true)] readonly SceneObject[] movePos = [];

    /// Units a second.
    [Authored] readonly float moveSpeed = 10;

    /// What the cameras of the distance hang on.
    [Authored] readonly SceneObject? BGCameraRoot;

    SceneObject? originParent;
    int posIndex;

    static SceneObject follow => CameraManager.instance!.gameCineCamera.Target!;

    /// To the next place, if there is one.
    public void moveNextPos(DirectorTask task)
    {
        if (posIndex < movePos.Length)
        {
            if (follow.Parent != Object)
            {
                originParent = follow.Parent;
                attach(Object);
            }
            var next = movePos[posIndex++].Position2D;
            Object.MoveTo(next, Vector2.Distance(Object.Position2D, next) / moveSpeed);
        }
        task.onSubTaskComplete();
    }

    public void moveBack(DirectorTask task)
    {
        attach(originParent);
        task.onSubTaskComplete();
    }

    static void attach(SceneObject? parent)
    {
        follow.SetParent(parent, keepWorldTransform: false);
        follow.LocalPosition = default;
    }

    public void moveAni(DirectorTask task)
    {
        moveAnimation?.PlayForward();
        task.onSubTaskComplete();
    }

    public void stopMoveAni(DirectorTask task)
    {
        moveAnimation?.Pause();
        task.onSubTaskComplete();
    }

    /// The distance stays where it is.
    public void removeBGCameraFollow(DirectorTask task)
    {
        BGCameraRoot?.SetParent(null, keepWorldTransform: true);
        task.onSubTaskComplete();
    }
}
