using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>A blade of light that strikes across the arena. A line that widens shows beforehand where the blade will strike.</summary>
public sealed class HSGLightSingle : Component
{
    const float strikeTime = .5f, reach = 1000;

    [Authored] readonly Particles vfx = null!;
    [Authored] readonly SceneObject strike = null!;
    [Authored] readonly HSGLightSwordLineControl vfxLine = null!;
    [Authored] readonly Collider collider = null!;
    [Authored] readonly BaseWeapon weapon = null!;

    // Distance from its target, in units, at which a following blade stands still.
    [Authored] readonly float aimError = .5f;

    // Direction of the slanted blades, which follow their target sideways.
    [Authored] readonly Vector2 leanVec2 = new(-1, 4.45f);

    SceneObject? followTarget;
    float aimSpeed, aimStopRatio = 1, markTime, curFollowTime;
    bool isHorizontal, startShoot;

    /// <summary>Puts the blade into play, hidden, as a weapon of this owner.</summary>
    public void init(BaseActor owner)
    {
        weapon.init();
        weapon.owner = owner;
        stop();
    }

    /// <summary>Stops the strike and takes the blade out of play.</summary>
    public void unInit()
    {
        stop();
        weapon.unInit();
    }

    /// <summary>
    /// Lets the blade follow this target while its next telegraph is shown. aimSpeed: world units per frame. aimStopRatio: how
    /// long it follows, as a fraction of the telegraph's time. isHorizontal: if true, it moves sideways, otherwise up and down.
    /// </summary>
    public void setFollow(SceneObject? followTarget, float aimSpeed, float aimStopRatio, bool isHorizontal) =>
        (this.followTarget, this.aimSpeed, this.aimStopRatio, this.isHorizontal, curFollowTime) =
            (followTarget, aimSpeed, aimStopRatio, isHorizontal, 0);

    /// <summary>Shows the telegraph, a widening line, for this many seconds, then strikes for half a second.</summary>
    public void shoot(float markTime)
    {
        (startShoot, this.markTime) = (true, markTime);
        vfx.Duration = markTime;
        vfx.Play();
        vfxLine.play(markTime);
        StartRoutine(CoStrike());
    }

    IEnumerator<Wait> CoStrike()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_JianQiPao_Notice);
        yield return Wait.Seconds(markTime);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_JianQiPao_Boom);
        setStriking(true);
        yield return Wait.Seconds(strikeTime);
        setStriking(false);
        startShoot = false;
    }

    void setStriking(bool isOn) => strike.Active = collider.Enabled = isOn;

    /// <summary>
    /// Stops the blade at once. If only its telegraph is shown so far, the line of the telegraph stays to its end, but no strike
    /// follows.
    /// </summary>
    public void stop()
    {
        StopRoutines();
        (startShoot, followTarget) = (false, null);
        setStriking(false);
        vfx.StopAndClear();
    }

    /// <summary>Moves the blade towards its target while the telegraph is shown.</summary>
    protected override void Update()
    {
        if (!startShoot || !followTarget.Exists()) return;
        if (curFollowTime / markTime >= aimStopRatio) followTarget = null;
        else follow(followTarget.Position2D);
        curFollowTime += Time.Delta;
    }

    void follow(Vector2 target)
    {
        float distance = isHorizontal ? getHorizontalDistX(target) : Object.Position2D.Y - target.Y;
        if (Math.Abs(distance) <= aimError) return;
        float step = distance > 0 ? -aimSpeed : aimSpeed;
        Object.Position2D += isHorizontal ? new(step, 0) : new(0, step);
    }

    // Returns how far the blade is to the side of the slanted line through the target.
    float getHorizontalDistX(Vector2 target)
    {
        var (own, horizontal, along) = (Object.Position2D, new Vector2(reach, 0), leanVec2 * reach);
        MathUtil.twoLineSegmentInterSection(own - horizontal, own + horizontal, target - along, target + along, out var meeting, out _, out _);
        return own.X - meeting.X;
    }
}
