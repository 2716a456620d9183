namespace Vorlane;

/// A crossroads. The first of its exits that is hit decides where the journey goes on; the others close.
public sealed class MazeStone : SwitchedGearRoot, IChecksItself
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

    static readonly Vector3 TipPlace = new(0, 5, 0); // above the head of whoever walks by

    [Authored(Main = true)] readonly MazeStoneInfo[] allTriggerInfo = [];

    /// Played whichever exit is taken, and one for each exit.
    [Authored] readonly MazeAni? mazeAni;
    [Authored] readonly MazeAni[] indexMazeAni = [];

    [Authored] readonly Template<GuideBird>? _TriggerMarkTemplate;

    /// Of the words over exits that were never taken, and over those that were.
    [Authored] readonly Color _TextColorNoHit = Color.White, _TextColorHit = Color.White;

    /// Takes its first exit by itself.
    [Authored] readonly bool autoOpen;

    /// A word and a number, as in "Level 3": then a message with another number leads from here to that level.
    [Authored] readonly string curLevelName = "";

    int moveIndex = -1;
    bool haveActive, playHitSound = true;

    static GameManager journey => GameManager.Instance;

    public override GearRootType gearRootType => GearRootType.mazeStone;
    public bool isAutoOpen() => autoOpen;

    MazeAni? takenAni => mazeAni ?? indexMazeAni.ElementAtOrDefault(moveIndex);
    public bool isTransAni() => takenAni?.isTransAni == true;

    /// An exit to a level that is not there would lead back to the first, again and again.
    public IEnumerable<string> Faults()
    {
        foreach (var exit in allTriggerInfo)
            if (exit.DstSceneName.Length > 0 && !LevelNames.Knows(exit.DstSceneName))
                yield return $"there is no scene '{exit.DstSceneName}'";
            else if (exit.DstLevelName.Length > 0 && !LevelNames.Of(exit.DstSceneName).Contains(exit.DstLevelName))
                yield return $"there is no level '{exit.DstLevelName}' in '{exit.DstSceneName}'";
    }

    /// Where its exits lead within the scene; -1 for one that leads out of it.
    public IEnumerable<int> LevelsBehind(string scene) => allTriggerInfo.Select(exit => exit.DstSceneName != scene ? -1
        : exit.DstLevelName.Length == 0 ? 0 : Array.IndexOf(LevelNames.Of(scene), exit.DstLevelName));

    public override HashSet<BaseActor>? getWeaknessPoint() =>
        haveActive ? [.. allTriggerInfo.Select(static exit => exit.trigger).Where(static trigger => trigger.canBeAimingAt)] : null;

    public override void init()
    {
        base.init();
        moveIndex = -1;
        if (VerifyMazeAni()) App.Current.Journal.Error($"{mazeAni} moves in another level than {this}.");
        bringVFX([.. allTriggerInfo.Select(static exit => exit.trigger)]);
        if (_TriggerMarkTemplate is null) return;
        foreach (var exit in allTriggerInfo)
        {
            bool isKnown = UserDataManager.Instance.CheckTriggerGearID(exit.trigger.ID);
            _TriggerMarkTemplate.Spawn(exit.trigger.Object, TipPlace).setText(exit.MazeTips, isKnown ? _TextColorHit : _TextColorNoHit);
        }
    }

    public override void activateGear()
    {
        if (haveActive) return;
        haveActive = canBeAimingAt = true;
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
        if (!haveActive) return;
        haveActive = canBeAimingAt = false;
        foreach (var exit in allTriggerInfo)
        {
            exit.trigger.unInit();
            exit.trigger.onTriggerOpen -= onTriggerOpen;
        }
    }

    public override void doGearAuto() => openDirect(allTriggerInfo[0].trigger);

    public void openDirect(TriggerGear exit)
    {
        playHitSound = false;
        onTriggerOpen(exit);
    }

    void onTriggerOpen(TriggerGear taken)
    {
        int index = Array.FindIndex(allTriggerInfo, exit => exit.trigger == taken);
        if (moveIndex >= 0 || index < 0) return;
        foreach (var other in allTriggerInfo)
            if (other.trigger != taken) other.trigger.closeCollider();
        UserDataManager.Instance.CacheTriggerGearID(taken.ID);
        if (playHitSound) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat_On);
        var exit = allTriggerInfo[index];
        journey.CacheNextStoryID = exit.StoryMarkID;
        if (exit.StoryMarkID.Length > 0) journey.CacheNextStoryIDs.Add(exit.StoryMarkID);
        SelectNextLevel(exit.DstSceneName, exit.DstLevelName, index);
    }

    public void SelectNextLevel(string sceneName, string levelName, int index)
    {
        SoundController.s_lastAmbEvent = "";
        moveIndex = index;
        mazeAni?.doAni();
        indexMazeAni.ElementAtOrDefault(index)?.doAni();
        journey.SetNextJumpLevel(ChapterType.None, sceneName, -1);
        int level = levelName.Length == 0 ? 0 : ConfigManager.Instance.GetLevelIndexByName(journey.CurJumpLevel.ChapterType, sceneName, levelName);
        if (level < 0) App.Current.Journal.Error($"{sceneName} has no level '{levelName}': its first one is taken.");
        journey.SetNextJumpLevel(ChapterType.None, "", Math.Max(level, 0));
        if (GamePlay.instance?.hero is { } hero) journey.HeroHealthCache = hero.curHealth;
        complete();
    }

    /// To another level of this scene, as far from the current one as their names are apart.
    public void processLevelMsg(string levelName)
    {
        int asked = retrieveLevelNameNum(levelName), own = retrieveLevelNameNum(curLevelName), level = asked + journey.CurJumpLevel.LevelIndex - own;
        if (asked < 0 || own < 0 || level < 0 || level >= GamePlay.instance!.levelManager.levelCount) return;
        journey.SetNextJumpLevel(ChapterType.None, "", level);
        complete();
    }

    /// -1 unless it is a word and a number.
    static int retrieveLevelNameNum(string levelName) => levelName.Split(' ') is [_, var number] && int.TryParse(number, out int found) ? found : -1;

    /// It would be played where nobody sees it.
    bool VerifyMazeAni() => mazeAni is not null && mazeAni.Object.GetInParents<LevelData>() != Object.GetInParents<LevelData>();

    /// Where she leaves: at a walk if all exits lead there, else at a run.
    public SceneObject? getMoveTrans(out bool isRun)
    {
        var common = mazeAni?.getHeroMovePos();
        isRun = common is null;
        return common ?? indexMazeAni.ElementAtOrDefault(moveIndex)?.getHeroMovePos();
    }

    /// Sends the hero out through the exit that was taken, while the camera stays.
    public void leadHeroOut()
    {
        CameraManager.instance?.setFollowOb(null);
        if (getMoveTrans(out bool isRun) is { } place)
            new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(place.Position2D, isWalk: !isRun));
    }
}
