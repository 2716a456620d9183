namespace Vorlane.Engine;

/// Sees a part of the world and paints it on the screen.
public sealed class Camera : Component
{
    /// Half the height of what it sees, in world units.
    [Authored(Main = true)] public float Size = 16;
    [Authored] public int Order;
    [Authored] public Color? Background;
    public uint Mask = uint.MaxValue;

    public Area View
    {
        get
        {
            var renderer = App.Current.Platform.Renderer;
            return Area.Around(Object.Place, new Vector2(renderer.Width / (float)renderer.Height, 1) * Size * 2);
        }
    }

    protected override void OnEnabled() => App.Current.Stage.Cameras.Add(this);
    protected override void OnDisabled() => App.Current.Stage.Cameras.Remove(this);
}
