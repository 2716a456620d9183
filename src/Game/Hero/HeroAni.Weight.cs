namespace Vorlane;

/// What gives her weight: she starts and stops as a body does, flies in an arc, falls when she dies in the air, and a hit shows.
public sealed partial class HeroAni
{
    const float deepestFall = 60;

    /// Whoever is faster was put somewhere else.
    const float fastest = 60;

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
    float height, rise;

    /// Seconds of the jump, and of them those gone by.
    float flight, flown;

    /// How deep below her place she comes down, while she falls.
    float? depth;
    float flashLeft;

    /// How broad the rim round her is while a hit shows: the ink that the blow throws lies behind it.
    const float rim = .05f;

    /// How far above her place she stands on a sword, and how fast she gets up there.
    public const float RidingHeight = .7f;
    const float mounting = 5;

    float mounted;

    /// How far she is ahead of her place along the ground, and how fast that grows.
    float ahead, drift;
    float lastX, lastSpeed;

    Vector2 middle => Object.GetInParents<Hero>()!.getAimPos().AsVector2();

    /// The hero is moved on a straight line; her body rises above it as if thrown, and comes down with the line's end.
    void fly(float duration) => (flight, flown) = (duration, 0);

    void fall()
    {
        var (from, place) = (Object.Position2D, Object.Parent!.Position2D);
        (rise, depth) = (0, deepestFall);
        if (TerrainBlockManager.blockBelow(from + Vector2.UnitY, deepestFall, out var ground) is not null) depth = place.Y - ground.Y;
    }

    void land() => (height, depth) = (0, null);

    public void hurt()
    {
        flashLeft = 1;
        animator.SetTrigger("hurt");
        hurtVFX?.Play();
        CameraManager.instance?.ShakeCamera();
    }

    protected override void Update()
    {
        if (this.depth is { } depth) sink(depth);
        else arc();
        swing(Object.Parent!);

        if (flashLeft == 0) return;
        flashLeft = Math.Max(0, flashLeft - Time.Delta / flashTime);
        figure.Rim = (flash, rim * MathF.Sqrt(flashLeft));
    }

    /// The hero's place starts and stops at once. Her body keeps its speed, and a damped spring draws it back to its place.
    void swing(SceneObject hero)
    {
        if (Time.Delta == 0) return;
        float speed = (hero.Position2D.X - lastX) / Time.Delta;
        if (Math.Abs(speed) > fastest) speed = lastSpeed = 0;
        drift += lastSpeed - speed;
        (lastX, lastSpeed) = (hero.Position2D.X, speed);
        drift -= (2 * drift + ahead / inertia) / inertia * Time.Delta;
        ahead += drift * Time.Delta;
        float forward = ahead * hero.LocalScale.X, step = mounting * Time.Delta;
        mounted = Math.Clamp(isYujian ? RidingHeight : 0, mounted - step, mounted + step);
        Object.LocalPosition = new(forward, height + mounted, 0);
        Object.LocalRotation = forward * lean;
    }

    void arc()
    {
        flown = Math.Min(flown + Time.Delta, flight);
        float pull = flight > 0 ? Math.Min(gravity, 8 * highestLeap / (flight * flight)) : 0;
        height = pull / 2 * flown * (flight - flown);
    }

    void sink(float depth)
    {
        if (height <= -depth) return;
        rise -= gravity * Time.Delta;
        height = Math.Max(height + rise * Time.Delta, -depth);
        if (height > -depth || depth == deepestFall) return;
        animator.SetTrigger("storyLay"); // hard ground
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Fall);
    }
}
