namespace Vorlane.Engine;

/// <summary>
/// Draws a part of the world to the screen. With a field of view it draws in perspective: objects farther away are smaller and move
/// past more slowly.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Usual width of the game camera's view, in world units. For visuals that depend on how far the camera is zoomed.</summary>
    public const float UsualWidth = 46;

    const float Nearest = .01f;

    /// <summary>
    /// Half the height of the view, in world units. Ignored in perspective. On a narrow screen the view can be higher: see
    /// <see cref="Narrowest"/>. If a <see cref="VirtualCamera"/> moves the camera, it overwrites
    /// this in each frame: set its Size instead.
    /// </summary>
    [Authored(Main = true)] public float Size = 16;

    /// <summary>
    /// Smallest aspect ratio, width by height, at which the view has its normal height. On narrower screens the camera shows more
    /// above and below, so that the view's width stays the same. Ignored in perspective.
    /// </summary>
    [Authored] public float Narrowest;

    /// <summary>
    /// Vertical angle of the view in degrees. 0 draws without perspective. In perspective, place the camera in front of the
    /// gameplay plane: at a z below 0.
    /// </summary>
    [Authored] public float FieldOfView;

    /// <summary>Cameras with a higher order draw over those with a lower one.</summary>
    [Authored] public int Order;

    /// <summary>Colour that the view is filled with first. Null to draw over what is there.</summary>
    [Authored] public Color? Background;

    /// <summary>
    /// Names of the layers that the camera draws. Empty for all layers. Only read in <see cref="Wake"/>: to change the layers
    /// later, set <see cref="Mask"/>.
    /// </summary>
    [Authored, ShowLayer] public string[] Sees = [];

    /// <summary>
    /// Names of layers that the camera doesn't draw. Only read when the camera wakes. To change the layers later, set
    /// <see cref="Mask"/>.
    /// </summary>
    [Authored, ShowLayer] public string[] Overlooks = [];

    /// <summary>
    /// If above 0, the camera draws into a texture of this height in pixels, which is then scaled to the screen. The texture is
    /// never higher than the screen. It stays visible while the camera is disabled, as long as its object is active. 0 draws
    /// directly to the screen.
    /// </summary>
    [Authored] public int Lines;

    /// <summary>
    /// Bit mask of the layers that the camera draws: bit 0 stands for the layer with index 0. Content sets the first value, by
    /// the names of the layers.
    /// </summary>
    public uint Mask { get; set; } = uint.MaxValue;

    /// <summary>
    /// Set this to true to redraw the camera's texture in the next frame, even if the camera is disabled. Returns to false by
    /// itself. Has no effect on a camera that draws directly to the screen.
    /// </summary>
    public bool IsStale { get; set; }

    /// <summary>
    /// Set this to true while nothing that the camera sees moves, to save time. The camera then draws one more frame, and goes on
    /// showing that frame. To redraw it, set <see cref="IsStale"/>.
    /// </summary>
    public bool IsStill { get; set; }

    /// <summary>The texture that the camera has drawn. Null before its first frame, and if it draws directly to the screen.</summary>
    public Texture? Texture => TextureHeight > 0 ? canvas.Texture : null;

    /// <summary>
    /// Raised each time the camera has drawn, with the number of pixels. Pixels that are drawn several times count each time.
    /// Only counted while there are subscribers, because counting takes time.
    /// </summary>
    public event Action<long>? PixelsCounted;

    readonly RenderTexture canvas = new();
    bool hasStill; // true if the texture holds the view that doesn't move

    static IRenderer Renderer => App.Current.Platform.Renderer;
    static Vector2 Pixels => new(Renderer.Width, Renderer.Height);

    /// <summary>The part of the world, in world units, that the camera sees on the gameplay plane, at a z of 0.</summary>
    public Rect View
    {
        get
        {
            float across = Pixels.X / Pixels.Y;
            float half = FieldOfView > 0 ? PlaneDistance * MathF.Tan(FieldOfView * MathF.PI / 360) : Size * Math.Max(1, Narrowest / across);
            return Rect.Around(Object.Position2D, new Vector2(across, 1) * half * 2);
        }
    }

    float PlaneDistance => Math.Max(-Object.Depth, Nearest);

    /// <summary>
    /// Returns how large objects at this depth (z in the world) appear, compared to those at 0: always 1 without perspective, 0
    /// behind the camera.
    /// </summary>
    public float ScaleAt(float depth)
    {
        if (FieldOfView <= 0) return 1;
        float distance = depth - Object.Depth;
        return distance < Nearest ? 0 : PlaneDistance / distance;
    }

    /// <summary>Returns the part of the world that the camera sees at this depth (z in the world).</summary>
    public Rect ViewAt(float depth)
    {
        var view = View;
        return Rect.Around(view.Center, view.Size / Math.Max(ScaleAt(depth), float.Epsilon));
    }

    /// <summary>
    /// Converts a position on the screen into one in the world. Screen positions go from (0, 0), the lower left corner, to (1,
    /// 1), like those of pointer input. depth: z of the result in the world.
    /// </summary>
    public Vector2 ViewportToWorld(Vector2 viewportPosition, float depth = 0)
    {
        var view = ViewAt(depth);
        return view.Min + viewportPosition * view.Size;
    }

    /// <summary>
    /// Converts a position in the world into one on the screen, from (0, 0), the lower left corner, to (1, 1). Outside of the
    /// view the result is below 0 or above 1.
    /// </summary>
    public Vector2 WorldToViewport(Vector3 position)
    {
        var view = ViewAt(position.Z);
        return (new Vector2(position.X, position.Y) - view.Min) / view.Size;
    }

    /// <summary>
    /// Converts a position in pixels, from the lower left corner of the screen, into one in the world. depth: z of the result in
    /// the world.
    /// </summary>
    public Vector2 ScreenToWorld(Vector2 pixel, float depth = 0) => ViewportToWorld(pixel / Pixels, depth);

    /// <summary>Determines the layers that the camera draws, and registers the camera.</summary>
    protected override void Wake()
    {
        var layers = App.Current.Layers;
        if (Sees.Length > 0) Mask = layers.Mask(Sees);
        Mask &= ~layers.Mask(Overlooks);
        App.Current.Graphics.Add(this);
    }

    /// <summary>Unregisters the camera and releases its texture.</summary>
    protected override void OnDestroyed()
    {
        App.Current.Graphics.Remove(this);
        canvas.Release();
    }

    /// <summary>True while <see cref="PixelsCounted"/> has subscribers.</summary>
    internal bool CountsPixels => PixelsCounted is not null;

    /// <summary>Raises <see cref="PixelsCounted"/>. pixels: number of pixels that the camera has just drawn.</summary>
    internal void ReportPixels(long pixels) => PixelsCounted?.Invoke(pixels);

    int TextureHeight => Lines > 0 ? Math.Min(Lines, Renderer.Height) : IsStill ? Renderer.Height : 0;

    /// <summary>
    /// True if the camera has to draw in this frame: because it is enabled and something in its view may have moved, or because
    /// its texture is missing or outdated.
    /// </summary>
    internal bool NeedsRedraw => IsRunning && !(IsStill && hasStill) || TextureHeight > 0 && (IsStale || canvas.Texture?.Height != TextureHeight);

    /// <summary>
    /// Returns the texture that the camera must draw into, or null for the screen. Call this right before the camera draws.
    /// isHidden: true while a loading screen covers the scene.
    /// </summary>
    internal Texture? PrepareTexture(bool isHidden)
    {
        (IsStale, hasStill) = (isHidden, IsStill && !isHidden);
        int height = TextureHeight;
        if (height > 0) canvas.Prepare(Renderer.Width * height / Renderer.Height, height);
        return Texture;
    }
}
