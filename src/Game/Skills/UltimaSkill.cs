using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Base class for the hero's ultimate skills. They need a full soul disk, and use up all energy balls. begun, ended: events that
/// are raised when the player begins and ends to charge the skill.
/// </summary>
public abstract class UltimaSkill(ID begun, ID ended) : HeldSkill(begun, ended)
{
    // Strength that each energy ball after the first one adds.
    const float PowerOfBall = .5f;

    // Each further hit on the same enemy does this fraction of the damage of the one before.
    const float RepeatedHitFactor = .5f;

    /// <summary>Night that covers everything behind the fighters. It is created as a child of the main camera.</summary>
    [Authored] readonly Prefab<TweenAnimation> bgPrefab = null!;

    readonly Dictionary<BaseEnemy, float> damageFactors = [];
    TweenAnimation? bg;
    Vector2 lastViewCentre; // centre of the view in the last frame

    /// <summary>True while the skill is being charged or attacks.</summary>
    public override bool isAttacking => isPressing || isStriking;

    /// <summary>True from the moment the finger is lifted until the attack is over.</summary>
    public bool isStriking { get; private set; }

    /// <summary>The area of the world that the main camera sees.</summary>
    protected static Rect view => CameraManager.instance!.mainCamera.View;

    /// <summary>
    /// Called when the finger is lifted. The override returns the attack as a routine, which must call restoreBackground and
    /// deselect in the end. power: factor for the damage, 1 or more.
    /// </summary>
    protected abstract IEnumerator<Wait> strike(float power);

    /// <summary>Darkens the background and muffles the sounds of the scene. Always returns true, so that the skill begins.</summary>
    protected override bool begin()
    {
        bg ??= makeBackdrop();
        bg.Object.Active = true;
        bg.PlayForward();
        GiantStandIn.Show(bg.Object, game.enemyManager.getEnemySet());
        sound.PlaySoundEvent(SoundEvents.Start_VoulmeFilter_Scenes);
        lastViewCentre = view.Center;
        return true;
    }

    TweenAnimation makeBackdrop()
    {
        var backdrop = bgPrefab.Spawn(CameraManager.instance!.mainCamera.Object);
        backdrop.OnRewind = () => backdrop.Object.Active = false;
        return backdrop;
    }

    /// <summary>Moves the skill's object with the camera, because the hero may be running.</summary>
    protected override void LateUpdate()
    {
        if (!isAttacking) return;
        Object.Position2D += view.Center - lastViewCentre;
        lastViewCentre = view.Center;
    }

    static void endSilence() => sound.PlaySoundEvent(SoundEvents.End_VoulmeFilter_Scenes);

    /// <summary>
    /// Ends what begin has started: shows the background again, which was dark, and restores the sounds of the scene, which were
    /// muffled.
    /// </summary>
    protected override void cancel()
    {
        endSilence();
        restoreBackground();
    }

    /// <summary>
    /// Uses up the soul disk, which the player has charged by dealing damage, and all energy balls. Then runs the attack. Each
    /// ball after the first adds half of the attack's usual damage.
    /// </summary>
    protected override void strike()
    {
        endSilence();
        var manager = HeroSkillManager.Instance;
        manager.UseSoulDiskEnergy();
        float power = 1 + PowerOfBall * Math.Max(manager.getCurEnergyNum() - 1, 0);
        manager.tryUseEnergy(skillType, 1);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Actor_Skill);
        StartRoutine(strikeToTheEnd(power));
    }

    IEnumerator<Wait> strikeToTheEnd(float power)
    {
        isStriking = true;
        damageFactors.Clear();
        yield return Wait.Frame; // lifting the finger makes the button appear, so it is hidden afterwards
        eventHelper.fireEvent(ID.onShowHideTopButton, false);
        yield return StartRoutine(strike(power));
        isStriking = false;
    }

    /// <summary>
    /// Returns the fraction of its damage that the next hit does to this enemy: 1 for the first hit of an attack, then half of
    /// the previous one each time. Call it once for each hit.
    /// </summary>
    public float nextDamageFactor(BaseEnemy enemy)
    {
        float force = damageFactors.GetValueOrDefault(enemy, 1);
        damageFactors[enemy] = force * RepeatedHitFactor;
        return force;
    }

    /// <summary>Shows the background again, which was dark during the skill.</summary>
    protected void restoreBackground() => bg?.PlayBackward();

    /// <summary>
    /// Hides a running attack at once, by deactivating the skill's object. Called when the hero and her skills are taken out of
    /// play.
    /// </summary>
    public void hideAttack()
    {
        if (!isStriking) return;
        restoreBackground();
        Object.Active = false;
    }

    /// <summary>
    /// Called when the attack is over. Selects the light sword stream, or YuJianSkill if the hero rides a sword. In scenes that
    /// teach skills, the ultimate skill stays selected.
    /// </summary>
    protected void deselect()
    {
        eventHelper.fireEvent(ID.onShowHideTopButton, true);
        if (!GameManager.Instance.IsGuideScene && HeroSkillManager.Instance.curSkill == this)
            eventHelper.fireEvent(ID.onHeroSkillSwitch, game.swordManager.isRiding ? HeroSkillType.yujianSword : HeroSkillType.lightSwordStream);
    }
}
