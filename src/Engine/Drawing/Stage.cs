using System.Diagnostics;

namespace Vorlane.Engine;

/// Everything that can be seen, and the cameras that see it.
public sealed class Stage(App app)
{
    readonly DrawingOrder order = new();
    readonly List<Camera> cameras = [];
    readonly Sheet sheet = new();
    Texture? canvas; // null for the screen

    /// The first one paints first.
    public ReadOnlyListView<Camera> Cameras => new(cameras);

    /// The first one that is on and looks straight at the plane of play.
    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in cameras)
                if (camera.IsRunning && camera.FieldOfView == 0) return camera;
            return null;
        }
    }

    public Pictures Pictures { get; } = new(app);
    public Faces Faces { get; } = new(app);
    public Batch Batch { get; } = new(app.Platform.Renderer);

    /// For pages that are not open yet.
    public Rehearsal Rehearsal => field ??= new(this);

    public Shaders Shaders => field ??= new(Batch);

    /// What every shader can read, unless a material or a drawable has a value of that name.
    public Values Values => app.Platform.Renderer.Common;

    internal StartValues EffectsStart => field ??= new("effects", app.Content.Folder);

    /// What lies below a canvas is drawn by that. Without a picture nobody would ever take them from the list.
    internal void Add(Drawable drawable)
    {
        var above = drawable is Canvas ? drawable.Object.Parent : drawable.Object;
        drawable.IsOnCanvas = above?.GetInParents<Canvas>() is not null;
        if (!drawable.IsOnCanvas && !app.Platform.Renderer.IsBlind) order.Add(drawable);
    }

    internal void Add(Camera camera) => cameras.Add(camera);
    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal PostProcessing? PostProcessing { get; set; }
    internal Paper? Paper { get; set; }

    /// Behind a cover nobody sees what is painted.
    public Func<bool> IsCovered { get; set; } = static () => false;

    /// Behind a cover pictures are still being read, and places painted: play waits until all is there. Pictures of what covers them go on.
    public bool IsPreparing { get; private set; }

    /// Cameras of the interface have this order, or a higher one.
    const int InterfaceOrder = 10;

    /// How many parts of places are painted for each picture, in play and behind a cover, and for how many milliseconds.
    const int PaintedAtOnce = 4, PaintedWhileHidden = 8, TimeToPaint = 20;

    bool isHidden;
    bool owesCollection, isCollecting;
    int painted;
    long began;

    /// One is painted in each picture, however slow the machine is.
    bool HasTime => painted == 0 || painted < (isHidden ? PaintedWhileHidden : PaintedAtOnce)
        && Stopwatch.GetElapsedTime(began).TotalMilliseconds < TimeToPaint;

    /// Asked before a part of a place is painted that is near the view: first comes what is in it.
    public bool MayPaintAhead => !isHidden && HasTime;

    /// For a large part of a place that is in view. Only behind a cover it may have to wait, and play waits with it.
    public bool AskToPaint()
    {
        IsPreparing |= isHidden && !HasTime;
        return !isHidden || HasTime;
    }

    public void HasPainted() => painted++;

    /// A scene was left. What it leaves behind is collected, and its memory given back, once the next one has been read: with all that only reading
    /// took, and in a picture of its own, or it would hold up the cover.
    public void CollectSoon() => owesCollection = true;

    static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);

    bool IsReady => Pictures.IsReady && Shaders.AreTried;

    /// Whatever comes in small portions before each picture.
    void Prepare()
    {
        began = Stopwatch.GetTimestamp();
        isHidden = IsCovered();
        painted = 0;
        Faces.MakeRoom();
        isCollecting = owesCollection && IsReady;
        owesCollection &= !isCollecting;
        if (isCollecting) app.Sound.PlayThrough(Collect);
        else if (isHidden && !Shaders.AreTried) Shaders.Try(TimeToPaint); // other threads read pictures meanwhile
        else Pictures.TakeForthcoming(isHidden);
        IsPreparing = isHidden && (owesCollection || isCollecting || !IsReady);
        if (!isCollecting) Rehearsal.Draw(Batch);
    }

    public void Draw()
    {
        Prepare();
        Batch.BeginPicture();
        order.Settle();
        cameras.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.CreationIndex.CompareTo(b.CreationIndex));
        var effects = PostProcessing;
        if (Paper is not null || effects is not null) sheet.Prepare(Batch, Paper);
        canvas = effects?.Prepare(Batch.Renderer);
        if (canvas is not null) canvas.IsHidden = isHidden;
        Batch.Begin(canvas, default, Color.Paper);
        bool isBare = true; // nothing has been painted yet
        foreach (var camera in cameras)
        {
            if (!camera.Object.ActiveInHierarchy) continue;
            if (canvas is not null && camera.Order >= effects!.Order) Develop(effects);
            // else each picture would be read on the way
            if (IsPreparing && (isCollecting || !Pictures.IsReady) && camera.Order < InterfaceOrder) continue;
            if (camera.OwesPicture) Paint(camera, isBare ? Color.Paper : Color.Clear);
            if (camera.Picture is { } picture) Show(picture, isBare);
            isBare = false;
        }
        if (canvas is not null) Develop(effects!);
        Batch.Flush();
        Batch.Renderer.IsOnPaper = false;
        if (effects is null && Paper is not null) Sheet.Lay(Batch);
        app.Tools.Draw(Batch);
        Batch.Flush();
    }

    void Develop(PostProcessing effects)
    {
        effects.Develop(Batch, isHidden);
        Batch.Renderer.IsOnPaper = Paper is not null;
        canvas = null;
    }

    /// ground: what a picture of its own begins with.
    void Paint(Camera camera, Color ground)
    {
        var picture = camera.PreparePicture(isHidden);
        var view = camera.View;
        Batch.Begin(picture ?? canvas, view, camera.Background ?? (picture is null ? null : ground));
        bool counts = camera.Counts;
        if (counts) Batch.Renderer.BeginCount();
        PaintAll(camera, view);
        if (!counts) return;
        Batch.Flush();
        camera.Tell(Batch.Renderer.EndCount());
    }

    void PaintAll(Camera camera, in Area view)
    {
        foreach (ref readonly var entry in order.Entries)
        {
            if ((camera.Mask >> entry.Layer & 1) == 0) continue;
            Batch.Reset();
            if (camera.FieldOfView > 0 ? SeesInDepth(camera, view, entry) : view.Overlaps(entry.Bounds)) Draw(entry.Drawable);
        }
    }

    bool SeesInDepth(Camera camera, in Area view, in DrawingOrder.Entry entry)
    {
        float scale = camera.ScaleAt(entry.Depth);
        Batch.Projection = Matrix3x2.CreateScale(scale, view.Middle);
        return scale > 0 && Area.Around(view.Middle, view.Size / scale).Overlaps(entry.Bounds);
    }

    internal void Draw(Drawable drawable)
    {
        if (drawable.Hidden) return;
        try
        {
            drawable.Draw(Batch);
        }
        catch (Exception fault)
        {
            app.Journal.Fault(fault);
        }
    }

    void Show(Texture picture, bool coversAll)
    {
        Batch.Begin(canvas, new(0, 0, 1, 1));
        if (coversAll && (picture.Width, picture.Height) == Batch.Pixels)
        {
            Batch.Cover(picture);
            return;
        }
        Batch.Use(new(picture));
        Batch.Quad(Region.Whole, new Area(0, 0, 1, 1));
    }
}
