using static Vorlane.PureMoveAbility;
using static Vorlane.SoundController;
using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// One of the twins in a <see cref="GeminiEnemy"/>: hovers, prepares, dives at the hero head first, and flies back to its next
/// position.
/// </summary>
public sealed class GeminiActor : BaseEnemy
{
    const float ROTATE_DURATION = .5f, Short = 1; // distance from the hero at which the dive ends
    const string MoveBackEnd = "MoveBackEnd";

    [Authored] readonly VFXActor _AttackFire = null!;
    [Authored] readonly GeminiWeapon _Weapon = null!;
    [Authored] readonly SceneObject _EffectParent = null!, stayPointsRoot = null!;
    [Authored] readonly SceneObject _AnimPoint = null!; // turned so that the head points where it flies

    readonly List<Vector2> stayPosArray = [];
    GeminiEnemy geminiEnemy = null!;
    VFXActor? fire;
    Routine? impactAttackCoro, reviving;
    Vector3 home; // local position in the group
    Vector2 backPoint;
    int currentStayPointIndex;

    /// <summary>The object to which the twin's effects are attached.</summary>
    public SceneObject EffectParent => _EffectParent;

    /// <summary>True while the defeated twin is hidden or regains its health.</summary>
    public bool IsReviving => reviving is { IsPending: true };

    // ---- life

    /// <summary>Remembers the twin's initial position within its group.</summary>
    protected override void Wake() => home = Object.LocalPosition;

    /// <summary>Shows the twin and puts it into play as a member of this group.</summary>
    public void joinGroup(GeminiEnemy group)
    {
        geminiEnemy = group;
        Object.Active = true;
        Object.LocalPosition = home;
        init();
    }

    /// <summary>Takes the twin out of play and hides it, until it joins a group again.</summary>
    public void leaveGroup()
    {
        if (hasInit) unInit();
        Object.Active = false;
    }

    /// <summary>Puts the twin into play. Its body is also a weapon, which is put into play, too.</summary>
    public override void init()
    {
        base.init();
        _Weapon.init();
        (_Weapon.owner, _Weapon.curTeam) = (this, curTeam);
        _AttackFire.init();
        (currentStayPointIndex, backPoint) = (0, Object.Position2D);
        stayPosArray.Clear();
        addPositions(stayPointsRoot, stayPosArray);
        SetAlpha(1);
    }

    /// <summary>Stops the twin and its effects and takes it out of play.</summary>
    public override void unInit()
    {
        showFire(VFXType.none);
        StopRoutines();
        _AttackFire.stop();
        _AttackFire.unInit();
        _Weapon.unInit();
        _AnimPoint.LocalRotation = 0;
        base.unInit();
    }

    /// <summary>Plays this effect for the twin's death. Doesn't remove the twin.</summary>
    public void Fall(VFXType effect) => playDeathEffect(effect);

    /// <summary>Returns the points to aim at of all twins in the group, not only of this one. The list is reused: the next call changes it.</summary>
    public override List<Vector3> getMultipleAimPos() => geminiEnemy.getMultipleAimPos();

