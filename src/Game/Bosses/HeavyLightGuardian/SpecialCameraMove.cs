namespace Vorlane;

/// <summary>
/// Moves the camera to marked positions during a fight. From <see cref="moveNextPos"/> until <see cref="moveBack"/>, the camera
/// follows this object, which moves from one position to the next. All public methods are script steps. They complete at once,
/// while the movement goes on.
/// </summary>
public sealed class SpecialCameraMove : Component
{
    [Authored] readonly TweenAnimation? moveAnimation;
    [Authored(Main = true)] readonly SceneObject[] movePos = [];

    // Units per second.
    [Authored] readonly float moveSpeed = 10;

    // Parent of the cameras that show the background.
    [Authored] readonly SceneObject? BGCameraRoot;

    SceneObject? originParent;
    int posIndex;

    static SceneObject follow => CameraManager.instance!.gameCineCamera.Target!;

    /// <summary>Script step: starts to move the camera to the next marked position, if there is one.</summary>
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

    /// <summary>Script step: ends the special movement, so that the camera follows again what it followed before <see cref="moveNextPos"/>.</summary>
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

    /// <summary>
    /// Script step: plays the animation that moves this object. The camera only moves with this object from
    /// <see cref="moveNextPos"/> until <see cref="moveBack"/>.
    /// </summary>
    public void moveAni(DirectorTask task)
    {
        moveAnimation?.PlayForward();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: pauses the animation that moves this object. <see cref="moveAni"/> continues it.</summary>
    public void stopMoveAni(DirectorTask task)
    {
        moveAnimation?.Pause();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: detaches the cameras of the background, so that the background stands still.</summary>
    public void removeBGCameraFollow(DirectorTask task)
    {
        BGCameraRoot?.SetParent(null, keepWorldTransform: true);
        task.onSubTaskComplete();
    }
}
