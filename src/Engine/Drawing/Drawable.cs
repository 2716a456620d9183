namespace Vorlane.Engine;

/// <summary>
/// Base class of everything that cameras draw. The sorting layer decides first what covers what, then the order, then the
/// distance from the viewer.
/// </summary>
public abstract class Drawable : Component, IHasAlpha
{
    /// <summary>
    /// Decides first what covers what: drawables on a higher layer cover those on a lower one. Has no effect on elements of a
    /// canvas: these are drawn in the order of their objects.
    /// </summary>
    [Authored] public SortingLayer SortingLayer;

    /// <summary>
    /// Decides what covers what on the same sorting layer: drawables with a higher order cover those with a lower one. Has no
    /// effect on elements of a canvas: these are drawn in the order of their objects. But a <see cref="Canvas"/> inside another
    /// one is sorted by its order.
    /// </summary>
    [Authored] public int Order;

    /// <summary>
    /// Colour by which the drawable's own colours are multiplied. White leaves them as they are. The letters of a
    /// <see cref="Text"/> have this colour, unless a tag gives them another.
    /// </summary>
    [Authored] public Color Tint = Color.White;

    /// <summary>The shader, blend mode and shader values to draw with. Null for the default ones.</summary>
    [Authored] public Material? Material;

    /// <summary>
    /// An object whose sprite is a mask: the drawable is visible only where that sprite is opaque. Null for no mask. The sprite
    /// itself may be disabled. If the drawable has a <see cref="Material"/>, its shader must be "effects", or the mask is
    /// ignored.
    /// </summary>
    [Authored] public SceneObject? Mask;

    /// <summary>If true, the drawable isn't drawn, but it stays enabled and is still updated.</summary>
    public bool IsHidden { get; set; }

    ShaderValues? own;

    /// <summary>Opacity from 0 to 1: the alpha of Tint.</summary>
    public float Alpha { get => Tint.A; set => Tint = Tint.WithAlpha(value); }

    /// <summary>World area that contains everything the drawable draws. Cameras skip the drawable while this area is outside their view.</summary>
    public virtual Rect Bounds => Rect.Everywhere;

    /// <summary>
    /// Called each time <see cref="PanelWarmup"/> has drawn the drawable in advance, before the player sees it. Override it to
    /// release large textures that aren't needed before the player sees the drawable. The base method does nothing.
    /// </summary>
    public virtual void OnWarmupEnded() { }

    /// <summary>
    /// The shaders, textures and blend modes with which the drawable will be drawn. Needed to compile its shaders before it is
    /// enabled. By default only those of <see cref="Material"/>.
    /// </summary>
    public virtual IEnumerable<RenderState> RenderStates =>
        Material is null ? [] : [new(App.Current.Graphics.Atlas.Texture, Material.Shader.Key, Material.Blend)];

    /// <summary>
    /// Draws the component: calls <see cref="Batch.Use"/>, then adds quads to the batch. Called for each camera that sees the
    /// component.
    /// </summary>
    public abstract void Draw(Batch batch);

    /// <summary>
    /// Shader values of this drawable only. They override the values of its material. Without a material, they control the shader
    /// "effects", which can flash, fade or dissolve the drawable.
    /// </summary>
    public ShaderValues Values => own ??= new();

    /// <summary>Returns the state for <see cref="Batch.Use"/> that draws this texture with the drawable's material, mask and shader values.</summary>
    protected RenderState GetRenderState(Texture? texture)
    {
        if (Mask.Exists()) Mask.Get<Sprite>()?.WriteMask(Values);
        if (Material is not null) return new(texture, Material.Shader.Key, Material.Blend, Material.Values, own);
        return own is null || own.MatchesDefaults(App.Current.Graphics.EffectsDefaults) ? new(texture) : new(texture, "effects", OwnValues: own);
    }

    /// <summary>
    /// Returns a number that is higher for drawables that cover others: by sorting layer, then by <see cref="Order"/>, then by
    /// depth, the object's z in the world.
    /// </summary>
    internal ulong SortingKey(float depth)
    {
        int bits = BitConverter.SingleToInt32Bits(-depth);
        uint nearness = (uint)(bits ^ (bits >> 31 | int.MinValue)); // sorts like the floating-point number
        return (ulong)(SortingLayer.Height - sbyte.MinValue) << 56 | (ulong)(Order + (1 << 23) & 0xFFFFFF) << 32 | nearness;
    }

    /// <summary>True while <see cref="DrawingOrder"/> holds this drawable.</summary>
    internal bool IsListed { get; set; }

    /// <summary>True if the drawable is part of an interface: its Canvas draws it then, not the camera.</summary>
    internal bool IsOnCanvas { get; set; }

    /// <summary>Called each time the component starts to run. Registers it to be drawn, so an override must call the base method.</summary>
    protected override void OnEnabled() => App.Current.Graphics.Add(this);
}
