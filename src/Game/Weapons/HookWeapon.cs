namespace Vorlane;

/// <summary>A hook that a boss throws out and pulls back. Only heavy swords can stop it.</summary>
public sealed class HookWeapon : BaseWeapon
{
    [Authored] readonly SceneObject _AimPos = null!;

    /// <summary>Called each time the hook has arrived at the point to which Fire has sent it, whether on its way out or back.</summary>
    public Action? OnMoveEnd;

    /// <summary>Returns the position in the world at which strokes and swords aim. Content marks it on the hook.</summary>
    public override Vector3 getAimPos() => _AimPos.Position;

    /// <summary>Shows the hook and lets swords hit it (true), or hides it.</summary>
    public void SetActive(bool active)
    {
        Object.Active = active;
        canBeAimingAt = active;
        colliJudgeAbility!.canReceiveCollision = active;
    }

    /// <summary>
    /// Sends the hook to targetPos. speed: in world units per second. On difficulties that give the player more time between
    /// attacks, the hook is slower.
    /// </summary>
    public override void Fire(Vector2 targetPos, float speed)
    {
        IsFired = true;
        moveAbility!.move(new(targetPos, 0),
            UserDataManager.Instance.OnTurnDurationScale() * Vector2.Distance(Object.Position2D, targetPos) / speed, "");
    }

    /// <summary>
    /// Called when the hook has reached the end of a move. Calls <see cref="OnMoveEnd"/>. callerInfo, the text given at the start
    /// of the move, is only passed on to listeners.
    /// </summary>
    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        OnMoveEnd?.Invoke();
    }

    /// <summary>
    /// Shows an effect if the hook has hit the hero. If a heavy sword has hit the hook, the hook stops and
    /// <see cref="BaseWeapon.OnDeath"/> is called. The hook's object remains.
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

/// <summary>The chain that follows a <see cref="HookWeapon"/>. It hurts the hero repeatedly while she touches it.</summary>
public sealed class ChainWeaponNew : BaseWeapon
{
    [Authored] readonly EdgeCollider _EdgeCollider2D = null!;
    [Authored] readonly Line _LineRenderer = null!;

    // Seconds between two hits.
    [Authored] readonly float _CheckInterval = .5f;

    float time;

    /// <summary>Puts the chain into play, still without length.</summary>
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

    /// <summary>
    /// Does nothing at the beginning of a contact: nothing can break the chain. The hero is hurt later, again and again, for as
    /// long as she touches the chain.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other) { }

    // All contacts share one timer, so several of them shorten the interval.
    void onGameCollisionStay(CollideAbility other)
    {
        time += Time.Delta;
        if (time <= _CheckInterval) return;
        time = 0;
        (other.owner as Hero)?.filterDamage(new(Team.enemySide, configData.damage));
    }

    /// <summary>Shows the chain and lets it hurt the hero (true), or hides it.</summary>
    public void SetActive(bool active)
    {
        Object.Active = active;
        colliJudgeAbility!.canReceiveCollision = active;
        time = 0;
        if (!active) _EdgeCollider2D.SetPoints(default, default);
    }

    /// <summary>Moves one end of the chain to a position in the world. index: 0 for the root of the chain, 1 for its end at the hook.</summary>
    public void UpdateLinePosition(int index, Vector2 position)
    {
        if (index == 0) Object.Position2D = position;
        else _EdgeCollider2D.SetPoints(default, _EdgeCollider2D.Object.ToLocal(position));
        _LineRenderer[index] = position;
    }
}
