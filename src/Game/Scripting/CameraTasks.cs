using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// Shows places of the level one after the other, and comes back to the hero.
public sealed class MoveCameraTask : BaseTask
{
    [Authored(Main = true)] readonly SceneObject[] movePosArray = [];

    /// Units a second, on the way and on the way back.
    [Authored] readonly float moveSpeed = 20, moveBackSpeed = 60;

    public override bool needsWideView => true;

    public override void doTask() => StartRoutine(showAll());

    IEnumerator<Wait> showAll()
    {
        var cameras = CameraManager.instance!;
        var target = cameras.gameCineCamera.Target!;
        var (home, start) = (target.LocalPosition, target.Position2D);
        yield return Wait.Frame; // until a story that has just begun has switched it off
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

/// Frames somebody else, or the hero in another way.
public sealed class CameraChangeTask : BaseTask
{
    /// Left out, the hero.
    [Authored(Main = true)] readonly SceneObject? followOb;

    /// Where in the picture it is to be, and how far it may move there.
    [Authored] public readonly float cameraPosX = .5f, cameraPosY = .5f;
    [Authored] readonly float cameraDeadZoneX, cameraDeadZoneY;

    /// Half the height of the view, until a fight opens or closes: so that a giant who wakes has room in it. Left out, it stays.
    [Authored] readonly float size;

    /// Before the script goes on.
    [Authored] readonly float waitSecond;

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

/// Lets the world around the hero go dark, slowly, while the script runs on. It stays so until the scene ends.
public sealed class FullScreenBlackTask : BaseTask
{
    const string Mask = "blackmask";

    [Authored] readonly float duration = 120, size = 4000;
    [Authored(Main = true)] readonly Picture blackSprite = null!;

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

/// A film over the whole picture; the script waits for its end.
public sealed class PlayVideoTask : BaseTask
{
    [Authored(Main = true)] readonly VideoConfig _VideoConfig = null!;

    public override void doTask() => StartRoutine(CoPlayVideo());

    IEnumerator<Wait> CoPlayVideo()
    {
        yield return StartRoutine(UI_FullScreenVideo.CoPlay(_VideoConfig));
        taskFinished();
    }
}
