namespace Vorlane;

/// <summary>
/// A splinter of a larger enemy. It is thrown away from the hero, rests, and flies back at her. It disappears when it has hit
/// somebody.
/// </summary>
public sealed class FissionEnemy : BeatEnemy<FissionEnemy>
{
    // How the splinter is thrown: speeds in world units per second, acceleration in world units per second squared, distance in world units.
    [Authored] readonly float HitFlySpeedX = 9, HitFlySpeedY = 8, Gravity = -14, HitFlyDistance = 10;

    [Authored] readonly float _DelayMove = 1;
    [Authored] readonly BaseWeapon claw = null!;

    /// <summary>Puts the splinter into play with its weapon active from the start.</summary>
    public override void init()
    {
        equip(claw);
        claw.Object.Active = true;
        claw.actorRemoveEvent += OnWeaponRemoved;
        base.init();
    }

    /// <summary>Takes the splinter out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        claw.actorRemoveEvent -= OnWeaponRemoved;
    }

    /// <summary>Does nothing: the splinter ignores the beat.</summary>
    public override void onTurn() { }

    // The splinter's weapon surrounds it and is removed when it has hit somebody.
    void OnWeaponRemoved(BaseActor actor) => dispose();

    /// <summary>Creates the state in which the splinter is thrown away from the hero.</summary>
    protected override State createFirstState() => new BeHitFlyState();

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Removes the splinter at once, without an effect.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        dispose();
        yield break;
    }

    /// <summary>Starts to fly straight to the target. Returns false if there is none.</summary>
    public bool StartMove()
    {
        if (getOneTarget() is not { } target) return false;
        var aim = target.getAimPos();
        moveAbility!.move(aim with { Z = 0 }, Vector2.Distance(Object.Position2D, aim.AsVector2()) / mainConfig.masureParam, "");
        return true;
    }

    /// <summary>The splinter is thrown away from the hero, in an arc.</summary>
    sealed class BeHitFlyState : State
    {
        float flyTime;
        Vector2 speed;

        /// <summary>Starts the flight away from the hero.</summary>
        public override void enter(FissionEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("fly");
            float speed = Math.Abs(owner.HitFlySpeedX);
            flyTime = owner.HitFlyDistance / speed;
            this.speed = new(owner.Object.Position2D.X > game.hero!.Object.Position2D.X ? speed : -speed, owner.HitFlySpeedY);
        }

        /// <summary>Continues the arc, and changes to the state of rest at its end.</summary>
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

    /// <summary>The splinter rests for a while.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion. After a delay the splinter flies at its target.</summary>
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

    /// <summary>The splinter flies at its target.</summary>
    sealed class MoveState : State
    {
        /// <summary>Starts the flight, or rests again if there is no target.</summary>
        public override void enter(FissionEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("fly");
            if (!owner.StartMove()) owner.fsm!.changeState(new IdleState());
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onMoveEnd(FissionEnemy owner) => owner.fsm!.changeState(new IdleState());
    }
}
