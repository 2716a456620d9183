namespace Vorlane;

/// <summary>A hook that a boss throws out and pulls back. Only heavy swords break it.</summary>
public sealed class HookWeapon : BaseWeapon
{
    [Authored] readonly SceneObject _AimPos = null!;

    /// <summary>Called when the hook has arrived at the point it was sent to, also when that was the way back.</summary>
    public Action? OnMoveEnd;

    /// <summary>Returns the marked point of the hook that others aim at.</summary>
    public override Vector3 getAimPos() => _AimPos.Position;

    /// <summary>Shows the hook and lets swords hit it, or hides it.</summary>
    public void SetActive(bool active)
    {
        Object.Active = active;
        canBeAimingAt = active;
        colliJudgeAbility!.canReceiveCollision = active;
    }

    /// <summary>
    /// Sends the hook to a point. speed is in world units per second at the normal length of a beat; longer beats make the hook
    /// slower.
    /// </summary>
    public override void Fire(Vector2 targetPos, float speed)
    {
        IsFired = true;
        moveAbility!.move(new(targetPos, 0),
            UserDataManager.Instance.OnTurnDurationScale() * Vector2.Distance(Object.Position2D, targetPos) / speed, "");
    }

    /// <summary>Handles the end of a move like any actor, then calls <see cref="OnMoveEnd"/>.</summary>
    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        OnMoveEnd?.Invoke();
    }

    /// <summary>
    /// Shows an effect if the hook has hit the hero. A heavy sword stops the hook and raises <see cref="BaseWeapon.OnDeath"/>,
    /// but the hook itself remains.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is Hero hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.swordHit_HS, null, hero.getAimPos(), default)?.playOnce(1.5f, null, true);
        if (other.owner is not ISword { type: SwordType.heavySword } sword || !sword.canHurtObject(Object.Id, true)) return;
        moveAbility!.stop();
        canBeAimingAt = false;
        OnDeath?.Invoke(this);
    }
}

/// <summary>The chain behind a <see cref="HookWeapon"/>. It hurts the hero repeatedly while she touches it.</summary>
public sealed class ChainWeaponNew : BaseWeapon
{
    [Authored] readonly EdgeCollider _EdgeCollider2D = null!;
    [Authored] readonly Line _LineRenderer = null!;

    // Seconds between two hits.
    [Authored] readonly float _CheckInterval = .5f;

    float time;

    /// <summary>Puts the chain into play, without length. It hurts the hero from now on whenever it is active.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        colliJudgeAbility!.onGameCollisionStay += onGameCollisionStay;
        _LineRenderer.SetPoints(Object.Position2D, Object.Position2D);
    }

    /// <summary>Takes the chain out of play. Does nothing if it isn't in play.</summary>
    public override void unInit()
    {
        if (!hasInit) return;
        colliJudgeAbility!.onGameCollisionStay -= onGameCollisionStay;
        base.unInit();
    }

    /// <summary>Does nothing: contacts can't break the chain, and damage is dealt only while they last.</summary>
    public override void onGameCollisionEnter(CollideAbility other) { }

    // All contacts share one timer, so several of them shorten the interval.
    void onGameCollisionStay(CollideAbility other)
    {
        time += Time.Delta;
        if (time <= _CheckInterval) return;
        time = 0;
        (other.owner as Hero)?.filterDamage(new(Team.enemySide, configData.damage));
    }

    /// <summary>Shows the chain and lets it hurt the hero, or hides it.</summary>
    public void SetActive(bool active)
    {
        Object.Active = active;
        colliJudgeAbility!.canReceiveCollision = active;
        time = 0;
        if (!active) _EdgeCollider2D.SetPoints(default, default);
    }

    /// <summary>Moves one end of the chain to a world position: index 0 is the root, 1 the end at the hook.</summary>
    public void UpdateLinePosition(int index, Vector2 position)
    {
        if (index == 0) Object.Position2D = position;
        else _EdgeCollider2D.SetPoints(default, _EdgeCollider2D.Object.ToLocal(position));
        _LineRenderer[index] = position;
    }
}
