using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>Skill of the judge's tablet: a spark flies to the ground, and an enemy appears there.</summary>
public sealed class JudgeSummonSkill : TabletSkill
{
    // Units per second.
    [Authored] readonly float _FlyEffectSpeed = 16;
    [Authored] readonly SceneObject _FlyEffectTrans = null!;

    SummonComponent? summonComponent;
    bool isFirstSetLevel = true;

    /// <summary>Always Summon.</summary>
    public override JudgeBossSkillName SkillName => JudgeBossSkillName.Summon;

    /// <summary>Sound of the preparation.</summary>
    protected override SoundEvents prepareSound => SoundEvents.Play_PanGuan_Skill01_Pai_XuLi;

    /// <summary>Sound of the attack.</summary>
    protected override SoundEvents attackSound => SoundEvents.Play_PanGuan_Skill01_Pai_ZhaoHuan;

    /// <summary>Finds the component that decides which enemies are summoned and where, and gets the effects ready.</summary>
    public override void Init()
    {
        summonComponent = Get<SummonComponent>();
        if (summonComponent is null) ZLog.error(StringHelper.Format("Can not found SummonComponent! {0}", Object.Name));
        base.Init();
    }

    /// <summary>True if there is room for another enemy.</summary>
    public override bool IsCanRelease() => summonComponent?.IsCanSummon() == true;

    /// <summary>Sets the level, which decides which enemies are summoned. Does nothing if the skill has this level already.</summary>
    public override void SetLevel(int level)
    {
        if (!isFirstSetLevel && level == CurrentLevel) return;
        isFirstSetLevel = false;
        base.SetLevel(level);
        summonComponent?.SetActionLevel(level);
    }

    /// <summary>
    /// Routine that lets a spark fly to a free position, where an enemy appears, then reports the end of the attack. Without a
    /// free position it only reports the end.
    /// </summary>
    protected override IEnumerator<Wait> CoExecute()
    {
        var from = _FlyEffectTrans.Position2D;
        var spark = game.vfxManager.generateVFX(VFXType.summonFly, Object, new(from, 0), default);
        spark?.playLoop(0, null, false);
        if (summonComponent!.IsCanSummon() && summonComponent.RandomAndReturnSlot() is { } slot)
        {
            var position = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position);
            spark?.Object.MoveTo(position, speed: _FlyEffectSpeed).Ease(Ease.Linear).OnComplete(spark.die);
            yield return Wait.Seconds(Vector2.Distance(position, from) / _FlyEffectSpeed);
            summonComponent.SummonEnemy(slot, position);
            yield return Wait.Seconds(EndDelay);
        }
        else
        {
            ZLog.error("Can not found empty slot!"); // they were taken after the judge had given the order
            spark?.die();
        }
        OnAttackEnd?.Invoke();
    }
}
