using System.Diagnostics;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The root component of a level scene. Creates the managers of the level, forwards frames, beats and events to them, and runs
/// the level's state machine.
/// </summary>
[ExecutionOrder(Update = -1000, LateUpdate = 1000)]
public sealed partial class GamePlay : Component
{
    // Seconds per beat at a difficulty factor of 1.
    const float BeatLength = 5;

    /// <summary>The root component of the loaded level scene, or null outside of levels.</summary>
    public static GamePlay? instance => App.Current.Shared<Holder>().Instance;

    [Authored] CollisionConfig collisionConfig = null!;
    [Authored] readonly VideoConfig? _GoodEndVideo, _BadEndVideo;

    /// <summary>If true, the level's tasks complete by themselves, so that the level can be run without a player.</summary>
    [Authored] readonly bool moveDebug;

    EventHelper eventHelper = null!;
    float gamePlayTime, levelTime;
    bool firstTimeEnter = true;
    int levelIndex;
    string sceneName = "";

    /// <summary>Holds the hero's skills and the selected one.</summary>
    [field: Authored] public HeroSkillManager? heroSkillManager { get; }

    /// <summary>Shows a crosshair around each target of a stroke.</summary>
    [field: Authored] public ActorCrosshairManager? actorCrosshairManager { get; }

    /// <summary>The player's character. Null in scenes without her.</summary>
    [field: Authored] public Hero? hero { get; }

    /// <summary>The interface that is shown during the game. Null until loaded.</summary>
    [field: Authored] public GamePlayUI? gameUI { get; private set; }

    /// <summary>Raises the beat, on which enemies act. Like all managers of the level, null until initGamePlay has run.</summary>
    public Metronome metronome { get; private set; } = null!;

    /// <summary>Recognises the second report of the same collision, so that effects and sounds play once.</summary>
    public OneTimeJudge oneTimeJudgeHelper { get; private set; } = null!;

    /// <summary>Contains all managers of the level, to initialise and release them together.</summary>
    public TopManager topManager { get; private set; } = null!;

    /// <summary>Manages the levels of the scene.</summary>
    public LevelManager levelManager { get; private set; } = null!;

    /// <summary>Manages the ground, and finds paths across it.</summary>
    public TerrainBlockManager terrainBlockManager { get; private set; } = null!;

    /// <summary>Runs the level's script.</summary>
    public TaskManager taskManager { get; private set; } = null!;

    /// <summary>Manages the enemies that are alive.</summary>
    public EnemyManager enemyManager { get; private set; } = null!;

    /// <summary>Manages the mechanisms of the level, such as bridges and switches.</summary>
    public GearRootManager gearManager { get; private set; } = null!;

    /// <summary>Manages the flying swords of the level.</summary>
    public SwordManager swordManager { get; private set; } = null!;

    /// <summary>Manages the flying blades of the light wave skill.</summary>
    public SwordWaveManager swordWaveManager { get; private set; } = null!;

    /// <summary>Creates the visual effects of the level.</summary>
    public VFXManager vfxManager { get; private set; } = null!;

    /// <summary>Manages the weapons and shots of enemies.</summary>
    public WeaponManager enemyWeaponManager { get; private set; } = null!;

    /// <summary>Manages the plants that bend, and the wind.</summary>
    public EnvironmentManager environmentManager { get; private set; } = null!;

    /// <summary>Manages temporary effects on actors.</summary>
    public BuffManager buffManager { get; private set; } = null!;

    /// <summary>Manages the items that lie in the level for the player.</summary>
    public PropsManager propsManager { get; private set; } = null!;

    /// <summary>Passes the strokes that the player draws to the current skill.</summary>
    public InputManager inputManager { get; private set; } = null!;

    /// <summary>Decides which contacts between colliders count.</summary>
    public CollisionManager collisionManager { get; private set; } = null!;

    /// <summary>Creates enemies from prefabs, and reuses dead ones.</summary>
    public EnemyFactory enemyFactory { get; private set; } = null!;

    /// <summary>Creates flying swords, and reuses those that were returned.</summary>
    public SwordFactory swordFactory { get; private set; } = null!;

