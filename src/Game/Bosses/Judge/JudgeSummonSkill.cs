using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>Skill of the tablet: a spark flies to the ground, and an enemy appears there.</summary>
public sealed class JudgeSummonSkill : TabletSkill
{
    // Units per second.
    [Authored] readonly float _FlyEffectSpeed = 16;
    [Authored] readonly SceneObject _FlyEffectTrans = null!;

    SummonComponent? summonComponent;
    bool isFirstSetLevel = true;

    public override JudgeBossSkillName SkillName => JudgeBossSkillName.Summon;
    protected override SoundEvents prepareSound => SoundEvents.Play_PanGuan_Skill01_Pai_XuLi;
    protected override SoundEvents attackSound => SoundEvents.Play_PanGuan_Skill01_Pai_ZhaoHuan;

    public override void Init()
    {
        summonComponent = Get<SummonComponent>();
        if (summonComponent is null) ZLog.error(StringHelper.Format("Can not found SummonComponent! {0}", Object.Name));
        base.Init();
    }

    public override bool IsCanRelease() => summonComponent?.IsCanSummon() == true;

    public override void SetLevel(int level)
    {
        if (!isFirstSetLevel && level == CurrentLevel) return;
        isFirstSetLevel = false;
        base.SetLevel(level);
        summonComponent?.SetActionLevel(level);
    }

    protected override IEnumerator<Wait> CoCall()
    {
        var from = _FlyEffectTrans.Position2D;
        var spark = game.vfxManager.generateVFX(VFXType.summonFly, Object, new(from, 0), default);
        spark?.playLoop(0, null, false);
        if (summonComponent!.IsCanSummon() && summonComponent.RandomAndReturnSlot() is { } slot)
        {
            var place = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position);
            spark?.Object.MoveTo(place, speed: _FlyEffectSpeed).Ease(Ease.Linear).OnComplete(spark.die);
            yield return Wait.Seconds(Vector2.Distance(place, from) / _FlyEffectSpeed);
            summonComponent.SummonEnemy(slot, place);
            yield return Wait.Seconds(RestTime);
        }
        else
        {
            ZLog.error("Can not found empty slot!"); // they were taken after the judge had given the order
            spark?.die();
        }
        OnAttackEnd?.Invoke();
    }
}
