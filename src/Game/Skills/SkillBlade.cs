using static Vorlane.SoundController;

namespace Vorlane;

/// What a skill cuts with: light in the shape of a blade. Nobody catches it, and it hurts whomever it touches.
public abstract class SkillBlade : BaseActor, ISword
{
    [Authored] readonly SwordToSwordCollision swordToSwordCollision = null!;

    /// Seen while it burns.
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
    public virtual DamageInfo getDamage(float selfLife) => DamageInfo.OfSword(curTeam, damage);

    /// Only while it strikes does it touch anybody.
    protected void setCutting(bool cuts)
    {
        colliJudgeAbility!.canReceiveCollision = cuts;
        swordToSwordCollision.Object.Active = cuts;
    }

    // ---- the talisman of fire

    public void GenerateFire()
    {
        burn(true);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_FuMo, Object);
    }

    public void ExplodeFire() => ExplodeFire(Object.Position2D);

    protected void ExplodeFire(Vector2 place)
    {
        if (!IsBurning) return;
        DisponseFire();
        game.enemyWeaponManager.GenerateExplodeBullet(place, 0, Team.playerSide);
        sound.PlaySoundEvent(SoundEvents.Play_T_HuoLong_Bao, Object);
    }

    public void DisponseFire() => burn(false);

    protected void burn(bool burns)
    {
        IsBurning = burns;
        if (_FireVFX is not null) _FireVFX.Active = burns;
    }
}