    /// <summary>Creates the mechanisms that aren't laid out in the level.</summary>
    public GearFactory gearFactory { get; private set; } = null!;

    /// <summary>Creates the weapons of enemies, and reuses those that are no longer needed.</summary>
    public WeaponFactory enemyWeaponFactory { get; private set; } = null!;

    /// <summary>Creates visual effects from prefabs, and reuses those that have ended.</summary>
    public VFXFactory vfxFactory { get; private set; } = null!;

    /// <summary>Creates temporary effects on actors, and reuses those that have ended.</summary>
    public BuffFactory buffFactory { get; private set; } = null!;

    /// <summary>Creates items for the player, and reuses them.</summary>
    public PropsFactory propsFactory { get; private set; } = null!;

    /// <summary>
    /// The state machine of the level scene, with the states of <see cref="LevelFlow"/>. Null before the level is set up and
    /// after it was released.
    /// </summary>
    public FSM<GamePlay, NoEvent, CommonEvent>? fsm { get; private set; }

    /// <summary>Makes this the current level scene (<see cref="instance"/>), and lets objects that outlive scenes subscribe to its events.</summary>
    protected override void Wake()
    {
        App.Current.Shared<Holder>().Instance = this;
        _ = ConfigManager.Instance;
        (_, _) = (UserDataManager.Instance, CollectionDataJudge.Instance); // creates both, unless they exist
        List<IOutlivesScenes> subscribers = [];
        foreach (var root in App.Current.Scenes.Persistent.Roots) root.GetAllInChildren(subscribers, withInactive: true);
        foreach (var subscriber in subscribers) subscriber.RegisterEvents();
    }

    /// <summary>Sets <see cref="instance"/> to null, and stops reacting to touches.</summary>
    protected override void OnDestroyed()
    {
        var holder = App.Current.Shared<Holder>();
        if (holder.Instance == this) holder.Instance = null;
        inputManager?.unInit(); // it listens to the touches of all scenes
    }

    /// <summary>Loads what the level still needs, hides the loading screen, and starts the state machine.</summary>
    protected override void Start() => StartRoutine(CoStart());

    IEnumerator<Wait> CoStart()
    {
        var (game, watch) = (GameManager.Instance, Stopwatch.StartNew());
        if (!game.CurJumpLevel.IsValid())
        {
            // The scene was opened directly, so it loads what the hub would have loaded.
            ResManager.Instance.PreLoadRes("UICanvas");
            ResManager.Instance.PreLoadRes("panels/UI_MainPanel");
            yield return StartRoutine(ConfigManager.Instance.LoadConfigInGame());
            yield return Wait.Until(static () => !ConfigManager.Instance.IsLoading);
            tellTime("LoadConfigInGame:{0}");
            UserDataManager.Instance.LoadLocalOnly();
            StartRoutine(SoundController.Instance.CoInit());
        }
        if (gameUI is null)
        {
            yield return StartRoutine(ResManager.Instance.WaitPreloadComplete("UICanvas"));
            gameUI = ResManager.Instance.GetLoadedObject("UICanvas")?.Spawn().Get<GamePlayUI>();
            tellTime("Load UICanvas:{0}");
            if (gameUI is null)
            {
                LoadScene(ScreenManager.Hall); // the canvas is broken, and the level can't be played without it
                yield break;
            }
            StartRoutine(UIPanelManager.Instance.PreLoad());
        }
        yield return StartRoutine(ScreenManager.Instance.HideLoadingPanel());
        if (ScreenFadeController.Instance is { } fade) fade.StartRoutine(fade.FadeOut());
        ScreenEffectController.Instance?.Init();
        PerformanceFit.Instance.OnEnterGameScene(); // again, so that the components of this scene are notified, too

        fsm = FSMManager.instance.createFSM(this, new LevelFlow.EnterState(), new LevelFlow.GlobalState());
        fsm.start();
        UserDataManager.Instance.UpdateBeatLength();

        yield return StartRoutine(SoundController.Instance.CoLoadSoundBanks());
        yield return StartRoutine(SoundController.Instance.OnSceneLoaded());

        void tellTime(string format)
        {
            App.Current.Journal.Info(StringHelper.Format(format, watch.ElapsedMilliseconds));
            watch.Restart();
        }
    }

