namespace Vorlane.Engine;

/// <summary>
/// Changes a property of an object over time. end: the new value or, if isOffset is true, the difference from the present one. A
/// speed above 0 replaces seconds.
/// </summary>
sealed class ValueTween(object target, AnimatedProperty property, Vector4 end, float seconds, float speed = 0, bool isOffset = false)
    : Tween(target, seconds, speed)
{
    Vector4 start;

    /// <summary>Difference between the start and the end value. If the tween has a speed, the duration is this difference divided by it.</summary>
    protected override float Distance => Vector4.Distance(start, end);

    /// <summary>Reads the property's present value as the start, and computes the end value.</summary>
    protected override void Begin()
    {
        start = property.Read(Target!);
        if (isOffset) end += start;
        else if (property.IsAngle) end.X = start.X + MathF.IEEERemainder(end.X - start.X, 360); // by the shorter way
    }

    /// <summary>Exchanges the start and end values, so that the change is reversed.</summary>
    protected override void SwapEnds() => (start, end) = (end, start);

    /// <summary>Sets the property to a value between start and end. progress: from 0, the start, to 1, the end, before the ease is applied.</summary>
    protected override void Show(float progress) => property.Write(Target!, Vector4.Lerp(start, end, Eased(progress)));
}

/// <summary>Calls an action in each frame with the next value on the way from one number to another.</summary>
sealed class NumberTween(object? target, float start, float end, float seconds, Action<float> set) : Tween(target, seconds)
{
    /// <summary>Does nothing. Other tweens read their start value here, but this one received it when it was created.</summary>
    protected override void Begin() { }

    /// <summary>
    /// Calls the action with a number between start and end. progress: from 0, the start, to 1, the end, before the ease is
    /// applied.
    /// </summary>
    protected override void Show(float progress) => set(float.Lerp(start, end, Eased(progress)));
}
