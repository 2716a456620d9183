namespace Vorlane.Engine;

/// Anything that cameras see. What has the higher sorting layer, then the higher order, then the smaller depth covers the rest.
public abstract class Drawable : Component, IFading
{
    [Authored] public SortingLayer SortingLayer;
    [Authored] public int Order;
    [Authored] public Color Tint = Color.White;

    /// Without one it is drawn plainly.
    [Authored] public Material? Material;

    /// Only where this object's sprite has paint is it seen. Switched off itself, the sprite still serves.
    [Authored] public SceneObject? Mask;

    /// Lives on, but nobody sees it.
    public bool Hidden { get; set; }

    Values? own;

    public float Alpha { get => Tint.A; set => Tint = Tint.WithAlpha(value); }

    /// Where it can be seen: outside of it no camera asks for it.
    public virtual Area Bounds => Area.Everywhere;

    /// It was drawn for practice, and is not shown yet: whoever has a texture of his own lets go of it until then.
    public virtual void EndRehearsal() { }

    /// With what it will be drawn, as far as that is known before it comes into play.
    public virtual IEnumerable<Look> Looks =>
        Material is null ? [] : [new(App.Current.Stage.Pictures.Texture, Material.Shader.Key, Material.Blend)];

    /// Called for each camera that sees it. The batch is white and plain at the start.
    public abstract void Draw(Batch batch);

    /// What this one has set for itself. It covers the material's values.
    public Values Values => own ??= new();

    /// The texture as material, mask and values will have it.
    protected Look LookOf(Texture? texture)
    {
        if (Mask.Exists()) Mask.Get<Sprite>()?.WriteMask(Values);
        if (Material is not null) return new(texture, Material.Shader.Key, Material.Blend, Material.Values, own);
        return own is null || own.AreBackAt(App.Current.Stage.EffectsStart) ? new(texture) : new(texture, "effects", Own: own);
    }

    /// Grows with what covers more: layer, order, nearness.
    internal ulong SortingKey(float depth)
    {
        int bits = BitConverter.SingleToInt32Bits(-depth);
        uint nearness = (uint)(bits ^ (bits >> 31 | int.MinValue)); // sorts like the number it stands for
        return (ulong)(SortingLayer.Height - sbyte.MinValue) << 56 | (ulong)(Order + (1 << 23) & 0xFFFFFF) << 32 | nearness;
    }

    internal bool IsListed { get; set; }
    internal bool IsOnCanvas { get; set; }

    protected override void OnEnabled() => App.Current.Stage.Add(this);
}