    /// <summary>Lets the twin flash and tells the group, which decides what follows.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        geminiEnemy.OnActorHurt(this);
    }

    /// <summary>Does nothing: the twin doesn't turn when it flies to the other side.</summary>
    protected override void faceDirUpdateEventHandler(FaceDirection dir) { }

    /// <summary>
    /// Hides the defeated twin for restoreTimeLength seconds. Then fades it in within one second, while its health rises to
    /// restoreHealth.
    /// </summary>
    public void RestoreHealth(int restoreHealth, float restoreTimeLength)
    {
        reviving?.Stop();
        reviving = StartRoutine(CoRestoreHealth(restoreHealth, restoreTimeLength));
    }

    IEnumerator<Wait> CoRestoreHealth(int healthToRestore, float restoreTimeLength)
    {
        Standby();
        activeCollision(false);
        canBeAimingAt = false;
        SetAlpha(0);
        yield return Wait.Seconds(restoreTimeLength);
        for (float restoreTime = 0; restoreTime < 1; restoreTime += Time.Delta)
        {
            SetAlpha(restoreTime);
            restoreHealth((int)(restoreTime * healthToRestore));
            yield return Wait.Frame;
        }
        SetAlpha(1);
        restoreHealth(healthToRestore);
        canBeAimingAt = true;
    }

    // ---- appearance

    /// <summary>Shows that this twin is the next to attack: plays its idle motion, with a fire on its body. Doesn't start anything else.</summary>
    public void DoIdle() => show(BarStatus.charge, "idle", VFXType.ghostFire_0);

    /// <summary>Shows the telegraph before the dive.</summary>
    public void DoPrepare()
    {
        show(BarStatus.attack, "prepare", VFXType.ghostFire_1);
        App.Current.Sound.Post("Play_Twins_Wind", Object);
    }

    /// <summary>
    /// Shows that this twin isn't the next to attack: plays its idle motion and puts out the fire on its body, which marks the
    /// next attacker.
    /// </summary>
    public void Standby() => show(BarStatus.idle, "idle", VFXType.none);

    void show(BarStatus status, string motion, VFXType fire)
    {
        myHealth!.setStatus(status, canBeStopped: true);
        if (animation!.Playing()?.Clip != motion) animation.Play(motion);
        showFire(IsReviving ? VFXType.none : fire);
    }

    void showFire(VFXType effect)
    {
        if (fire is { hasInit: true }) fire.die();
        fire = effect == VFXType.none ? null : game.vfxManager.generateVFX(effect, _EffectParent, _EffectParent.Position, default);
        fire?.playLoop(0, null, true);
        _AttackFire.stop();
    }

    // ---- the dive

    /// <summary>Dives at where the hero is now, then flies to its next position and reports the end of the attack to the group.</summary>
    public void DoAttack()
    {
        if (game.hero is not { } hero) return;
        show(BarStatus.idle, "attack", VFXType.none);
        _AttackFire.playLoop(0, null, false);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_BoLiGuai_atk);
        impactAttackCoro = StartRoutine(ImpactAttack(hero.getAimPos().AsVector2()));
    }

    IEnumerator<Wait> ImpactAttack(Vector2 targetPos)
    {
        stopLookAt();
        backPoint = GetStayPoint();
        var direction = Utils.Direction(_AnimPoint.Position2D, targetPos);
        yield return _AnimPoint.TurnTo(float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)) - 90, ROTATE_DURATION);
        float seconds = flyTo(targetPos - direction * Short, "");
        yield return Wait.Seconds(seconds);
        game.vfxManager.generateVFX(VFXType.GeminiHit, null, Object.Position, default)?.playOnce(0, null, true);
        SoundController.Instance.PlayBurst(MaterialType.Soil, Object);
        showFire(VFXType.ghostFire_0);
        flyBack();
    }

    // Returns to its position, head first.
    void flyBack()
    {
        if (Object.Position2D != backPoint) _AnimPoint.Up = backPoint - Object.Position2D;
        flyTo(backPoint, MoveBackEnd);
    }

    // Returns the seconds that the flight takes.
    float flyTo(Vector2 position, string callerInfo)
    {
        float seconds = Vector2.Distance(Object.Position2D, position) / mainConfig.masureParam * UserDataManager.Instance.OnTurnDurationScale();
        moveAbility!.move(new(position, Object.Depth), seconds, callerInfo);
        return seconds;
    }

    Vector2 GetStayPoint() => stayPosArray[currentStayPointIndex = (currentStayPointIndex + 1) % stayPosArray.Count];

    /// <summary>
    /// Called at the end of each flight. callerInfo: text that tells which flight it was. After the flight back to its position,
    /// ends the attack and lets the twin look at the hero again.
    /// </summary>
    public override void onMoveEnd(string callerInfo)
    {
        if (callerInfo != MoveBackEnd) return;
        base.onMoveEnd(callerInfo);
        _AnimPoint.TurnLocalTo(0, ROTATE_DURATION);
        animation!.Play("idle");
        geminiEnemy.OnAttackEnd();
        startLookAt();
    }

    /// <summary>
    /// Interrupts the twin and ends its telegraph. isInAttack: true if the twin is already diving. The dive then stops, and the
    /// twin flies back to its position and reports the end of the attack.
    /// </summary>
    public void DoInterrupt(bool isInAttack)
    {
        show(BarStatus.idle, "idle", VFXType.ghostFire_0);
        if (!isInAttack) return;
        impactAttackCoro?.Stop();
        stopMove();
        flyBack();
    }
}

/// <summary>The body of a twin as a weapon: hurts the hero when it dives into her. A shield of the player's side throws the twin back.</summary>
public sealed class GeminiWeapon : BaseWeapon
{
    const float Ahead = 2; // distance from the middle of the body to its head

    /// <summary>
    /// Handles the contact like any weapon. A shield of the player's side throws the twin back; an effect shows that the hero was
    /// hit.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (owner is not GeminiActor actor) return;
        if (other.owner is Shield { curTeam: Team.playerSide }) actor.DoInterrupt(isInAttack: true);
        else if (other.owner is Hero)
            GamePlay.instance!.vfxManager.generateVFX(VFXType.GeminiHit, null,
                actor.EffectParent.Position + new Vector3(Ahead * actor.EffectParent.Up, 0), default)?.playOnce(0, null, true);
    }
}
