using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Base class for the blades of light that skills attack with. A blade can't be caught and damages every enemy it touches.</summary>
public abstract class SkillBlade : BaseActor, ISword
{
    [Authored] readonly SwordToSwordCollision swordToSwordCollision = null!;

    /// <summary>Visible while the blade burns.</summary>
    [Authored] readonly SceneObject? _FireVFX;

    protected int damage;

    protected static GamePlay game => GamePlay.instance!;
    protected static SoundController sound => SoundController.Instance;

    public abstract SwordType type { get; }
    public virtual Vector2 moveDir => default;
    public bool IsBurning { get; private set; }

    public override void init()
    {
        if (hasInit) return;
        base.init();
        swordToSwordCollision.init(this);
        DisponseFire();
    }

    public virtual bool canHurtObject(int instanceID, object? extraData) => true;
    public virtual void afterHurtObject(int instanceID) { }
    public virtual void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me) { }
    public virtual void CatchByGravityField() { }
    public virtual DamageInfo getDamage(float selfLife) => DamageInfo.FromSword(curTeam, damage);

    /// <summary>Switches the blade's collisions on or off. They should be on only while the blade strikes.</summary>
    protected void setCutting(bool cuts)
    {
        colliJudgeAbility!.canReceiveCollision = cuts;
        swordToSwordCollision.Object.Active = cuts;
    }

    // ---- fire talisman

    /// <summary>Sets the blade on fire.</summary>
    public void GenerateFire()
    {
        burn(true);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_FuMo, Object);
    }

    /// <summary>Ends the fire with an explosion. Does nothing if the blade isn't burning.</summary>
    public void ExplodeFire() => ExplodeFire(Object.Position2D);

    /// <summary>Ends the fire with an explosion at a position. Does nothing if the blade isn't burning.</summary>
    protected void ExplodeFire(Vector2 place)
    {
        if (!IsBurning) return;
        DisponseFire();
        game.enemyWeaponManager.GenerateExplodeBullet(place, 0, Team.playerSide);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_Bao, Object);
    }

    /// <summary>Puts out the fire without an explosion.</summary>
    public void DisponseFire() => burn(false);

    protected void burn(bool burns)
    {
        IsBurning = burns;
        if (_FireVFX is not null) _FireVFX.Active = burns;
    }
}
