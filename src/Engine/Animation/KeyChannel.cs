namespace Vorlane.Engine;

/// <summary>Animates one value of an object with the keys of a clip. Remembers the value that the object had when the channel was created.</summary>
sealed class KeyChannel(object target, AnimatedProperty property, KeyedValue value, KeyChannel.KeyMode mode)
{
    /// <summary>
    /// How the keys change the value: they are added to the one that the object had at first, multiplied with it, or used in its
    /// place.
    /// </summary>
    public enum KeyMode { Added, Factor, Plain }

    readonly Vector4 firstValue = property.Read(target);

    /// <summary>Creates a channel for each value that the track animates. <paramref name="animated"/>: the object that has these values.</summary>
    public static IEnumerable<KeyChannel> CreateFor(KeyTrack track, SceneObject animated)
    {
        if (track.Place is { } place)
            yield return animated.Get<Box>() is { } box
                ? new(box, AnimatedProperty.Offset, place, KeyMode.Added)
                : new(animated, AnimatedProperty.LocalPosition2D, place, KeyMode.Added);
        if (track.Turn is { } turn) yield return new(animated, AnimatedProperty.LocalRotation, turn, KeyMode.Added);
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
    /// Gives the object the value that the keys have at a time in seconds. A weight below 1 blends it with the object's present
    /// value.
    /// </summary>
    public void Show(float time, float weight)
    {
        var shown = value.At(time);
        if (mode == KeyMode.Added) shown += firstValue;
        else if (mode == KeyMode.Factor) shown *= firstValue;
        property.Write(target, weight < 1 ? Vector4.Lerp(property.Read(target), shown, weight) : shown);
    }
}
