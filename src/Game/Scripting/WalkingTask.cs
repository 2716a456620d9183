using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>Base class for tasks that send the hero somewhere and wait until she has arrived.</summary>
public abstract class WalkingTask : BaseTask
{
    /// <summary>Seconds after which a hero who stands still is sent again.</summary>
    const float Patience = 1;

    string callerInfo = "";
    Routine? sending;

    /// <summary>The object to whose position the hero is sent.</summary>
    public abstract SceneObject Destination { get; }

    /// <summary>Starts to listen for the end of the walk. If a fight comes next, its music begins before the hero arrives.</summary>
    public override void init()
    {
        base.init();
        callerInfo = "reach" + IDAllocator.getID();
        eventHelper.addListener(onHeroMoveEnd, onWalkEnd);
        if (taskManager?.getNextTask() is LevelBoundaryTask fight) StartRoutine(startMusicEarly(fight));
    }

    // Starts the music of a fight while the hero is still running towards it.
    IEnumerator<Wait> startMusicEarly(LevelBoundaryTask fight)
    {
        yield return Wait.Until(() => Vector2.Distance(hero!.getFootPos(), Destination.Position2D) < fight.heardFrom);
        fight.playEnterFightBGM();
    }

    /// <summary>
    /// Sends the hero to the destination, and again whenever she stops on the way. onHeroArrived is called when she is there. If
    /// isWalk is true, she walks instead of running.
    /// </summary>
    protected void sendHero(bool isWalk = false) => sending = StartRoutine(sendUntilThere(isWalk));

    // The hero may have died on the way, or been thrown to where no path begins. If she weren't sent again, the script would wait forever.
    IEnumerator<Wait> sendUntilThere(bool isWalk)
    {
        while (true)
        {
            eventHelper.fireEvent(onHeroMoveReq, new HeroMoveRequest(Destination.Position2D, callerInfo, isWalk));
            Vector2 before;
            do
            {
                before = hero!.getFootPos();
                yield return Wait.Seconds(Patience);
            }
            while (hero.getFootPos() != before);
        }
    }

    /// <summary>Lets the hero leap straight to a position, from wherever she is. onHeroArrived is called when she has landed.</summary>
    protected void leapTo(Vector2 position) => eventHelper.fireEvent(onHeroMoveReq, new HeroMoveRequest(position, callerInfo, isMoveMentJump: true));

    /// <summary>Called when the hero has arrived. The override does what the task is for, and must finish the task, now or later.</summary>
    protected abstract void onHeroArrived();

    bool onWalkEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is not string caller || caller != callerInfo) return false;
        sending?.Stop();
        onHeroArrived();
        return false;
    }
}

/// <summary>
/// Sends the hero to the position of rootTransform or, if that is null, of this task. If she rides a sword, she flies there and dismounts.
/// </summary>
public sealed class HeroReachPosTask : WalkingTask
{
    /// <summary>Distance from the destination at which the hero needn't move any more.</summary>
    const float Near = 1;

    [Authored(Main = true)] SceneObject? rootTransform;

    /// <summary>The object rootTransform, or this task's own object if that is null.</summary>
    public override SceneObject Destination => rootTransform ?? Object;

    /// <summary>Sends the hero there. Finishes at once if she is there already.</summary>
    public override void doTask()
    {
        if (Vector2.Distance(hero!.getFootPos(), Destination.Position2D) < Near) taskFinished();
        else if (level.swordManager is { isRiding: true, YuJianSword: { } sword }) StartRoutine(MoveYuJianSword(sword));
        else sendHero();
    }

    IEnumerator<Wait> MoveYuJianSword(YuJianSword sword)
    {
        const float over = 3;
        var destination = Destination.Position2D;
        // The destination is kept above the ground, because the sword would break on it.
        if (TerrainBlockManager.blockBelow(destination + Vector2.UnitY, over + 1, out var below) is not null) destination.Y = below.Y + over;
        if (level.heroSkillManager?.curSkill is YuJianSkill skill) skill.EnableInputController = false;
        sword.MoveStart(destination);
        sword.Move(destination);
        while (!sword.isAt(destination)) yield return Wait.Frame;
        sword.MoveEnd(destination);
        sword.Activate = level.swordManager.IsYuJianSword = false;
        if (TerrainBlockManager.blockBelow(hero!.getFootPos(), Hero.judgeHigh, out var ground) is not null) leapTo(ground);
        else taskFinished();
    }

    /// <summary>Finishes the task.</summary>
    protected override void onHeroArrived() => taskFinished();
}

/// <summary>Begins a scene: the hero runs in from the left, while the camera waits for her at the task's position.</summary>
public sealed class FirstEnterHeroPosTask : WalkingTask
{
    [Authored] float enterPosOffset = 20;

    SceneObject? target, targetParent;
    Vector3 targetPosition;

    /// <summary>The object to whose position the hero runs: that of this task.</summary>
    public override SceneObject Destination => Object;

    /// <summary>Returns where the hero starts to run: by default 20 units to the left of the task.</summary>
    public Vector2 getHeroEnterPos() => Object.Position2D - new Vector2(enterPosOffset, 0);

    /// <summary>Moves the camera to where the hero will be, and sends her there.</summary>
    public override void doTask()
    {
        if (CameraManager.instance is { gameCineCamera.Target: { } followed } cameras)
        {
            (target, targetParent, targetPosition) = (followed, followed.Parent, followed.LocalPosition);
            // The camera's target is placed where it will be when the hero has arrived.
            followed.Position2D = level.terrainBlockManager.GetTerrainPositionInXY(Object.Position2D) + targetPosition.AsVector2();
            followed.SetParent(Object);
            cameras.SetCameraDamping(0, 0, 0, needReset: true);
        }
        sendHero();
    }

    /// <summary>Lets the camera follow the hero again, and finishes the task.</summary>
    protected override void onHeroArrived()
    {
        giveBackTarget();
        taskFinished();
    }

    void giveBackTarget()
    {
        if (!target.Exists()) return;
        target.SetParent(targetParent, keepWorldTransform: false);
        target.LocalPosition = targetPosition;
        target = null;
    }
}
