namespace Vorlane;

// The part of HeroAni with the physics of the figure: inertia when starting and stopping, the arc of a jump, and falling. Also the flash of a hit.
public sealed partial class HeroAni
{
    const float maxFallDepth = 60;

    /// <summary>In units per second. Faster movements are teleports and cause no inertia.</summary>
    const float teleportSpeed = 60;

    [Authored] readonly Figure figure = null!;

    /// <summary>Gravity during a jump, in units per second squared, and greatest height of a jump, in units.</summary>
    [Authored] readonly float gravity = 32, highestLeap = 5;

    /// <summary>
    /// Seconds in which the body follows when the hero starts or stops, and degrees by which it leans for each unit of offset.
    /// </summary>
    [Authored] readonly float inertia = .06f, lean = 25;

    /// <summary>Particles of a hit, and of the hero's death.</summary>
    [Authored] readonly Particles? hurtVFX, dieVFX;
    [Authored] readonly Color flash = Color.White;
    [Authored] readonly float flashTime = .3f;

    /// <summary>Height of the figure above the hero's position, and its vertical speed during a fall, in units per second.</summary>
    float height, verticalSpeed;

    /// <summary>Duration of the current jump, and time since it began, in seconds.</summary>
    float jumpDuration, jumpTime;

    /// <summary>How far below the hero's position the fall ends, in units. Null while she isn't falling.</summary>
    float? fallDepth;
    float flashLeft;

    /// <summary>Width of the outline that lights up after a hit. The ink of the hit effect is drawn behind it.</summary>
    const float rimWidth = .05f;

    /// <summary>Height of the figure above the hero's position while she rides a sword, in units.</summary>
    public const float RidingHeight = .7f;

    /// <summary>Speed at which the figure rises to RidingHeight, in units per second.</summary>
    const float mountSpeed = 5;

    float ridingOffset;

    /// <summary>Horizontal offset of the figure from the hero's position, and how fast it changes, in units per second.</summary>
    float bodyOffset, offsetSpeed;
    float lastX, lastSpeed;

    Vector2 centre => Object.GetInParents<Hero>()!.getAimPos().AsVector2();

    // The hero's position moves on a straight line. Her figure rises above it in an arc and lands at its end.
    void startJump(float duration) => (jumpDuration, jumpTime) = (duration, 0);

    void startFall()
    {
        var (figurePosition, heroPosition) = (Object.Position2D, Object.Parent!.Position2D);
        (verticalSpeed, fallDepth) = (0, maxFallDepth);
        if (TerrainBlockManager.blockBelow(figurePosition + Vector2.UnitY, maxFallDepth, out var ground) is not null)
            fallDepth = heroPosition.Y - ground.Y;
    }

    void land() => (height, fallDepth) = (0, null);

    /// <summary>Shows that the hero was hit: she flinches and flashes, and the camera shakes.</summary>
    public void hurt()
    {
        flashLeft = 1;
        animator.SetTrigger("hurt");
        hurtVFX?.Play();
        CameraManager.instance?.ShakeCamera();
    }

    /// <summary>Moves the figure relative to the hero's position, to show jumps, falls and inertia. Fades the flash of a hit.</summary>
    protected override void Update()
    {
        if (fallDepth is { } currentDepth) updateFall(currentDepth);
        else updateJump();
        updateInertia(Object.Parent!);

        if (flashLeft == 0) return;
        flashLeft = Math.Max(0, flashLeft - Time.Delta / flashTime);
        figure.Rim = (flash, rimWidth * MathF.Sqrt(flashLeft));
    }

    // The hero's position starts and stops abruptly. Her figure keeps its speed, and a damped spring pulls it back.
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
        animator.SetTrigger("storyLay"); // landed on solid ground
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Fall);
    }
}
