using static Vorlane.SoundController;

namespace Vorlane;

/// Out of his crown flies a spark, and where it comes down somebody stands.
public sealed class HSSummon : HellSuppresserSkillBase
{
    [Authored] readonly SummonComponent _SummonComponent = null!;
    [Authored] readonly SceneObject _SummonVFX = null!, _FireVFX = null!;
    [Authored] readonly float _SummonVFXFlySpeed = 20;

    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Summon;

    public override void DoPrepare()
    {
        showThreat(true);
        _SummonComponent.SetActionLevel(Level);
        _HasPrepared = _FireVFX.Active = _SummonComponent.IsCanSummon();
    }

    /// He does not wait for whom he has called.
    public override void DoAttack()
    {
        if (_HasPrepared && _SummonComponent.RandomAndReturnSlot() is { } slot)
        {
            sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill05_ZhaoHuan);
            StartRoutine(CoSummon(slot));
        }
        _FireVFX.Active = false;
        complete();
    }

    IEnumerator<Wait> CoSummon(SummonComponent.EnemySlot slot)
    {
        var place = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position);
        _SummonVFX.Place = _FireVFX.Place;
        _SummonVFX.Active = true;
        yield return _SummonVFX.MoveTo(place, Vector2.Distance(_SummonVFX.Place, place) / _SummonVFXFlySpeed);
        _SummonVFX.Active = false;
        _SummonComponent.SummonEnemy(slot, place);
    }

    /// Whoever was on the way does not come.
    public override void DoBroken()
    {
        App.Current.Tweens.Kill(_SummonVFX);
        _SummonVFX.Active = _FireVFX.Active = false;
        base.DoBroken();
    }
}
