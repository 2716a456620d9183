namespace Vorlane;

/// <summary>
/// A crossroads with several exits, each of them a switch. The first exit that the player hits decides which level comes next;
/// the others close.
/// </summary>
public sealed class MazeStone : SwitchedGearRoot, IValidatable
{
    /// <summary>An exit of a crossroads. Without a DstLevelName it leads to the first level of the scene.</summary>
    public sealed class MazeStoneInfo
    {
        /// <summary>The scene and the level behind the exit. An empty DstLevelName means the first level of the scene.</summary>
        public string DstSceneName = "", DstLevelName = "";

        /// <summary>Text above the exit.</summary>
        public string MazeTips = "";

        /// <summary>A mark that later parts of the story can depend on, recorded for this session when the exit is taken. Empty for none.</summary>
        public string StoryMarkID = "";
        /// <summary>The switch that opens the exit.</summary>
        public TriggerGear trigger = null!;
    }

    static readonly Vector3 TipOffset = new(0, 5, 0); // above the heads of passing characters

    [Authored(Main = true)] readonly MazeStoneInfo[] allTriggerInfo = [];

    /// <summary>Played whichever exit is taken.</summary>
    [Authored] readonly MazeAni? mazeAni;

    /// <summary>Played when a particular exit is taken. In the order of the exits.</summary>
    [Authored] readonly MazeAni[] indexMazeAni = [];

    /// <summary>Prefab that shows the texts above the exits.</summary>
    [Authored] readonly Prefab<GuideBird>? _TriggerMarkTemplate;

    /// <summary>Colours of the texts above exits that were never taken, and above those that were.</summary>
    [Authored] readonly Color _TextColorNoHit = Color.White, _TextColorHit = Color.White;

    /// <summary>Whether the first exit is taken automatically.</summary>
    [Authored] readonly bool autoOpen;

    /// <summary>Name of this level with its number, as in "Level 3". Needed only by processLevelMsg.</summary>
    [Authored] readonly string curLevelName = "";

    int takenExit = -1;
    bool haveActive, playHitSound = true;

    static GameManager journey => GameManager.Instance;

    /// <summary>Always mazeStone.</summary>
    public override GearRootType gearRootType => GearRootType.mazeStone;
    /// <summary>Returns whether the first exit is taken automatically, without the player.</summary>
    public bool isAutoOpen() => autoOpen;

    MazeAni? takenAni => mazeAni ?? indexMazeAni.ElementAtOrDefault(takenExit);

    /// <summary>Returns whether the hero vanishes at the exit that was taken. False if none was taken.</summary>
    public bool isTransAni() => takenAni?.isTransAni == true;

    /// <summary>Reports exits to scenes or levels that don't exist.</summary>
    public IEnumerable<string> FindErrors()
    {
        // Such an exit would lead to the first level instead, so the player would return again and again.
        foreach (var exit in allTriggerInfo)
            if (exit.DstSceneName.Length > 0 && !LevelNames.Exists(exit.DstSceneName))
                yield return $"there is no scene '{exit.DstSceneName}'";
            else if (exit.DstLevelName.Length > 0 && !LevelNames.Of(exit.DstSceneName).Contains(exit.DstLevelName))
                yield return $"there is no level '{exit.DstLevelName}' in '{exit.DstSceneName}'";
    }

    /// <summary>
    /// Returns the index of the level behind each exit. scene is the one that contains the crossroads; exits to other scenes give
    /// -1.
    /// </summary>
    public IEnumerable<int> LevelsBehind(string scene) => allTriggerInfo.Select(exit => exit.DstSceneName != scene ? -1
        : exit.DstLevelName.Length == 0 ? 0 : Array.IndexOf(LevelNames.Of(scene), exit.DstLevelName));

    /// <summary>Returns the switches of the exits that can be hit, or null while the crossroads is inactive.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() =>
        haveActive ? [.. allTriggerInfo.Select(static exit => exit.trigger).Where(static trigger => trigger.canBeAimingAt)] : null;

    /// <summary>Shows the texts above the exits and creates their effects.</summary>
    public override void init()
    {
        base.init();
        takenExit = -1;
        if (VerifyMazeAni()) App.Current.Journal.Error($"{mazeAni} belongs to another level than {this}, so the player can't see it.");
        createEffects([.. allTriggerInfo.Select(static exit => exit.trigger)]);
        if (_TriggerMarkTemplate is null) return;
        foreach (var exit in allTriggerInfo)
        {
            bool isKnown = UserDataManager.Instance.CheckTriggerGearID(exit.trigger.ID);
            _TriggerMarkTemplate.Spawn(exit.trigger.Object, TipOffset).setText(exit.MazeTips, isKnown ? _TextColorHit : _TextColorNoHit);
        }
    }

