using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Skill of the light king's crown: a spark flies out of it, and an enemy appears where it lands. Some of these enemies open
/// gravity fields at marked positions, and catch the player's swords with them.
/// </summary>
public sealed class HSSummon : HellSuppresserSkillBase
{
    // Seconds from the beat until a summoned enemy could attack.
    const float Arrival = 2;

    [Authored] readonly SummonComponent _SummonComponent = null!;
    [Authored] readonly SceneObject _SummonVFX = null!, _FireVFX = null!, _AtkVFX = null!;
    [Authored] readonly float _SummonVFXFlySpeed = 20;
    [Authored] readonly GravitySkillConfig _DefaultGravitySkillConfig = new();

    // The children of each object mark the positions for one flyer's whirls.
    [Authored] readonly SceneObject[] _GravityFieldPosParents = [];

    List<SceneObject[]> freePosList = [];

    /// <summary>Always Summon.</summary>
    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Summon;

    /// <summary>Always 2: seconds between the beat of the summoning and the first moment at which the summoned enemy can attack.</summary>
    protected override float FirstHitDelay => Arrival;

    /// <summary>
    /// Prepares the skill for this king. Also collects marked positions: some of the summoned enemies will open gravity fields
    /// there, whirls that catch the player's swords.
    /// </summary>
    public override void Init(HellSuppresserBossNew owner)
    {
        base.Init(owner);
        freePosList = [.. _GravityFieldPosParents.Select(static parent => (SceneObject[])[.. parent.Children])];
    }

    /// <summary>Starts the preparation and shows the telegraph, but only if there is room for another enemy.</summary>
    public override void DoPrepare()
    {
        _SummonComponent.SetActionLevel(Level);
        hasPrepared = _FireVFX.Active = _SummonComponent.IsCanSummon();
        showTelegraph(hasPrepared);
        if (!hasPrepared) ZLog.log("Can not found empty slot!");
    }

    /// <summary>Summons an enemy if the skill is prepared. Reports the end of the skill at once, before the enemy has arrived.</summary>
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
        var position = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position);
        _SummonVFX.Position2D = _FireVFX.Position2D;
        _SummonVFX.Active = true;
        yield return _SummonVFX.MoveTo(position, Vector2.Distance(_SummonVFX.Position2D, position) / _SummonVFXFlySpeed);
        _SummonVFX.Active = false;
        if (_SummonComponent.SummonEnemy(slot, position) is RangedFlyer flyer) lead(flyer);
    }

    // Gives a flyer positions for its whirls, if there are any left, and lets it fly freely.
    void lead(RangedFlyer flyer)
    {
        if (freePosList.Count > 0)
        {
            var points = App.Current.Random.Pick(freePosList);
            freePosList.Remove(points);
            flyer.actorRemoveEvent += OnActorRemoved;
            flyer.InitGravitySkillByConfig(_DefaultGravitySkillConfig, points);
        }
        flyer.reInitInYuJianLevel(true);
        flyer.initWithYJFreeMove(true);
    }

    void OnActorRemoved(BaseActor removed)
    {
        removed.actorRemoveEvent -= OnActorRemoved;
        if (removed is RangedFlyer { UsingTrans: { } points }) freePosList.Add(points);
    }

    /// <summary>Interrupts the skill and reports the end to the king. An enemy whose spark is still flying doesn't appear.</summary>
    public override void DoBroken()
    {
        App.Current.Tweens.Kill(_SummonVFX);
        _SummonVFX.Active = _FireVFX.Active = false;
        base.DoBroken();
    }
}
