using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>
/// Data of the event OnShowDarkMark: a light that stays bright in the dusk around a campfire. OffsetName: "_OffsetB" for the
/// fire, "_OffsetA" for a switch. Offset: position of the light in the world. TurnOn: true if the dusk begins, false if it ends;
/// only used for the fire.
/// </summary>
public sealed record DarkMarkParam(string OffsetName, Vector2 Offset, bool TurnOn);

/// <summary>
/// A campfire: the hero sits down and heals, and the game is saved. Each fire has a mechanism that opens the way ahead, such as a
/// bridge. The task ends when the player has completed this mechanism.
/// </summary>
public sealed class RestTask : WalkingTask, IGizmos
{
    /// <summary>Seconds after which a new game continues by itself.</summary>
    const float AutoAdvanceWaitTime = 3;

    /// <summary>Mark in the save of players who have begun a game at a fire before. For others the first fire completes its gear by itself.</summary>
    const string FirstGame = "FirstGame";

    const string FireAni = "FireAni";

    [Authored] readonly BaseGearRoot roadGearRoot = null!;
    [Authored] readonly SceneObject restPos = null!;
    [Authored] readonly float restCameraPosX = .3f, restCameraPosY = .8f;
    [Authored] readonly KeyframePlayer? fireAni;
    [Authored] readonly VFXActor? fireVFX;
    [Authored] readonly bool needPushCamera = true;
    [Authored] readonly ChangeEnvSoundTask? changeEnvTask;

    /// <summary>Objects that are hidden if the game begins at this fire.</summary>
    [Authored] readonly SceneObject[] enterGameHideObs = [];

    /// <summary>True if the hero vanishes when she leaves through a MazeStone; otherwise she only turns.</summary>
    [Authored] bool mazeTransmitHero = true;

    bool enterGameRest, moveDebugTask, sitsDown, heroHaveSitDown, triggerDone;

    /// <summary>Where the hero sits.</summary>
    public SceneObject RestPos => restPos;

    /// <summary>Returns whether a crossroads leads on from this fire, so that the level ends here.</summary>
    public override bool isMazeTask() => roadGearRoot is MazeStone;

    /// <summary>Always true: the player has to see the mechanism that opens the way ahead.</summary>
    public override bool needsWideView => true;

    /// <summary>Where the hero sits down.</summary>
    public override SceneObject Destination => restPos;

    static CameraManager? cameras => CameraManager.instance;
    static SoundController sound => SoundController.Instance;

    /// <summary>Marks this fire as the one where the scene begins: the hero sits there already, and its ambient sound starts now.</summary>
    public void setEnterGame()
    {
        enterGameRest = true;
        changeEnvTask?.doPlaySound();
    }

    /// <summary>Called just before doTask. From now on, the task notices when the player has opened the way ahead.</summary>
    public override void init()
    {
        base.init();
        roadGearRoot.onGearCompleteEvent += onGearComplete;
        fireVFX?.init();
    }

    /// <summary>Ends the subscription to the mechanism that opens the way ahead.</summary>
    public override void unInit()
    {
        base.unInit();
        roadGearRoot.onGearCompleteEvent -= onGearComplete;
    }

    /// <summary>
    /// Sends the hero to the fire, unless the scene begins with her sitting there. From now on, the player can also operate the
    /// mechanism that opens the way ahead.
    /// </summary>
    public override void doTask()
    {
        changeEnvTask?.doPlaySound();
        eventHelper.fireEvent(OnEnergyEnable, new EnergyParam(false));
        CollectionDataJudge.Instance.clearDataCache();
        roadGearRoot.activateGear();
        StartRoutine(enterGameRest ? directEnterRest() : waitRunToWalk());
    }

    /// <summary>Lets the hero rest as usual, then completes the mechanism that opens the way ahead without the player.</summary>
    public override void debugDoTask()
    {
        moveDebugTask = true;
        doTask();
    }

    /// <summary>Shows the fire unlit, unless the hero sits there already.</summary>
    protected override void Start()
    {
        if (!heroHaveSitDown) fireAni?.Pose(FireAni, 0);
    }

    // ---- sitting down

    IEnumerator<Wait> waitRunToWalk()
    {
        yield return Wait.Seconds(.35f);
        sendHero(isWalk: true);
    }

    /// <summary>
    /// Lets the hero sit down, which heals her and lights the fire. Then the player can open the panels of the fire. Does nothing
    /// if he has already opened the way ahead.
    /// </summary>
    protected override void onHeroArrived()
    {
        if (triggerDone) return;
        eventHelper.fireEvent(onShowHideSkillBtnUI, false);
        cameras?.doPushCamera(needPushCamera);
        adjustCamera(.5f, restCameraPosY);
        StartRoutine(waitRecovery());
    }

