namespace Vorlane.Engine;

/// <summary>Changes a property from its present value to another one, or by an offset.</summary>
sealed class ValueTween(object target, AnimatedProperty property, Vector4 end, float seconds, float speed = 0, bool isOffset = false)
    : Tween(target, seconds, speed)
{
    Vector4 start;

    protected override float Distance => Vector4.Distance(start, end);

    protected override void Begin()
    {
        start = property.Read(Target!);
        if (isOffset) end += start;
        else if (property.IsAngle) end.X = start.X + MathF.IEEERemainder(end.X - start.X, 360); // by the shorter way
    }

    protected override void SwapEnds() => (start, end) = (end, start);

    protected override void Show(float part) => property.Write(Target!, Vector4.Lerp(start, end, Eased(part)));
}

/// <summary>Calls an action with each value on the way from one number to another.</summary>
sealed class NumberTween(object? target, float start, float end, float seconds, Action<float> set) : Tween(target, seconds)
{
    protected override void Begin() { }
    protected override void Show(float part) => set(float.Lerp(start, end, Eased(part)));
}
