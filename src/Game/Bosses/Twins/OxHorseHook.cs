using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The hand of a twin, one of two bosses, that throws a hook: it flies out on its chain, stays out for a while, and is pulled
/// back through whoever stands in between.
/// </summary>
public sealed class OxHorseHook : OxHorseSubEnemy
{
    [Authored] readonly HookChainController _HookController = null!;
    [Authored] readonly HookBehavirour _StoneHook = null!;

    // Where the hook starts. The second position is for a hero in the upper half of the screen.
    [Authored] readonly SceneObject _HookStartPos01 = null!, _HookStartPos02 = null!;
    [Authored] readonly HookLevelConfig[] _HookLevelConfigs = [];
    [Authored] readonly SceneObject _PrepareVFX = null!;

    /// <summary>Settings for one level of the hook.</summary>
    public sealed class HookLevelConfig
    {
        /// <summary>
        /// MoveSpeed: speed of the hook, in world units per second. Duration: the hook stays out for this many seconds and three
        /// more.
        /// </summary>
        public float MoveSpeed = 50, Duration = .5f;

        /// <summary>If true, the hook is thrown past the hero and drags a stone back.</summary>
        public bool Stone;
    }

    const float Past = 10;

    HookLevelConfig config => _HookLevelConfigs[level];

    /// <summary>True once the hook that was thrown last is back in the hand. False before the first throw.</summary>
    public bool IsPullCompleted { get; private set; }

    /// <summary>Returns the Duration that is set for the current level, in seconds. The hook stays out three seconds longer.</summary>
    public float GetPullDelay() => config.Duration;

    /// <summary>Number of levels for which the hook has settings.</summary>
    protected override int levelCount => _HookLevelConfigs.Length;

    /// <summary>Name of the hook's skill in error messages.</summary>
    protected override string displayName => "钩子";

    /// <summary>Puts the hand and its hooks into play.</summary>
    public override void init()
    {
        base.init();
        _HookController.Init(boss);
        _StoneHook.Init();
        _HookController.OnHookBrokenAction = _StoneHook.OnStoneBrokenAction = OnHookBroken;
        _StoneHook.OnBackCompleteAction = OnPullComplete;
        _PrepareVFX.Active = false;
    }

    /// <summary>Shows the effect of the preparation, with its sound.</summary>
    protected override void DoPrepare()
    {
        _PrepareVFX.Active = true;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMamian_Skill01_XuLi);
    }

    /// <summary>Ends the telegraph and throws the hook at the hero.</summary>
    public void DoThrow()
    {
        DoAttack();
        _PrepareVFX.Active = false;
        if (game.hero is not { hasInit: true } hero) return;
        var target = hero.getAimPos().AsVector2();
        bool isHigh = CameraManager.instance!.mainCamera!.View.Center.Y < target.Y;
        IsPullCompleted = false;
        showModel(false);
        if (config.Stone) _StoneHook.ShootHook(target + new Vector2(MathF.Sign(target.X - Object.Position2D.X) * Past, 0));
        else _HookController.ShootHook((isHigh ? _HookStartPos02 : _HookStartPos01).Position2D, target, config.MoveSpeed);
    }

    /// <summary>Starts to pull the hook back. <see cref="IsPullCompleted"/> becomes true when it has arrived.</summary>
    public void DoPull()
    {
        if (config.Stone) _StoneHook.MoveBackHook();
        else _HookController.MoveBackHook(config.MoveSpeed, OnPullComplete);
    }

    void OnPullComplete()
    {
        IsPullCompleted = true;
        showModel(true);
    }

    // Called when the hook, or the stone on it, has been broken.
    void OnHookBroken()
    {
        DoBroken();
        boss.OnHookBroken();
    }

    /// <summary>Ends the telegraph and removes a hook that is out. The hand has its hook again, unless it is defeated.</summary>
    public override void DoBroken()
    {
        base.DoBroken();
        _HookController.BrokenHook();
        _StoneHook.BrokenHook();
        _PrepareVFX.Active = false;
        if (isAlive) showModel(true);
    }
}
