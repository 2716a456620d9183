using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>
/// Begins or ends a section of a level: a fight, an obstacle course or a story scene. Switches music, camera, buttons and the
/// hero's pose accordingly.
/// </summary>
public sealed class LevelBoundaryTask : BaseTask, IContactListener
{
    /// <summary>The kinds of sections: fight, obstacle course (parkour) and story scene (plot).</summary>
    public enum LevelType { fight, parkour, plot }

    /// <summary>
    /// The music of a fight. level1 to level3: the numbered pieces of the chapter. randomLevel: a random numbered piece. yujian:
    /// for rides on a flying sword. All others: for bosses.
    /// </summary>
    public enum FightBGMType
    {
        level1, level2, level3, randomLevel, yujian, lightSwordBoss, heavySwordBoss, ancientSwordBoss, monkBoss, bullHorseBoss,
        judgeBoss, heroManBoss, godBoss,
    }

    /// <summary>The music of a story scene.</summary>
    public enum PlotBGMType { C1_normal, C1_last, C1_Gate, C1_GuideLandScape }

    /// <summary>Half the height of the usual view in fights, in world units.</summary>
    public const float CameraSize = 14;

    [Authored(Main = true)] LevelType leveltype;
    [Authored] FightBGMType fightBGMType = FightBGMType.randomLevel;
    [Authored] PlotBGMType plotBGMType;

    /// <summary>True if the section begins here, false if it ends.</summary>
    [Authored] bool enterLevel = true;

    [Authored] bool needCameraChange = true, changeBGM = true, needColloectInfo = true;

    /// <summary>True if the player can select skills after the section has ended.</summary>
    [Authored] bool offersSkills = true;

    /// <summary>Half the height of the view in units; 0 for the usual one.</summary>
    [Authored] float specialNearCamera;

    /// <summary>
    /// Distance in world units at which the music of this fight begins, while the hero is still running towards the fight. Has no
    /// effect if another task comes between that walk and the fight.
    /// </summary>
    [Authored] public readonly float heardFrom = 18;

    /// <summary>Energy balls with which a fight begins, in addition to the usual ones.</summary>
    [Authored] int expEnergyNum;

    /// <summary>True if the hero turns at the beginning, towards the side on which she sees more of the level.</summary>
    [Authored] bool needFixHeroDirt = true;

    bool hasPlayEnterFightBGM;

    static SoundController sound => SoundController.Instance;

    /// <summary>
    /// Subscribes to the event that all new gains, such as souls and stories, were shown to the player. At the end of a section,
    /// this event finishes the task.
    /// </summary>
    public override void init()
    {
        base.init();
        eventHelper.addListener(onShowCollectionsDone, onAllShown);
    }

    /// <summary>Begins or ends the section. The end takes at least a second, and shows the player's gains if needColloectInfo is set.</summary>
    public override void doTask()
    {
        if (enterLevel) enterBoundary();
        else StartRoutine(quitBoundary());
    }

    // ---- beginning

    void enterBoundary()
    {
        if (needFixHeroDirt) fixHeroFaceDir();
        level.levelManager.CurrentLevelData!.LevelType = leveltype;
        if (leveltype == LevelType.fight) playEnterFightBGM();
        else if (changeBGM)
            sound.SwitchMusic(leveltype == LevelType.plot ? LevelMusic.Plot(plotBGMType) : LevelMusic.Parkour(App.Current.Scenes.Active.Name));

        bool isPlayed = leveltype != LevelType.plot;
        eventHelper.fireEvent(onShowHideSkillBtnUI, isPlayed);
        eventHelper.fireEvent(onInputEnable, isPlayed);
        if (isPlayed)
        {
            eventHelper.fireEvent(OnEnergyEnable, new EnergyParam(true, expEnergyNum));
            level.swordManager.generateRoundSword(level.terrainBlockManager.getAllTerrainBlocks(), generDataBoundary: true);
        }
        if (leveltype != LevelType.parkour) eventHelper.fireEvent(onShowHideTimeUI, isPlayed);
        if (leveltype != LevelType.parkour) eventHelper.fireEvent(isPlayed ? onHeroFightReadyAni : onHeroHearAni, true);
        if (needCameraChange) CameraManager.instance?.pushCamera(true, specialNearCamera > 0 ? specialNearCamera : CameraSize);
        taskFinished();
    }

    // The larger part of the view is on the side that is farther from the hero's position in it.
    void fixHeroFaceDir()
    {
        bool isLeft = CameraManager.instance?.getCameraFollowPos().X > .5f;
        hero?.onfaceDirUpdate(isLeft ? PureMoveAbility.FaceDirection.left : PureMoveAbility.FaceDirection.right);
    }

    /// <summary>Returns whether a fight with its own music begins here.</summary>
    public bool needEnterFightBGMTrigger() => enterLevel && leveltype == LevelType.fight && changeBGM;

    /// <summary>
    /// Enables or disables the trigger for the music of the fight: a collider that starts the music when the hero touches it.
    /// Does nothing if the task has no collider.
    /// </summary>
    public void setFightBGMTriggerEnable(bool enable)
    {
        if (Get<Collider>() is { } trigger) trigger.Enabled = enable;
    }

    // If this task has a collider, the music begins as soon as the hero enters it.
    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (other.Object.GetInParents<Hero>() is not null) playEnterFightBGM();
    }

    /// <summary>Starts the music of the fight that begins here. Does nothing the second time, or if no fight with music begins here.</summary>
    public void playEnterFightBGM()
    {
        if (!needEnterFightBGMTrigger() || hasPlayEnterFightBGM) return;
        hasPlayEnterFightBGM = true;
        setFightBGMTriggerEnable(false);
        sound.MuteAMB();
        sound.SwitchMusic(LevelMusic.Fight(fightBGMType, GameManager.Instance.CurJumpLevel.ChapterType));
    }

    // ---- end

    IEnumerator<Wait> quitBoundary()
    {
        eventHelper.fireEvent(onShowHideSkillBtnUI, offersSkills);
        eventHelper.fireEvent(onPauseMetronome);
        eventHelper.fireEvent(OnEnergyEnable, new EnergyParam(false));
        if (leveltype == LevelType.plot)
        {
            eventHelper.fireEvent(onHeroHearAni, false);
            eventHelper.fireEvent(onInputEnable, true);
        }
        else if (leveltype == LevelType.fight) eventHelper.fireEvent(onHeroFightReadyAni, false);
        if (changeBGM)
        {
            sound.UnMuteAMB();
            sound.SwitchMusic(LevelMusic.Closing(sound.getCurMusic()));
        }
        eventHelper.fireEvent(onShowHideTimeUI, false);
        if (needCameraChange) CameraManager.instance?.pushCamera(false, CameraSize);

        yield return Wait.Seconds(1);
        if (needColloectInfo) eventHelper.fireEvent(onShowCollectionsGain, CollectionDataJudge.Instance.getAndClearGainCollections());
        else taskFinished();
    }

    bool onAllShown(CommonEvent eventObj)
    {
        taskFinished();
        return true;
    }
}
