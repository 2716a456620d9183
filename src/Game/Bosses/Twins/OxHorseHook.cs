using static Vorlane.SoundController;

namespace Vorlane;

/// The hand with the hook: it flies out on its chain, stays out for a while, and is pulled back through whoever stands in between.
public sealed class OxHorseHook : OxHorseSubEnemy
{
    [Authored] readonly HookChainController _HookController = null!;

    /// The second one for a hero above the middle of the picture.
    [Authored] readonly SceneObject _HookStartPos01 = null!, _HookStartPos02 = null!;
    [Authored] readonly HookLevelConfig[] _HookLevelConfigs = [];
    [Authored] readonly SceneObject _PrepareVFX = null!;

    public sealed class HookLevelConfig
    {
        /// Units a second, and the seconds until it is pulled back.
        public float MoveSpeed = 50, Duration = .5f;
    }

    public bool IsPullCompleted { get; private set; }
    public float GetPullDelay() => _HookLevelConfigs[_Level].Duration;

    protected override int levels => _HookLevelConfigs.Length;
    protected override string art => "钩子";

    public override void init()
    {
        base.init();
        _HookController.Init(_Boss);
        _HookController.OnHookBrokenAction = OnHookBroken;
        _PrepareVFX.Active = false;
    }

    protected override void DoPrepare()
    {
        _PrepareVFX.Active = true;
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMamian_Skill01_XuLi);
    }

    public void DoThrow()
    {
        DoAttack();
        _PrepareVFX.Active = false;
        if (game.hero is not { hasInit: true } hero) return;
        var target = hero.getAimPos().AsVector2();
        bool isHigh = CameraManager.instance!.mainCamera!.View.Middle.Y < target.Y;
        IsPullCompleted = false;
        showModel(false);
        _HookController.ShootHook((isHigh ? _HookStartPos02 : _HookStartPos01).Place, target, _HookLevelConfigs[_Level].MoveSpeed);
    }

    public void DoPull() => _HookController.MoveBackHook(_HookLevelConfigs[_Level].MoveSpeed, () =>
    {
        IsPullCompleted = true;
        showModel(true);
    });

    void OnHookBroken()
    {
        showModel(true);
        _Boss.OnHookBroken();
    }

    public override void DoBroken()
    {
        base.DoBroken();
        _HookController.BrokenHook();
        _PrepareVFX.Active = false;
        if (isAlive) showModel(true);
    }
}
