using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for a spirit of wine, who is locked in behind a seal until the player breaks its shield.</summary>
public sealed class NPCWine : StoryCharacter, IMessenger
{
    readonly EventHelper eventHelper = new();

    [Authored] readonly string appear_Anim = "appear", disAppear_Anim = "vanish";
    [Authored] readonly SkeletonFade skeletonFade = null!;
    [Authored] readonly SceneObject fengyinRoot = null!, shieldBroken = null!;
    [Authored] readonly Shield shield = null!;

    /// <summary>Target for the player's swords while he is sealed in.</summary>
    [Authored] readonly NPCWineTarget target = null!;

    /// <summary>Always NPC_Wine.</summary>
    protected override EnemyType kind => EnemyType.NPC_Wine;

    /// <summary>Script step: lets the spirit appear. Takes a second.</summary>
    public void appear(DirectorTask task)
    {
        showUp();
        perform(appear_Anim);
        skeletonFade.fadein(FadeTime);
        playCoverEffect();
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
        finishAfter(task, 1, skeleton);
    }

    /// <summary>Script step: lets the spirit fade out. The script continues while he does.</summary>
    public void disAppear(DirectorTask task)
    {
        animation.Play(disAppear_Anim, loops: false);
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
        StartRoutine(fadeAway(task, skeletonFade));
    }

    // ---- the seal

    /// <summary>
    /// Script step: shows the seal and its shield, which the player can attack from now on. A message tells the script when the
    /// shield breaks.
    /// </summary>
    public void shieldAppear(DirectorTask task)
    {
        fengyinRoot.Active = true;
        shield.init();
        shield.shieldBroken += onShieldBroken;
        shield.turnOn(-1);
        GamePlay.instance!.enemyManager.addInactiveEnemy(target);
        task.onSubTaskComplete();
    }

    // The script may be waiting for this message.
    void onShieldBroken()
    {
        shield.shieldBroken -= onShieldBroken;
        target.die();
        shieldBroken.Active = true;
        fengyinRoot.Active = false;
        showUp();
        idle();
        eventHelper.fireEvent(CommonEvent.ID.onNextTask);
    }
}

/// <summary>
/// The target at which the player's swords aim while the spirit of wine is locked in behind a seal. Hits can't destroy the
/// target, only the shield in front of it.
/// </summary>
public sealed class NPCWineTarget : BaseEnemy
{
    /// <summary>Only flashes. Hits never kill this target.</summary>
    public override void onHurt(int realDamage, HurtPos pos) => FlashWhite();

    /// <summary>Removes the target a moment later.</summary>
    public void die() => StartRoutine(dieCoro());

    IEnumerator<Wait> dieCoro()
    {
        yield return Wait.Seconds(.01f);
        dispose();
    }
}
