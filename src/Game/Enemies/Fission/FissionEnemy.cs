namespace Vorlane;

/// <summary>
/// A splinter of a larger enemy. It is thrown away from the hero, rests, and flies back at her in leaps. It disappears when it has hit
/// somebody.
/// </summary>
public sealed class FissionEnemy : BeatEnemy<FissionEnemy>
{
    // How the splinter is thrown: speeds in world units per second, acceleration in world units per second squared, distance in world units.
    [Authored] readonly float HitFlySpeedX = 9, HitFlySpeedY = 8, Gravity = -14, HitFlyDistance = 10;

    [Authored] readonly float _DelayMove = 1;
    [Authored] readonly BaseWeapon claw = null!;

    public override void init()
    {
        equip(claw);
        claw.Object.Active = true;
        claw.actorRemoveEvent += OnWeaponRemoved;
        base.init();
    }

    public override void unInit()
    {
        base.unInit();
        claw.actorRemoveEvent -= OnWeaponRemoved;
    }

    /// <summary>Does nothing: the splinter ignores the beat.</summary>
    public override void onTurn() { }

    // The splinter's weapon surrounds it and is removed when it has hit somebody.
    void OnWeaponRemoved(BaseActor actor) => dispose();

    protected override State firstState() => new BeHitFlyState();
    protected override State restState() => new IdleState();

    protected override IEnumerator<Wait> CoDie()
    {
        dispose();
        yield break;
    }

    /// <summary>Flies to the target. Returns false if there is none.</summary>
    public bool StartMove()
    {
        if (getOneTarget() is not { } target) return false;
        var aim = target.getAimPos();
        moveAbility!.move(aim with { Z = 0 }, Vector2.Distance(Object.Position2D, aim.AsVector2()) / mainConfig.masureParam, "");
        return true;
    }

    sealed class BeHitFlyState : State
    {
        float flyTime;
        Vector2 speed;

        public override void enter(FissionEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("fly");
            float speed = Math.Abs(owner.HitFlySpeedX);
            flyTime = owner.HitFlyDistance / speed;
            this.speed = new(owner.Object.Position2D.X > game.hero!.Object.Position2D.X ? speed : -speed, owner.HitFlySpeedY);
        }

        public override void update(FissionEnemy owner)
        {
            flyTime -= Time.Delta;
            if (flyTime <= 0)
            {
                owner.fsm!.changeState(new IdleState());
                return;
            }
            float before = speed.Y;
            speed.Y += owner.Gravity * Time.Delta;
            owner.Object.Position2D += new Vector2(speed.X, before + speed.Y) * Time.Delta; // the sum, not the mean: content is tuned to it
        }
    }

    sealed class IdleState : State
    {
        public override void enter(FissionEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("idle");
            owner.StartRoutine(CoRest(owner));
        }

        static IEnumerator<Wait> CoRest(FissionEnemy owner)
        {
            yield return Wait.Seconds(owner._DelayMove);
            owner.fsm!.changeState(new MoveState());
        }
    }

    sealed class MoveState : State
    {
        public override void enter(FissionEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("fly");
            if (!owner.StartMove()) owner.fsm!.changeState(new IdleState());
        }

        protected override void onMoveEnd(FissionEnemy owner) => owner.fsm!.changeState(new IdleState());
    }
}
