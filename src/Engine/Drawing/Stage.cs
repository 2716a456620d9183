namespace Vorlane.Engine;

/// Everything that can be seen, and the cameras that see it.
public sealed class Stage(App app)
{
    static readonly string[] sortingLayers = ["BG", "Default", "Game", "PreBG", "UI"];

    internal readonly List<Camera> Cameras = [];
    internal readonly List<Drawable> Drawables = [];

    public Pictures Pictures { get; } = new(app);
    public Batch Batch { get; } = new(app.Platform.Renderer);

    public void Draw()
    {
        Drawables.Sort(static (a, b) => Compare(a, b));
        Cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var camera in Cameras) Draw(camera);
        Batch.Flush();
    }

    void Draw(Camera camera)
    {
        Batch.Begin(null, camera.View, camera.Background);
        foreach (var drawable in Drawables)
        {
            if ((camera.Mask >> drawable.Object.Layer & 1) == 0) continue;
            Batch.Reset();
            drawable.Draw(Batch);
        }
    }

    static int Compare(Drawable a, Drawable b)
    {
        int order = Array.IndexOf(sortingLayers, a.SortingLayer).CompareTo(Array.IndexOf(sortingLayers, b.SortingLayer));
        if (order == 0) order = a.Order.CompareTo(b.Order);
        if (order == 0) order = b.Object.Depth.CompareTo(a.Object.Depth);
        return order != 0 ? order : a.Serial.CompareTo(b.Serial);
    }
}
