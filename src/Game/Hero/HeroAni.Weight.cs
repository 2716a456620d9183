namespace Vorlane;

/// What gives her weight: she starts and stops as a body does, flies in an arc, falls when she dies in the air, and a hit shows.
public sealed partial class HeroAni
{
    const float maxFallDepth = 60;

    /// Whoever is faster was put somewhere else.
    const float teleportSpeed = 60;

    [Authored] readonly Figure figure = null!;

    /// The gravity by which she jumps, in units and seconds, and how high a leap rises at most.
    [Authored] readonly float gravity = 32, highestLeap = 5;

    /// Seconds in which her body follows when she starts or stops, and by how many degrees it leans for each unit that it is off.
    [Authored] readonly float inertia = .06f, lean = 25;

    /// What a hit strikes out of her, and what is left in the air when she dies.
    [Authored] readonly Particles? hurtVFX, dieVFX;
    [Authored] readonly Color flash = Color.White;
    [Authored] readonly float flashTime = .3f;

    /// How far she is above her place on the ground, and how fast that grows while nothing holds her.
    float height, verticalSpeed;

    /// Seconds of the jump, and of them those gone by.
    float jumpDuration, jumpTime;

    /// How deep below her place she comes down, while she falls.
    float? fallDepth;
    float flashLeft;

    /// How broad the rim round her is while a hit shows: the ink that the blow throws lies behind it.
    const float rimWidth = .05f;

    /// How far above her place she stands on a sword, and how fast she gets up there.
    public const float RidingHeight = .7f;
    const float mountSpeed = 5;

    float ridingOffset;

    /// How far she is ahead of her place along the ground, and how fast that grows.
    float bodyOffset, offsetSpeed;
    float lastX, lastSpeed;

    Vector2 centre => Object.GetInParents<Hero>()!.getAimPos().AsVector2();

    /// The hero is moved on a straight line; her body rises above it as if thrown, and comes down with the line's end.
    void startJump(float duration) => (jumpDuration, jumpTime) = (duration, 0);

    void startFall()
    {
        var (figurePosition, heroPosition) = (Object.Position2D, Object.Parent!.Position2D);
        (verticalSpeed, fallDepth) = (0, maxFallDepth);
        if (TerrainBlockManager.blockBelow(figurePosition + Vector2.UnitY, maxFallDepth, out var ground) is not null) fallDepth = heroPosition.Y - ground.Y;
    }

    void land() => (height, fallDepth) = (0, null);

    public void hurt()
    {
        flashLeft = 1;
        animator.SetTrigger("hurt");
        hurtVFX?.Play();
        CameraManager.instance?.ShakeCamera();
    }

    protected override void Update()
    {
        if (this.fallDepth is { } currentDepth) updateFall(currentDepth);
        else updateJump();
        updateInertia(Object.Parent!);

        if (flashLeft == 0) return;
        flashLeft = Math.Max(0, flashLeft - Time.Delta / flashTime);
        figure.Rim = (flash, rimWidth * MathF.Sqrt(flashLeft));
    }

    /// The hero's place starts and stops at once. Her body keeps its speed, and a damped spring draws it back to its place.
    void updateInertia(SceneObject hero)
    {
        if (Time.Delta == 0) return;
        float speed = (hero.Position2D.X - lastX) / Time.Delta;
        if (Math.Abs(speed) > teleportSpeed) speed = lastSpeed = 0;
        offsetSpeed += lastSpeed - speed;
        (lastX, lastSpeed) = (hero.Position2D.X, speed);
        offsetSpeed -= (2 * offsetSpeed + bodyOffset / inertia) / inertia * Time.Delta;
        bodyOffset += offsetSpeed * Time.Delta;
        float forward = bodyOffset * hero.LocalScale.X, step = mountSpeed * Time.Delta;
        ridingOffset = Math.Clamp(isYujian ? RidingHeight : 0, ridingOffset - step, ridingOffset + step);
        Object.LocalPosition = new(forward, height + ridingOffset, 0);
        Object.LocalRotation = forward * lean;
    }

    void updateJump()
    {
        jumpTime = Math.Min(jumpTime + Time.Delta, jumpDuration);
        float pull = jumpDuration > 0 ? Math.Min(gravity, 8 * highestLeap / (jumpDuration * jumpDuration)) : 0;
        height = pull / 2 * jumpTime * (jumpDuration - jumpTime);
    }

    void updateFall(float maxDepth)
    {
        if (height <= -maxDepth) return;
        verticalSpeed -= gravity * Time.Delta;
        height = Math.Max(height + verticalSpeed * Time.Delta, -maxDepth);
        if (height > -maxDepth || maxDepth == maxFallDepth) return;
        animator.SetTrigger("storyLay"); // hard ground
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Fall);
    }
}
