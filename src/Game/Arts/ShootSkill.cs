using static Vorlane.PureMoveAbility;
using static Vorlane.SoundController;

namespace Vorlane;

/// Sends a volley of flying swords at the hero or at a place. The player can catch them like any others.
public sealed class ShootSkill : Component
{
    /// One sword of a volley.
    public sealed class ShootConfigItem
    {
        /// The sword flies as if from here; the first one's is where all of them come into being.
        public SceneObject spawnPoint = null!;
        public bool isVirtual;

        /// Seconds after the one before.
        public float delayTime;

        /// Each bends one point of its way to the side.
        public float[] trackPoint = [];
    }

    public sealed class ShootConfig
    {
        public float power, speed;
        public ShootConfigItem[] items = [];
    }

    const float PrepareTime = .1f;

    /// How long a volley lasts after its last sword has left.
    [Authored] readonly float attackTime = .5f;
    [Authored] readonly float ShootScale = 1;
    [Authored] readonly bool needBaguaVFX;
    [Authored(Main = true)] readonly ShootConfig[] shootConfigs = [];

    readonly HashSet<ShootConfig> virtualLevels = [];

    static GamePlay game => GamePlay.instance!;

    /// Goes round: after the last one comes the first.
    public int level { get; set => field = shootConfigs.Length == 0 ? field : value % shootConfigs.Length; }

    public float getPrepareTime() => PrepareTime;
    public float getAttackTime() => attackTime;

    /// From now on the swords of this level are not real ones.
    public void setIsVirtual() => virtualLevels.Add(shootConfigs[level]);

    public void reset()
    {
        StopRoutines();
        level = 0;
    }

    /// At where the hero is when each of them leaves.
    public void attack(Sword.Holder holder, BaseActor owner) => StartRoutine(CoAttack(null, null, holder, owner, diffLevelScale: true));

    /// The same, and all begin at one place.
    public void attack(Sword.Holder holder, BaseActor owner, Vector2 startPos, bool diffLevelScale) =>
        StartRoutine(CoAttack(null, startPos, holder, owner, diffLevelScale));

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
