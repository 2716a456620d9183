using System.Diagnostics;

namespace Vorlane.Engine;

/// The shaders that play may need all of a sudden. Each is tried behind the cover of its scene: a driver compiles one when it is first used,
/// and a fight would stand still for up to a third of a second.
public sealed class Shaders(Batch batch)
{
    readonly HashSet<(Look Look, bool IsOnPage)> expected = []; // since the scene began
    readonly Queue<(Look Look, bool IsOnPage)> untried = [];
    bool isNew; // the scene
    Texture? aside;

    /// Play will draw like this.
    public void Expect(in Look look, bool isOnPage = false)
    {
        if (!batch.Renderer.IsBlind && expected.Add((look, isOnPage))) untried.Enqueue((look, isOnPage));
    }

    /// Whatever has a material there, also what is still switched off or only a template.
    public void Expect(SceneObject top, bool isOnPage = false)
    {
        if (batch.Renderer.IsBlind) return;
        foreach (var drawable in top.GetAllInChildren<Drawable>(withInactive: true))
            foreach (var look in drawable.Looks) Expect(look, isOnPage || drawable.Object.GetInParents<Canvas>() is not null);
    }

    /// What it needed may have gone with it.
    internal void SceneLeft()
    {
        isNew = true;
        expected.Clear();
        untried.Clear();
    }

    internal bool AreTried => untried.Count == 0;

    /// One with each picture, or more while there is time, in milliseconds. None with the first: making the scene took long enough.
    internal void Try(int time)
    {
        if (isNew)
        {
            isNew = false;
            return;
        }
        for (long began = Stopwatch.GetTimestamp(); untried.TryDequeue(out var next);)
        {
            aside ??= batch.Renderer.CreateTarget(Rehearsal.Pixels, Rehearsal.Pixels);
            aside.IsPractice = batch.Renderer.IsOnPaper = next.IsOnPage; // else as play is drawn
            batch.Begin(aside, new(0, 0, 1, 1));
            batch.Use(next.Look);
            batch.Quad(Region.Whole, new Area(0, 0, 1, 1));
            batch.Flush();
            batch.Renderer.IsOnPaper = false;
            if (Stopwatch.GetElapsedTime(began).TotalMilliseconds > time) break;
        }
    }
}
