namespace Vorlane;

/// A splinter of something larger. It is knocked away from the hero, rests, and comes back at her in leaps. Its first touch is its last.
public sealed class FissionEnemy : BeatEnemy<FissionEnemy>
{
    /// How it is knocked away: units a second, and units a second more each second.
    [Authored] readonly float HitFlySpeedX = 9, HitFlySpeedY = 8, Gravity = -14, HitFlyDistance = 10;

    [Authored] readonly float _DelayMove = 1;
    [Authored] readonly BaseWeapon claw = null!;

    public override void init()
    {
        takeUp(claw);
        claw.Object.Active = true;
        claw.actorRemoveEvent += OnWeaponRemoved;
        base.init();
    }

    public override void unInit()
    {
        base.unInit();
        claw.actorRemoveEvent -= OnWeaponRemoved;
    }

    public override void onTurn() { }

    /// Its claw surrounds it, and is spent on whom it touches.
    void OnWeaponRemoved(BaseActor actor) => dispose();

    protected override State firstState() => new BeHitFlyState();
    protected override State restState() => new IdleState();

    protected override IEnumerator<Wait> CoDie()
    {
        dispose();
        yield break;
    }

    /// At its target, if there is one.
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
            owner.Object.Position2D += new Vector2(speed.X, before + speed.Y) * Time.Delta; // both speeds: it flies as high as it was always tuned to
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