    IEnumerator<Wait> waitRecovery()
    {
        yield return Wait.Seconds(.5f);
        sitsDown = true;
        eventHelper.fireEvent(onHeroRestStandAni, true);
        yield return Wait.Seconds(1.5f);
        recoveryHero();
        adjustCamera(restCameraPosX, restCameraPosY);
        yield return Wait.Seconds(.5f);
        showDark(true);
        yield return Wait.Seconds(.5f);
        eventHelper.fireEvent(onShowHideSkillBtnUI, true);
        if (moveDebugTask) roadGearRoot.doGearAuto();
        else openRest();
    }

    // Used if the scene begins with the hero at the fire.
    IEnumerator<Wait> directEnterRest()
    {
        foreach (var hidden in enterGameHideObs) hidden.Active = false;
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "RestTask", "directEnterRest");
        eventHelper.fireEvent(onHeroRapidRestAni, true);
        recoveryHero();
        cameras?.doPushCamera(needPushCamera);
        adjustCamera(restCameraPosX, restCameraPosY);
        cameras?.SetCameraDamping(0, 0, 0, needReset: true);
        showDark(true);
        yield return Wait.Seconds(.5f);
        eventHelper.fireEvent(onShowHideSkillBtnUI, true);
        if (moveDebugTask) roadGearRoot.doGearAuto();
        else if (UserDataManager.Instance.CheckStoryMark(FirstGame)) openRest();
        else
        {
            yield return Wait.Seconds(AutoAdvanceWaitTime);
            UserDataManager.Instance.RecordStoryMark(FirstGame);
            roadGearRoot.doGearAuto();
            App.Current.Journal.Info("RestTask doGearAuto");
        }
    }

    void openRest()
    {
        eventHelper.fireEvent(OnRestEvent, true);
        eventHelper.fireEvent(onTakeBackCollections);
        var ground = level.terrainBlockManager.getAllTerrainBlocks();
        if (!level.swordManager.generateRoundSword(ground, generDataBoundary: true))
            level.swordManager.generateRoundSword(ground, generDataBoundary: false);
    }

    void recoveryHero()
    {
        sitsDown = heroHaveSitDown = true;
        heal();
        setFire(true);
    }

    void heal()
    {
        eventHelper.fireEventImmediately(onHeroRecovery);
        var game = GameManager.Instance;
        if (hero is { curHealth: > 0 } && !game.IsGuideScene) game.HeroHealthCache = hero.curHealth;
    }

    // ---- leaving

    void onGearComplete(BaseGearRoot gear)
    {
        if (needPushCamera) cameras?.pushCamera(false, LevelBoundaryTask.CameraSize);
        StopRoutines();
        if (!heroHaveSitDown) heal(); // without this, a hero who leaves before she has sat down would continue wounded
        triggerDone = true;
        StartRoutine(waitSecondFinish());
    }

    IEnumerator<Wait> waitSecondFinish()
    {
        if (sitsDown) eventHelper.fireEvent(onHeroRestStandAni, false);
        if (heroHaveSitDown) setFire(false);
        eventHelper.fireEvent(OnRestEvent, false);
        showDark(false);
        yield return Wait.Seconds(sitsDown ? 1.5f : 0);
        if (roadGearRoot is MazeStone stone)
        {
            stone.leadHeroOut();
            yield return Wait.Seconds(2);
            if (mazeTransmitHero) hero?.transmitHero();
            else eventHelper.fireEvent(onHeroTurnAni);
            yield return Wait.Seconds(mazeTransmitHero ? 1 : 2);
        }
        taskFinished();
    }

    /// <summary>Script step: from now on, the hero doesn't vanish when she leaves this fire through an exit.</summary>
    public void muteMazeTransmit(DirectorTask task)
    {
        mazeTransmitHero = false;
        task.onSubTaskComplete();
    }

    /// <summary>Deactivates the mechanism that opens the way ahead, which the player has completed by now.</summary>
    protected override void afterFinish() => roadGearRoot.deactivateGear();

    // ---- visuals

    void setFire(bool on)
    {
        fireAni?.Play(FireAni, on ? 1 : -1);
        if (on) fireVFX?.playLoop(0, null, false);
        else fireVFX?.stop();
        sound.PlaySoundEvent(on ? SoundController.SoundEvents.Play_Campfire : SoundController.SoundEvents.Play_Light);
    }

    void showDark(bool on) => eventHelper.fireEvent(OnShowDarkMark, new DarkMarkParam("_OffsetB", (fireVFX?.Object ?? restPos).Position2D, on));

    /// <summary>Draws a red sphere above the fire, which only developers see.</summary>
    public void DrawGizmos() => ZGizmos.DrawSphere(Object.Position2D + new Vector2(0, 3), 1, new(1, 0, 0));

    static void adjustCamera(float x, float y)
    {
        cameras?.setCameraFollowPos(new(x, y));
        cameras?.setCameraDeadZone(Vector2.Zero);
        cameras?.adjustSoftBias();
    }
}
