using System.Diagnostics;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The root component of a level scene. Creates the level's services, forwards frames, beats and events to them, and runs the level's state
/// machine.
/// </summary>
[ExecutionOrder(Update = -1000, Late = 1000)]
public sealed partial class GamePlay : Component
{
    // Seconds per beat at a difficulty factor of 1.
    const float BeatLength = 5;

    /// <summary>The root of the loaded level scene, or null outside of levels.</summary>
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

    [field: Authored] public HeroSkillManager? heroSkillManager { get; }
    [field: Authored] public ActorCrosshairManager? actorCrosshairManager { get; }
    [field: Authored] public Hero? hero { get; }
    [field: Authored] public GamePlayUI? gameUI { get; private set; }

    /// <summary>Gives the level its beat. Null until initGamePlay has run, like the level's other services.</summary>
    public Metronome metronome { get; private set; } = null!;
    public OneTimeJudge oneTimeJudgeHelper { get; private set; } = null!;
    public TopManager topManager { get; private set; } = null!;
    public LevelManager levelManager { get; private set; } = null!;
    public TerrainBlockManager terrainBlockManager { get; private set; } = null!;
    public TaskManager taskManager { get; private set; } = null!;
    public EnemyManager enemyManager { get; private set; } = null!;
    public GearRootManager gearManager { get; private set; } = null!;
    public SwordManager swordManager { get; private set; } = null!;
    public SwordWaveManager swordWaveManager { get; private set; } = null!;
    public VFXManager vfxManager { get; private set; } = null!;
    public WeaponManager enemyWeaponManager { get; private set; } = null!;
    public EnvironmentManager environmentManager { get; private set; } = null!;
    public BuffManager buffManager { get; private set; } = null!;
    public PropsManager propsManager { get; private set; } = null!;
    public InputManager inputManager { get; private set; } = null!;
    public CollisionManager collisionManager { get; private set; } = null!;

    public EnemyFactory enemyFactory { get; private set; } = null!;
    public SwordFactory swordFactory { get; private set; } = null!;
    public GearFactory gearFactory { get; private set; } = null!;
    public WeaponFactory enemyWeaponFactory { get; private set; } = null!;
    public VFXFactory vfxFactory { get; private set; } = null!;
    public BuffFactory buffFactory { get; private set; } = null!;
    public PropsFactory propsFactory { get; private set; } = null!;

    /// <summary>Runs the states of <see cref="LevelFlow"/>. Null before the level is set up and after it was taken down.</summary>
    public FSM<GamePlay, NoEvent, CommonEvent>? fsm { get; private set; }

    protected override void Wake()
    {
        App.Current.Shared<Holder>().Instance = this;
        _ = ConfigManager.Instance;
        (_, _) = (UserDataManager.Instance, CollectionDataJudge.Instance); // creates both, unless they exist
        List<IOutlivesScenes> hearers = [];
        foreach (var kept in App.Current.Scenes.Persistent.Roots) kept.GetAllInChildren(hearers, withInactive: true);
        foreach (var hearer in hearers) hearer.RegisterEvents();
    }

    protected override void OnDestroyed()
    {
        var holder = App.Current.Shared<Holder>();
        if (holder.Instance == this) holder.Instance = null;
        inputManager?.unInit(); // it listens to the touches of all scenes
    }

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

    /// <summary>Creates and initialises the level's services. Called once per level scene, by the first state of the level's state machine.</summary>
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

    /// <summary>Releases the level's services and stops its state machine. Called by the last state of that machine.</summary>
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

    /// <summary>Begins the current level: starts its beat and its tasks, and reports the start.</summary>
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

    /// <summary>Reports the end of the level and how long it took.</summary>
    public void LeaveLevel(bool isFinish)
    {
        levelTime = (float)Time.Now - levelTime;
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "GamePlay",
            StringHelper.Format("LeaveLevel:{0},{1},{2}", sceneName, levelIndex, isFinish));
        DataReport.Instance.ReportLevelEnd(sceneName, levelIndex, isFinish, levelTime);
    }

    /// <summary>True while the level is being played: neither loading, paused nor over.</summary>
    public bool isInPlayState() => fsm?.isInState<LevelFlow.PlayState>() == true;
    public SceneObject? getLevelRoot(LevelRootType type) => levelManager.getRoot(type);

    /// <summary>Seconds played in this save.</summary>
    public float getGamePlayTime() => gamePlayTime;
    public void saveGamePlayTime() => UserDataManager.Instance.SetGamePlayTime(gamePlayTime);

    /// <summary>Sets the length of a beat from the difficulty and the player's assist settings.</summary>
    public void SetReboundTime(int level)
    {
        float roundTime = ConfigManager.Instance.GetDiffLevelItem(level).OnTurnDurationScale
            * UserDataManager.Instance.HelpTurnDurationScale * BeatLength;
        TimeManager.instance!.roundTime = roundTime;
        metronome?.setRoundTime(roundTime);
    }

    /// <summary>Loads another scene behind a loading screen. The hub is loaded if there is no such scene.</summary>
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
            otherwise: () => eventHelper.fireEvent(ID.onLevelFinish, new LevelFinishParam(false, false)));
        return false;
    }

    bool onPrepareNextLevel(CommonEvent eventObj)
    {
        topManager.preSetNextLevel();
        return false;
    }

    sealed class Holder { public GamePlay? Instance; }
}
