using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A gate with the face of a beast that releases enemies. A mark on the ground shows for a beat where the gate will rise; then it
/// opens its jaws, and an enemy comes out. It can only be hurt while it is open.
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

    readonly List<Vector2> positions = [];
    EnemySlot[] enemySlots = [];
    EnemySlot? currentSlot;

    bool CanGenerEnemy() => enemySlots.Count(static slot => slot.Enemy is not null) < Math.Min(_MaxEnemyCount, enemySlots.Length);

    /// <summary>
    /// Returns one of the gate's free positions at random, or null if there is none. A position is free when the enemy that was
    /// last released there is gone. Doesn't reserve the position.
    /// </summary>
    public EnemySlot? GetEmptyEnemySlot()
    {
        var free = EnemySlot.FindFree(enemySlots);
        return free.Length == 0 ? null : App.Current.Random.Pick(free);
    }

    /// <summary>Puts the gate into play, still invisible, and reads the positions where it can rise.</summary>
    public override void init()
    {
        positions.Clear();
        addPositions(_AppearPointsParent, positions);
        enemySlots = EnemySlot.CreateAll(positions);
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

    /// <summary>Always true, even while a level's script controls the gate.</summary>
    protected override bool actsOnBeat => true;

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Creates the first state: waiting, or marking where the gate will rise if content says so.</summary>
    protected override State createFirstState() => firstCharge ? new PrepareState() : new IdleState();

    /// <summary>Removes the mark, plays the death and removes the gate.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        _AppearMark.Active = false;
        playDeathEffect(VFXType.EnemyDeath2);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_Sfx_Die);
        yield return Wait.Seconds(DieTime);
        dispose();
    }

    /// <summary>The gate is invisible and waits.</summary>
    sealed class IdleState : State
    {
        /// <summary>Marks where the gate will rise next, unless too many of its enemies are in play.</summary>
        protected override void onTurn(EnemyPortal owner)
        {
            if (owner.CanGenerEnemy()) owner.fsm!.changeState(new PrepareState());
        }
    }

    /// <summary>A mark shows until the next beat where the gate will rise.</summary>
    sealed class PrepareState : State
    {
        /// <summary>Moves the gate to a free position and shows the mark there.</summary>
        public override void enter(EnemyPortal owner, object? param)
        {
            base.enter(owner, param);
            owner.currentSlot = owner.GetEmptyEnemySlot();
            if (owner.currentSlot is not { } slot) return;
            owner.Object.Position2D = game.terrainBlockManager.GetTerrainPositionInXY(slot.Position + Vector2.UnitY);
            owner._AppearMark.Active = true;
        }

        /// <summary>Opens the gate.</summary>
        protected override void onTurn(EnemyPortal owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The gate is open and releases an enemy.</summary>
    sealed class AttackState : State
    {
        /// <summary>Shows the gate. An enemy comes out after about two seconds. param isn't used.</summary>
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

        /// <summary>Changes to the state of rest.</summary>
        protected override void onAttackEnd(EnemyPortal owner) => owner.fsm!.changeState(new IdleState());
    }

    void summon()
    {
        if (game.enemyManager.generateEnemy(App.Current.Random.Pick(_EnemyTypes), Object.Position2D) is { } enemy) currentSlot?.Occupy(enemy);
    }
}
