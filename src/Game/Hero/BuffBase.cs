namespace Vorlane;

/// Something that acts on an actor for a while.
public abstract class BuffBase : Component
{
    [field: Authored] public string BuffID { get; } = "";
    [field: Authored] public BuffConfig BuffConfig { get; } = new();

    public BaseActor? Owner { get; protected set; }

    /// The seconds by which others of its kind have lengthened it, and how many have joined it. When it ends is its own affair.
    public float _RemainTime { get; private set; }
    public int stackCount { get; private set; }

    /// It has ended, and its container takes it back.
    public event Action<BuffBase>? CancelBuffEvent;

    public virtual void Init(params object[] args) { }

    public void AddDuration(float addTime) => _RemainTime += addTime;

    /// Another one of its kind joins it.
    public virtual void StackLayer(params object[] args) => stackCount++;

    public virtual void ApplyBuff(BaseActor? owner) => (Owner, _RemainTime, stackCount) = (owner, 0, 0);

    public virtual void CancelBuff() { }
    public abstract void Tick(float deltaTime);

    public void DisposeSelf()
    {
        CancelBuff();
        if (CancelBuffEvent is not null) CancelBuffEvent(this);
        else Object.Destroy();
    }

    protected void hurtOwner(Team team, int damage) => (Owner as IDamageHandler)?.filterDamage(new(team, damage));
}

/// Fire of the player's side. A second one makes the first hotter, and lets it burn its whole time again.
public sealed class BurnBuff : BuffBase
{
    int damage;
    float lifeTime, damageInterval, time;
    double lastTime = double.NegativeInfinity;

    /// The damage of one burn, the seconds it lasts, and those between two burns.
    public override void Init(params object[] args) => (damage, lifeTime, damageInterval) = ((int)args[0], (float)args[1], (float)args[2]);

    public override void StackLayer(params object[] args)
    {
        base.StackLayer(args);
        (damage, time) = (damage + (int)args[0], 0);
    }

    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        time = 0;
        if (owner is null) DisposeSelf();
        else Object.Position = owner.getAimPos() - Vector3.UnitZ;
    }

    public override void Tick(float deltaTime)
    {
        time += deltaTime;
        if (time > lifeTime) DisposeSelf();
        else if (Time.Now - lastTime >= damageInterval)
        {
            hurtOwner(Team.playerSide, damage);
            lastTime = Time.Now;
        }
    }
}

/// Hurts whoever has it, once or several times.
public sealed class HurtBuff : BuffBase
{
    int damage, currentEffectCount;
    double lastTime;

    public override void Init(params object[] args) => damage = (int)args[0];

    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        (currentEffectCount, lastTime) = (0, double.NegativeInfinity);
    }

    /// Having hurt once it stays, so that it does not come a second time.
    public override void Tick(float deltaTime)
    {
        bool loops = BuffConfig.buffEffectType == BuffEffectType.Loop;
        if (currentEffectCount >= (loops ? BuffConfig.loopTime : 1))
        {
            if (loops) DisposeSelf();
        }
        else if (Time.Now - lastTime >= BuffConfig.loopInterval)
        {
            currentEffectCount++;
            lastTime = Time.Now;
            hurtOwner(Team.neutral, damage);
            App.Current.Journal.Info(StringHelper.Format("HurtBuff Apply time:{0} damage:{1}", Time.Now, damage));
        }
    }
}

/// A circle round its owner that answers the player's first sword with a shock wave.
public sealed class DefenceCircleBuff : BuffBase
{
    [Authored] readonly CollideAbility _CollisionJudgeAbility = null!;
    [Authored] readonly float _Scale = 1;

    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        CancelBuff(); // whoever had it last may have gone without ending it
        _CollisionJudgeAbility.Object.LocalScale = new(_Scale, _Scale);
        _CollisionJudgeAbility.init(owner);
        _CollisionJudgeAbility.onGameCollisionEnter += OnGameCollisionEnter;
    }

    void OnGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is not ISword { type: not SwordType.none } || other.owner.curTeam != Team.playerSide) return;
        (GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.DefenceCircle, Object.Position2D, 0, Team.enemySide, Owner) as DrummerWeapon)
            ?.StartScale(_Scale);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_TongGuWaLing_hit);
        DisposeSelf();
    }

    public override void CancelBuff()
    {
        _CollisionJudgeAbility.onGameCollisionEnter -= OnGameCollisionEnter;
        _CollisionJudgeAbility.unInit();
    }

    public override void Tick(float deltaTime) { }
}
