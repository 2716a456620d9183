namespace Vorlane.Engine;

/// From the back to the front.
public enum SortingLayer { BG, Default, Game, PreBG, UI }

/// Anything that cameras see. What has the higher sorting layer, then the higher order, then the smaller depth covers the rest.
public abstract class Drawable : Component, IFading
{
    [Authored] public SortingLayer SortingLayer = SortingLayer.Game;
    [Authored] public int Order;
    [Authored] public Color Tint = Color.White;

    /// One for each slot; what has more slots than materials uses the last one. Without any it is drawn plainly.
    [Authored] public Material[] Materials = [];

    /// Only where this object's sprite has paint is it seen. Switched off itself, the sprite still serves.
    [Authored] public SceneObject? Mask;

    Values? own;
    Values?[] ownOfSlots = [];

    public float Alpha { get => Tint.A; set => Tint = Tint.WithAlpha(value); }

    /// Where it can be seen: outside of it no camera asks for it.
    public virtual Area Bounds => Area.Everywhere;

    /// Called for each camera that sees it. The batch is white and plain at the start.
    public abstract void Draw(Batch batch);

    /// What this one has set for itself. It covers the material's values.
    public Values Values => own ??= new();

    /// What one slot has set for itself; once asked for, it stands in the place of Values there.
    public Values ValuesOf(int slot)
    {
        if (slot >= ownOfSlots.Length) Array.Resize(ref ownOfSlots, slot + 1);
        return ownOfSlots[slot] ??= new();
    }

    /// The texture as material, mask and values will have it.
    protected Look LookOf(Texture? texture, int slot = 0)
    {
        if (Mask.Exists()) Mask.Get<Sprite>()?.WriteMask(Values);
        var values = slot < ownOfSlots.Length && ownOfSlots[slot] is { } special ? special : own;
        if (Materials.Length == 0) return values is null || values.ChangeNothing ? new(texture) : new(texture, "effects", Own: values);
        var material = Materials[Math.Min(slot, Materials.Length - 1)];
        return new(texture, material.Shader, material.Blend, material.Values, values);
    }

    /// Grows with what covers more: layer, order, nearness.
    internal ulong SortingKey(float depth)
    {
        int bits = BitConverter.SingleToInt32Bits(-depth);
        uint nearness = (uint)(bits ^ (bits >> 31 | int.MinValue)); // sorts like the number it stands for
        return (ulong)SortingLayer << 56 | (ulong)(Order + (1 << 23) & 0xFFFFFF) << 32 | nearness;
    }

    internal bool IsListed { get; set; }
    internal bool IsOnCanvas { get; set; }

    protected override void OnEnabled() => App.Current.Stage.Add(this);
}
