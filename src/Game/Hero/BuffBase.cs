namespace Vorlane;

/// <summary>A temporary effect on an actor.</summary>
public abstract class BuffBase : Component
{
    [field: Authored] public string BuffID { get; } = "";
    [field: Authored] public BuffConfig BuffConfig { get; } = new();

    public BaseActor? Owner { get; protected set; }

    /// <summary>
    /// Seconds that other buffs of this type have added. Only shown to developers: each buff decides itself when it ends.
    /// </summary>
    public float _RemainTime { get; private set; }

    /// <summary>Number of buffs of this type that were merged into this one.</summary>
    public int stackCount { get; private set; }

    /// <summary>Raised when the buff has ended. Its container then returns it to the pool.</summary>
    public event Action<BuffBase>? CancelBuffEvent;

    public virtual void Init(params object[] args) { }

    public void AddDuration(float addTime) => _RemainTime += addTime;

    /// <summary>Merges another buff of this type into this one.</summary>
    public virtual void StackLayer(params object[] args) => stackCount++;

    /// <summary>Starts the buff on its owner, or restarts it.</summary>
    public virtual void ApplyBuff(BaseActor? owner) => (Owner, _RemainTime, stackCount) = (owner, 0, 0);

    /// <summary>Undoes the effects of the buff. Called when it ends.</summary>
    public virtual void CancelBuff() { }
    public abstract void Tick(float deltaTime);

    /// <summary>Ends the buff.</summary>
    public void DisposeSelf()
    {
        CancelBuff();
        if (CancelBuffEvent is not null) CancelBuffEvent(this);
        else Object.Destroy();
    }

    protected void hurtOwner(Team team, int damage) => (Owner as IDamageHandler)?.filterDamage(new(team, damage));
}

/// <summary>Burns its owner with fire of the player's side. Another one adds its damage and restarts the duration.</summary>
public sealed class BurnBuff : BuffBase
{
    int damage;
    float lifeTime, damageInterval, time;
    double lastTime = double.NegativeInfinity;

    /// <summary>Expects the damage of each hit (int), the duration and the interval (float), both in seconds.</summary>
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

/// <summary>Damages its owner, once or several times.</summary>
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

    // A buff that hits only once stays on its owner, so that a second one of its type doesn't hit again.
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

/// <summary>A circle around its owner. The first of the player's swords that touches it triggers a shock wave and ends the buff.</summary>
public sealed class DefenceCircleBuff : BuffBase
{
    [Authored] readonly CollideAbility _CollisionJudgeAbility = null!;
    [Authored] readonly float _Scale = 1;

    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        CancelBuff(); // the previous owner may have been removed before the buff ended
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