    /// <summary>Creates and initialises the managers of the level. Called once per level scene, by the first state of the state machine.</summary>
    public void initGamePlay()
    {
        ZLog.log("INIT GAME PLAY");
        metronome = Metronome.instance!;
        metronome.beatEvent += onMetronomeBeat;
        metronome.init(TimeManager.instance!.roundTime);
        oneTimeJudgeHelper = Get<OneTimeJudge>()!;

        topManager = new TopManager();
        levelManager = topManager.add(Get<LevelManager>()!);
        terrainBlockManager = topManager.add(new TerrainBlockManager());
        taskManager = topManager.add(new TaskManager { moveDebug = moveDebug });
        enemyManager = topManager.add(new EnemyManager());
        gearManager = topManager.add(new GearRootManager());
        swordManager = topManager.add(new SwordManager());
        swordWaveManager = topManager.add(new SwordWaveManager());
        vfxManager = topManager.add(new VFXManager());
        enemyWeaponManager = topManager.add(new WeaponManager());
        environmentManager = topManager.add(new EnvironmentManager());
        buffManager = topManager.add(new BuffManager());
        propsManager = topManager.add(new PropsManager());
        inputManager = topManager.add(new InputManager(swordManager));
        collisionManager = topManager.add(new CollisionManager(collisionConfig));
        topManager.init();

        enemyFactory = Get<EnemyFactory>()!;
        swordFactory = Get<SwordFactory>()!;
        gearFactory = Get<GearFactory>()!;
        enemyWeaponFactory = Get<WeaponFactory>()!;
        vfxFactory = Get<VFXFactory>()!;
        buffFactory = Get<BuffFactory>()!;
        propsFactory = Get<PropsFactory>()!;

        hero?.init();
        TalismanManager.Instance?.Init();
        var game = GameManager.Instance;
        if (game is { IsReStartLevel: true, HeroHealthCache: > 0 }) hero?.ReinitHealth(game.HeroHealthCache);
        gamePlayTime = UserDataManager.Instance.GetGamePlayTime();
        listen();
        if (!game.IsStartFromGamePlay && (game.IsGuideScene || !ConfigManager.Instance.CheckIsRestLevel(game.CurJumpLevel)))
            SoundController.Instance.SetLastMarkAmb();
    }

    void listen()
    {
        eventHelper = new EventHelper();
        foreach (var id in (ReadOnlySpan<ID>)[ID.onLevelLoad, ID.onLevelFinish, ID.onLevelJump, ID.onResumeMetronome, ID.onPauseMetronome,
            ID.onExitGame, ID.onPauseGame, ID.onRestartGame])
            eventHelper.addListener(id, onLevelMsg);
        eventHelper.addListener(ID.onHeroDie, OnHeroDie);
        eventHelper.addListener(ID.onPrepareNextLevel, onPrepareNextLevel);
    }

    /// <summary>Releases the managers of the level and stops the state machine. Called by the last state of that machine.</summary>
    public void unInitGamePlay()
    {
        SoundController.Instance.ResetAMB();
        hero?.unInit();
        topManager.unInit();
        App.Current.Routines.StopUnowned();
        fsm?.stop();
        fsm = null;
        eventHelper.removeAllListener();
        saveGamePlayTime();
        YJEnemyLocate.clear();
    }

    // ---- frame and beat

    /// <summary>Delivers the events of the frame, then updates the current skill, the input and the buffs.</summary>
    protected override void Update()
    {
        try
        {
            EventDispatcher.instance.dispatchCachedEvent();
        }
        finally
        {
            updateServices(); // even if an event handler has failed
        }
    }

    void updateServices()
    {
        if (heroSkillManager is { HasInit: true }) heroSkillManager.curSkill?.update();
        inputManager?.update();
        buffManager?.update();
        gamePlayTime += Time.Delta;
    }

    /// <summary>Clears the list of colliders that have touched each other in this frame.</summary>
    protected override void LateUpdate() => collisionManager?.clear();

