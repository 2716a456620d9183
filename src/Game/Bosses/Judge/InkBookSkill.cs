using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>Skill of the judge's book: it opens behind a shield, fires a beam of ink out of its pages, and closes again.</summary>
public sealed class InkBookSkill : JudgeBossBaseSkill
{
    /// <summary>Settings for one level of the skill.</summary>
    public sealed class InkBookSkillData
    {
        /// <summary>Seconds that the beam lasts, and seconds between its hits.</summary>
        public float AttackDuration = 3, DamageInterval = .2f;

        /// <summary>Damage of each hit of the beam.</summary>
        public int Damage = 8;
    }

    const string PageTurn = "InkBookTurn2";
    const float TurnSpeed = 1.5f, TurnTime = 1.5f, OpenTime = 2 / 3f, ReadyTime = .5f, CloseTime = .6f;

    [Authored] readonly InkLaserWeapon _InkLaserWeapon = null!;
    [Authored(Main = true)] readonly InkBookSkillData[] _InkBookSkillDatas = [];
    [Authored] readonly KeyframePlayer _BookAnimation = null!;

    /// <summary>Always InkLaser.</summary>
    public override JudgeBossSkillName SkillName => JudgeBossSkillName.InkLaser;

    InkBook Owner => (InkBook)RelatedModule;

    /// <summary>Puts the weapon of the beam into play.</summary>
    public override void Init()
    {
        _InkLaserWeapon.init();
        _InkLaserWeapon.owner = Owner;
    }

    /// <summary>Takes the weapon of the beam out of play.</summary>
    public override void UnInit() => _InkLaserWeapon.unInit();

    /// <summary>
    /// Starts the preparation: opens the book, and replaces its shield by the one that interrupts the skill if it breaks. Then
    /// calls OnPrepareEnd.
    /// </summary>
    public override void Prepare() => StartRoutine(CoPrepare());

    IEnumerator<Wait> CoPrepare()
    {
        play(SoundEvents.Play_PanGuan_Skill02_XuLi);
        PlayTurnAnimation(isForward: true);
        yield return Wait.Seconds(OpenTime);
        Owner.Body.Play("prepare");
        yield return Wait.Seconds(ReadyTime);
        Owner.TurnPrepareShield(true);
        Owner.BookShield.turnOff();
        OnPrepareEnd?.Invoke();
    }

    /// <summary>Starts the attack: lowers the shield, fires the beam at where the hero is now, and closes the book. Then calls OnAttackEnd.</summary>
    public override void Attack() => StartRoutine(CoAttack());

    IEnumerator<Wait> CoAttack()
    {
        Owner.TurnPrepareShield(false);
        play(SoundEvents.Play_PanGuan_Skill02_Book_Atk);
        Owner.Body.Play("attack");
        fire(_InkBookSkillDatas[CurrentLevel]);
        yield return Wait.Until(() => _InkLaserWeapon.FireEnd);
        Owner.Body.Play("idle");
        yield return Wait.Seconds(CloseTime);
        PlayTurnAnimation(isForward: false);
        Owner.BookShield.turnOn(-1);
        OnAttackEnd?.Invoke();
    }

    void fire(InkBookSkillData data)
    {
        var target = game.hero!.getAimPos().AsVector2();
        var from = Object.Position2D;
        _InkLaserWeapon.owner = Boss;
        _InkLaserWeapon.SetDamage(data.Damage);
        _InkLaserWeapon.SetDamageInterval(data.DamageInterval, data.AttackDuration);
        _InkLaserWeapon.Object.Right = from - target;
        _InkLaserWeapon.Fire(from, target, true);
    }

    /// <summary>Interrupts the skill: ends the beam and closes the book. Then calls OnBrokenEnd.</summary>
    public override void Broken()
    {
        Stop();
        StartRoutine(CoBroken());
    }

    IEnumerator<Wait> CoBroken()
    {
        Owner.Body.Play("idle");
        yield return Wait.Seconds(CloseTime);
        yield return Wait.Seconds(PlayTurnAnimation(isForward: false));
        OnBrokenEnd?.Invoke();
    }

    /// <summary>Ends the skill and its beam at once, and turns on the book's normal shield. Doesn't close the book.</summary>
    public override void Stop()
    {
        StopRoutines();
        Owner.TurnPrepareShield(false);
        Owner.BookShield.turnOn(-1);
        _InkLaserWeapon.DestroySelf();
    }

    /// <summary>
    /// Plays the animation of a turning page, forward or back. If it is playing already, continues from its current time. Returns
    /// the seconds that the whole animation takes.
    /// </summary>
    public float PlayTurnAnimation(bool isForward)
    {
        float speed = isForward ? TurnSpeed : -TurnSpeed;
        _BookAnimation.Play(PageTurn, speed, _BookAnimation.Playing == PageTurn ? _BookAnimation.Time : null);
        return TurnTime;
    }
}
