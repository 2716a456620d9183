namespace Vorlane.Engine;

/// <summary>
/// Animates one value of an object with the keys of a clip. mode: whether the keys replace the value that the object had at
/// first, are added to it, or multiply it.
/// </summary>
sealed class KeyChannel(object target, AnimatedProperty property, KeyedValue value, KeyChannel.KeyMode mode)
{
    /// <summary>
    /// How the keys change the value. Added: they are added to the value that the object had at first. Factor: that value is
    /// multiplied by them. Plain: they replace it.
    /// </summary>
    public enum KeyMode { Added, Factor, Plain }

    readonly Vector4 firstValue = property.Read(target);

    /// <summary>Creates a channel for each value that the track animates. <paramref name="animated"/>: the object that has these values.</summary>
    public static IEnumerable<KeyChannel> CreateFor(KeyTrack track, SceneObject animated)
    {
        if (track.Place is { } position)
            yield return animated.Get<Box>() is { } box
                ? new(box, AnimatedProperty.Offset, position, KeyMode.Added)
                : new(animated, AnimatedProperty.LocalPosition2D, position, KeyMode.Added);
        if (track.Turn is { } rotation) yield return new(animated, AnimatedProperty.LocalRotation, rotation, KeyMode.Added);
        if (track.Scale is { } scale) yield return new(animated, AnimatedProperty.LocalScale, scale, KeyMode.Factor);
        if (track.Active is { } active) yield return new(animated, AnimatedProperty.Active, active, KeyMode.Plain);
        if (track.Alpha is { } alpha && animated.Get<IHasAlpha>() is { } shown)
            yield return new(shown, AnimatedProperty.Alpha, alpha, KeyMode.Factor);
        if (track.Color is { } color && animated.Get<Drawable>() is { } drawn) yield return new(drawn, AnimatedProperty.Color, color, KeyMode.Factor);
        if (track.Set is { } set && track.Value is { } number) yield return new(set, AnimatedProperty.Call, number, KeyMode.Plain);
    }

    /// <summary>Gives the object the value back that it had when the channel was created.</summary>
    public void Reset() => property.Write(target, firstValue);

    /// <summary>
    /// Sets the object's value to what the clip shows at a time in seconds. weight: 1 sets the value fully, less blends it with
    /// the present one.
    /// </summary>
    public void Show(float time, float weight)
    {
        var current = value.At(time);
        if (mode == KeyMode.Added) current += firstValue;
        else if (mode == KeyMode.Factor) current *= firstValue;
        property.Write(target, weight < 1 ? Vector4.Lerp(property.Read(target), current, weight) : current);
    }
}
