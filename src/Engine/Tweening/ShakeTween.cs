namespace Vorlane.Engine;

/// <summary>
/// Shakes an object around its position, and brings it back there. strength: greatest offset in world units. vibrato: swings per
/// second. randomness: how much the direction of the swings varies, in degrees. fadeOut: whether the swings become smaller.
/// </summary>
sealed class ShakeTween(SceneObject target, Vector2 strength, float seconds, int vibrato, float randomness, bool fadeOut)
    : Tween(target, seconds)
{
    readonly SceneObject shakenObject = target;
    readonly Vector2[] offsets = new Vector2[Math.Max(2, (int)(vibrato * seconds)) + 1]; // the first and the last are zero
    Vector2 shown;

    /// <summary>
    /// Chooses a random offset for each swing, roughly opposite to the last one. Uses the simulation's random numbers, because a
    /// shaken object may hit something.
    /// </summary>
    protected override void Begin()
    {
        var random = App.Current.Random;
        float angle = random.Range(0f, 360f);
        for (int i = 1; i < offsets.Length - 1; i++)
        {
            angle += 180 + random.Range(-randomness, randomness);
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            offsets[i] = strength * new Vector2(cos, sin) * (fadeOut ? 1 - i / (offsets.Length - 1f) : 1);
        }
    }

    /// <summary>
    /// Moves the object to its offset at a fraction of the duration, from 0 to 1. Leaves other movements of the object as they
    /// are.
    /// </summary>
    protected override void Show(float progress)
    {
        float swing = progress * (offsets.Length - 1);
        int from = Math.Min((int)swing, offsets.Length - 2);
        var offset = Vector2.Lerp(offsets[from], offsets[from + 1], Eased(swing - from));
        shakenObject.LocalPosition += new Vector3(offset - shown, 0); // relative, because other tweens may move the object, too
        shown = offset;
    }
}
