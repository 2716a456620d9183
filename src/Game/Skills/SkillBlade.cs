using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Base class for the blades of light with which skills attack. A blade can't be caught and damages every enemy it touches.</summary>
public abstract class SkillBlade : BaseActor, ISword
{
    [Authored] readonly SwordToSwordCollision swordToSwordCollision = null!;

    /// <summary>Visible while the blade burns.</summary>
    [Authored] readonly SceneObject? _FireVFX;

    /// <summary>Damage of a hit.</summary>
    protected int damage;

    /// <summary>The running level, short for GamePlay.instance.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>Plays the game's sounds, short for SoundController.Instance.</summary>
    protected static SoundController sound => SoundController.Instance;

    public abstract SwordType type { get; }

    /// <summary>
    /// Direction in which the blade moves or points. Only the direction counts, not the length of the vector. Zero unless a
    /// derived class overrides it.
    /// </summary>
    public virtual Vector2 moveDir => default;

    /// <summary>True while the blade is on fire. Derived classes let it explode when they hit.</summary>
    public bool IsBurning { get; private set; }

    /// <summary>Puts the blade into use, without fire and with its collisions on. Does nothing if it is in use already.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        swordToSwordCollision.init(this);
        DisponseFire();
    }

    /// <summary>Always returns true: a blade hurts ghosts, too.</summary>
    public virtual bool canHurtObject(int instanceID, object? extraData) => true;

    /// <summary>Called after the blade has hit something. Does nothing by default. instanceID: Id of the object that was hit.</summary>
    public virtual void afterHurtObject(int instanceID) { }

    /// <summary>Does nothing: the blade passes through other swords.</summary>
    public virtual void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me) { }

    /// <summary>Does nothing: gravity fields have no effect on the blade.</summary>
    public virtual void CatchByGravityField() { }

    /// <summary>
    /// Returns the damage of a hit. Call it once for each hit, because critical hits are random. selfLife, the health that the
    /// target has left, has no effect.
    /// </summary>
    public virtual DamageInfo getDamage(float selfLife) => DamageInfo.FromSword(curTeam, damage);

    /// <summary>
    /// Switches the blade's collisions on or off. After init they are on. Derived classes must switch them off, and on again only
    /// while the blade strikes.
    /// </summary>
    protected void setCutting(bool cuts)
    {
        colliJudgeAbility!.canReceiveCollision = cuts;
        swordToSwordCollision.Object.Active = cuts;
    }

    // ---- fire talisman

    /// <summary>Sets the blade on fire, so that it explodes when it hits.</summary>
    public void GenerateFire()
    {
        setBurning(true);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_FuMo, Object);
    }

    /// <summary>Ends the fire with an explosion. Does nothing if the blade isn't burning.</summary>
    public void ExplodeFire() => ExplodeFire(Object.Position2D);

    /// <summary>Ends the fire with an explosion at a position. Does nothing if the blade isn't burning.</summary>
    protected void ExplodeFire(Vector2 position)
    {
        if (!IsBurning) return;
        DisponseFire();
        game.enemyWeaponManager.GenerateExplodeBullet(position, 0, Team.playerSide);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_Bao, Object);
    }

    /// <summary>Puts out the fire that the fire talisman has started on the blade. There is no explosion.</summary>
    public void DisponseFire() => setBurning(false);

    /// <summary>Sets IsBurning, and shows or hides the fire. Unlike GenerateFire, plays no sound.</summary>
    protected void setBurning(bool isBurning)
    {
        IsBurning = isBurning;
        if (_FireVFX is not null) _FireVFX.Active = isBurning;
    }
}
