namespace Vorlane;

/// <summary>
/// A beam of ink that a boss shoots. It hurts the hero as long as she stands in it; her shield and her heavy swords cut it short.
/// The beam runs to the left of its object, so turn that before Fire.
/// </summary>
public sealed class InkLaserWeapon : BaseWeapon
{
    /// <summary>Seconds from Fire until the beam appears.</summary>
    public const float ChargeTime = .52f;
    const float Overhang = .1f, FadeTime = .6f, EndTime = .4f;
    const float BeforeHer = 1.7f; // from the hero's centre, where her body stops the ink

    [Authored] readonly Line _TempRenderer = null!;
    [Authored] readonly EdgeCollider _EdgeCollider2D = null!;

    // How far the beam reaches beyond its target, in world units.
    [Authored] readonly float _OverLength = 30;

    // Length of the part that the boss's body covers, in world units. It isn't drawn.
    [Authored] readonly float _HiddenLength;
    [Authored] readonly SceneObject _StartEffect = null!, _LoopEffect = null!, _EndEffect = null!, _CollideEffect = null!;

    readonly RayHit[] hit2Ds = new RayHit[10];
    float attackInterval = .1f, attackDuration, countTime;
    Vector2 endPos;
    CollideAbility? other; // the hero or her shield, while touched by the beam
    Routine? firing;

    /// <summary>True if no shot is in progress. False from Fire until the beam ends.</summary>
    public bool FireEnd { get; private set; } = true;

    /// <summary>Puts the weapon into play. It is invisible and harmless until Fire is called.</summary>
    public override void init()
    {
        base.init();
        colliJudgeAbility!.onGameCollisionStay += OnStay;
        colliJudgeAbility.canReceiveCollision = false;
        hide();
    }

    /// <summary>Takes the weapon out of play and stops the current shot.</summary>
    public override void unInit()
    {
        colliJudgeAbility!.onGameCollisionStay -= OnStay;
        StopRoutines();
        base.unInit();
    }

    /// <summary>
    /// Sets how the next shots hurt. interval: seconds between two hits. duration: seconds for which the beam lasts. Call this
    /// before the first shot; otherwise the beam only appears for a moment.
    /// </summary>
    public void SetDamageInterval(float interval, float duration) => (attackInterval, attackDuration) = (interval, duration);

    /// <summary>
    /// Does nothing at the beginning of a contact: nothing can break the beam. <see cref="Update"/> hurts the hero, again and
    /// again, for as long as she touches the beam.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other) { }

    /// <summary>Called when a contact ends. If that was with the hero or her shield, the beam no longer hurts them.</summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other == this.other) this.other = null;
    }

    void OnStay(CollideAbility other)
    {
        if (other is { owner: Shield or Hero, curTeam: Team.playerSide }) this.other = other;
    }

    /// <summary>
    /// Starts a shot. After <see cref="ChargeTime"/> seconds, the beam appears and reaches through targetPos and beyond. First
    /// turn the object, so that its left side points at targetPos. startPos and shootScaleEffect are ignored.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        StopRoutines();
        endPos = targetPos - Object.Right * _OverLength;
        (countTime, other, FireEnd) = (0, null, false);
        firing = StartRoutine(CoFire());
    }

    IEnumerator<Wait> CoFire()
    {
        _EndEffect.Active = false;
        _StartEffect.Active = true;
        yield return Wait.Seconds(ChargeTime);
        _StartEffect.Active = false;
        _TempRenderer.Object.Active = _LoopEffect.Active = IsFired = colliJudgeAbility!.canReceiveCollision = true;
        scan();
        yield return Wait.Seconds(attackDuration + Overhang);
        DestroySelf();
    }

    /// <summary>
    /// While the beam is visible: finds out where it is cut short, and hurts the hero or her shield at regular intervals while
    /// they touch it.
    /// </summary>
    protected override void Update()
    {
        if (!IsFired) return;
        if (Time.Frame % 2 == 0) scan();
        if (other is null) return;
        countTime += Time.Delta;
        if (countTime <= attackInterval) return;
        countTime = 0;
        (other.owner as IDamageHandler)?.filterDamage(getDamage(float.MaxValue));
    }

    // Finds out where the beam is cut short, and draws it up to there.
    void scan()
    {
        var (start, end) = (Object.Position2D, endPos);
        int found = App.Current.Physics.LineCast(start, end, App.Current.Layers.Mask("Sword", "Common"), hit2Ds);
        bool isCut = false;
        for (int i = 0; i < found && !isCut; i++)
            if (isCut = cuts(hit2Ds[i].Collider)) end = hit2Ds[i].Point;
        var tip = Object.ToLocal(end);
        _TempRenderer.SetPoints(new(Math.Max(-_HiddenLength, tip.X), 0), tip);
        _EdgeCollider2D.SetPoints(default, tip);
        var hitHero = isCut ? null : other?.owner as Hero;
        _CollideEffect.Active = isCut || hitHero is not null;
        _CollideEffect.Position2D = hitHero is null ? end : hitHero.getAimPos().AsVector2() - Vector2.Normalize(end - start) * BeforeHer;
    }

    // True if this collider cuts the beam short.
    static bool cuts(Collider collider) =>
        collider.Object.GetInParents<Shield>() is { hasInit: true, curTeam: Team.playerSide } || collider.Get<CollideAbility>()?.owner switch
    {
        Sword { type: SwordType.heavySword } sword => sword is { hasInit: true, CurHolder: Sword.Holder.Hero },
        YuJianSword ridden => ridden.CanAttack,
        ISword { type: SwordType.heavyWaveSword or SwordType.heavyUltimaSword } => true,
        _ => false,
    };

    /// <summary>Ends the shot, even if the beam hasn't appeared yet. Despite its name, the weapon remains and can be fired again.</summary>
    public override void DestroySelf()
    {
        if (!hasInit || FireEnd) return;
        firing?.Stop();
        (IsFired, FireEnd, other) = (false, true, null);
        colliJudgeAbility!.canReceiveCollision = false;
        StartRoutine(CoFade());
    }

    IEnumerator<Wait> CoFade()
    {
        _EndEffect.Active = _LoopEffect.Active;
        _StartEffect.Active = _LoopEffect.Active = false;
        yield return _TempRenderer.FadeTo(0, FadeTime);
        yield return Wait.Seconds(EndTime);
        hide();
    }

    void hide()
    {
        _TempRenderer.Alpha = 1;
        _TempRenderer.Object.Active = _StartEffect.Active = _LoopEffect.Active = _EndEffect.Active = _CollideEffect.Active = false;
    }
}