    void onMetronomeBeat()
    {
        enemyManager.onTurn();
        swordManager.onTurn();
        gearManager.onTurn();
        eventHelper.fireEvent(ID.onTurn);
        UI_HeroSkillTips.Current?.hideNoEnergyTips(UIResourceManager.Text.EnergyNotEnoughTips);
    }

    // ---- levels

    /// <summary>
    /// Begins the current level: starts its script and fires onLevelStart. The beat, on which enemies act, stops until the script
    /// starts it.
    /// </summary>
    public void EnterLevel()
    {
        var game = GameManager.Instance;
        (levelIndex, sceneName, levelTime) = (game.CurJumpLevel.LevelIndex, game.CurJumpLevel.SceneName ?? "", (float)Time.Now);
        metronome.reset();
        if (firstTimeEnter)
        {
            hero?.InitPosition();
            gameUI?.ShowMapName();
            StartRoutine(CoBeginTasks());
            firstTimeEnter = false;
        }
        else taskManager.beginDoTask(false);
        if (hero is { curHealth: > 0 } && !game.IsGuideScene) game.HeroHealthCache = hero.curHealth;
        eventHelper.fireEvent(ID.onLevelStart);
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "GamePlay", StringHelper.Format("EnterLevel:{0},{1}", sceneName, levelIndex));
        DataReport.Instance.ReportLevelStart(sceneName, levelIndex);
    }

    IEnumerator<Wait> CoBeginTasks()
    {
        yield return Wait.Seconds(.5f);
        taskManager.beginDoTask(true);
    }

    /// <summary>
    /// Only reports that the level has ended, with its duration, to the log and to analytics. isFinish is true if the player has
    /// won.
    /// </summary>
    public void LeaveLevel(bool isFinish)
    {
        levelTime = (float)Time.Now - levelTime;
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "GamePlay",
            StringHelper.Format("LeaveLevel:{0},{1},{2}", sceneName, levelIndex, isFinish));
        DataReport.Instance.ReportLevelEnd(sceneName, levelIndex, isFinish, levelTime);
    }

    /// <summary>True while the level is being played: neither loading, paused nor over.</summary>
    public bool isInPlayState() => fsm?.isInState<LevelFlow.PlayState>() == true;

    /// <summary>Returns the object below which new objects of this kind are created. Never null.</summary>
    public SceneObject? getLevelRoot(LevelRootType type) => levelManager.getRoot(type);

    /// <summary>Seconds played in this save.</summary>
    public float getGamePlayTime() => gamePlayTime;

    /// <summary>Writes the seconds played into the save, but not to its file yet.</summary>
    public void saveGamePlayTime() => UserDataManager.Instance.SetGamePlayTime(gamePlayTime);

    /// <summary>
    /// Sets the length of a beat, the interval at which enemies act. level is the difficulty, 0 being the easiest. The player's
    /// assist settings also count.
    /// </summary>
    public void SetReboundTime(int level)
    {
        float roundTime = ConfigManager.Instance.GetDiffLevelItem(level).OnTurnDurationScale
            * UserDataManager.Instance.HelpTurnDurationScale * BeatLength;
        TimeManager.instance!.roundTime = roundTime;
        metronome?.setRoundTime(roundTime);
    }

    /// <summary>Leaves this scene and loads another one behind a loading screen. Loads the hub if there is no such scene.</summary>
    public void LoadScene(string? sceneName) => ScreenManager.Instance.LoadScene(sceneName);

    // ---- events

    bool onLevelMsg(CommonEvent eventObj)
    {
        fsm?.onMessage(eventObj);
        return false;
    }

    bool OnHeroDie(CommonEvent eventObj)
    {
        GameManager.Instance.AddDeathCount();
        UIPanelManager.Instance?.Push(UIPanelType.GameFailPanel,
            onFailed: () => eventHelper.fireEvent(ID.onLevelFinish, new LevelFinishParam(false, false)));
        return false;
    }

    bool onPrepareNextLevel(CommonEvent eventObj)
    {
        topManager.preSetNextLevel();
        return false;
    }

    /// <summary>Holds the root component of the loaded level scene.</summary>
    sealed class Holder
    {
        /// <summary>The root component of the loaded level scene, or null outside of levels.</summary>
        public GamePlay? Instance;
    }
}
