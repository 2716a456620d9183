namespace Vorlane;

/// <summary>
/// Base class for one property that <see cref="VelkorAnimationCurve"/> animates: a curve, whose time runs from 0 to 1, and its
/// timing.
/// </summary>
public abstract class VelkorAnimationCurveItem
{
    /// <summary>The animated object. If null, the one with the VelkorAnimationCurve.</summary>
    public SceneObject? p_thisObject;

    /// <summary>The curve. Its time runs from 0 to 1, and usually its values, too.</summary>
    public Curve p_animationCurve = new();

    /// <summary>
    /// p_delayTime: seconds before the curve starts. p_durationTime: seconds that the curve takes. p_speed: despite its name, a
    /// factor for the curve's values.
    /// </summary>
    public float p_delayTime, p_durationTime = 1, p_speed = 1;

    /// <summary>If true, the curve repeats until it is stopped.</summary>
    public bool p_isLoop;

    /// <summary>Returns a new curve that animates this property, or null if the property is unknown.</summary>
    public static VelkorAnimationCurveItem? Create(EffectCurveType type) => type switch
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

    /// <summary>Copies the curve, times, speed and repetition of this object to item. Despite the name, this object stays unchanged.</summary>
    public void SetOtherItem(VelkorAnimationCurveItem item) =>
        (item.p_animationCurve, item.p_delayTime, item.p_durationTime, item.p_speed, item.p_isLoop) =
            (p_animationCurve, p_delayTime, p_durationTime, p_speed, p_isLoop);

    /// <summary>
    /// Returns an action that sets the property of target. Called with a value of the curve, the action sets the property
    /// accordingly. Called with null, it restores the value from before the animation.
    /// </summary>
    public abstract Action<float?> createSetter(SceneObject target);
}

/// <summary>Moves an object along a direction, by adding to its position. Other code can move the object at the same time.</summary>
public sealed class PositionCurve : VelkorAnimationCurveItem
{
    /// <summary>How far the object is moved when the curve's value is 1, to the right and upwards.</summary>
    public Vector2 p_dir = Vector2.UnitX;

    /// <summary>If true, p_dir is in the coordinates of the parent object and turns with it. If false, p_dir is in those of the world.</summary>
    public bool p_isLocal = true;

    /// <summary>
    /// Returns a function with which the animation moves target. With a value of the curve, the function sets the position. With
    /// null, it restores the position from before the animation.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        var start = target.LocalPosition;
        float last = 0;
        return value =>
        {
            var step = new Vector3(p_dir * ((value ?? 0) - last) * p_speed, 0);
            if (value is null) target.LocalPosition = start;
            else if (p_isLocal) target.LocalPosition += step;
            else target.Position += step;
            last = value ?? 0;
        };
    }
}

/// <summary>Turns an object away from its original rotation. The angle is the curve's value times p_speed, in degrees.</summary>
public sealed class RotationCurve : VelkorAnimationCurveItem
{
    /// <summary>If true, rotates relative to the parent, and a mirrored parent reverses the direction. If false, rotates in the world.</summary>
    public bool p_isLocal = true;

    /// <summary>
    /// Returns a function with which the animation rotates target. With a value of the curve, the function sets the angle. With
    /// null, it restores the angle from before the animation.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        float start = target.LocalRotation, last = 0;
        return value =>
        {
            float step = ((value ?? 0) - last) * p_speed;
            if (value is null) target.LocalRotation = start;
            else if (p_isLocal) target.LocalRotation += step;
            else target.Rotation += step;
            last = value ?? 0;
        };
    }
}

/// <summary>Enlarges or shrinks an object by adding to its scale.</summary>
public sealed class ScaleCurve : VelkorAnimationCurveItem
{
    /// <summary>How much is added to the scale when the curve's value is 1.</summary>
    public Vector2 p_dir = Vector2.One;

    /// <summary>
    /// Returns a function with which the animation changes the scale of target. With a value of the curve, the function sets the
    /// scale. With null, it restores the scale from before the animation.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        var start = target.LocalScale;
        return value => target.LocalScale = start + p_dir * ((value ?? 0) * p_speed);
    }
}

