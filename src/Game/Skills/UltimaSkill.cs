using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// An ultimate skill. While it gathers the field falls silent, and night lies over it until the last stroke. It takes the full soul disk
/// and all energy, and strikes the harder for every ball. Whatever lies below it goes along with the picture: she may be running.
public abstract class UltimaSkill(ID begun, ID ended) : HeldSkill(begun, ended)
{
    /// What each ball adds, and what is left for the next blow on the same creature.
    const float PowerOfBall = .5f, ForceLeft = .5f;

    /// Night over everything that lies behind the fighters, seen from the main camera.
    [Authored] readonly Template<TweenAnimation> bgPrefab = null!;

    readonly Dictionary<BaseEnemy, float> forces = [];
    TweenAnimation? bg;
    Vector2 seenAt; // the middle of the view, a frame ago

    public override bool isAttacking => isPressing || isStriking;
    public bool isStriking { get; private set; }

    protected static Area view => CameraManager.instance!.mainCamera.View;

    /// The routine is over when the last stroke is.
    protected abstract IEnumerator<Wait> strike(float power);

    protected override bool begin()
    {
        bg ??= makeBackdrop();
        bg.Object.Active = true;
        bg.PlayForward();
        GiantAtNight.Show(bg.Object, game.enemyManager.getEnemySet());
        sound.PlaySoundEvent(SoundEvents.Start_VoulmeFilter_Scenes);
        seenAt = view.Middle;
        return true;
    }

    TweenAnimation makeBackdrop()
    {
        var made = bgPrefab.Spawn(CameraManager.instance!.mainCamera.Object);
        made.OnRewind = () => made.Object.Active = false;
        return made;
    }

    protected override void LateUpdate()
    {
        if (!isAttacking) return;
        Object.Position2D += view.Middle - seenAt;
        seenAt = view.Middle;
    }

    static void endSilence() => sound.PlaySoundEvent(SoundEvents.End_VoulmeFilter_Scenes);

    protected override void cancel()
    {
        endSilence();
        endNight();
    }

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
        forces.Clear();
        yield return Wait.Frame; // the lifted finger brings the button back
        evt.fireEvent(ID.onShowHideTopButton, false);
        yield return StartRoutine(strike(power));
        isStriking = false;
    }

    /// Each blow on a creature is weaker than the last, whichever parts they meet. So one body loses about as much as many parts, and whoever is
    /// crossed once as whoever the blade rests on.
    public float spendForceOn(BaseEnemy creature)
    {
        float force = forces.GetValueOrDefault(creature, 1);
        forces[creature] = force * ForceLeft;
        return force;
    }

    protected void endNight() => bg?.PlayBackward();

    /// She has fallen for good: what is left of it goes out with her.
    public void goOut()
    {
        if (!isStriking) return;
        endNight();
        Object.Active = false;
    }

    /// The skill is spent, and the next stroke catches swords again, or steers the one she rides; only who is learning it keeps it in hand.
    protected void leaveHand()
    {
        evt.fireEvent(ID.onShowHideTopButton, true);
        if (!GameManager.Instance.IsGuideScene && HeroSkillManager.Instance.curSkill == this)
            evt.fireEvent(ID.onHeroSkillSwitch, game.swordManager.isRiding ? HeroSkillType.yujianSword : HeroSkillType.lightSwordStream);
    }
}
