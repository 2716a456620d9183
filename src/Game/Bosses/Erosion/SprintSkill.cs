using static Vorlane.PureMoveAbility;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Skill of the corrupted monk, a boss: he runs at the hero behind a shield, leaping over gaps, strikes, and leaps back while he
/// shoots.
/// </summary>
public sealed class SprintSkill : ErosionMonkBaseSkill
{
    /// <summary>Settings for one level of the skill.</summary>
    public sealed class LevelConfig
    {
        /// <summary>
        /// JumpBackDuration: seconds of the leap back after an interruption, above 0. SprintSpeed, BulletSpeed: speeds of the run
        /// and of the bullets, in world units per second.
        /// </summary>
        public float JumpBackDuration = BrokenJumpBackDuration, SprintSpeed = 12, BulletSpeed = 14;

        /// <summary>Kinds of bullets that the monk shoots while he leaps back, in this order.</summary>
        public WeaponType[] BulletInfos = [];
    }

    const string sprintRun = "sprintRun", FireBullet = "FireBullet";
    const float BlowDelay = .2f, Raised = 1, BrokenJumpBackDuration = 2.25f;

    [Authored] readonly LevelConfig[] _LevelConfigs = [];
    [Authored] readonly float AttackDuration = 1, _TargetPosOffsetX = 2, _HurtJumpBackDelay = .4f, sprintBackDuration = 3, stepDist = 20;
    [Authored] readonly SceneObject _BulletSpawnPoint = null!, backPosRoot = null!;
    [Authored] readonly SceneObject _JumpVFX = null!; // shown under his feet when he leaps and lands
    [Authored] readonly SceneObject _ShootBulletVFX = null!;
    [Authored] readonly PureMoveAbility moveAbility = null!;

    readonly List<Vector2> movePosArray = [];
    LevelConfig config = null!;

    /// <summary>Always Sprint.</summary>
    public override ErosionMonkSkillName SkillName => ErosionMonkSkillName.Sprint;

    /// <summary>Prepares the skill for this monk, and subscribes to his moves and animation events.</summary>
    public override void Init(ErosionMonk boss)
    {
        base.Init(boss);
        if (movePosArray.Count == 0) BaseEnemy.addPositions(backPosRoot, movePosArray);
        moveAbility.moveEndEvent += OnMoveEnd;
        moveAbility.stepCallBackEvent += OnStep;
        Boss.Body.EventReached += OnFireBulletEvent;
    }

    /// <summary>Ends the skill and its subscriptions.</summary>
    public override void UnInit()
    {
        base.UnInit();
        moveAbility.moveEndEvent -= OnMoveEnd;
        moveAbility.stepCallBackEvent -= OnStep;
        Boss.Body.EventReached -= OnFireBulletEvent;
    }

    public override void SetLevel(int level) => config = settingsOf(_LevelConfigs, level, "冲刺技能配置等级越界") ?? config;

    /// <summary>
    /// Starts the motion and the sound of the preparation. Doesn't wait for their end: the monk is ready to attack on the next
    /// beat.
    /// </summary>
    public override void Prepare()
    {
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill01_Run);
        App.Current.Sound.Post("Play_Monster_Raise", Boss.Object); // the sound of one step alone is no warning
        Boss.Body.Play("sprintReady");
        Boss.OnPrepareEnd();
    }

    // ---- the run

    /// <summary>
    /// Starts the run at the hero, behind a shield. The strike, the leap back and the report of the end follow by themselves. If
    /// the hero isn't in play, nothing happens and nothing is reported.
    /// </summary>
    public override void Attack()
    {
        if (!Boss.isAlive || hero is null) return;
        Boss.TurnOnShield();
        var (from, feet) = (Boss.Object.Position2D, hero.getFootPos());
        var target = feet - Utils.Direction(from, feet) * _TargetPosOffsetX;
        var path = game.terrainBlockManager.terrainPathFind(from + new Vector2(0, Raised), target, stepDist, 10);
        if (moveAbility.setStepPathParam(path, new(stepDist, config.SprintSpeed, stepMeasure.speed))) moveAbility.stepTotal(sprintRun);
        else OnMoveEnd(sprintRun);
    }

    void OnStep(stepInfo step)
    {
        bool isLeap = step.pathtype == TerrainsGraph.pathType.space;
        Boss.Body.Play(isLeap ? "jump" : "run");
        if (isLeap) sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill01_Fly);
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill01_Run);
    }

    void OnMoveEnd(string callerInfo)
    {
        if (callerInfo == sprintRun) StartRoutine(CoStrike());
    }

    IEnumerator<Wait> CoStrike()
    {
        Boss.TurnOffShield();
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill01_Atk);
        Boss.Body.Play("strike", loops: false);
        yield return Wait.Seconds(BlowDelay);
        Boss.Weapon.Object.Active = true;
        if (hero is not null) game.vfxManager.generateVFX(VFXType.monkHandHit, null, hero.getAimPos(), default)?.playOnce(0, null, true);
        yield return Wait.Seconds(AttackDuration - BlowDelay);
        Boss.Weapon.Object.Active = false;
        yield return StartRoutine(CoLeapBack("leapBack", sprintBackDuration));
        Boss.OnAttackEnd();
    }

    IEnumerator<Wait> CoLeapBack(string motion, float seconds)
    {
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill01_FlyBack);
        _JumpVFX.Restart();
        var leap = Boss.Body.Play(motion, loops: false);
        leap.Speed = leap.Length / seconds;
        moveAbility.move(new(App.Current.Random.Pick(movePosArray), 0), seconds, "");
        yield return Wait.Seconds(seconds);
        _JumpVFX.Restart();
    }

    // Handles the events FireBullet0, FireBullet1 … of his leap's animation. Each fires the bullet with that index.
    void OnFireBulletEvent(string eventName)
    {
        if (!eventName.StartsWith(FireBullet, StringComparison.Ordinal) || hero is null) return;
        int index = eventName[^1] - '0';
        if (config.BulletInfos.Length == 0) ZLog.error("武僧冲刺后发射子弹配置错误");
        if (index >= config.BulletInfos.Length) return; // lower levels have fewer bullets
        var (from, target) = (_BulletSpawnPoint.Position2D, hero.getAimPos().AsVector2());
        var bullet = game.enemyWeaponManager.GenerateWeapon(config.BulletInfos[index], from,
            MathUtil.calculRotation(target - from, 0), Team.enemySide, Boss);
        bullet?.Fire(target, config.BulletSpeed);
        _ShootBulletVFX.Restart();
        sound.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_Fire_Atk);
    }

    // ---- interrupted

    /// <summary>Interrupts the skill: the monk stops where he is, staggers, leaps back, and reports that he has recovered.</summary>
    public override void Broken()
    {
        Stop();
        StartRoutine(CoBroken());
    }

    IEnumerator<Wait> CoBroken()
    {
        sound.PlaySoundEvent(SoundEvents.Play_ZhongJianQi_JiSui);
        Boss.Body.Play("hit", loops: false);
        yield return Wait.Seconds(_HurtJumpBackDelay);
        float seconds = config.JumpBackDuration;
        if (seconds == 0)
        {
            ZLog.error("打断后跳时长不能配置为0");
            seconds = BrokenJumpBackDuration;
        }
        yield return StartRoutine(CoLeapBack("jump", seconds));
        Boss.OnBrokenEnd();
    }

    /// <summary>Stops the run, the strike or the leap at once, without a report to the monk. A shield that is up stays up.</summary>
    public override void Stop()
    {
        Boss.stopMove();
        Boss.Weapon.Object.Active = false;
        base.Stop();
    }
}