/// <summary>Changes the tint of drawables over time, from one colour to another. The curve says how far the tint has changed.</summary>
public sealed class ColorCurve : VelkorAnimationCurveItem
{
    /// <summary>p_sourceColor: the tint when the curve's value is 0. p_addColor: the tint when it is 1. Despite the name, it isn't added.</summary>
    public Color p_sourceColor = Color.White, p_addColor = Color.White;

    /// <summary>Despite its name, true also tints the drawables of all child objects.</summary>
    public bool p_isLocal = true;

    /// <summary>
    /// Returns a function with which the animation tints the drawables of target. With a value of the curve, the function sets
    /// the tints. With null, it restores the tints from before the animation.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        Drawable[] drawn = p_isLocal ? [.. target.GetAllInChildren<Drawable>(withInactive: true)] : target.Get<Drawable>() is { } own ? [own] : [];
        if (drawn.Length == 0) App.Current.Journal.Error("MeshFilter or Mesh is Missing.");
        var start = Array.ConvertAll(drawn, static one => one.Tint);
        return value =>
        {
            for (int i = 0; i < drawn.Length; i++)
                drawn[i].Tint = value is null ? start[i] : Color.Lerp(p_sourceColor, p_addColor, Math.Clamp(value.Value, 0, 1));
        };
    }
}

/// <summary>
/// Changes the colour of a material for a single drawable, in the channels that p_channels names. Other drawables with the same
/// material don't change.
/// </summary>
public sealed class MaterialColorCurve : VelkorAnimationCurveItem
{
    const string TintColor = "_TintColor";

    /// <summary>The colour when the curve's value is 0. If null, the colour that the material has before the animation.</summary>
    public Color? p_sourceColor;

    /// <summary>The colour when the curve's value is 1. Despite its name, it isn't added to another colour.</summary>
    public Color p_addColor = Color.White;

    /// <summary>The channels of the colour that change: any of the letters r, g, b and a.</summary>
    public string p_channels = "rgba";

    /// <summary>
    /// Returns a function with which the animation colours the material of target. With a value of the curve, the function sets
    /// the colour. With null, it restores the colour from before the animation.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        var drawn = target.Get<Drawable>()!;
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
    /// p_offset: the offset at the start. p_dir: how far the texture scrolls from there. Both are in pixels, or for a pattern in
    /// multiples of its size. p_tilling: how often the pattern repeats.
    /// </summary>
    public Vector2 p_dir = Vector2.UnitX, p_offset, p_tilling = Vector2.One;

    /// <summary>If true, scrolls the pattern by which the drawable dissolves, instead of its texture.</summary>
    public bool p_isPattern;

    /// <summary>
    /// Returns a function with which the animation scrolls the texture or pattern of target. With a value of the curve, the
    /// function sets the offset. With null, it resets the offset to where the scrolling starts.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        var values = target.Get<Drawable>()!.Values;
        return value =>
        {
            var offset = p_offset + p_dir * ((value ?? 0) * p_speed);
            if (p_isPattern && p_isLoop) offset = new(offset.X - MathF.Truncate(offset.X), offset.Y - MathF.Truncate(offset.Y));
            if (p_isPattern) values.Set("_DissolveSrc_ST", new Vector4(p_tilling, offset.X, offset.Y));
            else values.Set("_Offset", new Vector4(offset, 0, 0));
        };
    }
}

/// <summary>Animates a number in a drawable's shader, by default the one that says how far the drawable is dissolved.</summary>
public sealed class ValueCurve : VelkorAnimationCurveItem
{
    /// <summary>The name of the number in the shader.</summary>
    public string p_propertyName = "_Dissolve";

    /// <summary>
    /// Returns a function with which the animation sets the number in the shader of target. With a value of the curve, the
    /// function sets the number to that value. With null, it restores the number from before the animation.
    /// </summary>
    public override Action<float?> createSetter(SceneObject target)
    {
        var values = target.Get<Drawable>()!.Values;
        float start = values.Get(p_propertyName);
        return value => values.Set(p_propertyName, value ?? start);
    }
}
