namespace Vorlane;

// The part of Sword about its holder, and what changes with the holder.
public sealed partial class Sword
{
    ControlPower curControlPower;

    /// <summary>
    /// Who holds the sword, or None. After a shot, or if the hero has released the sword, this is still the last holder until it
    /// gets stuck or is knocked away. Don't set it: use catchDirectly or free.
    /// </summary>
    public Holder CurHolder { get; set; }

    void doChangeOwner(Holder holder)
    {
        setParamByOwner(holder);
        swordControllerChangedEvent?.Invoke(this);
    }

    // A sword that was shot keeps its team and damage until it gets another holder.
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
        bodies.restoreDrag();
        bodies.setGravity(holder == Holder.None);
    }

    /// <summary>The appearance that shows which side holds the sword.</summary>
    SwordAppearanceState heldAppearance => curTeam == Team.playerSide ? SwordAppearanceState.caughtByHero : SwordAppearanceState.caughtByEnemy;

    /// <summary>
    /// Shows the sword in formation with others that are held, while its body moves on its own. slot is its place from one end
    /// (-1) to the other (1), direction where all of them point, and position where it is shown. A heavy sword is only turned.
    /// </summary>
    public void showInFormation(float slot, Vector2 direction, Vector2 position) =>
        landing.ShowInFormation(isHeavy ? 0 : slot, direction, isHeavy ? Object.Position2D : position);

    // ---- trails

    bool hasHeavyTail => type is not (SwordType.lightSword or SwordType.virtualSword);

    // Only the trails of heavy swords change with the skill level.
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
