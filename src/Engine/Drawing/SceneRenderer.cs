using System.Diagnostics;

namespace Vorlane.Engine;

/// <summary>Renders the game: knows all cameras and everything that they can draw.</summary>
public sealed class SceneRenderer(App app)
{
    readonly DrawingOrder order = new();
    readonly List<Camera> cameras = [];
    readonly PaperTexture paper = new();
    Texture? canvas; // what cameras draw into; null for the screen

    /// <summary>All cameras, enabled or not, in the order in which they draw: each draws over those before it.</summary>
    public ReadOnlyListView<Camera> Cameras => new(cameras);

    /// <summary>The enabled camera without perspective that draws first, or null if there is none.</summary>
    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in cameras)
                if (camera.IsRunning && camera.FieldOfView == 0) return camera;
            return null;
        }
    }

    /// <summary>The texture that holds the game's images.</summary>
    public TextureAtlas Atlas { get; } = new(app);

    /// <summary>The fonts of the game.</summary>
    public FontLibrary Fonts { get; } = new(app);

    /// <summary>Collects all quads and draws them. Drawables receive it in <see cref="Drawable.Draw"/>.</summary>
    public Batch Batch { get; } = new(app.Platform.Renderer);

    /// <summary>Draws panels of the interface before they are opened, so that they open without a hitch.</summary>
    public PanelWarmup PanelWarmup => field ??= new(this);

    /// <summary>Compiles shaders behind the loading screen, before they are needed.</summary>
    public ShaderWarmup ShaderWarmup => field ??= new(Batch);

    /// <summary>Values that every shader can read, unless a material or a drawable has a value with the same name.</summary>
    public ShaderValues Values => app.Platform.Renderer.GlobalValues;

    /// <summary>The values that the shader "effects" uses where a drawable doesn't set its own.</summary>
    internal ShaderDefaults EffectsDefaults => field ??= new("effects", app.Content.Folder);

    /// <summary>
    /// Registers a drawable, so that cameras draw it. Does nothing if the drawable is on a canvas, because the canvas draws it.
    /// Also does nothing if nothing is ever visible (<see cref="IRenderer.IsHeadless"/>).
    /// </summary>
    internal void Add(Drawable drawable)
    {
        var above = drawable is Canvas ? drawable.Object.Parent : drawable.Object;
        drawable.IsOnCanvas = above?.GetInParents<Canvas>() is not null;
        if (!drawable.IsOnCanvas && !app.Platform.Renderer.IsHeadless) order.Add(drawable);
    }

    /// <summary>Registers a camera. It draws while it is enabled.</summary>
    internal void Add(Camera camera) => cameras.Add(camera);

    /// <summary>Unregisters a camera.</summary>
    internal void Remove(Camera camera) => cameras.Remove(camera);

    /// <summary>The enabled post-processing, or null.</summary>
    internal PostProcessing? PostProcessing { get; set; }

    /// <summary>The enabled Paper component, or null.</summary>
    internal Paper? Paper { get; set; }

    /// <summary>Function that returns true while a loading screen covers the scene. The game has to set it; by default it returns false.</summary>
    public Func<bool> IsLoadingScreenUp { get; set; } = static () => false;

    /// <summary>
    /// True while a loading screen is up and images, shaders or scenery aren't ready yet. The simulation waits until they are;
    /// the loading screen is still animated.
    /// </summary>
    public bool IsPreparing { get; private set; }

    // Cameras with this order or a higher one draw the interface.
    const int InterfaceOrder = 10;

    // Pieces of scenery that are painted per frame: while the scene is visible, and behind a loading screen. Then the milliseconds
    // after which no further piece is begun.
    const int PaintedAtOnce = 4, PaintedWhileHidden = 8, TimeToPaint = 20;

    bool isHidden;
    bool owesCollection, isCollecting;
    int painted;
    long began;

    // True while another piece of scenery may be painted in this frame. The first piece always may, however slow the computer is.
    bool HasTime => painted == 0 || painted < (isHidden ? PaintedWhileHidden : PaintedAtOnce)
        && Stopwatch.GetElapsedTime(began).TotalMilliseconds < TimeToPaint;

    /// <summary>
    /// True if there is time left in this frame to paint scenery that isn't visible yet, but will soon be. Always false behind a
    /// loading screen.
    /// </summary>
    public bool MayPaintAhead => !isHidden && HasTime;

    /// <summary>
    /// Returns true if visible scenery may be painted in this frame. If false, try again in the next frame. Call
    /// <see cref="CountPainted"/> after painting.
    /// </summary>
    public bool TryBeginPainting()
    {
        IsPreparing |= isHidden && !HasTime;
        return !isHidden || HasTime;
    }

    /// <summary>Call this after painting a piece of scenery: only a few pieces may be painted in each frame.</summary>
    public void CountPainted() => painted++;

    /// <summary>
    /// Requests a garbage collection after a change of scene. It runs once the new scene is loaded, so that memory that only
    /// loading needed is released, too.
    /// </summary>
    public void RequestGarbageCollection() => owesCollection = true;

    static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);

    bool IsReady => Atlas.IsReady && ShaderWarmup.IsDone;

    // Does work that is spread over many frames: uploads images, compiles shaders, draws panels in advance.
    void Prepare()
    {
        began = Stopwatch.GetTimestamp();
        isHidden = IsLoadingScreenUp();
        painted = 0;
        Fonts.ClearIfFull();
        isCollecting = owesCollection && IsReady;
        owesCollection &= !isCollecting;
        if (isCollecting) app.Sound.KeepPlayingDuring(Collect);
        else if (isHidden && !ShaderWarmup.IsDone) ShaderWarmup.CompileNext(TimeToPaint); // other threads decode images meanwhile
        else Atlas.UploadPrefetched(isHidden);
        IsPreparing = isHidden && (owesCollection || isCollecting || !IsReady);
        if (!isCollecting) PanelWarmup.Draw(Batch);
    }

    /// <summary>Renders a frame to the screen. Also continues work that is spread over many frames, such as uploading images.</summary>
    public void Draw()
    {
        Prepare();
        Batch.BeginFrame();
        order.UpdateOrder();
        cameras.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.CreationIndex.CompareTo(b.CreationIndex));
        var effects = PostProcessing;
        if (Paper is not null || effects is not null) paper.Prepare(Batch, Paper);
        canvas = effects?.Prepare(Batch.Renderer);
        if (canvas is not null) canvas.IsHidden = isHidden;
        Batch.Begin(canvas, default, Color.Paper);
        bool isBare = true; // nothing has been drawn yet
        foreach (var camera in cameras)
        {
            if (!camera.Object.ActiveInHierarchy) continue;
            if (canvas is not null && camera.Order >= effects!.Order) Develop(effects);
            // Until images are prefetched, drawing the scene would read each of them here and now.
            if (IsPreparing && (isCollecting || !Atlas.IsReady) && camera.Order < InterfaceOrder) continue;
            if (camera.NeedsRedraw) Paint(camera, isBare ? Color.Paper : Color.Clear);
            if (camera.Texture is { } texture) Show(texture, isBare);
            isBare = false;
        }
        if (canvas is not null) Develop(effects!);
        Batch.Flush();
        Batch.Renderer.IsOnPaper = false;
        if (effects is null && Paper is not null) PaperTexture.ApplyToScreen(Batch);
        app.Tools.Draw(Batch);
        Batch.Flush();
    }

    void Develop(PostProcessing effects)
    {
        effects.Apply(Batch, isHidden);
        Batch.Renderer.IsOnPaper = Paper is not null;
        canvas = null;
    }

    // ground: what the camera's own texture is cleared with, unless the camera has a background.
    void Paint(Camera camera, Color ground)
    {
        var texture = camera.PrepareTexture(isHidden);
        var view = camera.View;
        Batch.Begin(texture ?? canvas, view, camera.Background ?? (texture is null ? null : ground));
        bool counts = camera.CountsPixels;
        if (counts) Batch.Renderer.BeginPixelCount();
        PaintAll(camera, view);
        if (!counts) return;
        Batch.Flush();
        camera.ReportPixels(Batch.Renderer.EndPixelCount());
    }

    void PaintAll(Camera camera, in Rect view)
    {
        foreach (ref readonly var entry in order.Entries)
        {
            if ((camera.Mask >> entry.Layer & 1) == 0) continue;
            Batch.Reset();
            if (camera.FieldOfView > 0 ? SeesInDepth(camera, view, entry) : view.Overlaps(entry.Bounds)) Draw(entry.Drawable);
        }
    }

    bool SeesInDepth(Camera camera, in Rect view, in DrawingOrder.Entry entry)
    {
        float scale = camera.ScaleAt(entry.Depth);
        Batch.Projection = Matrix3x2.CreateScale(scale, view.Center);
        return scale > 0 && Rect.Around(view.Center, view.Size / scale).Overlaps(entry.Bounds);
    }

    /// <summary>Draws a drawable unless it is hidden. Logs exceptions, so that one faulty drawable doesn't stop the others.</summary>
    internal void Draw(Drawable drawable)
    {
        if (drawable.IsHidden) return;
        try
        {
            drawable.Draw(Batch);
        }
        catch (Exception fault)
        {
            app.Journal.Exception(fault);
        }
    }

    void Show(Texture texture, bool coversAll)
    {
        Batch.Begin(canvas, new(0, 0, 1, 1));
        if (coversAll && (texture.Width, texture.Height) == Batch.Pixels)
        {
            Batch.CopyFrame(texture);
            return;
        }
        Batch.Use(new(texture));
        Batch.Quad(TextureRegion.Whole, new Rect(0, 0, 1, 1));
    }
}
