using static Vorlane.SoundController;

namespace Vorlane;

/// The eyes in his upper hands: a look that follows her slowly, and then one beam to where she is.
public sealed class HSLaser : HellSuppresserSkillBase
{
    public sealed class LaserSkillConfig
    {
        public float AttackDuration = 1, DamageInterval = .4f;
        public int Damage = 12;
    }

    const float Rest = 1;

    [Authored] readonly LaserSkillConfig[] _LaserSkillConfigs = [];
    [Authored] readonly InkLaserWeapon _InkLaserWeapon = null!;
    [Authored] readonly SceneObject _WeaponBody = null!, _ReadyEffect = null!;

    Routine? _AimTarget;

    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Laser;

    public override void Init(HellSuppresserBossNew owner)
    {
        base.Init(owner);
        _InkLaserWeapon.init();
        (_InkLaserWeapon.owner, _InkLaserWeapon.curTeam) = (owner, owner.curTeam);
    }

    public override void UnInit()
    {
        base.UnInit();
        _InkLaserWeapon.unInit();
    }

    public override void DoPrepare()
    {
        _HasPrepared = true;
        showThreat(true);
        gesture("mirrors");
        _ReadyEffect.Active = true;
        _WeaponBody.Right = Vector2.UnitY;
        _AimTarget = StartRoutine(AimTarget());
    }

    /// From straight down on. The beam runs to the left of its object.
    IEnumerator<Wait> AimTarget()
    {
        while (true)
        {
            if (hero is not null)
                _WeaponBody.Right = Vector2.Lerp(_WeaponBody.Right, Vector2.Normalize(_WeaponBody.Place - hero.getAimPos().AsVector2()), Math.Min(1, Time.Delta));
            yield return Wait.Frame;
        }
    }

    public override void DoAttack()
    {
        if (!_HasPrepared) return;
        showThreat(false);
        _AimTarget!.Stop();
        StartRoutine(CoDoAttack());
    }

    IEnumerator<Wait> CoDoAttack()
    {
        var config = _LaserSkillConfigs[Level];
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill03_FaShe);
        _ReadyEffect.Active = false;
        _InkLaserWeapon.SetDamage(config.Damage);
        _InkLaserWeapon.SetDamageInterval(config.DamageInterval, config.AttackDuration);
        _InkLaserWeapon.Fire(Object.Place, game.hero!.getAimPos().AsVector2(), true);
        yield return Wait.Until(() => _InkLaserWeapon.FireEnd);
        yield return Wait.Seconds(Rest);
        complete();
    }

    /// His eyes go on glowing until he has lost both mirrors.
    public override void DoBroken()
    {
        _ReadyEffect.Active &= !isLost;
        _InkLaserWeapon.DestroySelf();
        base.DoBroken();
    }
}
