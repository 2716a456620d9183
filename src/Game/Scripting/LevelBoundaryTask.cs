using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// Opens or closes a stretch of a level that has a kind of its own: a fight, a run over obstacles, or a story.
public sealed class LevelBoundaryTask : BaseTask, IContactListener
{
    public enum LevelType { fight, parkour, plot }

    public enum FightBGMType
    {
        level1, level2, level3, randomLevel, yujian, lightSwordBoss, heavySwordBoss, ancientSwordBoss, monkBoss, bullHorseBoss,
        judgeBoss, heroManBoss, godBoss,
    }

    public enum PlotBGMType { C1_normal, C1_last, C1_Gate, C1_GuideLandScape }

    /// Half the height of the usual view from near.
    public const float CameraSize = 14;

    [Authored(Main = true)] LevelType leveltype;
    [Authored] FightBGMType fightBGMType = FightBGMType.randomLevel;
    [Authored] PlotBGMType plotBGMType;

    /// false: it closes.
    [Authored] bool enterLevel = true;

    [Authored] bool needCameraChange = true, changeBGM = true, needColloectInfo = true;

    /// Whether skills can be chosen once it has closed.
    [Authored] bool offersSkills = true;

    /// Half the height of the view; 0 for the usual one.
    [Authored] float specialNearCamera;

    /// How far before the place where she will stand the music of a fight begins.
    [Authored] public readonly float heardFrom = 18;

    [Authored] int expEnergyNum;
    [Authored] bool needFixHeroDirt = true;

    bool hasPlayEnterFightBGM;

    static SoundController sound => SoundController.Instance;

    public override void init()
    {
        base.init();
        eventHelper.addListener(onShowCollectionsDone, onAllShown);
    }

    public override void doTask()
    {
        if (enterLevel) enterBoundary();
        else StartRoutine(quitBoundary());
    }

    // ---- in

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

    /// Toward the side of the picture that is still to come.
    void fixHeroFaceDir()
    {
        bool isLeft = CameraManager.instance?.getCameraFollowPos().X > .5f;
        hero?.onfaceDirUpdate(isLeft ? PureMoveAbility.FaceDirection.left : PureMoveAbility.FaceDirection.right);
    }

    public bool needEnterFightBGMTrigger() => enterLevel && leveltype == LevelType.fight && changeBGM;

    public void setFightBGMTriggerEnable(bool enable)
    {
        if (Get<Collider>() is { } trigger) trigger.Enabled = enable;
    }

    /// Where the boundary has a collider, the music begins as soon as the hero walks into it.
    void IContactListener.ContactEnter(Collider own, Collider other)
    {
        if (other.Object.GetInParents<Hero>() is not null) playEnterFightBGM();
    }

    public void playEnterFightBGM()
    {
        if (!needEnterFightBGMTrigger() || hasPlayEnterFightBGM) return;
        hasPlayEnterFightBGM = true;
        setFightBGMTriggerEnable(false);
        sound.MuteAMB();
        sound.SwitchMusic(LevelMusic.Fight(fightBGMType, GameManager.Instance.CurJumpLevel.ChapterType));
    }

    // ---- out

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