    /// <summary>Lets the player hit the exits.</summary>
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

    /// <summary>Disables all exits. Does nothing if the crossroads isn't active.</summary>
    public override void deactivateGear()
    {
        // Scripts also deactivate a crossroads that was never activated.
        if (!haveActive) return;
        haveActive = canBeAimingAt = false;
        foreach (var exit in allTriggerInfo)
        {
            exit.trigger.unInit();
            exit.trigger.onTriggerOpen -= onTriggerOpen;
        }
    }

    /// <summary>Takes the first exit.</summary>
    public override void doGearAuto() => openDirect(allTriggerInfo[0].trigger);

    /// <summary>Takes an exit as if it had been hit, but without the sound.</summary>
    public void openDirect(TriggerGear exit)
    {
        playHitSound = false;
        onTriggerOpen(exit);
    }

    void onTriggerOpen(TriggerGear taken)
    {
        int index = Array.FindIndex(allTriggerInfo, exit => exit.trigger == taken);
        if (takenExit >= 0 || index < 0) return;
        foreach (var other in allTriggerInfo)
            if (other.trigger != taken) other.trigger.closeCollider();
        UserDataManager.Instance.CacheTriggerGearID(taken.ID);
        if (playHitSound) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat_On);
        var exit = allTriggerInfo[index];
        journey.CacheNextStoryID = exit.StoryMarkID;
        if (exit.StoryMarkID.Length > 0) journey.CacheNextStoryIDs.Add(exit.StoryMarkID);
        SelectNextLevel(exit.DstSceneName, exit.DstLevelName, index);
    }

    /// <summary>
    /// Sets the next level, plays the animation of the exit with this index and completes the crossroads. An empty levelName
    /// means the first level of the scene.
    /// </summary>
    public void SelectNextLevel(string sceneName, string levelName, int index)
    {
        SoundController.s_lastAmbEvent = "";
        takenExit = index;
        mazeAni?.doAni();
        indexMazeAni.ElementAtOrDefault(index)?.doAni();
        journey.SetNextJumpLevel(ChapterType.None, sceneName, -1);
        int level = levelName.Length == 0 ? 0 : ConfigManager.Instance.GetLevelIndexByName(journey.CurJumpLevel.ChapterType, sceneName, levelName);
        if (level < 0) App.Current.Journal.Error($"{sceneName} has no level '{levelName}', so its first level is used.");
        journey.SetNextJumpLevel(ChapterType.None, "", Math.Max(level, 0));
        if (GamePlay.instance?.hero is { } hero) journey.HeroHealthCache = hero.curHealth;
        complete();
    }

    /// <summary>
    /// Completes the crossroads towards another level of this scene. Only the distance of the numbers counts: "Level 5" leads two
    /// levels further if curLevelName is "Level 3". Other names are ignored.
    /// </summary>
    public void processLevelMsg(string levelName)
    {
        int asked = retrieveLevelNameNum(levelName), own = retrieveLevelNameNum(curLevelName), level = asked + journey.CurJumpLevel.LevelIndex - own;
        if (asked < 0 || own < 0 || level < 0 || level >= GamePlay.instance!.levelManager.levelCount) return;
        journey.SetNextJumpLevel(ChapterType.None, "", level);
        complete();
    }

    // Returns the number in a name that consists of a word and a number, otherwise -1.
    static int retrieveLevelNameNum(string levelName) => levelName.Split(' ') is [_, var number] && int.TryParse(number, out int found) ? found : -1;

    // Returns true if the animation is in another level, where the player wouldn't see it.
    bool VerifyMazeAni() => mazeAni is not null && mazeAni.Object.GetInParents<LevelData>() != Object.GetInParents<LevelData>();

    /// <summary>Returns where the hero leaves the level, or null if she stays. isRun is true unless all exits share that place.</summary>
    public SceneObject? getMoveTrans(out bool isRun)
    {
        var common = mazeAni?.getHeroMovePos();
        isRun = common is null;
        return common ?? indexMazeAni.ElementAtOrDefault(takenExit)?.getHeroMovePos();
    }

    /// <summary>Sends the hero out through the exit that was taken, while the camera stays where it is. Doesn't wait for her.</summary>
    public void leadHeroOut()
    {
        CameraManager.instance?.setFollowOb(null);
        if (getMoveTrans(out bool isRun) is { } place)
            new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(place.Position2D, isWalk: !isRun));
    }
}
