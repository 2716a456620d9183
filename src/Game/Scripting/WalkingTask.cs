using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// A task that sends the hero somewhere. It knows the end of its own walk by the text that it sent along.
public abstract class WalkingTask : BaseTask
{
    string callerInfo = "";

    /// Where it sends the hero.
    public abstract SceneObject Destination { get; }

    public override void init()
    {
        base.init();
        callerInfo = "reach" + IDAllocator.getID();
        eventHelper.addListener(onHeroMoveEnd, onWalkEnd);
    }

    protected void sendHero(Vector2 destination, bool isWalk = false)
    {
        if (destination == default) destination.Y = .01f; // the very origin would tell her to stop
        eventHelper.fireEvent(onHeroMoveReq, new HeroMoveRequest(destination, callerInfo, isWalk));
    }

    protected abstract void onHeroArrived();

    bool onWalkEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is string caller && caller == callerInfo) onHeroArrived();
        return false;
    }
}

/// The hero runs to a place: that of the task, unless another is named.
public sealed class HeroReachPosTask : WalkingTask
{
    /// So close she need not go any more.
    const float Near = 1;

    [Authored(Main = true)] SceneObject? rootTransform;

    public override SceneObject Destination => rootTransform ?? Object;

    public override void init()
    {
        base.init();
        eventHelper.addListener(OnHeroRevived, onRevived);
    }

    public override void doTask()
    {
        var destination = Destination.Place;
        if (Vector2.Distance(hero!.getFootPos(), destination) < Near) taskFinished();
        else sendHero(destination);
    }

    protected override void onHeroArrived() => taskFinished();

    /// Her death has ended the walk. In a story others see to her.
    bool onRevived(CommonEvent eventObj)
    {
        if (level.levelManager.CurrentLevelData!.LevelType != LevelBoundaryTask.LevelType.plot) doTask();
        return false;
    }
}

/// The first steps of a scene: the hero runs in from the left, while the camera waits for her at the task's place.
public sealed class FirstEnterHeroPosTask : WalkingTask
{
    [Authored] float enterPosOffset = 20;

    SceneObject? target, targetParent;
    Vector3 targetPlace;

    public override SceneObject Destination => Object;
    public Vector2 getHeroEnterPos() => Object.Place - new Vector2(enterPosOffset, 0);

    public override void doTask()
    {
        if (CameraManager.instance is { gameCineCamera.Target: { } followed } cameras)
        {
            (target, targetParent, targetPlace) = (followed, followed.Parent, followed.LocalPosition);
            followed.Place = level.terrainBlockManager.GetTerrainPositionInXY(Object.Place);
            followed.SetParent(Object);
            cameras.SetCameraDamping(0, 0, 0, needReset: true);
        }
        sendHero(Object.Place);
    }

    protected override void onHeroArrived()
    {
        giveBackTarget();
        taskFinished();
    }

    void giveBackTarget()
    {
        if (!target.Exists()) return;
        target.SetParent(targetParent, keepPlace: false);
        target.LocalPosition = targetPlace;
        target = null;
    }
}
