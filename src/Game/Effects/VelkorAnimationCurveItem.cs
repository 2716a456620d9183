namespace Vorlane;

/// A property that follows a curve. The curve runs from 0 to 1 and back to 0 or wherever it is drawn to.
public abstract class VelkorAnimationCurveItem
{
    public SceneObject? p_thisObject; // else the one that all this belongs to
    public Curve p_animationCurve = new();
    public float p_delayTime, p_durationTime = 1, p_speed = 1;
    public bool p_isLoop;

    /// null for a kind that does not exist.
    public static VelkorAnimationCurveItem? Make(EffectCurveType type) => type switch
    {
        EffectCurveType.POSITION => new PositionCurve(),
        EffectCurveType.ROTATION => new RotationCurve(),
        EffectCurveType.SCALE => new ScaleCurve(),
        EffectCurveType.MESHCOLOR => new ColorCurve(),
        EffectCurveType.MATERIALCOLOR => new MaterialColorCurve(),
        EffectCurveType.TEXTUREUV => new TextureCurve(),
        EffectCurveType.DISSOLVEVALUE or EffectCurveType.NONE => new ValueCurve(),
        EffectCurveType.MASKVALUE => new ValueCurve { p_propertyName = "_MaskValue" },
        _ => null,
    };

    /// The other one shall go the same way at the same pace.
    public void SetOtherItem(VelkorAnimationCurveItem item) =>
        (item.p_animationCurve, item.p_delayTime, item.p_durationTime, item.p_speed, item.p_isLoop) =
            (p_animationCurve, p_delayTime, p_durationTime, p_speed, p_isLoop);

    /// What comes back sets the property by a value of the curve, or as it is now.
    public abstract Action<float?> take(SceneObject driven);
}

/// Moves it along a way; whatever else moves it may go on doing so.
public sealed class PositionCurve : VelkorAnimationCurveItem
{
    public Vector2 p_dir = Vector2.UnitX;
    public bool p_isLocal = true; // else its way does not turn with what it hangs on

    public override Action<float?> take(SceneObject driven)
    {
        var start = driven.LocalPosition;
        float last = 0;
        return value =>
        {
            var step = new Vector3(p_dir * ((value ?? 0) - last) * p_speed, 0);
            if (value is null) driven.LocalPosition = start;
            else if (p_isLocal) driven.LocalPosition += step;
            else driven.Position += step;
            last = value ?? 0;
        };
    }
}

/// Turns it. In degrees.
public sealed class RotationCurve : VelkorAnimationCurveItem
{
    public bool p_isLocal = true; // else it turns the same way below what is mirrored

    public override Action<float?> take(SceneObject driven)
    {
        float start = driven.LocalRotation, last = 0;
        return value =>
        {
            float step = ((value ?? 0) - last) * p_speed;
            if (value is null) driven.LocalRotation = start;
            else if (p_isLocal) driven.LocalRotation += step;
            else driven.Rotation += step;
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

/// Takes it, and all below it, from one colour to another.
public sealed class ColorCurve : VelkorAnimationCurveItem
{
    public Color p_sourceColor = Color.White, p_addColor = Color.White;
    public bool p_isLocal = true; // else it alone

    public override Action<float?> take(SceneObject driven)
    {
        Drawable[] drawn = p_isLocal ? [.. driven.GetAllInChildren<Drawable>(withInactive: true)] : driven.Get<Drawable>() is { } own ? [own] : [];
        if (drawn.Length == 0) App.Current.Journal.Error("MeshFilter or Mesh is Missing.");
        var start = Array.ConvertAll(drawn, static one => one.Tint);
        return value =>
        {
            for (int i = 0; i < drawn.Length; i++)
                drawn[i].Tint = value is null ? start[i] : Color.Lerp(p_sourceColor, p_addColor, Math.Clamp(value.Value, 0, 1));
        };
    }
}

/// Colours what its picture is multiplied by, each channel for itself.
public sealed class MaterialColorCurve : VelkorAnimationCurveItem
{
    const string TintColor = "_TintColor";

    public Color? p_sourceColor; // else the one that it has
    public Color p_addColor = Color.White;
    public string p_channels = "rgba";

    public override Action<float?> take(SceneObject driven)
    {
        var drawn = driven.Get<Drawable>()!;
        string name = VFXActor.GetMaterialColorName(drawn.Material) ?? TintColor;
        var found = (drawn.Values.Find(name) ?? drawn.Material?.Values.Find(name))?.Numbers ?? Vector4.One;
        var start = p_sourceColor is { } color ? new Vector4(color.R, color.G, color.B, color.A) : found;
        return value => drawn.Values.Set(name, value is { } part ? Vector4.Lerp(start, endFrom(start), Math.Clamp(part, 0, 1)) : found);
    }

    Vector4 endFrom(Vector4 start)
    {
        return new(channel('r', start.X, p_addColor.R), channel('g', start.Y, p_addColor.G), channel('b', start.Z, p_addColor.B),
            channel('a', start.W, p_addColor.A));
        float channel(char name, float from, float to) => p_channels.Contains(name) ? to : from;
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
            if (p_isPattern && p_isLoop) offset = new(offset.X - MathF.Truncate(offset.X), offset.Y - MathF.Truncate(offset.Y));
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
