namespace Vorlane.Engine;

/// <summary>
/// Changes a property from its present value to another one or, if isOffset is true, by that much. A speed above 0 replaces
/// seconds.
/// </summary>
sealed class ValueTween(object target, AnimatedProperty property, Vector4 end, float seconds, float speed = 0, bool isOffset = false)
    : Tween(target, seconds, speed)
{
    Vector4 start;

    /// <summary>Difference between the start and the end value, from which a speed determines the duration.</summary>
    protected override float Distance => Vector4.Distance(start, end);

    /// <summary>Reads the present value as the start. An offset is added to it; an angle changes by the shorter way.</summary>
    protected override void Begin()
    {
        start = property.Read(Target!);
        if (isOffset) end += start;
        else if (property.IsAngle) end.X = start.X + MathF.IEEERemainder(end.X - start.X, 360); // by the shorter way
    }

    /// <summary>Exchanges the start and end values, so that the change is reversed.</summary>
    protected override void SwapEnds() => (start, end) = (end, start);

    /// <summary>Sets the value between start and end at a fraction of a round, from 0 to 1, after applying the ease.</summary>
    protected override void Show(float progress) => property.Write(Target!, Vector4.Lerp(start, end, Eased(progress)));
}

/// <summary>Calls an action in each frame with the next value on the way from one number to another.</summary>
sealed class NumberTween(object? target, float start, float end, float seconds, Action<float> set) : Tween(target, seconds)
{
    /// <summary>Does nothing: the start value is given.</summary>
    protected override void Begin() { }
    /// <summary>Calls the action with the number at a fraction of a round, from 0 to 1, after applying the ease.</summary>
    protected override void Show(float progress) => set(float.Lerp(start, end, Eased(progress)));
}
