using static Vorlane.SoundController;

namespace Vorlane;

/// A spirit of wine, sealed in until the player breaks what holds him.
public sealed class NPCWine : StoryCharacter, IMessenger
{
    readonly EventHelper _eventHelper = new();

    [Authored] readonly string appear_Anim = "appear", disAppear_Anim = "vanish";
    [Authored] readonly SkeletonFade _skeletonFade = null!;
    [Authored] readonly SceneObject _fengyinRoot = null!, _shieldBroken = null!;
    [Authored] readonly Shield _shield = null!;

    /// What swords aim at while he is sealed in.
    [Authored] readonly NPCWineTarget _target = null!;

    protected override EnemyType kind => EnemyType.NPC_Wine;

    public void appear(DirectorTask task)
    {
        showUp();
        perform(appear_Anim);
        _skeletonFade.fadein(FadeTime);
        cover();
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
        finishAfter(task, 1, skeleton);
    }

    public void disAppear(DirectorTask task)
    {
        _animation.Play(disAppear_Anim, loops: false);
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
        StartRoutine(fadeAway(task, _skeletonFade));
    }

    // ---- the seal

    public void shieldAppear(DirectorTask task)
    {
        _fengyinRoot.Active = true;
        _shield.init();
        _shield.shieldBroken += onShieldBroken;
        _shield.turnOn(-1);
        GamePlay.instance!.enemyManager.addInactiveEnemy(_target);
        task.onSubTaskComplete();
    }

    /// The script may be waiting for it.
    void onShieldBroken()
    {
        _shield.shieldBroken -= onShieldBroken;
        _target.die();
        _shieldBroken.Active = true;
        _fengyinRoot.Active = false;
        showUp();
        idle();
        _eventHelper.fireEvent(CommonEvent.ID.onNextTask);
    }
}

/// The seal as an enemy: it can be hit, but only the shield before it can be broken.
public sealed class NPCWineTarget : BaseEnemy
{
    public override void onHurt(int realDamage, HurtPos pos) => FlashWhite();

    public void die() => StartRoutine(dieCoro());

    IEnumerator<Wait> dieCoro()
    {
        yield return Wait.Seconds(.01f);
        dispose();
    }
}
