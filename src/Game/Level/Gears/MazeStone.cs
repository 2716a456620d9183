namespace Vorlane;

/// <summary>
/// A crossroads with several exits, each of them a switch. The first exit that the player hits decides which level comes next,
/// and the others close.
/// </summary>
public sealed class MazeStone : SwitchedGearRoot, IValidatable
{
    /// <summary>Describes one exit of a crossroads: its switch, and the level that it leads to.</summary>
    public sealed class MazeStoneInfo
    {
        /// <summary>
        /// Names of the scene and of the level that the exit leads to. If DstLevelName is empty, that is the first level of the
        /// scene.
        /// </summary>
        public string DstSceneName = "", DstLevelName = "";

        /// <summary>The text that is shown above the exit.</summary>
        public string MazeTips = "";

        /// <summary>A mark that the story can check later in this session. It is recorded when this exit is taken. Empty for none.</summary>
        public string StoryMarkID = "";

        /// <summary>The switch that the player hits to take this exit.</summary>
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

    /// <summary>Returns true if content has set that the first exit is taken automatically, without the player.</summary>
    public bool isAutoOpen() => autoOpen;

    MazeAni? takenAni => mazeAni ?? indexMazeAni.ElementAtOrDefault(takenExit);

    /// <summary>Returns whether the hero vanishes at the exit that was taken. Call this only after an exit was taken.</summary>
    public bool isTransAni() => takenAni?.isTransAni == true;

    /// <summary>Returns an error message for each exit that leads to a scene or a level that doesn't exist.</summary>
    public IEnumerable<string> FindErrors()
    {
        // Such an exit would lead to the first level instead, so the player would return again and again.
        foreach (var exit in allTriggerInfo)
            if (exit.DstSceneName.Length > 0 && !LevelNames.Exists(exit.DstSceneName))
                yield return $"there is no scene '{exit.DstSceneName}'";
            else if (exit.DstLevelName.Length > 0 && !LevelNames.InScene(exit.DstSceneName).Contains(exit.DstLevelName))
                yield return $"there is no level '{exit.DstLevelName}' in '{exit.DstSceneName}'";
    }

    /// <summary>
    /// Returns for each exit the index of the level that it leads to, or -1 if that level is in another scene. scene: name of the
    /// scene that contains this crossroads.
    /// </summary>
    public IEnumerable<int> LevelsBehind(string scene) => allTriggerInfo.Select(exit => exit.DstSceneName != scene ? -1
        : exit.DstLevelName.Length == 0 ? 0 : Array.IndexOf(LevelNames.InScene(scene), exit.DstLevelName));

    /// <summary>Returns the switches of all exits that can be hit, or null while the crossroads isn't active.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() =>
        haveActive ? [.. allTriggerInfo.Select(static exit => exit.trigger).Where(static trigger => trigger.canBeAimingAt)] : null;

    /// <summary>Puts the crossroads into play and shows the texts above its exits. The exits can be hit only after activateGear.</summary>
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

    /// <summary>Lets the player hit the exits. Does nothing if the crossroads is active already.</summary>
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

    /// <summary>Takes the first exit, without the player having to hit it.</summary>
    public override void doGearAuto() => openDirect(allTriggerInfo[0].trigger);

    /// <summary>Takes an exit as if the player had hit its switch, but without the sound. Does nothing if an exit was taken already.</summary>
    public void openDirect(TriggerGear exit)
    {
        playHitSound = false;
        onTriggerOpen(exit);
    }

    void onTriggerOpen(TriggerGear trigger)
    {
        int index = Array.FindIndex(allTriggerInfo, exit => exit.trigger == trigger);
        if (takenExit >= 0 || index < 0) return;
        foreach (var other in allTriggerInfo)
            if (other.trigger != trigger) other.trigger.closeCollider();
        UserDataManager.Instance.CacheTriggerGearID(trigger.ID);
        if (playHitSound) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat_On);
        var exit = allTriggerInfo[index];
        journey.CacheNextStoryID = exit.StoryMarkID;
        if (exit.StoryMarkID.Length > 0) journey.CacheNextStoryIDs.Add(exit.StoryMarkID);
        SelectNextLevel(exit.DstSceneName, exit.DstLevelName, index);
    }

    /// <summary>
    /// Sets the level to which the game goes next, and completes the crossroads. sceneName, levelName: names of the scene and the
    /// level; an empty levelName stands for the first level. index: the exit whose animation is played, from 0.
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
    /// Chooses another level of this scene as the next one, and completes the crossroads. levelName: a word and a number, such as
    /// "Level 5".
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

    /// <summary>
    /// Returns the object to whose position the hero goes when she leaves the level, or null if she stays. isRun: true if she
    /// runs there, false if she walks.
    /// </summary>
    public SceneObject? getMoveTrans(out bool isRun)
    {
        var common = mazeAni?.getHeroMovePos();
        isRun = common is null;
        return common ?? indexMazeAni.ElementAtOrDefault(takenExit)?.getHeroMovePos();
    }

    /// <summary>Sends the hero out through the exit that was taken, and returns at once. From now on the camera doesn't follow her.</summary>
    public void leadHeroOut()
    {
        CameraManager.instance?.setFollowOb(null);
        if (getMoveTrans(out bool isRun) is { } exit)
            new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(exit.Position2D, isWalk: !isRun));
    }
}
