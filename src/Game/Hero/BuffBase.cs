namespace Vorlane;

/// <summary>Base class for buffs: temporary effects on an actor, such as burning.</summary>
public abstract class BuffBase : Component
{
    /// <summary>The id by which the buff is added and pooled.</summary>
    [field: Authored] public string BuffID { get; } = "";
    /// <summary>The settings that all buffs of this type share.</summary>
    [field: Authored] public BuffConfig BuffConfig { get; } = new();

    /// <summary>The actor on which the buff acts.</summary>
    public BaseActor? Owner { get; protected set; }

    /// <summary>Seconds that developers are shown for this buff. Further buffs of its type may add to them. They don't decide when it ends.</summary>
    public float _RemainTime { get; private set; }

    /// <summary>Number of later buffs of this type that were merged into this one.</summary>
    public int stackCount { get; private set; }

    /// <summary>Raised when the buff has ended. Its container then returns it to the pool.</summary>
    public event Action<BuffBase>? CancelBuffEvent;

    /// <summary>Called before the buff starts. The override takes its values from args; what these are depends on the type of buff.</summary>
    public virtual void Init(params object[] args) { }

    /// <summary>Adds seconds to _RemainTime, which is only shown to developers. Despite its name, doesn't make the buff last longer.</summary>
    public void AddDuration(float addTime) => _RemainTime += addTime;

    /// <summary>
    /// Called instead of adding a second buff of this type, with the arguments for its Init. The override merges it into this
    /// one, and calls the base, which counts it.
    /// </summary>
    public virtual void StackLayer(params object[] args) => stackCount++;

    /// <summary>Starts the buff on its owner, or restarts it. An override also calls the base.</summary>
    public virtual void ApplyBuff(BaseActor? owner) => (Owner, _RemainTime, stackCount) = (owner, 0, 0);

    /// <summary>Called when the buff ends. The override undoes its effects.</summary>
    public virtual void CancelBuff() { }
    /// <summary>Called every frame while the owner is active. The override applies the effect, and ends the buff when its time is over.</summary>
    public abstract void Tick(float deltaTime);

    /// <summary>Ends the buff: undoes its effects, and returns it to its pool or destroys it.</summary>
    public void DisposeSelf()
    {
        CancelBuff();
        if (CancelBuffEvent is not null) CancelBuffEvent(this);
        else Object.Destroy();
    }

    /// <summary>Deals damage to the owner, as if it came from this side. Does nothing if the owner can't be damaged.</summary>
    protected void hurtOwner(Team team, int damage) => (Owner as IDamageHandler)?.filterDamage(new(team, damage));
}

/// <summary>Burns its owner, as an effect of the player's fire. Another such buff adds its damage to this one and restarts the duration.</summary>
public sealed class BurnBuff : BuffBase
{
    int damage;
    float lifeTime, damageInterval, time;
    double lastTime = double.NegativeInfinity;

    /// <summary>Expects three arguments: damage of each hit (int), duration in seconds (float), and seconds between two hits (float).</summary>
    public override void Init(params object[] args) => (damage, lifeTime, damageInterval) = ((int)args[0], (float)args[1], (float)args[2]);

    /// <summary>Adds the damage of another fire, and restarts the duration.</summary>
    public override void StackLayer(params object[] args)
    {
        base.StackLayer(args);
        (damage, time) = (damage + (int)args[0], 0);
    }

    /// <summary>Starts to burn the owner, or restarts the duration. Ends at once without an owner.</summary>
    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        time = 0;
        if (owner is null) DisposeSelf();
        else Object.Position = owner.getAimPos() - Vector3.UnitZ;
    }

    /// <summary>Damages the owner at each interval, until the duration is over.</summary>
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

/// <summary>A buff that damages its owner once, or several times at an interval.</summary>
public sealed class HurtBuff : BuffBase
{
    int damage, currentEffectCount;
    double lastTime;

    /// <summary>Expects one argument: the damage of each hit (int).</summary>
    public override void Init(params object[] args) => damage = (int)args[0];

    /// <summary>Starts with the first hit again.</summary>
    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        (currentEffectCount, lastTime) = (0, double.NegativeInfinity);
    }

    /// <summary>
    /// Damages the owner when the next hit is due. A looping buff ends after its last hit. One that hits only once stays, so that
    /// a second one of its type doesn't hit again.
    /// </summary>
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

/// <summary>A circle around an enemy. The first of the player's swords that touches it triggers a shock wave and ends the buff.</summary>
public sealed class DefenceCircleBuff : BuffBase
{
    [Authored] readonly CollideAbility _CollisionJudgeAbility = null!;
    [Authored] readonly float _Scale = 1;

    /// <summary>Shows the circle, and waits for swords that touch it.</summary>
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

    /// <summary>Ends the circle: swords that touch it no longer trigger anything.</summary>
    public override void CancelBuff()
    {
        _CollisionJudgeAbility.onGameCollisionEnter -= OnGameCollisionEnter;
        _CollisionJudgeAbility.unInit();
    }

    /// <summary>Does nothing: the circle stays until a sword touches it.</summary>
    public override void Tick(float deltaTime) { }
}
