namespace Vorlane;

/// Everything behind the figures that stands still: sky, distance and ground. It is painted once, in parts as they come into view.
/// Its object's place is the usual height of the ground.
public sealed class Backdrop : Drawable
{
    /// Moods are written for a view of this height, whose middle is so far above the ground.
    public const float ViewHeight = 32, EyeHeight = 10;

    [Authored(Main = true)] readonly Mood mood = new();
    [Authored] readonly int seed;

    readonly List<Ground> grounds = [];
    Vista[] vistas = [];
    Landscape? landscape;
    Sky? sky;

    public Mood Mood => mood;
    public int Seed => seed;

    public Backdrop() => SortingLayer = "BG";

    internal void Add(Ground ground)
    {
        grounds.Add(ground);
        ForgetLandscape();
    }

    internal void Remove(Ground ground)
    {
        grounds.Remove(ground);
        ForgetLandscape();
    }

    void ForgetLandscape()
    {
        landscape?.Clear();
        landscape = null;
    }

    public override void Draw(Batch batch)
    {
        var view = batch.View;
        if (sky is null) Prepare();
        sky!.Draw(batch, view);
        foreach (var vista in vistas) vista.Draw(batch, view, Object.Place);
        landscape ??= new Landscape([.. grounds.Select(ground => new GroundPiece(ground.Line.Moved(ground.Object.Place), ground.Look, ground.Depth))], mood, seed);
        landscape.Draw(batch, view, App.Current.Platform.Renderer.Height / view.Height);
    }

    void Prepare()
    {
        sky = new Sky(mood, seed);
        vistas = [.. mood.layers.Where(layer => layer.depth < 1).Select((layer, i) => new Vista(layer, mood, seed * 17 + i))];
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ForgetLandscape();
        foreach (var vista in vistas) vista.Clear();
        sky?.Clear();
        (vistas, sky) = ([], null);
    }
}
