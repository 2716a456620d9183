namespace Vorlane;

// The part of Sword about its holder, and what changes with the holder.
public sealed partial class Sword
{
    ControlPower curControlPower;

    /// <summary>
    /// Who holds the sword, or None. Only read this: to change the holder, call catchDirectly or free. A sword that was shot, or
    /// that the hero has released, keeps its last holder until it gets stuck or is knocked away.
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
    /// Moves the image of a held sword, to show the sword in formation with others. position: where the image is shown.
    /// direction: where the image points. slot: place in the formation, from -1 (one end) to 1 (the other end).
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
