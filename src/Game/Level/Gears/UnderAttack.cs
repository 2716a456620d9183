using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Ground on supports that enemies attack and the player has to defend. It falls when the last support is destroyed. This
/// mechanism is never completed.
/// </summary>
public sealed class UnderAttackRoot : BaseGearRoot
{
    [Authored(Main = true)] readonly UnderAttackBody underAttackBody = null!;
    [Authored] readonly UnderAttackTrigger[] underAttackTriggerArray = [];

    /// <summary>Always underAttackGround.</summary>
    public override GearRootType gearRootType => GearRootType.underAttackGround;

    /// <summary>Puts the ground and its supports into play. Enemies attack the supports from now on.</summary>
    public override void init()
    {
        base.init();
        foreach (var support in underAttackTriggerArray) support.init();
        underAttackBody.stand(underAttackTriggerArray);
    }

    /// <summary>Takes the ground out of play. Its supports stay.</summary>
    public override void unInit()
    {
        base.unInit();
        if (underAttackBody.hasInit) underAttackBody.unInit();
    }
}

/// <summary>The ground on the supports of an UnderAttackRoot. It falls when enemies have destroyed all of them.</summary>
public sealed class UnderAttackBody : BaseActor
{
    // How deep ground is searched for, in world units. A fall of this depth takes one second.
    const float Deepest = 20;

    // The search for lower ground begins this far below the feet, because the surface of a removed block is still found for a moment.
    static readonly Vector2 underFeet = new(0, -.5f);

    [Authored(Main = true)] readonly TerrainBlock terrainBlock = null!;

    readonly EventHelper eventHelper = new();
    readonly List<BaseActor> supportSet = [];

    static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    /// <summary>Puts the ground into play. supports: what carries the ground. Enemies attack the supports from now on.</summary>
    public void stand(UnderAttackTrigger[] supports)
    {
        init();
        supportSet.AddRange(supports);
        foreach (var support in supports) support.groundBody = this;
        terrain.requestAddTerrainBlock(terrainBlock);
        eventHelper.fireEvent(ID.onEnemyTargetAdd, supportSet);
    }

    /// <summary>Called by a support when it is destroyed. After the last support, the ground falls with all actors on it, and breaks.</summary>
    public void lostSupport(UnderAttackTrigger support)
    {
        supportSet.Remove(support);
        eventHelper.fireEvent(ID.onEnemyTargetLost, support);
        if (supportSet.Count > 0) return;
        if (GamePlay.instance!.hero is { hasInit: true } hero && carries(hero) && groundBelow(hero) is { } ground)
        {
            eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(ground, isMoveMentJump: true));
            hero.StartRoutine(hero.protectDuringFall());
        }
        foreach (var enemy in GamePlay.instance.enemyManager.getEnemySet())
            if (carries(enemy) && groundBelow(enemy) is { } position) ((BaseEnemy)enemy).fallTo(position);
        terrain.requestRemoveTerrainBlock(terrainBlock);
        var end = groundBelow(this) ?? Object.Position2D - new Vector2(0, Deepest);
        Object.MoveTo(end, MathF.Sqrt((Object.Position2D.Y - end.Y) / Deepest)).Ease(Ease.InQuad).OnComplete(breakUp);
    }

    void breakUp()
    {
        UnderAttackTrigger.burst(Object);
        dispose();
    }

    // Returns whether the actor stands on this ground.
    bool carries(BaseActor actor) => TerrainBlockManager.blockBelow(actor.getFootPos() - underFeet, 1, out _) == terrainBlock;

    static Vector2? groundBelow(BaseActor actor) =>
        TerrainBlockManager.blockBelow(actor.getFootPos() + underFeet, Deepest, out var ground) is null ? null : ground;
}

/// <summary>A support of an UnderAttackRoot. Only enemies can damage it: swords of the player have no effect.</summary>
public sealed class UnderAttackTrigger : BaseActor
{
    [Authored(Main = true)] int curHealth = 500;

    int maxHealth;

    /// <summary>The ground that this support carries. It is notified when the support is destroyed.</summary>
    public UnderAttackBody groundBody { get; set; } = null!;

    /// <summary>Puts the support into play on the player's side. Its maximum health is the health that it has at this moment.</summary>
    public override void init()
    {
        base.init();
        (curTeam, maxHealth) = (Team.playerSide, curHealth);
        if (colliJudgeAbility?.Get<Collider>() is null) App.Current.Journal.Error("UnderAttackTrigger::init() no triggerCollider!");
    }

    /// <summary>
    /// Reduces the support's health if an enemy's weapon, or a sword on the enemies' side, has touched the support. Swords of the
    /// player have no effect.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type is ColliderType.sword or ColliderType.enemyWeapon && other.curTeam == Team.enemySide
            && other.owner is IDamageProvider striking)
            onHurt(striking.getDamage(curHealth).damage);
    }

    /// <summary>Reduces the support's health by damage, and destroys the support when none is left. Does nothing if it isn't in play.</summary>
    public void onHurt(int damage)
    {
        if (!hasInit) return;
        curHealth -= damage;
        if (curHealth > 0)
        {
            this.ShowHit(curHealth / (float)maxHealth);
            SoundController.Instance.PlaySwordHit(MatType, SwordType.heavySword, shootHit: false, Object);
            return;
        }
        burst(Object);
        groundBody.lostSupport(this);
        dispose();
    }

    /// <summary>Only plays the effect and the sound of a breaking object at the position of broken. The object stays.</summary>
    internal static void burst(SceneObject broken)
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.SlateBreak, null, broken.Position, default)?.playOnce(1.5f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_BrickFall);
    }
}
