using static Vorlane.SoundController;

namespace Vorlane;

/// Out of his crown flies a spark, and where it comes down somebody rises. Flyers get places of their own for their whirls.
public sealed class HSSummon : HellSuppresserSkillBase
{
    /// Seconds from the beat until whoever comes could strike.
    const float Arrival = 2;

    [Authored] readonly SummonComponent _SummonComponent = null!;
    [Authored] readonly SceneObject _SummonVFX = null!, _FireVFX = null!, _AtkVFX = null!;
    [Authored] readonly float _SummonVFXFlySpeed = 20;
    [Authored] readonly GravitySkillConfig _DefaultGravitySkillConfig = new();

    /// The children of each are the places of one flyer.
    [Authored] readonly SceneObject[] _GravityFieldPosParents = [];

    List<SceneObject[]> freePosList = [];

    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Summon;

    protected override float FirstBlow => Arrival;

    public override void Init(HellSuppresserBossNew owner)
    {
        base.Init(owner);
        freePosList = [.. _GravityFieldPosParents.Select(static parent => (SceneObject[])[.. parent.Children])];
    }

    /// With all places taken he calls nobody.
    public override void DoPrepare()
    {
        _SummonComponent.SetActionLevel(Level);
        hasPrepared = _FireVFX.Active = _SummonComponent.IsCanSummon();
        showThreat(hasPrepared);
        if (!hasPrepared) ZLog.log("Can not found empty slot!");
    }

    /// He does not wait for whom he has called.
    public override void DoAttack()
    {
        if (hasPrepared) summon();
        _FireVFX.Active = false;
        complete();
    }

    void summon()
    {
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill05_ZhaoHuan);
        _AtkVFX.Restart();
        if (_SummonComponent.RandomAndReturnSlot() is { } slot) StartRoutine(CoSummon(slot));
        else ZLog.error("召唤组件逻辑判断错误！如果前面IsCanSummon()通过，那slot应该不为null!");
    }

    IEnumerator<Wait> CoSummon(EnemySlot slot)
    {
        var place = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position);
        _SummonVFX.Position2D = _FireVFX.Position2D;
        _SummonVFX.Active = true;
        yield return _SummonVFX.MoveTo(place, Vector2.Distance(_SummonVFX.Position2D, place) / _SummonVFXFlySpeed);
        _SummonVFX.Active = false;
        if (_SummonComponent.SummonEnemy(slot, place) is RangedFlyer flyer) lead(flyer);
    }

    void lead(RangedFlyer flyer)
    {
        if (freePosList.Count > 0)
        {
            var places = App.Current.Random.Pick(freePosList);
            freePosList.Remove(places);
            flyer.actorRemoveEvent += OnActorRemoved;
            flyer.InitGravitySkillByConfig(_DefaultGravitySkillConfig, places);
        }
        flyer.reInitInYuJianLevel(true);
        flyer.initWithYJFreeMove(true);
    }

    void OnActorRemoved(BaseActor gone)
    {
        gone.actorRemoveEvent -= OnActorRemoved;
        if (gone is RangedFlyer { UsingTrans: { } places }) freePosList.Add(places);
    }

    /// Whoever was on the way does not come.
    public override void DoBroken()
    {
        App.Current.Tweens.Kill(_SummonVFX);
        _SummonVFX.Active = _FireVFX.Active = false;
        base.DoBroken();
    }
}
