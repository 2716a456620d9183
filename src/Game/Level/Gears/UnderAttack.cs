using static Vorlane.CommonEvent;

namespace Vorlane;

/// Ground on supports that enemies try to bring down. With the last one it is gone.
public sealed class UnderAttackRoot : BaseGearRoot
{
    [Authored(Main = true)] readonly UnderAttackBody underAttackBody = null!;
    [Authored] readonly UnderAttackTrigger[] underAttackTriggerArray = [];

    public override GearRootType gearRootType => GearRootType.underAttackGround;

    public override void init()
    {
        base.init();
        foreach (var support in underAttackTriggerArray) support.init();
        underAttackBody.stand(underAttackTriggerArray);
    }

    public override void unInit()
    {
        base.unInit();
        if (underAttackBody.hasInit) underAttackBody.unInit();
    }
}

/// What rests on the supports.
public sealed class UnderAttackBody : BaseActor
{
    const float FallHeight = 25, FallTime = 1.2f;

    [Authored(Main = true)] readonly TerrainBlock _terrainBlock = null!;

    readonly EventHelper eventHelper = new();
    readonly List<BaseActor> _supportSet = [];

    static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    /// Enemies hear of the supports as of anything that is worth an attack.
    public void stand(UnderAttackTrigger[] supports)
    {
        init();
        _supportSet.AddRange(supports);
        foreach (var support in supports) support.groundBody = this;
        terrain.requestAddTerrainBlock(_terrainBlock);
        eventHelper.fireEvent(ID.onEnemyTargetAdd, _supportSet);
    }

    public void lostSupport(UnderAttackTrigger support)
    {
        _supportSet.Remove(support);
        eventHelper.fireEvent(ID.onEnemyTargetLost, support);
        if (_supportSet.Count > 0) return;
        terrain.requestRemoveTerrainBlock(_terrainBlock);
        Object.MoveTo(Object.Place - new Vector2(0, FallHeight), FallTime).Ease(Ease.InQuad).OnComplete(dispose);
    }
}

/// One of the supports. It belongs to the player's side: only enemies harm it.
public sealed class UnderAttackTrigger : BaseActor
{
    [Authored(Main = true)] int curHealth = 500;

    int whole;

    public UnderAttackBody groundBody { get; set; } = null!;

    public override void init()
    {
        base.init();
        (curTeam, whole) = (Team.playerSide, curHealth);
        if (colliJudgeAbility?.Get<Collider>() is null) App.Current.Journal.Error("UnderAttackTrigger::init() no triggerCollider!");
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type is ColliderType.sword or ColliderType.enemyWeapon && other.owner is IDamageProvider striking && other.curTeam != curTeam)
            onHurt(striking.getDamage(curHealth).damage);
    }

    public void onHurt(int damage)
    {
        if (!hasInit) return;
        curHealth -= damage;
        if (curHealth > 0)
        {
            this.AnswerHit(curHealth / (float)whole);
            SoundController.Instance.PlaySwordHit(MatType, SwordType.heavySword, shootHit: false, Object);
            return;
        }
        GamePlay.instance!.vfxManager.generateVFX(VFXType.SlateBreak, null, Object.Position, default)?.playOnce(1.5f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_BrickFall);
        groundBody.lostSupport(this);
        dispose();
    }
}
