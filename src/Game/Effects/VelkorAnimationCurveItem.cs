namespace Vorlane;

/// <summary>Base class for a property that follows a curve, whose time runs from 0 to 1.</summary>
public abstract class VelkorAnimationCurveItem
{
    public SceneObject? p_thisObject; // null: the object of the VelkorAnimationCurve
    public Curve p_animationCurve = new();

    /// <summary>Delay and duration are in seconds. The speed is a factor for the curve's values.</summary>
    public float p_delayTime, p_durationTime = 1, p_speed = 1;
    public bool p_isLoop;

    /// <summary>Returns a new item for this property, or null if the property is unknown.</summary>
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

    /// <summary>Copies the curve, the times, the speed and the repetition of this item to another one.</summary>
    public void SetOtherItem(VelkorAnimationCurveItem item) =>
        (item.p_animationCurve, item.p_delayTime, item.p_durationTime, item.p_speed, item.p_isLoop) =
            (p_animationCurve, p_delayTime, p_durationTime, p_speed, p_isLoop);

    /// <summary>
    /// Returns an action that sets the property by a value of the curve. Given null, the action restores the value that the property
    /// has now.
    /// </summary>
    public abstract Action<float?> createSetter(SceneObject driven);
}

/// <summary>Moves an object along a direction. Other code may move the object at the same time.</summary>
public sealed class PositionCurve : VelkorAnimationCurveItem
{
    /// <summary>Movement in units when the curve's value is 1.</summary>
    public Vector2 p_dir = Vector2.UnitX;
    public bool p_isLocal = true; // false: the direction is in world space, whatever the parent's rotation

    public override Action<float?> createSetter(SceneObject driven)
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

/// <summary>Rotates an object. The curve's value times the speed is an angle in degrees.</summary>
public sealed class RotationCurve : VelkorAnimationCurveItem
{
    public bool p_isLocal = true; // false: rotates in world space, so that a mirrored parent doesn't reverse the direction

    public override Action<float?> createSetter(SceneObject driven)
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

/// <summary>Adds to the scale of an object.</summary>
public sealed class ScaleCurve : VelkorAnimationCurveItem
{
    /// <summary>What is added to the scale when the curve's value is 1.</summary>
    public Vector2 p_dir = Vector2.One;

    public override Action<float?> createSetter(SceneObject driven)
    {
        var start = driven.LocalScale;
        return value => driven.LocalScale = start + p_dir * ((value ?? 0) * p_speed);
    }
}

/// <summary>Changes the tint of drawables from one colour to another.</summary>
public sealed class ColorCurve : VelkorAnimationCurveItem
{
    /// <summary>The colours for the curve's values 0 and 1.</summary>
    public Color p_sourceColor = Color.White, p_addColor = Color.White;
    public bool p_isLocal = true; // true: all drawables on the object and below it; false: only its own

    public override Action<float?> createSetter(SceneObject driven)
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

/// <summary>Changes the colour of a drawable's material, only in the chosen channels.</summary>
public sealed class MaterialColorCurve : VelkorAnimationCurveItem
{
    const string TintColor = "_TintColor";

    public Color? p_sourceColor; // null: the colour that the material has

    /// <summary>The colour for the curve's value 1.</summary>
    public Color p_addColor = Color.White;

    /// <summary>The channels that change: any of r, g, b and a.</summary>
    public string p_channels = "rgba";

    public override Action<float?> createSetter(SceneObject driven)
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

/// <summary>Scrolls the texture of a drawable, or the pattern by which it dissolves.</summary>
public sealed class TextureCurve : VelkorAnimationCurveItem
{
    /// <summary>
    /// Movement when the curve's value is 1, and the position for 0: in pixels for the texture, in parts of it for the pattern.
    /// p_tilling is only for the pattern.
    /// </summary>
    public Vector2 p_dir = Vector2.UnitX, p_offset, p_tilling = Vector2.One;

    /// <summary>If true, scrolls the dissolve pattern instead of the texture.</summary>
    public bool p_isPattern;

    public override Action<float?> createSetter(SceneObject driven)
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

/// <summary>Sets a value of a drawable's shader by name.</summary>
public sealed class ValueCurve : VelkorAnimationCurveItem
{
    public string p_propertyName = "_Dissolve";

    public override Action<float?> createSetter(SceneObject driven)
    {
        var values = driven.Get<Drawable>()!.Values;
        float start = values.Get(p_propertyName);
        return value => values.Set(p_propertyName, value ?? start);
    }
}
