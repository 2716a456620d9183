using System.Diagnostics;

namespace Vorlane.Engine;

/// <summary>
/// Compiles the shaders of a scene behind its loading screen, by drawing with each of them once. Otherwise the driver would compile
/// a shader when it is first used, and a fight would freeze for up to a third of a second.
/// </summary>
public sealed class ShaderWarmup(Batch batch)
{
    readonly HashSet<(RenderState Look, bool IsOnPage)> expected = []; // in the current scene
    readonly Queue<(RenderState Look, bool IsOnPage)> untried = [];
    bool isNew; // true until the scene's first frame
    Texture? aside;

    /// <summary>
    /// Announces how something in the scene will be drawn, so that its shader is compiled behind the loading screen. During
    /// gameplay this has no effect. isInInterface: true if it belongs to the interface, false if it is part of the world.
    /// </summary>
    public void Add(in RenderState state, bool isInInterface = false)
    {
        if (!batch.Renderer.IsHeadless && expected.Add((state, isInInterface))) untried.Enqueue((state, isInInterface));
    }

    /// <summary>
    /// Announces all drawables of an object and its descendants, also disabled ones, so that their shaders are compiled behind
    /// the loading screen. During gameplay this has no effect. isInInterface: true if they belong to the interface. Drawables on
    /// a canvas always do.
    /// </summary>
    public void Add(SceneObject root, bool isInInterface = false)
    {
        if (batch.Renderer.IsHeadless) return;
        foreach (var drawable in root.GetAllInChildren<Drawable>(withInactive: true))
            foreach (var state in drawable.RenderStates) Add(state, isInInterface || drawable.Object.GetInParents<Canvas>() is not null);
    }

    /// <summary>Forgets all announced shaders. Called when a scene is left: the next one announces its own.</summary>
    internal void OnSceneLeft()
    {
        isNew = true;
        expected.Clear();
        untried.Clear();
    }

    /// <summary>True once all announced shaders have been compiled.</summary>
    internal bool IsDone => untried.Count == 0;

    /// <summary>
    /// Compiles one shader, then more until this many milliseconds have passed. Does nothing in a scene's first frame, because
    /// creating the scene took long enough.
    /// </summary>
    internal void CompileNext(int milliseconds)
    {
        if (isNew)
        {
            isNew = false;
            return;
        }
        for (long began = Stopwatch.GetTimestamp(); untried.TryDequeue(out var next);)
        {
            aside ??= batch.Renderer.CreateTarget(PanelWarmup.Pixels, PanelWarmup.Pixels);
            aside.IsWarmupTarget = batch.Renderer.IsOnPaper = next.IsOnPage; // otherwise as the world is drawn
            batch.Begin(aside, new(0, 0, 1, 1));
            batch.Use(next.Look);
            batch.Quad(TextureRegion.Whole, new Rect(0, 0, 1, 1));
            batch.Flush();
            batch.Renderer.IsOnPaper = false;
            if (Stopwatch.GetElapsedTime(began).TotalMilliseconds > milliseconds) break;
        }
    }
}
