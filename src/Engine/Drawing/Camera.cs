namespace Vorlane.Engine;

/// Sees a part of the world and paints it on the screen. With a field of view it sees in perspective: what lies deeper is smaller
/// and passes by more slowly.
public sealed class Camera : Component
{
    /// How many units of the world a picture usually shows across.
    public const float UsualWidth = 46;

    const float Nearest = .01f;

    /// Half the height of what it sees, in world units, when it has no perspective.
    [Authored(Main = true)] public float Size = 16;

    /// Width by height. A narrower picture shows more above and below, so that nothing is cut off at its sides.
    [Authored] public float Narrowest;

    /// In degrees, from the lower to the upper border. It stands before the plane of play then, at a depth below 0.
    [Authored] public float FieldOfView;

    /// Higher ones paint over lower ones.
    [Authored] public int Order;

    /// Without one it paints over what is there.
    [Authored] public Color? Background;

    /// The layers it sees; all of them if none is named.
    [Authored, ShowLayer] public string[] Sees = [];
    [Authored, ShowLayer] public string[] Overlooks = [];

    /// How many pixels high the picture is that it paints before that comes on the screen; 0: as high as the screen. Switched off, it still shows
    /// the last one.
    [Authored] public int Lines;

    public uint Mask { get; set; } = uint.MaxValue;

    /// What it has painted is no longer true: it makes one more picture, though it may be switched off by then.
    public bool IsStale { get; set; }

    /// All that it sees stands still: one picture serves until it moves again.
    public bool IsStill { get; set; }

    /// What it has painted, if that does not go straight to the screen.
    public Texture? Picture => PictureHeight > 0 ? canvas.Texture : null;

    /// Told after each picture how many pixels were painted for it, one over the other. Only then they are counted, which takes time.
    public event Action<long>? Counted;

    readonly RenderTexture canvas = new();
    bool hasStill; // on its canvas

    static IRenderer Renderer => App.Current.Platform.Renderer;
    static Vector2 Pixels => new(Renderer.Width, Renderer.Height);

    /// What it sees on the plane of play.
    public Area View
    {
        get
        {
            float across = Pixels.X / Pixels.Y;
            float half = FieldOfView > 0 ? PlaneDistance * MathF.Tan(FieldOfView * MathF.PI / 360) : Size * Math.Max(1, Narrowest / across);
            return Area.Around(Object.Position2D, new Vector2(across, 1) * half * 2);
        }
    }

    float PlaneDistance => Math.Max(-Object.Depth, Nearest);

    /// How large things at this depth look, compared to the plane of play; 0 behind the camera.
    public float ScaleAt(float depth)
    {
        if (FieldOfView <= 0) return 1;
        float distance = depth - Object.Depth;
        return distance < Nearest ? 0 : PlaneDistance / distance;
    }

    /// What it sees at this depth.
    public Area ViewAt(float depth)
    {
        var view = View;
        return Area.Around(view.Middle, view.Size / Math.Max(ScaleAt(depth), float.Epsilon));
    }

    /// Places in the picture go from (0, 0), its lower left corner, to (1, 1): as fingers are reported.
    public Vector2 ViewportToWorld(Vector2 place, float depth = 0)
    {
        var view = ViewAt(depth);
        return view.Low + place * view.Size;
    }

    public Vector2 WorldToViewport(Vector3 place)
    {
        var view = ViewAt(place.Z);
        return (new Vector2(place.X, place.Y) - view.Low) / view.Size;
    }

    /// The first in pixels.
    public Vector2 ScreenToWorld(Vector2 pixel, float depth = 0) => ViewportToWorld(pixel / Pixels, depth);

    protected override void Wake()
    {
        var layers = App.Current.Layers;
        if (Sees.Length > 0) Mask = layers.Mask(Sees);
        Mask &= ~layers.Mask(Overlooks);
        App.Current.Stage.Add(this);
    }

    protected override void OnDestroyed()
    {
        App.Current.Stage.Remove(this);
        canvas.Release();
    }

    internal bool Counts => Counted is not null;
    internal void Tell(long pixels) => Counted?.Invoke(pixels);

    int PictureHeight => Lines > 0 ? Math.Min(Lines, Renderer.Height) : IsStill ? Renderer.Height : 0;

    /// One that is switched off, or sees nothing move, makes one only if it has none yet, not of this size, or an old one.
    internal bool OwesPicture => IsRunning && !(IsStill && hasStill) || PictureHeight > 0 && (IsStale || canvas.Texture?.Height != PictureHeight);

    /// The picture to paint into, of the size it should have now; null for the screen.
    internal Texture? PreparePicture(bool isHidden)
    {
        (IsStale, hasStill) = (isHidden, IsStill && !isHidden);
        int height = PictureHeight;
        if (height > 0) canvas.Prepare(Renderer.Width * height / Renderer.Height, height);
        return Picture;
    }
}
