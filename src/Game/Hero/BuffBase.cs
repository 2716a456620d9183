namespace Vorlane;

/// <summary>Base class for buffs: temporary effects on an actor, such as burning.</summary>
public abstract class BuffBase : Component
{
    /// <summary>The id by which the buff is added and pooled.</summary>
    [field: Authored] public string BuffID { get; } = "";

    /// <summary>The settings that all buffs of this type share.</summary>
    [field: Authored] public BuffConfig BuffConfig { get; } = new();

    /// <summary>The actor on which the buff acts. Null until the buff starts.</summary>
    public BaseActor? Owner { get; protected set; }

    /// <summary>Despite its name, not the time that is left. Only for developers: the sum of all seconds that were passed to AddDuration.</summary>
    public float _RemainTime { get; private set; }

    /// <summary>Number of later buffs of this type that were merged into this one since it started.</summary>
    public int stackCount { get; private set; }

    /// <summary>Raised when the buff has ended. Its container then returns it to the pool.</summary>
    public event Action<BuffBase>? CancelBuffEvent;

    /// <summary>Called before the buff starts. The override takes its settings from args, whose meaning depends on the type of buff.</summary>
    public virtual void Init(params object[] args) { }

    /// <summary>Adds seconds to _RemainTime, which is only shown to developers. Despite its name, doesn't make the buff last longer.</summary>
    public void AddDuration(float addTime) => _RemainTime += addTime;

    /// <summary>
    /// Merges another buff of the same type into this one. args are those that the other buff's Init would get. The override adds
    /// the other buff's effect, and calls the base, which counts the merged buffs.
    /// </summary>
    public virtual void StackLayer(params object[] args) => stackCount++;

    /// <summary>Starts the buff on this actor, or starts it again. An override also calls the base.</summary>
    public virtual void ApplyBuff(BaseActor? owner) => (Owner, _RemainTime, stackCount) = (owner, 0, 0);

    /// <summary>
    /// Called when the buff ends. The override undoes its effects. Isn't called if the owner is removed. To end a buff, call
    /// DisposeSelf.
    /// </summary>
    public virtual void CancelBuff() { }

    /// <summary>
    /// Called every frame while the owner is active, with the seconds since the last frame. The override applies the effect, and
    /// calls DisposeSelf when its time is over.
    /// </summary>
    public abstract void Tick(float deltaTime);

    /// <summary>Ends the buff: undoes its effects, and returns it to its pool or destroys it.</summary>
    public void DisposeSelf()
    {
        CancelBuff();
        if (CancelBuffEvent is not null) CancelBuffEvent(this);
        else Object.Destroy();
    }

    /// <summary>Deals damage to the owner, as if an actor of this team had hit him. Does nothing if the owner can't take damage.</summary>
    protected void hurtOwner(Team team, int damage) => (Owner as IDamageHandler)?.filterDamage(new(team, damage));
}

/// <summary>Burns its owner, as an effect of the player's fire. A second one is merged into the first.</summary>
public sealed class BurnBuff : BuffBase
{
    int damage;
    float lifeTime, damageInterval, time;
    double lastTime = double.NegativeInfinity;

    /// <summary>Expects three arguments: damage of each hit (int), duration in seconds (float), and seconds between two hits (float).</summary>
    public override void Init(params object[] args) => (damage, lifeTime, damageInterval) = ((int)args[0], (float)args[1], (float)args[2]);

    /// <summary>
    /// Called when the burning owner catches fire again. Adds the new fire's damage to that of each hit, and restarts the
    /// duration. args: the same as for Init, but only the first one, the damage (int), is used.
    /// </summary>
    public override void StackLayer(params object[] args)
    {
        base.StackLayer(args);
        (damage, time) = (damage + (int)args[0], 0);
    }

    /// <summary>Starts to burn this actor, or restarts the duration. Ends the buff at once if owner is null.</summary>
    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        time = 0;
        if (owner is null) DisposeSelf();
        else Object.Position = owner.getAimPos() - Vector3.UnitZ;
    }

    /// <summary>Damages the owner whenever the interval between two hits has passed, and ends the buff after its duration.</summary>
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

/// <summary>A buff that damages its owner once, or several times at regular intervals.</summary>
public sealed class HurtBuff : BuffBase
{
    int damage, currentEffectCount;
    double lastTime;

    /// <summary>Expects one argument: the damage of each hit (int).</summary>
    public override void Init(params object[] args) => damage = (int)args[0];

    /// <summary>Starts the buff, or starts it again. The first hit follows at the next Tick.</summary>
    public override void ApplyBuff(BaseActor? owner)
    {
        base.ApplyBuff(owner);
        (currentEffectCount, lastTime) = (0, double.NegativeInfinity);
    }

    /// <summary>
    /// Damages the owner when the next hit is due. A buff with several hits ends after the last one. A buff with a single hit
    /// only ends when DisposeSelf is called.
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

/// <summary>A circle around an enemy that sends out a shock wave when one of the player's swords touches it. The circle then disappears.</summary>
public sealed class DefenceCircleBuff : BuffBase
{
    [Authored] readonly CollideAbility _CollisionJudgeAbility = null!;
    [Authored] readonly float _Scale = 1;

    /// <summary>Starts the circle: from now on it reacts to the player's swords.</summary>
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

    /// <summary>Switches the circle off, so that it no longer reacts to swords.</summary>
    public override void CancelBuff()
    {
        _CollisionJudgeAbility.onGameCollisionEnter -= OnGameCollisionEnter;
        _CollisionJudgeAbility.unInit();
    }

    /// <summary>Does nothing: the circle stays until a sword touches it.</summary>
    public override void Tick(float deltaTime) { }
}
