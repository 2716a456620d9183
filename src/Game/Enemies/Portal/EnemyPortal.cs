using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A gate with the face of a beast that releases enemies. A mark on the ground shows for a beat where the gate will rise; then it opens
/// its jaws, and an enemy comes out. The gate can only be hurt while it is open.
/// </summary>
public sealed class EnemyPortal : BeatEnemy<EnemyPortal>
{
    const float DelayToGateAppear = 2, DelayToSpawnEnemy = .2f, GateDisappearDelay = .8f, DieTime = .25f;

    [Authored] readonly SceneObject _Body = null!, _Gate = null!, _AppearMark = null!;
    [Authored] readonly SceneObject _AppearPointsParent = null!; // this object and all active ones below it mark places
    [Authored(Main = true)] readonly EnemyType[] _EnemyTypes = [];

    // How many of the gate's enemies can be in play at once.
    [Authored] readonly int _MaxEnemyCount = 3;
    [Authored] readonly bool firstCharge;

    readonly List<Vector2> places = [];
    EnemySlot[] enemySlots = [];
    EnemySlot? currentSlot;

    bool CanGenerEnemy() => enemySlots.Count(static slot => slot.Enemy is not null) < Math.Min(_MaxEnemyCount, enemySlots.Length);

    /// <summary>Returns a random place without an enemy, or null if there is none.</summary>
    public EnemySlot? GetEmptyEnemySlot()
    {
        var free = EnemySlot.FreeOf(enemySlots);
        return free.Length == 0 ? null : App.Current.Random.Pick(free);
    }

    public override void init()
    {
        places.Clear();
        addPlaces(_AppearPointsParent, places);
        enemySlots = EnemySlot.At(places);
        _AppearMark.Active = false;
        base.init();
        stopLookAt();
        show(false);
    }

    void show(bool isOpen)
    {
        (_Body.Active, _Gate.Active) = (isOpen, false); // the effect in the gate is only shown when an enemy comes out
        canBeAimingAt = isOpen;
        activeCollision(isOpen);
    }

    protected override bool actsOnBeat => true;
    protected override State restState() => new IdleState();
    protected override State firstState() => firstCharge ? new PrepareState() : new IdleState();

    protected override IEnumerator<Wait> CoDie()
    {
        _AppearMark.Active = false;
        playDeathEffect(VFXType.EnemyDeath2);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_Die);
        yield return Wait.Seconds(DieTime);
        dispose();
    }

    sealed class IdleState : State
    {
        protected override void onTurn(EnemyPortal owner)
        {
            if (owner.CanGenerEnemy()) owner.fsm!.changeState(new PrepareState());
        }
    }

    // Marks the place where the gate will rise.
    sealed class PrepareState : State
    {
        public override void enter(EnemyPortal owner, object? param)
        {
            base.enter(owner, param);
            owner.currentSlot = owner.GetEmptyEnemySlot();
            if (owner.currentSlot is not { } slot) return;
            owner.Object.Position2D = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position + Vector2.UnitY);
            owner._AppearMark.Active = true;
        }

        protected override void onTurn(EnemyPortal owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(EnemyPortal owner, object? param)
        {
            base.enter(owner, param);
            owner._AppearMark.Active = false;
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ShouMianZhaoHuanMen);
            owner.show(true);
            owner.animation!.Play("open", loops: false);
            owner.SetAlpha(0);
            owner.animation.FadeTo(1, AppearTime);
            owner.StartRoutine(CoSummon(owner));
        }

        static IEnumerator<Wait> CoSummon(EnemyPortal owner)
        {
            yield return Wait.Seconds(DelayToGateAppear);
            owner._Gate.Active = true;
            yield return Wait.Seconds(DelayToSpawnEnemy);
            owner.summon();
            owner.animation!.FadeTo(0, GateDisappearDelay).Ease(Ease.InQuad);
            yield return Wait.Seconds(GateDisappearDelay);
            owner.show(false);
            owner.sendEvent(EnemyEvent.ID.onAttackEnd);
        }

        protected override void onAttackEnd(EnemyPortal owner) => owner.fsm!.changeState(new IdleState());
    }

    void summon()
    {
        if (game.enemyManager.generateEnemy(App.Current.Random.Pick(_EnemyTypes), Object.Position2D) is { } enemy) currentSlot?.Occupy(enemy);
    }
}
