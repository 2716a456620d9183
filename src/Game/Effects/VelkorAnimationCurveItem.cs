namespace Vorlane;

/// A property that follows a curve. The curve runs from 0 to 1 and back to 0 or wherever it is drawn to.
public abstract class VelkorAnimationCurveItem
{
    public SceneObject? p_thisObject; // else the one that all this belongs to
    public Curve p_animationCurve = new();
    public float p_delayTime, p_durationTime = 1, p_speed = 1;
    public bool p_isLoop;

    /// What comes back sets the property by a value of the curve, or as it is now.
    public abstract Action<float?> take(SceneObject driven);
}

/// Moves it so far along a way; whatever else moves it may go on doing so.
public sealed class PositionCurve : VelkorAnimationCurveItem
{
    public Vector2 p_dir = Vector2.UnitX;

    public override Action<float?> take(SceneObject driven)
    {
        var start = driven.LocalPosition;
        float last = 0;
        return value =>
        {
            driven.LocalPosition = value is null ? start : driven.LocalPosition + new Vector3(p_dir * (value.Value - last) * p_speed, 0);
            last = value ?? 0;
        };
    }
}

/// Turns it by so many degrees.
public sealed class RotationCurve : VelkorAnimationCurveItem
{
    public override Action<float?> take(SceneObject driven)
    {
        float start = driven.LocalRotation, last = 0;
        return value =>
        {
            driven.LocalRotation = value is null ? start : driven.LocalRotation + (value.Value - last) * p_speed;
            last = value ?? 0;
        };
    }
}

/// Adds to its size.
public sealed class ScaleCurve : VelkorAnimationCurveItem
{
    public Vector2 p_dir = Vector2.One;

    public override Action<float?> take(SceneObject driven)
    {
        var start = driven.LocalScale;
        return value => driven.LocalScale = start + p_dir * ((value ?? 0) * p_speed);
    }
}

/// Takes it from one colour to another.
public sealed class ColorCurve : VelkorAnimationCurveItem
{
    public Color p_sourceColor = Color.White, p_addColor = Color.White;

    public override Action<float?> take(SceneObject driven)
    {
        var drawn = driven.Get<Drawable>()!;
        var start = drawn.Tint;
        return value => drawn.Tint = value is null ? start : Color.Lerp(p_sourceColor, p_addColor, Math.Clamp(value.Value, 0, 1));
    }
}

/// Moves its picture, or the pattern in which it dissolves, within its borders.
public sealed class TextureCurve : VelkorAnimationCurveItem
{
    public Vector2 p_dir = Vector2.UnitX, p_offset, p_tilling = Vector2.One;
    public bool p_isPattern;

    public override Action<float?> take(SceneObject driven)
    {
        var values = driven.Get<Drawable>()!.Values;
        return value =>
        {
            var offset = p_offset + p_dir * ((value ?? 0) * p_speed);
            if (p_isPattern) values.Set("_DissolveSrc_ST", new Vector4(p_tilling, offset.X, offset.Y));
            else values.Set("_Offset", new Vector4(offset, 0, 0));
        };
    }
}

/// Sets what its shader reads by that name.
public sealed class ValueCurve : VelkorAnimationCurveItem
{
    public string p_propertyName = "_Dissolve";

    public override Action<float?> take(SceneObject driven)
    {
        var values = driven.Get<Drawable>()!.Values;
        float start = values.Get(p_propertyName);
        return value => values.Set(p_propertyName, value ?? start);
    }
}
