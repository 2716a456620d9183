namespace Vorlane;

/// What gives her weight: she starts and stops as a body does, flies in an arc, falls when she dies in the air, and a hit shows.
public sealed partial class HeroAni
{
    const float deepestFall = 60;

    /// Whoever is faster was put somewhere else.
    const float fastest = 60;

    [Authored] readonly Figure _figure = null!;

    /// The gravity by which she jumps, in units and seconds, and how high a leap rises at most.
    [Authored] readonly float gravity = 32, highestLeap = 5;

    /// Seconds in which her body follows when she starts or stops, and by how many degrees it leans for each unit that it is off.
    [Authored] readonly float inertia = .06f, lean = 25;

    /// What a hit strikes out of her, and what is left in the air when she dies.
    [Authored] readonly Particles? hurtVFX, dieVFX;
    [Authored] readonly Color flash = Color.White;
    [Authored] readonly float flashTime = .3f;

    /// How far she is above her place on the ground, and how fast that grows while nothing holds her.
    float _height, _rise;

    /// Seconds of the jump, and of them those gone by.
    float _flight, _flown;

    /// How deep below her place she comes down, while she falls.
    float? _depth;
    float flashLeft;

    /// How broad the rim round her is while a hit shows: the ink that the blow throws lies behind it.
    const float rim = .05f;

    /// How far above her place she stands on a sword, and how fast she gets up there.
    public const float RidingHeight = .7f;
    const float mounting = 5;

    float _mounted;

    /// How far she is ahead of her place along the ground, and how fast that grows.
    float _ahead, _drift;
    float _lastX, _lastSpeed;

    Vector2 middle => Object.GetAbove<Hero>()!.getAimPos().AsVector2();

    /// The hero is moved on a straight line; her body rises above it as if thrown, and comes down with the line's end.
    void fly(float duration) => (_flight, _flown) = (duration, 0);

    void fall()
    {
        var (from, place) = (Object.Place, Object.Parent!.Place);
        (_rise, _depth) = (0, deepestFall);
        if (TerrainBlockManager.blockBelow(from + Vector2.UnitY, deepestFall, out var ground) is not null) _depth = place.Y - ground.Y;
    }

    void land() => (_height, _depth) = (0, null);

    public void hurt()
    {
        flashLeft = 1;
        _animator.SetTrigger("hurt");
        hurtVFX?.Play();
        CameraManager.instance?.ShakeCamera();
    }

    protected override void Update()
    {
        if (_depth is { } depth) sink(depth);
        else arc();
        swing(Object.Parent!);

        if (flashLeft == 0) return;
        flashLeft = Math.Max(0, flashLeft - Time.Delta / flashTime);
        _figure.Rim = (flash, rim * MathF.Sqrt(flashLeft));
    }

    /// The hero's place starts and stops at once. Her body keeps its speed, and a damped spring draws it back to its place.
    void swing(SceneObject hero)
    {
        if (Time.Delta == 0) return;
        float speed = (hero.Place.X - _lastX) / Time.Delta;
        if (Math.Abs(speed) > fastest) speed = _lastSpeed = 0;
        _drift += _lastSpeed - speed;
        (_lastX, _lastSpeed) = (hero.Place.X, speed);
        _drift -= (2 * _drift + _ahead / inertia) / inertia * Time.Delta;
        _ahead += _drift * Time.Delta;
        float forward = _ahead * hero.LocalScale.X, step = mounting * Time.Delta;
        _mounted = Math.Clamp(_isYujian ? RidingHeight : 0, _mounted - step, _mounted + step);
        Object.LocalPosition = new(forward, _height + _mounted, 0);
        Object.LocalRotation = forward * lean;
    }

    void arc()
    {
        _flown = Math.Min(_flown + Time.Delta, _flight);
        float pull = _flight > 0 ? Math.Min(gravity, 8 * highestLeap / (_flight * _flight)) : 0;
        _height = pull / 2 * _flown * (_flight - _flown);
    }

    void sink(float depth)
    {
        if (_height <= -depth) return;
        _rise -= gravity * Time.Delta;
        _height = Math.Max(_height + _rise * Time.Delta, -depth);
        if (_height > -depth || depth == deepestFall) return;
        _animator.SetTrigger("storyLay"); // hard ground
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Fall);
    }
}
