using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Skill of the light king's palms: they follow the height of the hero and slap together where she stands. If she is out of their
/// reach, they call cutting strokes across the arena instead.
/// </summary>
public sealed class HSPalm : HellSuppresserSkillBase
{
    /// <summary>A cutting stroke across the arena: where and when it appears.</summary>
    public sealed class LineWeaponConfig
    {
        /// <summary>Marks the position and the angle of the stroke.</summary>
        public SceneObject SpawnTransform = null!;

        /// <summary>
        /// Seconds between the previous stroke and this one. For the first stroke: seconds after the boss has called the strokes
        /// by a gesture.
        /// </summary>
        public float ActiveDelay = .5f;
    }

    /// <summary>
    /// Settings for one level of the skill: the speeds of the hands, and the strokes of ink that cut across the arena if the hero
    /// is out of the hands' reach.
    /// </summary>
    public sealed class LineWeaponConfigArray
    {
        // How fast the hands follow and strike, as a factor. 0 counts as 1.
        [Authored] readonly float _TrackSpeed, _PalmSpeed;

        /// <summary>How fast the hands follow the hero's height, as a factor of the normal speed.</summary>
        public float TrackSpeed => _TrackSpeed == 0 ? 1 : _TrackSpeed;

        /// <summary>How fast the hands slap together, as a factor of the normal speed.</summary>
        public float PalmSpeed => _PalmSpeed == 0 ? 1 : _PalmSpeed;

        /// <summary>The strokes that are called if the hero is out of reach, in this order.</summary>
        public LineWeaponConfig[] LineWeaponConfigs = [];
    }

    const float Blow = 1.35f, Recovery = 1.59f, CastTime = 1, Dazed = 1;

    [Authored] readonly LineWeaponConfigArray[] LineWeaponConfigArrays = [];
    [Authored] readonly BoxCollider _RectCollider = null!; // the area that the hands can reach
    [Authored] readonly SceneObject _PalmEffect = null!;

    Routine? aimTarget;
    float currentY; // height of the hands: 0 lowest, 1 highest

    /// <summary>Always Palm.</summary>
    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Palm;

    protected override float FirstHitDelay => Blow / config.PalmSpeed;

    LineWeaponConfigArray config => LineWeaponConfigArrays[Level];
    bool isInReach => hero is not null && _RectCollider.Bounds.Contains(hero.getAimPos().AsVector2());

    // Makes the hands hurt the hero, or stops that.
    void strike(bool isOn)
    {
        foreach (var module in _RelatedModules) ((HellSuppresserHandModule)module).setWeaponCollideEnable(isOn);
    }

    /// <summary>Starts the preparation: shows the telegraph, and lets the hands follow the height of the hero until the attack.</summary>
    public override void DoPrepare()
    {
        hasPrepared = true;
        showTelegraph(true);
        aimTarget = StartRoutine(CoAimTarget());
    }

    IEnumerator<Wait> CoAimTarget()
    {
        var palms = playGesture("palms");
        currentY = 0;
        while (true)
        {
            var reach = _RectCollider.Bounds;
            if (isInReach)
                currentY = float.Lerp(currentY, (hero!.getAimPos().Y - reach.Y) / reach.Height, Math.Min(1, Time.Delta * config.TrackSpeed));
            palms.BlendValues = new(currentY, 0);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Lets the hands slap together if the hero is in their reach. Otherwise strokes of ink cut across the arena. Reports the end
    /// of the skill when the hands are done, even if strokes are still to come. Does nothing if the skill isn't prepared.
    /// </summary>
    public override void DoAttack()
    {
        if (!hasPrepared) return;
        showTelegraph(false);
        aimTarget!.Stop();
        StartRoutine(isInReach ? CoSlap() : CoCast());
    }

    IEnumerator<Wait> CoSlap()
    {
        playGesture("slap", loops: false).Speed = config.PalmSpeed;
        strike(true);
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill01_JiZhang);
        yield return waitForHit(FirstHitDelay);
        showTelegraph(false);
        strike(false);
        _PalmEffect.Position2D = (_RelatedModules[0].Object.Position2D + _RelatedModules[1].Object.Position2D) / 2;
        _PalmEffect.Restart();
        CameraManager.instance?.ShakeCamera(.3f);
        yield return Wait.Seconds(Recovery / config.PalmSpeed);
        complete();
    }

    IEnumerator<Wait> CoCast()
    {
        playGesture("cast", loops: false);
        yield return Wait.Seconds(CastTime);
        StartRoutine(CoGenerateLineWeapon(config.LineWeaponConfigs)); // runs on its own, because it may take longer than the motion of the hands
        foreach (var module in _RelatedModules) ((HellSuppresserHandModule)module).TurnFistEffect(true);
        yield return Wait.Seconds(CastTime);
        complete();
    }

    IEnumerator<Wait> CoGenerateLineWeapon(LineWeaponConfig[] strokes)
    {
        foreach (var stroke in strokes)
        {
            yield return Wait.Seconds(stroke.ActiveDelay);
            var point = stroke.SpawnTransform;
            game.enemyWeaponManager.GenerateWeapon(WeaponType.LineWeapon, point.Position2D, point.Rotation, Team.enemySide, king)
                ?.Fire(default, default, true);
        }
    }

    /// <summary>Interrupts the skill: stops the hands at once, but reports the end to the king only after a second.</summary>
    public override void DoBroken()
    {
        StopRoutines();
        strike(false);
        endGesture();
        StartRoutine(CoDazed());
    }

    IEnumerator<Wait> CoDazed()
    {
        yield return Wait.Seconds(Dazed);
        king.OnCompleted(this);
    }
}

/// <summary>A cutting stroke across the arena. At first it is only visible, as a telegraph; then it hurts for a moment.</summary>
public sealed class HSLineWeapon : BaseWeapon
{
    const float ATTACK_DELAY = 1.7f, Cut = .5f, Fading = .73f;

    [Authored] readonly VFXActor _LineVFX = null!;

    /// <summary>Puts the stroke into play, still invisible and harmless.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        _LineVFX.init();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    /// <summary>Ends the effect and takes the stroke out of play.</summary>
    public override void unInit()
    {
        _LineVFX.stop();
        _LineVFX.unInit();
        base.unInit();
    }

    /// <summary>Shows the stroke at its own position. After 1.7 seconds it hurts for half a second. All arguments are ignored.</summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect) => StartRoutine(DelayToActive());

    IEnumerator<Wait> DelayToActive()
    {
        _LineVFX.playOnce(ATTACK_DELAY + Cut + Fading, null, false);
        yield return Wait.Seconds(ATTACK_DELAY);
        colliJudgeAbility!.canReceiveCollision = true;
        yield return Wait.Seconds(Cut);
        colliJudgeAbility.canReceiveCollision = false;
        yield return Wait.Seconds(Fading);
        dispose();
    }
}
