namespace Vorlane;

/// A crossroads. The first of its exits that is hit decides where the journey goes on; the others close.
public sealed class MazeStone : BaseGearRoot
{
    /// An exit. Without a level it leads to the first of its scene.
    public sealed class MazeStoneInfo
    {
        public string DstSceneName = "", DstLevelName = "";

        /// Over the exit.
        public string MazeTips = "";

        /// The next scene finds this mark of the story.
        public string StoryMarkID = "";
        public TriggerGear trigger = null!;
    }

    static readonly Vector3 TipPlace = new(0, 3.5f, 0);

    [Authored(Main = true)] readonly MazeStoneInfo[] allTriggerInfo = [];

    /// Played whichever exit is taken, and one for each exit.
    [Authored] readonly MazeAni? _mazeAni;
    [Authored] readonly MazeAni[] _indexMazeAni = [];

    [Authored] readonly Template<GuideBird>? _TriggerMarkTemplate;

    /// Of the words over exits that were never taken, and over those that were.
    [Authored] readonly Color _TextColorNoHit = Color.White, _TextColorHit = Color.White;

    /// Takes its first exit by itself.
    [Authored] readonly bool _autoOpen;

    int _moveIndex = -1;
    bool _haveActive, _playHitSound = true;

    static GameManager journey => GameManager.Instance;

    public override GearRootType gearRootType => GearRootType.mazeStone;
    public bool isAutoOpen() => _autoOpen;

    MazeAni? takenAni => _mazeAni ?? _indexMazeAni.ElementAtOrDefault(_moveIndex);
    public bool isTransAni() => takenAni?.isTransAni == true;

    public override HashSet<BaseActor>? getWeaknessPoint() =>
        _haveActive ? [.. allTriggerInfo.Select(static exit => exit.trigger).Where(static trigger => trigger.canBeAimingAt)] : null;

    public override void init()
    {
        base.init();
        _moveIndex = -1;
        if (_TriggerMarkTemplate is null) return;
        foreach (var exit in allTriggerInfo)
        {
            bool isKnown = UserDataManager.Instance.CheckTriggerGearID(exit.trigger.ID);
            _TriggerMarkTemplate.Spawn(exit.trigger.Object, TipPlace).setText(exit.MazeTips, isKnown ? _TextColorHit : _TextColorNoHit);
        }
    }

    public override void activateGear()
    {
        if (_haveActive) return;
        _haveActive = canBeAimingAt = true;
        foreach (var exit in allTriggerInfo)
        {
            exit.trigger.init();
            exit.trigger.setEnable(true);
            exit.trigger.onTriggerOpen += onTriggerOpen;
        }
    }

    /// The script does so also for a stone that was never activated.
    public override void deactivateGear()
    {
        if (!_haveActive) return;
        _haveActive = canBeAimingAt = false;
        foreach (var exit in allTriggerInfo)
        {
            exit.trigger.unInit();
            exit.trigger.onTriggerOpen -= onTriggerOpen;
        }
    }

    public override void doGearAuto() => openDirect(allTriggerInfo[0].trigger);

    public void openDirect(TriggerGear exit)
    {
        _playHitSound = false;
        onTriggerOpen(exit);
    }

    void onTriggerOpen(TriggerGear taken)
    {
        int index = Array.FindIndex(allTriggerInfo, exit => exit.trigger == taken);
        if (_moveIndex >= 0 || index < 0) return;
        _moveIndex = index;
        foreach (var other in allTriggerInfo)
            if (other.trigger != taken) other.trigger.closeCollider();
        UserDataManager.Instance.CacheTriggerGearID(taken.ID);
        SoundController.s_lastAmbEvent = "";
        if (_playHitSound) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat_On);
        _mazeAni?.doAni();
        _indexMazeAni.ElementAtOrDefault(index)?.doAni();
        leadTo(allTriggerInfo[index]);
        complete();
    }

    static void leadTo(MazeStoneInfo exit)
    {
        if (exit.StoryMarkID.Length > 0) journey.CacheNextStoryIDs.Add(exit.StoryMarkID);
        journey.SetNextJumpLevel(ChapterType.None, exit.DstSceneName, -1);
        int level = exit.DstLevelName.Length == 0 ? 0
            : ConfigManager.Instance.GetLevelIndexByName(journey.CurJumpLevel.ChapterType, exit.DstSceneName, exit.DstLevelName);
        if (level < 0) App.Current.Journal.Error($"{exit.DstSceneName} has no level '{exit.DstLevelName}': its first one is taken.");
        journey.SetNextJumpLevel(ChapterType.None, "", Math.Max(level, 0));
        if (GamePlay.instance?.hero is { } hero) journey.HeroHealthCache = hero.curHealth;
    }

    /// Sends the hero out through the exit that was taken, while the camera stays.
    public void leadHeroOut()
    {
        CameraManager.instance?.setFollowOb(null);
        var together = _mazeAni?.getHeroMovePos();
        if ((together ?? _indexMazeAni.ElementAtOrDefault(_moveIndex)?.getHeroMovePos()) is { } place)
            new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(place.Place, isWalk: together is not null));
    }
}
