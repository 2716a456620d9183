using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>Skill of the judge's tablet: glows appear at several positions, and fireballs fly from there at the hero, one after the other.</summary>
public sealed class JudgeDanmakuSkill : TabletSkill
{
    const float LongestGlow = 10;

    // Shots of the skill, one group for each level.
    [Authored(Main = true)] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];

    readonly List<VFXActor> bulletPrepareVFXs = [];

    /// <summary>Always Danmaku.</summary>
    public override JudgeBossSkillName SkillName => JudgeBossSkillName.Danmaku;

    /// <summary>Sound of the glows that appear.</summary>
    protected override SoundEvents prepareSound => SoundEvents.Play_PanGuan_Skill01_Fire_XuLi;

    /// <summary>Sound of the attack.</summary>
    protected override SoundEvents attackSound => SoundEvents.Play_PanGuan_Skill01_Fire_Atk;

    /// <summary>Shows a glow at each position from which a fireball will fly. Returns false if the skill doesn't have the current level.</summary>
    protected override bool tryShowPreparation()
    {
        if (getUnits() is not { } units) return false;
        foreach (var unit in units)
        {
            if (game.vfxManager.generateVFX(VFXType.FireBallPrepare, null, unit.StartTrans.Position, default) is not { } glow) continue;
            glow.playOnce(LongestGlow, null, true);
            bulletPrepareVFXs.Add(glow);
        }
        return true;
    }

    DanmakuUintConfig[]? getUnits()
    {
        if (CurrentLevel < screenDanmakuGroupConfigs.Length) return screenDanmakuGroupConfigs[CurrentLevel].DanmakuUintConfigs;
        ZLog.error(StringHelper.Format("JudgeDanmakuSkill 技能等级超过弹幕组数量 {0} ", CurrentLevel));
        return null;
    }

    /// <summary>Routine that fires the fireballs one after the other, waits for a moment, and reports the end of the attack.</summary>
    protected override IEnumerator<Wait> CoExecute()
    {
        if (getUnits() is not { } units) yield break;
        for (int i = 0; i < units.Length; i++)
        {
            yield return Wait.Seconds(units[i].UintDelay);
            fire(units[i]);
            if (i < bulletPrepareVFXs.Count) bulletPrepareVFXs[i].die();
        }
        bulletPrepareVFXs.Clear();
        yield return Wait.Seconds(EndDelay);
        OnAttackEnd?.Invoke();
    }

    void fire(DanmakuUintConfig unit)
    {
        var start = unit.StartTrans.Position2D;
        var target = unit.TargetTrans?.Position2D ?? game.hero!.getAimPos().AsVector2();
        float rotation = MathUtil.calculRotation(target - start, 0);
        game.enemyWeaponManager.GenerateWeapon(unit.WeaponType, start, rotation, Team.enemySide, Boss)?.Fire(start, target, true);
    }

    /// <summary>Ends the skill at once and removes the glows. Fireballs that already fly go on.</summary>
    public override void Stop()
    {
        base.Stop();
        foreach (var glow in bulletPrepareVFXs) glow.die();
        bulletPrepareVFXs.Clear();
    }
}
