using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>
/// Moves the camera to several positions in the level, one after the other, then back to the hero. The player's input is disabled
/// meanwhile.
/// </summary>
public sealed class MoveCameraTask : BaseTask
{
    [Authored(Main = true)] readonly SceneObject[] movePosArray = [];

    /// <summary>Speed of the camera in units per second, towards the positions (moveSpeed) and back to the hero (moveBackSpeed).</summary>
    [Authored] readonly float moveSpeed = 20, moveBackSpeed = 60;

    /// <summary>Always true: the camera stays far away, so that the player sees the positions.</summary>
    public override bool needsWideView => true;

    /// <summary>Starts to move the camera. The task is finished when the camera is back.</summary>
    public override void doTask() => StartRoutine(showAll());

    IEnumerator<Wait> showAll()
    {
        var cameras = CameraManager.instance!;
        var target = cameras.gameCineCamera.Target!;
        var (home, start) = (target.LocalPosition, target.Position2D);
        yield return Wait.Frame; // a story that has just begun disables the input first
        bool wasEnabled = level.inputManager.isEnabled;
        eventHelper.fireEvent(onInputEnable, false);
        foreach (var stop in movePosArray) yield return target.MoveTo(stop.Position2D, speed: moveSpeed).Ease(Ease.Linear);
        cameras.SetCameraDamping(0, 0, 0, needReset: false);
        yield return target.MoveLocalTo(home, Vector2.Distance(target.Position2D, start) / moveBackSpeed);
        cameras.SetCameraDamping(1, 1, 1, needReset: false);
        eventHelper.fireEvent(onInputEnable, wasEnabled);
        taskFinished();
    }
}

/// <summary>Lets the camera follow another object, or changes where the hero is in the view.</summary>
public sealed class CameraChangeTask : BaseTask
{
    /// <summary>The object to follow; null for the hero.</summary>
    [Authored(Main = true)] readonly SceneObject? followOb;

    /// <summary>Where the followed object is in the view. cameraPosX: from 0 (left) to 1 (right). cameraPosY: from 0 (top) to 1 (bottom).</summary>
    [Authored] public readonly float cameraPosX = .5f, cameraPosY = .5f;

    /// <summary>Part of the view, from 0 to 1, in which the object can move before the camera follows.</summary>
    [Authored] readonly float cameraDeadZoneX, cameraDeadZoneY;

    /// <summary>
    /// Half the height of the view in units, until the next fight begins or ends. A giant who wakes needs more room, for example. 0 keeps the view.
    /// </summary>
    [Authored] readonly float size;

    /// <summary>Seconds until the script continues.</summary>
    [Authored] readonly float waitSecond;

    /// <summary>Applies the camera settings at once, then waits for waitSecond seconds.</summary>
    public override void doTask() => StartRoutine(change());

    IEnumerator<Wait> change()
    {
        var cameras = CameraManager.instance!;
        cameras.setFollowOb(followOb ?? hero?.getCameraFollow());
        cameras.setCameraFollowPos(new(cameraPosX, cameraPosY));
        cameras.setCameraDeadZone(new(cameraDeadZoneX, cameraDeadZoneY));
        cameras.adjustSoftBias();
        if (size > 0) cameras.pushCamera(isNear: true, size);
        if (waitSecond > 0) yield return Wait.Seconds(waitSecond);
        taskFinished();
    }
}

/// <summary>
/// Slowly darkens the whole view, over two minutes by default, while the script continues. The view stays dark until the scene
/// ends.
/// </summary>
public sealed class FullScreenBlackTask : BaseTask
{
    const string Mask = "blackmask";

    [Authored] readonly float duration = 120, size = 4000;
    [Authored(Main = true)] readonly ImageAsset blackSprite = null!;

    /// <summary>Starts to darken the view, unless that was done before, and continues the script at once.</summary>
    public override void doTask()
    {
        if (hero is not null && hero.Object.Child(Mask) is null) darken(hero.Object);
        taskFinished();
    }

    void darken(SceneObject around)
    {
        var mask = new SceneObject(Mask, around) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.PRE_BG), LocalPosition = new(0, 0, -5),
            LocalScale = new(size) };
        mask.Add(new Sprite { Picture = blackSprite, SortingLayer = SortingLayer.Of("PreBG"), Order = 999, Tint = new(0, 0, 0, 0) })
            .FadeTo(1, duration);
    }
}

/// <summary>Plays a full-screen video and waits until it ends.</summary>
public sealed class PlayVideoTask : BaseTask
{
    [Authored(Main = true)] readonly VideoConfig _VideoConfig = null!;

    /// <summary>Starts the video. The task is finished when it ends.</summary>
    public override void doTask() => StartRoutine(CoPlayVideo());

    IEnumerator<Wait> CoPlayVideo()
    {
        yield return StartRoutine(UI_FullScreenVideo.CoPlay(_VideoConfig));
        taskFinished();
    }
}
