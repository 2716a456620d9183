namespace Vorlane.Engine;

/// <summary>Animates one value of an object with the keys of a clip. Remembers the value that the object had at first.</summary>
sealed class KeyChannel(object target, Property property, KeyedValue value, KeyChannel.Way way)
{
    /// <summary>How the keys apply: added to the first value, multiplied with it, or in its place.</summary>
    public enum Way { Added, Factor, Plain }

    readonly Vector4 laidOut = property.Read(target);

    /// <summary>Returns a channel for each value that the track animates.</summary>
    public static IEnumerable<KeyChannel> Of(KeyTrack track, SceneObject made)
    {
        if (track.Place is { } place)
            yield return made.Get<Box>() is { } box ? new(box, Property.Offset, place, Way.Added) : new(made, Property.LocalPlace, place, Way.Added);
        if (track.Turn is { } turn) yield return new(made, Property.LocalRotation, turn, Way.Added);
        if (track.Scale is { } scale) yield return new(made, Property.LocalScale, scale, Way.Factor);
        if (track.Active is { } active) yield return new(made, Property.Active, active, Way.Plain);
        if (track.Alpha is { } alpha && made.Get<IFading>() is { } shown) yield return new(shown, Property.Alpha, alpha, Way.Factor);
        if (track.Color is { } color && made.Get<Drawable>() is { } drawn) yield return new(drawn, Property.Color, color, Way.Factor);
        if (track.Set is { } set && track.Value is { } number) yield return new(set, Property.Call, number, Way.Plain);
    }

    /// <summary>Restores the first value.</summary>
    public void Reset() => property.Write(target, laidOut);

    /// <summary>Applies the value at a time in seconds. A weight below 1 blends it with the present value.</summary>
    public void Show(float time, float weight)
    {
        var shown = value.At(time);
        if (way == Way.Added) shown += laidOut;
        else if (way == Way.Factor) shown *= laidOut;
        property.Write(target, weight < 1 ? Vector4.Lerp(property.Read(target), shown, weight) : shown);
    }
}
