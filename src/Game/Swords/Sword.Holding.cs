namespace Vorlane;

/// Who holds it, and what that changes.
public sealed partial class Sword
{
    ControlPower curControlPower;

    public Holder CurHolder { get; set; }

    void doChangeOwner(Holder holder)
    {
        setParamByOwner(holder);
        swordControllerChangedEvent?.Invoke(this);
    }

    /// What was shot keeps its side and its force until somebody else takes it.
    void setParamByOwner(Holder holder)
    {
        CurHolder = holder;
        landing.LeaveFormation();
        setDivideDegree(0);
        if (holder == Holder.None) curControlPower = ControlPower.nothing;
        if (holder == Holder.None && isInState<ShootState>()) return;
        curTeam = holder switch { Holder.None => Team.neutral, Holder.Hero => Team.playerSide, _ => Team.enemySide };
        if (curTeam == Team.enemySide) resetEnemyHeavySowrdLife();
        resetDamage();
        setMaxSpeed(swordData.looseMaxSpeed);
        setShootParam(ShootMaxSpeed, ShootMaxPower);
        bodies.setTemplateFriction();
        bodies.setGravity(holder == Holder.None);
    }

    /// The sprite shows whose it is.
    SwordAppearanceState heldAppearance => curTeam == Team.playerSide ? SwordAppearanceState.caughtByHero : SwordAppearanceState.caughtByEnemy;

    /// How it lies among others in one hand, -1 to 1, where all of them point, and where it is seen.
    public void showInFormation(float slot, Vector2 direction, Vector2 position) => landing.ShowInFormation(isHeavy ? 0 : slot, direction, isHeavy ? Object.Position2D : position);

    // ---- the trails it draws

    bool hasHeavyTail => type is not (SwordType.lightSword or SwordType.virtualSword);

    /// Only heavy swords look stronger with the hero's skill.
    int tailLevel => isHeavy ? Math.Max(skillLevel(HeroSkillType.heavySwordStream) - 1, 0) : 0;

    static int skillLevel(HeroSkillType skill) => GamePlay.instance?.heroSkillManager?.GetSkillLatestLevel(skill) ?? 0;

    void showTail()
    {
        var tail = IsBurning ? hasHeavyTail ? VFXType.heavySwordTailFire : VFXType.swordTailFire
            : SwordVFXManager.Instance?.GetNormalTail(type, CurHolder, tailLevel) ?? VFXType.none;
        if (tail != VFXType.none) swordEffect.ShowNormalTail(tail);
    }

    void showShootTail()
    {
        var tail = IsBurning ? hasHeavyTail ? VFXType.heavySwordShootTailFire : VFXType.swordShootTailFire
            : SwordVFXManager.Instance?.GetShootTail(type, CurHolder, tailLevel) ?? VFXType.none;
        if (tail != VFXType.none) swordEffect.ShowShootTail(tail);
    }
}
