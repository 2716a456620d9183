using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The giant sword of the heavy ultimate skill. It spins along the path that the player has drawn, as fast as the finger was. On
/// its way, it removes the afterimages that mark the path.
/// </summary>
public sealed class HeavySwordUltimaItem : UltimaBlade
{
    const float HalfTurn = 180;

    /// <summary>Animations that show the sword and, played backward, hide it. The first one sets how long that takes.</summary>
    [Authored] readonly TweenAnimation[] appearAnis = [];
    [Authored] readonly Particles swordParticle = null!;

    HeavySwordUltimaSign sign = null!;
    float rotateSpeed, beganTimeMark, lastSwoosh;
    int trackIndex;
    bool inShoot;

    IReadOnlyList<HeavySwordUltimaSign.TrackInfo> track => sign.getTrackList();

    /// <summary>True once the sword has reached the end of its path, where it disappears.</summary>
    public bool hasArrived => trackIndex == track.Count - 1;

    /// <summary>Always heavyUltimaSword.</summary>
    public override SwordType type => SwordType.heavyUltimaSword;

    /// <summary>Direction of the flight, or zero while the sword stands still. Only the direction counts, not the length of the vector.</summary>
    public override Vector2 moveDir => inShoot ? track[trackIndex + 1].pos - track[trackIndex].pos : default;

    /// <summary>
    /// Sends the sword along the path that sign has recorded. rotateSpeed: in degrees per second. damage: damage of the first hit
    /// on an enemy; later hits do less. The returned routine ends when the sword has disappeared.
    /// </summary>
    public Routine shoot(HeavySwordUltimaSign sign, float rotateSpeed, int damage)
    {
        init();
        setCutting(false);
        (this.sign, this.rotateSpeed, this.damage) = (sign, rotateSpeed, damage);
        Object.LocalPosition = new(track[0].pos, 0);
        return StartRoutine(coShoot());
    }

    IEnumerator<Wait> coShoot()
    {
        foreach (var ani in appearAnis) ani.PlayForward();
        yield return Wait.Seconds(appearAnis[0].Duration);
        swordParticle.Play();
        inShoot = true;
        swoosh();
        yield return Wait.Until(() => !inShoot);
        swordParticle.Stop();
        setCutting(false);
        foreach (var ani in appearAnis) ani.PlayBackward();
        yield return Wait.Seconds(appearAnis[0].Duration);
    }

    /// <summary>Moves the sword along its path.</summary>
    protected override void PhysicsStep()
    {
        if (!inShoot) return;
        beganTimeMark += Time.StepLength;
        while (trackIndex < track.Count - 1 && track[trackIndex + 1].time <= beganTimeMark)
            if (track[++trackIndex].shadowPoint) sign.destoryCurShadow();
        if (trackIndex == track.Count - 1)
        {
            inShoot = false;
            return;
        }
        var (from, to) = (track[trackIndex], track[trackIndex + 1]);
        Object.LocalPosition = new(Vector2.Lerp(from.pos, to.pos, (beganTimeMark - from.time) / (to.time - from.time)), 0);
        Object.Rotation = HeavySwordUltimaSign.calRotate(rotateSpeed, beganTimeMark);
        if ((beganTimeMark - lastSwoosh) * rotateSpeed > HalfTurn) swoosh();
    }

    // Called for each half turn. Switching the collisions off and on lets the blade hit again whatever it still touches.
    void swoosh()
    {
        lastSwoosh = beganTimeMark;
        setCutting(false);
        setCutting(true);
        sound.PlaySoundEvent(SoundEvents.Play_ZhongJianDaZhao_Single);
    }

    /// <summary>
    /// Called when the sword has touched something. If that is an enemy, shows effects, and with the fire talisman sometimes
    /// triggers an explosion. Doesn't deal the sword's damage: the enemy takes it by himself.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.curTeam == Team.playerSide || other.type != ColliderType.enemy || other.owner is not { } enemy) return;
        setBurning(TalismanManager.Instance.IsCanGenerateFire());
        ExplodeFire();
        game.vfxManager.generateVFX(VFXType.swordHit_HS, null, enemy.getAimPos(), default)?.playOnce(1.5f, null, true);
        sound.PlaySwordHit(enemy.MatType, SwordType.heavySword, true, Object);
        CameraManager.instance?.ShakeCamera();
    }
}
