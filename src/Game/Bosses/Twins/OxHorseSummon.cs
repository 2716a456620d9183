using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>The face on the belly of a twin, one of two bosses: it spits out a spark, and an enemy appears where the spark lands.</summary>
public sealed class OxHorseSummon : OxHorseSubEnemy
{
    const float FlyTime = .5f;

    [Authored] readonly SummonComponent _SummonComponent = null!;
    [Authored] readonly SceneObject prepareVFX = null!, prepareBoomVFX = null!, _SummonVFX = null!;

    bool hasPrepare;

    /// <summary>Puts the face into play, with its effects hidden.</summary>
    public override void init()
    {
        base.init();
        prepareVFX.Active = _SummonVFX.Active = false;
    }

    /// <summary>Prepares only if there is room for another enemy. Otherwise ends the telegraph.</summary>
    protected override void DoPrepare()
    {
        _SummonComponent.SetActionLevel(level);
        hasPrepare = prepareVFX.Active = _SummonComponent.IsCanSummon();
        if (hasPrepare) return;
        ZLog.log("Can not found empty slot!");
        myHealth!.setStatus(StatusBar.BarStatus.idle);
    }

    /// <summary>Ends the telegraph and spits out the spark, if the attack was prepared.</summary>
    public override void DoAttack()
    {
        base.DoAttack();
        prepareVFX.Active = false;
        if (!hasPrepare) return;
        prepareBoomVFX.Restart();
        if (_SummonComponent.RandomAndReturnSlot() is not { } slot)
        {
            ZLog.error("召唤组件逻辑判断错误！如果前面IsCanSummon()通过，那slot应该不为null!");
            return;
        }
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill02_ZhaoHuan);
        var position = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position);
        _SummonVFX.Position2D = Object.Position2D;
        _SummonVFX.Active = true;
        _SummonVFX.MoveTo(position, FlyTime).OnComplete(() =>
        {
            _SummonVFX.Active = false;
            _SummonComponent.SummonEnemy(slot, position);
        });
    }

    /// <summary>Ends the telegraph and cancels the preparation. A spark that already flies goes on.</summary>
    public override void DoBroken()
    {
        base.DoBroken();
        hasPrepare = prepareVFX.Active = false;
    }
}
