using static Vorlane.PureMoveAbility;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>An attack that shoots a volley of flying swords. The player can catch them like any other sword.</summary>
public sealed class ShootSkill : Component
{
    /// <summary>Settings for one sword of a volley.</summary>
    public sealed class ShootConfigItem
    {
        /// <summary>At first, the sword points from this object to the target. The whole volley starts at the object of its first sword.</summary>
        public SceneObject spawnPoint = null!;

        /// <summary>If true, a ghost sword is shot, which flies through terrain. If false, a light sword.</summary>
        public bool isVirtual;

        /// <summary>Seconds to wait before this sword is shot, counted from the previous one.</summary>
        public float delayTime;

        /// <summary>
        /// Bends the sword's path. Each value stands for one point of the path: how far that point is above the straight line to
        /// the target, in world units, or below it if negative. The points are evenly spaced. Empty for a straight path.
        /// </summary>
        public float[] trackPoint = [];
    }

    /// <summary>Settings for one volley. The skill has one for each level.</summary>
    public sealed class ShootConfig
    {
        /// <summary>
        /// speed: the swords' maximum speed, in world units per second. power: the force with which they accelerate; more force
        /// reaches that speed sooner.
        /// </summary>
        public float power, speed;

        /// <summary>The swords of the volley, in the order in which they are shot.</summary>
        public ShootConfigItem[] items = [];
    }

    const float PrepareTime = .1f;

    /// <summary>Seconds that a volley continues after its last sword was shot.</summary>
    [Authored] readonly float attackTime = .5f;
    [Authored] readonly float ShootScale = 1;
    [Authored] readonly bool needBaguaVFX;
    [Authored(Main = true)] readonly ShootConfig[] shootConfigs = [];

    readonly HashSet<ShootConfig> virtualLevels = [];

    static GamePlay game => GamePlay.instance!;

    /// <summary>The volley that the next attack shoots, from 0. Values past the last level wrap around to the first.</summary>
    public int level { get; set => field = shootConfigs.Length == 0 ? field : value % shootConfigs.Length; }

    /// <summary>Returns how many seconds the owner needs before the attack. Always .1.</summary>
    public float getPrepareTime() => PrepareTime;

    /// <summary>Returns for how many seconds the attack continues after its last sword was shot.</summary>
    public float getAttackTime() => attackTime;

    /// <summary>
    /// Replaces the swords of the volley that is selected now (see level) by ghost swords, which fly through terrain. Also
    /// applies whenever that volley is shot again.
    /// </summary>
    public void setIsVirtual() => virtualLevels.Add(shootConfigs[level]);

    /// <summary>Cancels the volley, so that no further swords are shot, and selects the first one (level 0) for the next attack.</summary>
    public void reset()
    {
        StopRoutines();
        level = 0;
    }

    /// <summary>
    /// Shoots a volley at the hero. Each sword aims at where she is when it is shot. The difficulty scales the speed and force of
    /// the swords. holder: Boss or Monster, which decides how the swords look and sound. owner: the actor who attacks.
    /// </summary>
    public void attack(Sword.Holder holder, BaseActor owner) => StartRoutine(CoAttack(null, null, holder, owner, diffLevelScale: true));

    /// <summary>
    /// Shoots a volley from startPos at the hero. holder: Boss or Monster, which decides how the swords look and sound. owner:
    /// the actor who attacks. diffLevelScale: if true, the difficulty scales the speed and force of the swords.
    /// </summary>
    public void attack(Sword.Holder holder, BaseActor owner, Vector2 startPos, bool diffLevelScale) =>
        StartRoutine(CoAttack(null, startPos, holder, owner, diffLevelScale));

    /// <summary>
    /// Shoots a volley at targetPos. holder: Boss or Monster, which decides how the swords look and sound. owner: the actor who
    /// attacks. diffLevelScale: if true, the difficulty scales the speed and force of the swords.
    /// </summary>
    public void attack(Vector2 targetPos, Sword.Holder holder, BaseActor owner, bool diffLevelScale) =>
        StartRoutine(CoAttack(targetPos, null, holder, owner, diffLevelScale));

    IEnumerator<Wait> CoAttack(Vector2? fixedTarget, Vector2? givenStart, Sword.Holder holder, BaseActor owner, bool diffLevelScale)
    {
        var config = shootConfigs[level];
        if (config.items.Length == 0) yield break;
        var start = givenStart ?? config.items[0].spawnPoint.Position2D;
        if (needBaguaVFX) game.vfxManager.generateVFX(VFXType.baguaShoot, null, new(start, 0), default)?.playOnce(1, null, true);
        float scale = ShootScale * (diffLevelScale ? UserDataManager.Instance.GetEnemyShootWeaponScale() : 1);
        foreach (var item in config.items)
        {
            yield return Wait.Seconds(item.delayTime);
            var target = fixedTarget ?? game.hero!.getAimPos().AsVector2();
            bool isVirtual = item.isVirtual || virtualLevels.Contains(config);
            if (generate(isVirtual, start, MathUtil.calculRotation(target - item.spawnPoint.Position2D, 0), holder) is not { } sword) continue;
            sword.setShootParam(scale * config.speed, scale * config.power);
            sword.shoot(target, 1, 0, item.trackPoint.Length == 0 ? null : new(moveMethod.curve) { splitNodeOffsets = item.trackPoint });
            sword.owner = owner;
            playShot(holder, isVirtual);
        }
        yield return Wait.Seconds(attackTime);
    }

    static Sword? generate(bool isVirtual, Vector2 start, float rotation, Sword.Holder holder)
    {
        var family = !isVirtual && holder == Sword.Holder.Boss
            ? SwordFactory.SwordAppearanceType.fromBoss : SwordFactory.SwordAppearanceType.fromEnemy;
        var sword = game.swordManager.generateSword(isVirtual ? SwordType.virtualSword : SwordType.lightSword, start, rotation,
            Team.enemySide, family);
        sword?.catchDirectly(ControlPower.high, isVirtual ? Sword.Holder.Monster : holder);
        return sword;
    }

    static void playShot(Sword.Holder holder, bool isVirtual)
    {
        if (holder == Sword.Holder.Boss) SoundController.Instance.PlaySoundEvent(SoundEvents.Play_QingJianBoss_atk);
        else if (holder == Sword.Holder.Monster)
            SoundController.Instance.PlaySoundEvent(isVirtual ? SoundEvents.Play_XuYuJianLing_atk : SoundEvents.Play_YuJianLing_atk);
    }
}
