namespace Vorlane;

/// What gives her weight: she flies in an arc, and a hit shows.
public sealed partial class HeroAni
{
    [Authored] readonly Figure _figure = null!;

    /// Of her jumps, in units and seconds; but no leap rises higher than this.
    [Authored] readonly float gravity = 32, highestLeap = 5;

    [Authored] readonly Color flash = Color.White;
    [Authored] readonly float flashTime = .3f;

    float _flight, _flown, _flash;

    Vector2 middle => Object.GetAbove<Hero>() is { } hero ? new(hero.getAimPos().X, hero.getAimPos().Y) : Object.Place;

    /// The hero is moved on a straight line; her body rises above it as if thrown, and comes down with the line's end.
    void fly(float duration) => (_flight, _flown) = (duration, 0);

    public void hurt()
    {
        _flash = 1;
        _animator.SetTrigger("hurt");
    }

    protected override void Update()
    {
        _flown = Math.Min(_flown + Time.Delta, _flight);
        float pull = _flight > 0 ? Math.Min(gravity, 8 * highestLeap / (_flight * _flight)) : 0;
        Object.LocalPosition = Object.LocalPosition with { Y = pull / 2 * _flown * (_flight - _flown) };

        if (_flash == 0) return;
        _flash = Math.Max(0, _flash - Time.Delta / flashTime);
        _figure.Fill = flash.WithAlpha(flash.A * _flash);
    }
}
