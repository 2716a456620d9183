using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>An item that sends out swords one after the other when it is hit, each at a random enemy.</summary>
public sealed class TaijiDiskProps : BaseProps
{
    /// <summary>Where the swords fly if there is no enemy: the distance in units, and the angle in degrees between one sword and the next.</summary>
    const float Away = 50, AwayTurn = 45;

    readonly List<BaseActor> aimedTargets = [];

    /// <summary>Settings of the talisman's first level until Setup replaces them.</summary>
    BaGuaLvConfig? config;

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    /// <summary>Shows the disk, and lets it vanish after the time that its settings give.</summary>
    public override void init()
    {
        base.init();
        config ??= ConfigManager.Instance.GetTalismanConfig(TalismanType.BaGua)?.GetExConfig<BaGuaLvConfig>(0) ?? new();
        vanishAfter(config.StayDuration);
    }

    /// <summary>Ends the sound of the disk.</summary>
    public override void unInit()
    {
        sound.PlaySoundEvent(SoundEvents.Stop_T_BaGuaDai_ZhuanDong);
        base.unInit();
    }

    /// <summary>Sets the settings of the talisman's current level, and restarts the time for which the disk stays.</summary>
    public void Setup(BaGuaLvConfig config)
    {
        this.config = config;
        vanishAfter(config.StayDuration);
    }

    /// <summary>Hides the disk, sends out its swords one after the other, and then removes it.</summary>
    public override void TriggerProps()
    {
        StopRoutines();
        StartRoutine(CoAttack(config!));
    }

    IEnumerator<Wait> CoAttack(BaGuaLvConfig config)
    {
        sound.PlaySoundEvent(SoundEvents.Play_T_BaGuaDai_ZhuanDong);
        App.Current.Tweens.Kill(Object);
        Object.LocalScale = default;
        canBeAimingAt = false;
        game.vfxManager.generateVFX(VFXType.baguaShootLong, null, Object.Position, default)?.playOnce(4, null, true);
        var skills = HeroSkillManager.Instance;
        int damage = skills.GetSkillConfig<StreamData>(HeroSkillType.lightSwordStream,
            skills.GetSkillLatestLevel(HeroSkillType.lightSwordStream))?.shootDamage ?? config.Damage;
        for (int i = 0; i < config.Items.Length; i++)
        {
            yield return Wait.Seconds(config.Items[i].DelayTime);
            StartRoutine(CoShoot(config.Items[i], aim(i), damage));
        }
        sound.PlaySoundEvent(SoundEvents.Stop_T_BaGuaDai_ZhuanDong);
        yield return Wait.Seconds(1);
        dispose();
    }

    IEnumerator<Wait> CoShoot(BaGuaLvConfig.ShootConfigItem item, Vector2 target, int damage)
    {
        var type = item.IsVirtual ? SwordType.virtualSword : SwordType.lightSword;
        var sword = game.swordManager.generateSword(type, Object.Position2D, MathUtil.calculRotation(target - Object.Position2D, 0), Team.playerSide);
        if (sword is null) yield break;
        sword.catchDirectly(ControlPower.high, Sword.Holder.Hero);
        sword.setDamage(damage, false);
        yield return Wait.Frame;
        if (!sword.hasInit) yield break;
        sword.setShootParam(config!.Speed, config.Power);
        sword.shoot(target, 1, 0, item.TrackPoint.Length == 0 ? null : new(PureMoveAbility.moveMethod.curve) { splitNodeOffsets = item.TrackPoint });
    }

    Vector2 aim(int index)
    {
        var targets = GetAllAimRangeTargets();
        return targets.Count > 0 ? App.Current.Random.Pick(targets).getAimPos().AsVector2()
            : Object.Position2D + MathUtil.rotateByAngle(Vector2.UnitY, -index * AwayTurn) * Away;
    }

    List<BaseActor> GetAllAimRangeTargets()
    {
        aimedTargets.Clear();
        foreach (var enemy in game.enemyManager.getEnemySet())
            if (enemy.hasInit && enemy.getWeaknessPoint() is { } points) aimedTargets.AddRange(points);
        return aimedTargets;
    }
}
